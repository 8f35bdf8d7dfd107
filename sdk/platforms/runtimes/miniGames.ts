/*
 * Describes, as types only, the runtimes that four host apps put on the page, so that calls into
 * them are checked at compile time. Members typed `HostCall` report their outcome through
 * callbacks and fit `ask` and `tell`, which add `success`, `fail` and `complete` to the options;
 * the other functions return directly or take a listener. `runtimeAt` wraps such an interface in
 * `Guarded`, which makes its members optional, so a declaration here doesn't prove that the host
 * has the function.
 */
import type { SystemInfo } from '../../core/platformBase';
import type { Answers, CloudStorage, CommonRuntime, CreateAd, HostCall, ShareContent } from './common';

/* The mini-game runtimes of the chat and short-video apps. */

/** The page global `tt`. */
export interface Toutiao extends CommonRuntime, CloudStorage {
  getSystemInfoSync(): SystemInfo & { platform?: string };
  getGameRecorderManager(): GameRecorder;
  login: HostCall<{ force?: boolean }, LoginResult>;
  getNetworkType: HostCall<object, { networkType?: string }>;
  addShortcut: HostCall;
  checkShortcut: HostCall<object, { status?: { needUpdate?: boolean; exist?: boolean } }>;
  showFavoriteGuide: HostCall<{ type: string }, { isFavorited?: boolean }>;
  onFavoriteStateChange(listener: (isFavorited: boolean) => void): void;
  showMoreGamesModal: HostCall<{ appLaunchOptions: { appId?: string; query?: string; extraData: object }[] }>;
  shareAppMessage: HostCall<{ desc?: string; channel?: 'video'; extra?: { videoPath: string } }>;
  checkScene: HostCall<{ scene: string }, { isExist?: boolean }>;
  navigateToScene: HostCall<{ scene: string }>;
  exitMiniProgram: HostCall<{ isFullExit: boolean }>;
}

/**
 * The recording arrives through `onStop`, not as a result of `stop()`, so the listener has to be
 * registered before the recording ends. Both the recording and its `videoPath` may be missing and
 * need a check.
 */
export interface GameRecorder {
  onStop(listener: (recording?: { videoPath?: string }) => void): void;
  start(options: { duration: number }): void;
  pause(): void;
  resume(): void;
  stop(): void;
}

/** The page global `ks`. */
export interface Kuaishou extends Omit<CommonRuntime, 'setClipboardData'> {
  createRewardedVideoAd: CreateAd<{ multiton?: boolean; multitonRewardMsg?: string[]; multitonRewardTimes?: number }>;
  /** `version` is that of the host app. */
  getSystemInfoSync(): SystemInfo & { version?: string };
  onHide(listener: () => void): void;
  login: HostCall<object, LoginResult>;
  /**
   * Answers with a flat `installed`, where Toutiao's function of the same name nests `exist` in
   * `status`.
   */
  checkShortcut: HostCall<object, { installed?: boolean }>;
  addShortcut: HostCall;
  checkCommonUse: HostCall<object, { isCommonUse?: boolean }>;
  addCommonUse: HostCall;
  shareAppMessage: HostCall;
  /**
   * Takes neither options nor callbacks, unlike the `HostCall` of the other three hosts, so `ask`
   * can't learn its outcome.
   */
  exitMiniProgram(): void;
}

/** The page global `qq`. */
export interface Qq extends CloudStorage, Pick<CommonRuntime, 'setClipboardData'> {
  showShareMenu(options: object): void;
  addColorSign(): void;
  onShareAppMessage(content: () => ShareContent): void;
  getClipboardData: HostCall<object, { data?: string }>;
  exitMiniProgram: HostCall;
}

/** The page global `wx`. */
export interface WeChat extends CommonRuntime, CloudStorage {
  createCustomAd: CreateAd;
  createGameClubButton(options: object): ClubButton;
  getSystemInfoSync(): SystemInfo & { windowWidth: number; windowHeight: number };
  onHide(listener: () => void): void;
  login: HostCall<object, LoginResult>;
  request: HostCall<{ url: string; header: Record<string, unknown> }, { data?: unknown }>;
  showShareMenu(options: { withShareTicket: boolean; menus?: string[] }): void;
  onShareAppMessage(content: () => ShareContent): void;
  shareAppMessage(content: ShareContent & Partial<Answers>): void;
  exitMiniProgram: HostCall;
}

export interface ClubButton {
  show(): void;
  hide(): void;
}

/** The codes of a login. They are secrets and never logged. */
export interface LoginResult {
  code?: string;
  anonymousCode?: string;
}
