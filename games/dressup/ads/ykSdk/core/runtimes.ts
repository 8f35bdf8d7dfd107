/* The hosts' runtimes, as far as the publisher's SDK calls them. */
import type { HostCall, LaunchOptions, LoginResult, Toutiao } from '#sdk';
import type { ShareRecord } from '../types';

/**
 * The part that all four runtimes share. The launch options may be undefined, so a caller must
 * cope with a launch that tells nothing about its scene or query.
 */
export interface Runtime {
  getLaunchOptionsSync(): LaunchOptions | undefined;
}

export interface WxRuntime extends Runtime {
  login: HostCall<object, LoginResult | undefined>;
  navigateToMiniProgram: HostCall<{ appId?: string; path?: string; extraData: object }>;
  /**
   * An error page also arrives through `success`, so a caller must check `statusCode` itself; the
   * tracker takes 400 and above for a failure. The answer and both its members may be missing.
   */
  request: HostCall<
    { url: string; method: 'POST'; header: Record<string, string>; data: object },
    { statusCode?: number; data?: unknown } | undefined
  >;
  getSystemInfoSync(): Record<string, unknown>;
  getNetworkType: HostCall<object, { networkType?: string } | undefined>;
  getLocation: HostCall<object, { latitude?: number; longitude?: number; speed?: number } | undefined>;
  getSetting: HostCall<object, { authSetting?: Record<string, boolean> } | undefined>;
  getUserInfo: HostCall<object, UserInformation | undefined>;
  getShareInfo: HostCall<{ shareTicket: string }>;
  /**
   * The type promises nothing about the value, so callers check it before use: the installation's
   * id must be a text that isn't empty, and the tracker's last answer a record. They are also
   * prepared for a throw.
   */
  getStorageSync(key: string): unknown;
  setStorageSync(key: string, value: unknown): void;
  onShow(listener: (options?: ShowOptions) => void): void;
  onHide(listener: () => void): void;
  onError(listener: (error: unknown) => void): void;
  updateShareMenu: HostCall<{ withShareTicket: boolean }>;
  /**
   * Takes a function instead of a record, so that the record can be made at the moment of sharing.
   */
  onShareAppMessage(getRecord: () => ShareRecord): void;
  shareAppMessage(record: ShareRecord): void;
}

export interface ShowOptions extends LaunchOptions {
  shareTicket?: string;
}

export interface UserInformation {
  userInfo?: { avatarUrl?: string };
  rawData?: string;
  errMsg?: string;
}

export interface QuickGameRuntime extends Runtime {
  /** OPPO answers through the callbacks, vivo through the promise. */
  login(...answers: Partial<Parameters<HostCall<object, QuickGameLogin>>>): Promise<QuickGameLogin>;
  authorize: HostCall<{ type: 'code' }, { code?: string } | undefined>;
  navigateToMiniGame: HostCall<{ pkgName?: string; path?: string; extraData: object }>;
  getSystemInfoSync(): { platformVersionCode?: number };
}

/**
 * The token lies one level down, and each level may be missing, so it has to be read as
 * `answer?.data?.token`.
 */
export type QuickGameLogin = { code?: number; data?: { token?: string } } | undefined;

export interface TtRuntime extends Runtime, Pick<Toutiao, 'getSystemInfoSync' | 'showMoreGamesModal'> {
  login: HostCall<{ force: boolean }, LoginResult | undefined>;
  onMoreGamesModalClose(listener: (result: unknown) => void): void;
  /**
   * Takes no listener, so a caller can't choose which one to remove.
   */
  offMoreGamesModalClose(): void;
  onNavigateToMiniProgram(listener: (result?: { errCode?: number }) => void): void;
  offNavigateToMiniProgram(): void;
}

export interface QqRuntime extends Runtime {
  login: HostCall<object, LoginResult | undefined>;
}
