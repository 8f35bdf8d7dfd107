/* What the runtimes of all other hosts have in common: callbacks and ad objects. */

/** The callbacks through which a runtime answers a call. */
export interface Answers<Result = unknown> {
  success(result: Result): void;
  fail(error: unknown, code?: unknown): void;
  complete(): void;
}

/** A function that takes its options and its callbacks in one record. */
export type HostCall<Options = object, Result = unknown> = (options: Options & Partial<Answers<Result>>) => void;

/** Completes the three callbacks, all of which some hosts want; those that aren't given do nothing. */
export function answers<Result>(given?: Partial<Answers<Result>>): Answers<Result> {
  const ignore = () => {};
  return { success: ignore, fail: ignore, complete: ignore, ...given };
}

/** The reason why a call or an ad failed. Each host fills in other members. */
export interface Failure {
  code?: number;
  errMsg?: string;
  msg?: string;
}

/** The listener pairs of an ad object. `off` without an argument drops all listeners of its kind. */
export type Tells<Event extends string, Detail = unknown> = Record<
  `on${Event}`,
  (listener: (detail: Detail) => void) => void
> &
  Record<`off${Event}`, (listener?: (detail: Detail) => void) => void>;

/** The details of each event of an ad object. */
export interface AdEvents {
  Load: NativeAnswer | undefined;
  Error: Failure | undefined;
  Close: VideoEnd;
  Resize: { width: number; height: number };
  Show: unknown;
  Hide: unknown;
  Click: unknown;
}

/** An ad of any kind; a runtime leaves out what a kind can't do. */
export interface AdObject
  extends Tells<'Load', AdEvents['Load']>,
    Tells<'Error', AdEvents['Error']>,
    Tells<'Close', VideoEnd>,
    Tells<'Resize', AdEvents['Resize']>,
    Tells<'Show' | 'Hide' | 'Click'> {
  style?: AdStyle;
  load(): Promise<unknown>;
  show(): Promise<unknown>;
  hide(): Promise<unknown>;
  destroy(): unknown;
  reportAdShow(ad: { adId: string }): void;
  reportAdClick(ad: { adId: string }): void;
}

export type CreateAd<Options = object> = (options: AdOptions & Options) => AdObject;

export interface AdOptions {
  /** The ad unit; some kinds and hosts call it `posId`. */
  adUnitId?: string;
  posId?: string;
  /** Seconds between two ads of a banner. */
  adIntervals?: number;
  style?: AdStyle;
}

/** The place and size of an ad, in the host's pixels. */
export interface AdStyle {
  left?: number;
  top?: number;
  width?: number;
  height?: number;
  gravity?: 'center';
  fixed?: boolean;
  /** The size that the host has given the ad. */
  realWidth?: number;
  realHeight?: number;
}

/** `count` is the number of videos watched, where several follow each other. */
export type VideoEnd = { isEnded?: boolean; count?: number } | undefined;

export interface NativeAnswer {
  adList?: NativeEntry[];
}

/** The texts and pictures of a native ad, which the game draws itself. */
export interface NativeEntry {
  adId: string;
  title?: string;
  source?: string;
  clickBtnTxt?: string;
  icon?: string;
  imgUrlList?: string[];
  logoUrl?: string;
}

export interface LaunchOptions {
  query?: Record<string, unknown>;
  /** The source of the launch: a code on Toutiao, a word on Kuaishou. */
  scene?: string | number;
  from?: string;
  referrerInfo?: { extraData?: Record<string, unknown>; appId?: string; package?: string };
}

export interface ShareContent {
  title?: string;
  imageUrl?: string;
}

/** The functions that nearly every runtime has. */
export interface CommonRuntime {
  createBannerAd: CreateAd;
  createInterstitialAd: CreateAd;
  createRewardedVideoAd: CreateAd;
  getLaunchOptionsSync(): LaunchOptions;
  onShow(listener: (options?: LaunchOptions) => void): void;
  vibrateShort(options?: { type?: string } & Partial<Answers>): void;
  vibrateLong(options?: Partial<Answers>): void;
  showToast: HostCall<{ title?: string; icon?: string; message?: string; duration?: number }>;
  setClipboardData: HostCall<{ data?: string; text?: string }>;
}

export interface CloudStorage {
  setUserCloudStorage(options: { KVDataList: { key: string; value: string }[] }): void;
}
