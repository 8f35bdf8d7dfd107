import type { HostRuntime } from '../../shell/hostRuntime';

/** The functions that the host's bridge script puts on the page. */
export interface HostBridge {
  getValue2(key: string): string;
  /** JSON text of a `HostHeader`, or nothing. */
  getHeader(): string | Promise<string>;
  /** Calls back with JSON text before its own result settles. */
  getLoginData(callback: (text: string) => void): unknown;
  /** JSON text of the hall's settings, or nothing. */
  getStatusInfo(callback: (text: string) => void): void;
  updateStatusInfo(text: string): void;
  showBanner(): void;
  hideBanner(): void;
  showPauseSpot(): void;
  showResultSpot(): void;
  showReward(): void;
  h5back(): void;
  vibrate(milliseconds: number): void;
}

/** The configuration of a game at a host; each host uses a part of it. */
export interface PlatformAdConfig {
  awardid?: string[];
  spoid?: string[];
  bid?: string[];
  template?: string[];
  boxBanner?: string[];
  boxDrawer?: string[];
  boxPort?: string[];
  nativeid?: string[];
  nativeBannerid?: string[];
  spsid?: string[];
  nativeall?: string[];
  nativeplay?: string[];
  custom1?: string[];
  custom2?: string[];
  custom3?: string[];
  custom4?: string[];
  /** Registration number of the game, who holds its rights, and from which age on it may be played. */
  ISBN?: string;
  ISBN_COM?: string;
  AGE?: string;
  /** The company whose agreement is shown, 1 to 3. */
  protocoltype?: string | number;
  ageAppropriate?: number;
  qqShareTitle?: string;
  qqShareImageUrl?: string;
  appId?: string;
  appid?: string;
  umaMiniAppKey?: string;
  geAccessToken?: string;
}

/** The globals that hosts and scripts put on the page. Any of them may be missing, or arrive later. */
export interface PageGlobals extends Partial<HostBridge> {
  hostRuntime?: HostRuntime;
  VessikAd?: Record<string, PlatformAdConfig>;
  [gameVersion: `${string}GameVersion`]: number | undefined;
  [onlineDataId: `${string}qGameId`]: string | undefined;
  /** Takes the place of the id under which a game's online parameters are kept. */
  oppoGetOnlineDataId?: string;
  Tamber_qqShareTitle?: string;
  Tamber_qqShareImageUrl?: string;

  // The host calls these
  cpp_Calljs?(code: number | string, flag: unknown): void;
  Tamber_cpp_Calljs_setMusic?(play: unknown): void;

  Tamber_oc_Calljs?(type: unknown, flag: unknown): void;
  Tamber_oc_CallByLost?(type: unknown): void;
  Tamber_ios_sound_on?(type: unknown): void;
  Tamber_ios_sound_off?(type: unknown): void;

  geAccessToken?: string;
  GEAPI?: {
    init(options: { accessToken?: string; openid: string }): Promise<void>;
    sendEvent(name: string, event?: object): void;
    adShowEvent?(): void;
  };

  /** The attribution service on Kuaishou, and its settings. */
  BrxSdk?: new (options: {
    appKey: string;
    debug: boolean;
  }) => AttributionReporter;
  BRX_APP_KEY?: string;
  BRX_DEBUG?: boolean;

  /** The maker's native shells, see `nativeUtils.ts`. */
  PlatformClass?: { createClass(name: string): NativeClass };
  PlatformSystem?: { getOS(): string; exitGame?(): void };

  getAdapterInfo?(wanted: object): { w: number; h: number; rw: number; rh: number; scaleX: number; scaleY: number };

  // Runtimes of other hosts; the game runs in the one that the page has
  qg?: QuickGameRuntime;
  wx?: MiniGameRuntime;
  ks?: MiniGameRuntime;
  tt?: MiniGameRuntime;
  qq?: MiniGameRuntime;
  hbs?: unknown;
}

export interface AttributionReporter {
  reportActive(player: { openId: string }): void;
  reportAd(video: { adUnitId: string; isEnded?: boolean; count?: number }): void;
  reportAdInterstitial(ad: { adUnitId: string }): void;
  reportAdBanner(ad: { adUnitId: string }): void;
}

/** A class of a native shell. */
export interface NativeClass {
  call(method: string, ...args: unknown[]): unknown;
  callWithBack(done: ((result: unknown) => void) | null, method: string, ...args: unknown[]): void;
}

/** The part of the runtimes of chat and short-video apps that the SDK's core uses. */
export interface MiniGameRuntime {
  getSystemInfoSync?(): object;
  loadSubpackage?(options: SubpackageOptions): SubpackageTask | undefined;
  reportScene?(report: { sceneId: number; costTime: number; success(): void; fail(): void }): void;
  showFavoriteGuide?(guide: { type: string; success(result: { isFavorited: boolean }): void; fail(): void }): void;
}

/** The part of the runtimes of phone makers that the SDK's core uses. */
export interface QuickGameRuntime extends MiniGameRuntime {
  getProvider?(): string;
  createInnerAudioContext?(): InnerAudio;
}

export interface SubpackageOptions {
  name?: string;
  subpackage?: string;
  success(result: unknown): void;
  fail(result: unknown): void;
}

interface SubpackageTask {
  onProgressUpdate(heard: (progress: { totalBytesWritten: number; totalBytesExpectedToWrite: number }) => void): void;
}

export interface InnerAudio {
  src: string;
  loop: boolean;
  play(): void;
  pause(): void;
  stop(): void;
}

export const page = globalThis as unknown as PageGlobals;
