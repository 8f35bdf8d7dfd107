import * as VynScene from '../../vyn/scene';

/** The game's screens; each has a layout of its name. */
export const GameSceneName = {
  ...VynScene.NameBase,
  Levels: 'Levels',
  Victory: 'Victory',
  Defeated: 'Defeated',
  Resurgence: 'Resurgence',
  EndLessSettle: 'EndLessSettle',
  PropTry: 'PropTry',
  SkinTry: 'SkinTry',
  SpecialAwards: 'SpecialAwards',
  LuckyWheel: 'LuckyWheel',
  Probabilitypublicity: 'Probabilitypublicity',
  CheckIn: 'CheckIn',
  Lottery: 'Lottery',
  BeRewarded: 'BeRewarded',
  ADGetReward: 'ADGetReward',
  Skin: 'Skin',
} as const;
