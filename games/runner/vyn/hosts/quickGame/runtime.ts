import type { Answers, Tells, Vibrates } from '../common';

/** What the quick-game runtimes put on the page. It is there whenever their adapters are. */
export const host = globalThis as unknown as { qg: QuickGame; __canvas: MainCanvas };

/** OPPO calls an ad unit by the first name, vivo by the second. */
export interface Unit {
  adUnitId?: string;
  posId?: string;
}

interface QuickGame extends Vibrates {
  createBannerAd(options: Unit & { style: BannerStyle }): BannerAd;
  createNativeAd(unit: Unit): NativeAd;
  createRewardedVideoAd(unit: Unit): VideoAd;
  createInterstitialAd(unit: Unit): InterstitialAd;
  createGamePortalAd(unit: Unit): PortalAd;
  getSystemInfoSync(): { platformVersionCode: number };
  hasShortcutInstalled(answers: Answers<boolean>): void;
  installShortcut(answers: Answers): void;
  showToast(toast: { title?: string; icon?: string; message?: string; duration?: number }): void;
  getFileSystemManager(): FileSystem;
  env: { USER_DATA_PATH: string };
}

export type BannerStyle = Partial<Record<'top' | 'left' | 'width' | 'height', number>>;

export interface BannerAd {
  show(): Promise<unknown>;
  hide(): void;
}

export interface NativeAd extends Tells<'Load', NativeAnswer | undefined>, Tells<'Error'> {
  load(): unknown;
  reportAdShow(ad: { adId: string }): void;
  reportAdClick(ad: { adId: string }): void;
}

export interface NativeAnswer {
  adList?: NativeEntry[];
}

export interface NativeEntry {
  adId: string;
  icon?: string;
  imgUrlList?: string[];
}

export interface VideoAd extends Tells<'Load' | 'Error'>, Tells<'Close', { isEnded?: boolean } | undefined> {
  load(): unknown;
  show(): Promise<unknown>;
}

export interface InterstitialAd extends Tells<'Error' | 'Close'> {
  show(): Promise<unknown>;
}

export interface PortalAd extends Tells<'Load' | 'Error' | 'Close'> {
  load(): unknown;
  show(): unknown;
}

interface FileSystem {
  access(options: { path: string } & Answers): void;
  removeSavedFile(options: { filePath: string } & Answers): void;
  saveFile(options: { tempFilePath: string; filePath: string } & Answers<SavedFile>): void;
}

export interface SavedFile {
  savedFilePath: string;
}

interface MainCanvas {
  width: number;
  height: number;
  toTempFilePath(options: Shot & Answers<TempFile>): void;
}

/** In the canvas's pixels. */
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
