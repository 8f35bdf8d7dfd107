import type { SystemInfo } from '../../core/platformBase';
import type { Answers, CommonRuntime, CreateAd, HostCall, LaunchOptions } from './common';

/** The quick-game runtime of OPPO, vivo and Huawei phones: the page global `qg`. */
export interface QuickGame extends CommonRuntime {
  createCustomAd: CreateAd;
  createNativeAd: CreateAd;
  /** OPPO's boxes of other games. */
  createGameBannerAd: CreateAd;
  createGamePortalAd: CreateAd;
  createGameDrawerAd: CreateAd;
  /** vivo's boxes of other games. */
  createBoxBannerAd: CreateAd;
  createBoxPortalAd: CreateAd;

  getSystemInfoSync(): SystemInfo;
  getEnterOptionsSync(): LaunchOptions;
  getNetworkType: HostCall<object, { networkType?: string; type?: string }>;
  exitApplication(options?: Partial<Answers>): void;
  installShortcut: HostCall<{ message?: string }>;
  hasShortcutInstalled: HostCall<object, boolean>;
  showModal: HostCall<object, { confirm?: boolean; cancel?: boolean }>;
  gameLoginWithReal: HostCall<{ forceLogin: number; appid?: string }, { ts?: number }>;
  reportMonitor(name: string, value: number): void;
  getFileSystemManager(): FileSystem;
  env: { USER_DATA_PATH: string };
}

interface FileSystem {
  access: HostCall<{ path: string }>;
  removeSavedFile: HostCall<{ filePath: string }>;
  saveFile: HostCall<{ tempFilePath: string; filePath: string }, SavedFile>;
}

export interface SavedFile {
  savedFilePath: string;
}

/** The runtime's canvas: the page global `__canvas`. */
export interface MainCanvas {
  width: number;
  height: number;
  toTempFilePath: HostCall<Shot, TempFile>;
}

/** A screenshot's rectangle in the canvas's pixels, and its format. */
export interface Shot {
  x: number;
  y: number;
  width: number;
  height: number;
  fileType: string;
  quality: number;
}

export interface TempFile {
  tempFilePath: string;
}
