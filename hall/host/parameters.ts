/** The sets of online parameters that the host can give to a game. */
export const parameterSets = {
  /** Nothing set: games run on their defaults. */
  none: {},
  /** Ads, widgets, reports and the developer menu are on. */
  everything: record({}),
  /** `everything`, but new players have to agree to the privacy texts first; refusing quits the game. */
  consent: record({ isprotocol: 0 }),
  /** For a store's reviewers. */
  review: record({ serverVersion: 0 }),
  /** On other hosts, the player has to pass the real-name check. */
  realName: record({ isVerified: 1 }),
  /** On other hosts, the kinds of interstitials take turns, and promoted players get one every 20 seconds unasked. */
  rotation: record({
    spots: ',tnat,nat,9',
    autoSpots: 'tnat,',
    PromoteUserParam: { spots: 'tnat,', opSpotNew: { autoShowTime: 20 }, vivoAdUserParam: { key: 'campaign' } },
  }),
};

export type ParameterSet = keyof typeof parameterSets;

function record(changes: object) {
  const normalUser = { spots: '', opSpotNew: { autoShowTime: 0, autoSpotDelay: 0, delTime: 0 } };
  const promoteUser = { opSpotNew: { bannerDelay: 20 } }; // the developer menu makes a player a promoted one
  return {
    gameConfig: {
      serverVersion: 99, // newer than every game: no review
      strengthenMode: 1,
      isLog: 1,
      trackNum: 100,
      ad_track_log: 1,
      Tamber_reportFlag: 1,
      ...normalUser,
      PromoteUserParam: { ...promoteUser, vivoAdUserParam: { key: 'campaign' } },
      remainUserParam: { normalUser, promoteUser }, // players who come back
      Push_delay_display: 1000,
      chanceVideo: 0,
      adControls: {
        show: true,
        adReceiveCheckBox: { showBox: true, checkCount: 1, changeBtnCount: 0, adMarkType: 1 },
        adGridChest: {
          showGridChest: true,
          showCount: 1,
          autoCloseTime: 10,
          freeCount: 3,
          adGetCount: 3,
          showProbability: true,
          adMarkType: 1,
        },
      },
      ...changes,
    },
    adConfig: {},
    userTag: '',
    gameDataVersion: 1,
  };
}
