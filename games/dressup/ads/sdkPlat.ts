/** The hosts on which the game can run. */
export enum SdkPlat {
  /** The web view of the game hall. */
  None = 0,
  /** Toutiao */
  TT = 1,
  /** WeChat */
  WX = 2,
  /** QQ */
  QQ = 3,
  /** vivo */
  VV = 4,
  /** OPPO */
  OP = 5,
  /** Baidu */
  BD = 6,
}

/** The kinds of advertisements. */
export enum AdsType {
  NONE = 0,
  BANNER = 1,
  /** A rewarded video. */
  VIDEO = 2,
  INTERSTITIAL = 3,
  GRID = 4,
  APP_BOX = 5,
  BLOCK = 6,
  NATIVE_INSTIL = 7,
  NATIVE_BANNER = 8,
  NATIVE_VIDEO = 9,
  NATIVE_INSTIL_VIVO = 10,
}
