import type { PacingRecord } from '../core/config';
import { SdkNativeConfig } from '../core/nativeConfig';

/** The fields that the online parameters can set, with the values that hold without them. */
export const parameters = {
  // Interstitials: see `core/config.ts`
  otherspot: 1,
  spots: [] as string[],
  autoSpots: [] as string[],
  opSpotNew: {
    addTempSpotNum: 0,
    autoShowTime: 0,
    autoSpotNum: 0,
    autoSpotDelay: 0,
    autoCloseTime: 0,
    delTime: 0,
    tempADTop: 0,
    tempADScale: 0.8,
    typeDelTime: 0,
    isGamePage: 0,
  } as PacingRecord,
  spot_first_ad: '' as string | undefined,
  /** Levels after which a video comes by itself. */
  autoVideoLevelConfig: null as { startLevel: number; levelInterval: number } | null,
  autoTemplateLevelConfig: null as unknown,

  // Reports
  adTrackLog: false as unknown,
  /** The percentage of new players whose levels are reported. */
  trackNum: 100,
  reportFlag: 0,
  geReportFlag: 0,

  /** Compliance. 1: no consent panel; 0: refusing quits the game. */
  isProtocol: 1,
  /** The company whose texts are shown, and whether there are buttons for them. */
  protocoltype: 1,
  protocol_display: true as unknown,
  /** Whether the real-name check is required. */
  isVerified: false as unknown,
  ageAppropriate: 5,

  // Widgets that offer videos
  adControlsShow: true as unknown,
  adReceiveCheckBox: { showBox: false, checkCount: 0, changeBtnCount: 0, adMarkType: -1 },
  adChestDialog: {
    showChest: false,
    showCount: 1,
    hasProgress: false,
    clickCount: 0,
    autoCloseTime: 0,
    adMarkType: 1,
    btnPos: [0, 0.5],
    videoProgress: 0,
    videoClickCount: 0,
  },
  adGridChest: {
    showGridChest: false,
    showCount: 1,
    autoCloseTime: 10,
    freeCount: 3,
    adGetCount: 3,
    showProbability: true,
    adMarkType: 1,
  },
  adProbabilisticBtn: { probability: 0, count: 5, time: [9, 19] },
  /** Seconds between the videos that may come with the start of a level; less than 10 for none. */
  chanceVideo: 0,
  /** The time before delayed buttons appear, in ms. */
  pushDelayDisplay: 0,
  /** The mark on video buttons: the percentage of times that it comes late, its delay in ms, and its opacity, of 255. */
  videoMark_delay_rate: 100,
  videoMark_delay_time: 0,
  videoMark_alpha: 255,
  videoMark_rate: 0,
  buttonDelay: 0,
  /** Every n-th touch counts as a false contact; 0 for none. */
  fContacts: 0,

  // Shortcuts on the home screen, in seconds
  canShowShortcut: true,
  _canAutoShortcut: false,
  shortcutStartTime: 0,
  shortcutSpace: 60,

  // Native ads and boxes
  canShowNativeSpot: undefined as unknown,
  showNativeBoxAdBtn: undefined as unknown,
  showNonNativeBoxAdBtn: undefined as unknown,
  closeChickNative: false as unknown,
  closeChickNative_Icon: true as unknown,
  closeIconNative: false as unknown,
  Native_icon_refresh_interval: 30,
  Native_icon_close_alpha: 160,
  Native_icon_close_range: 35,
  Native_icon_close_size: 35,
  /** The picture of a native ad's button, and the opacity of its ad mark, of 255. */
  AdBtnImg: 1,
  AdBtnFlag: 100,
  /** The percentage of times that a box of other games is shown. */
  boxAD_display_rate: 0,
  bannerStartTime: undefined as unknown,
  nativeStartTime: undefined as unknown,
  nativeSpace: 10,
  closeShowMoreGameBtnOppo: false as unknown,
  canShowMoreGameGrid: true as unknown,
  mgType: 0,

  /** Whatever the server has for the game itself. */
  gameCustomData: null as unknown,

  /** 0: native ads react to a click, else to the touch itself. */
  get nativeTriggerMode(): number {
    return SdkNativeConfig.triggerMode;
  },
};
