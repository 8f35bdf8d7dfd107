import { type AdCallback, AdsData } from './adsData';
import { AdsType } from './sdkPlat';

/** A native advertisement as the host describes it. The game draws it itself. */
export interface NativeData {
  adId?: string;
  title?: string;
  desc?: string;
  icon?: string;
  imgUrlList?: string[];
  iconUrlList?: string[];
}

export interface BannerStyle {
  isCenter?: boolean;
  left?: number;
  top?: number;
  mp?: number;
  width?: number;
  height?: number;
  bh?: number;
}

type Done = (() => void) | null;
type CodeCallback = ((code: number) => void) | null;

/**
 * The game's advertisements, recordings and jumps to other games, as its screens ask for them. This adapter is the one of
 * the game hall: it plays rewarded videos through the SDK, and does nothing else. An adapter for another host extends it.
 */
export class SdkBase {
  _adsList = new Map<AdsType, AdsData[]>();
  /** The host's own SDK. */
  curSdk: unknown = null;
  version = '1.0';
  cfg: unknown = null;
  openId = '';
  platform = '';
  bannerhided = true;

  get ver(): string {
    return this.version;
  }

  init(_params?: unknown): void {}

  getRightMenuRectInfo(): Record<'width' | 'height' | 'top' | 'right' | 'bottom' | 'left', number> {
    return { width: 0, height: 0, top: 0, right: 0, bottom: 0, left: 0 };
  }

  share(_msg?: unknown, _cb?: () => void): void {}
  playVibrative(_isShort = true): void {}
  setKeepScreenOn(): void {}

  /** Loads parts of the game, on hosts that deliver it in parts. The progress callback runs once for each. */
  loadSubpackage(resList: readonly string[], callback?: () => void, progressCall?: () => void): void {
    for (const _part of resList) progressCall?.();
    callback?.();
  }

  // Advertisements

  /**
   * Shows an advertisement. `showFunc` gets whether it could be shown, `closeFunc` whether it was watched to its end. Here
   * every kind is a rewarded video, and only `closeFunc(true)` is ever called: the SDK shows the player all else.
   */
  showAds(_adType: AdsType, _showFunc?: AdCallback | null, closeFunc?: AdCallback | null, _params?: unknown): void {
    VessikSdk.showVideoAd(() => closeFunc?.(true));
  }

  getAdsData(adType: AdsType, index = 0): AdsData | undefined {
    if (!this._adsList.has(adType)) this.createAdsData(adType);
    return this._adsList.get(adType)?.[index];
  }

  createAdsData(adType: AdsType): AdsData {
    const data = new AdsData(adType);
    this._adsList.set(adType, [...(this._adsList.get(adType) ?? []), data]);
    return data;
  }

  createVideoAds(): void {}
  preloadVedioAds(): void {}
  showVideo(ads?: AdsData | null): void {
    ads?.close(false);
  }

  createInstalAds(): void {}
  preloadInstalAds(): void {}
  showInstal(ads?: AdsData | null): void {
    ads?.close(false);
  }

  showBanner(_style?: BannerStyle): void {}
  hideBanner(_need_pre_create = true, _style?: BannerStyle): void {}
  hideBanneryk(_bannerdestorycount = 2, _style?: BannerStyle): void {}
  hide_banneryk(): void {}
  hide_banner(): void {}
  bannerMoveBy(_top = 80, _left = 0): void {}
  bannerMoveTo(_top = 0, _left = 0): void {}

  showGridAd(_style?: BannerStyle): void {}
  hideGridAd(_need_pre_create = true, _style?: BannerStyle): void {}
  hide_gridAd(): void {}
  gridMoveBy(_top = 80, _left = 0): void {}
  gridMoveTo(_top = 0, _left = 0): void {}

  showAppBoxAd(_params?: unknown): void {}
  /** Whether a block advertisement is ready. */
  showBlockAd(_bShow = true): boolean {
    return false;
  }
  hideBlockAd(): void {}
  destroyBlockAd(): void {}

  showNativeAds(_ads?: AdsData): void {}
  /** The native advertisement that is ready, or null. */
  getNativeData(): NativeData | null {
    return null;
  }
  reportAdShow(_data: NativeData | null, _kind = AdsType.NATIVE_INSTIL): void {}
  reportAdClick(_data: NativeData | null, _kind = AdsType.NATIVE_INSTIL): void {}

  // Other games

  navigateToMiniProgram(_data: unknown, _success: Done = null, _fail: Done = null, complete: Done = null): void {
    complete?.();
  }

  /** Opens the host's box of other games. The code 1 means that it failed. */
  showMoreGamesModal(
    _datalist: unknown,
    _success: CodeCallback | 1 = null,
    _fail: CodeCallback = null,
    _complete: CodeCallback = null,
    showCall: CodeCallback = null,
    _closeCall: CodeCallback = null,
  ): void {
    showCall?.(2);
  }

  // Recordings, reports and shortcuts

  startRecord(): void {}
  stopRecording(): void {}
  /** Shares the last recording. The callback gets whether the player has shared it. */
  shareRecordVideo(_call: (isShared: boolean) => void): void {}
  reportMonitor(_name: string, _value: string | number = 0): void {}
  installShortcut(_success?: () => void, _fail?: () => void, _complete?: () => void): void {}

  // The player

  getappId(): string {
    return '';
  }
  getOpenId(): string {
    return this.openId;
  }
  getopenId(callback?: () => void): void {
    callback?.();
  }
  getLaunchOptionsSync(): unknown {
    return undefined;
  }
}
