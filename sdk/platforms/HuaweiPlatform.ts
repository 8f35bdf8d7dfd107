/*
 * Adapts the shared runtime platform to the `qg` API. Answers arrive in callbacks, so the login,
 * the interstitial and the native spot each keep the resolve function of their pending promise in
 * a field, and a new request first settles the one before it. Videos and native units load as soon
 * as their sets are made, and showing an interstitial or a video starts a further load. A native
 * spot goes from the unit's data to a view, whose callbacks report back to that unit.
 */
import type { Box } from '#engine';
import { SdkAD } from '../core/ad';
import { SdkNativeConfig } from '../core/nativeConfig';
import { inTurn } from '../core/platformBase';
import { SdkManager } from '../core/sdkManager';
import type { Outcome } from '../core/timeouts';
import { waitAtMost } from '../core/timeouts';
import { SdkUtils } from '../core/utils';
import type { NativeSpotData } from '../res/native/NativeSpot';
import type { AdStyle, LaunchOptions, NativeEntry } from './runtimes/common';
import { ask, TIMEOUTS_MS, tell } from './shared/calls';
import { qg } from './shared/quickGamePlatform';
import { type AdListeners, type AdSet, createAds, RuntimeAd } from './shared/runtimeAd';
import { RuntimePlatform } from './shared/runtimePlatform';

/** Huawei's quick-game runtime: a real-name login, ads that load one step ahead, native ads, a modal, account clearing. */
export class HuaweiPlatform extends RuntimePlatform {
  /**
   * Counts the requests for a native spot, also those that found no unit, so that the next request
   * moves on in the list of ids.
   */
  spotNativeCount = 0;
  nativeADs?: AdSet;
  /** The native-spot view that was shown last. */
  _SpotNativeADNode?: Box;

  /** The functions that settle the pending login, interstitial, native spot and its data. */
  loginRsolve?: () => void;
  _spotResolver?: (isShown: boolean) => void;
  _natieveSpotResolve?: (isShown: boolean) => void;
  _nativeDataResolves?: (item: NativeEntry | undefined) => void;

  /**
   * Belongs to the view in `_SpotNativeADNode` and is replaced together with it, so that `onShow`
   * reports the ad of that view.
   */
  private nativeSpotData?: NativeSpotData;
  /** Whether the next video loads while the present one plays; an error of that load must not end the present one. */
  private isPreloadingVideo = false;
  /** An error that was taken for that of a load ahead. If that load succeeds after all, it was the present video's. */
  private heldVideoError?: { error: unknown };

  constructor() {
    super('huawei', qg);
  }

  override init(): void {
    console.log('huawei init');
  }

  override login(): Promise<void> {
    // Releases the caller of an earlier login that is still pending; its resolve function is
    // overwritten below.
    this.loginRsolve?.();
    const loggedIn = new Promise<void>((resolve) => {
      this.loginRsolve = resolve;
    });
    // Not awaited, because `_login` answers through `loginRsolve`. The request itself is given no
    // time limit, so the one in the return statement bounds the wait.
    void this._login();
    return waitAtMost(loggedIn, TIMEOUTS_MS.form, 'the login');
  }

  /** Logs the player in. The start goes on whether that succeeds or not. */
  async _login(): Promise<void> {
    const options = { forceLogin: 1, appid: this.ptAdConfig.appId };
    const { ok, result, error } = await ask(qg.gameLoginWithReal, options, TIMEOUTS_MS.none);
    if (ok) console.log('gameLoginWithReal success', result?.ts);
    else {
      console.log('gameLoginWithReal fail', error?.errMsg, error?.code);
      SdkManager.showToast('需要成功登录才能进入游戏\n请检查网络与登录状态后点击重试');
    }
    this.loginRsolve?.();
    this.loginRsolve = undefined;
  }

  getExtraData(): LaunchOptions {
    return qg.getLaunchOptionsSync?.() ?? {};
  }

  // Banners

  protected bannerStyle(): AdStyle {
    // A screen height of 800 puts the banner at 743. Without system information the fallback is
    // the banner's own height, which gives 0.
    const screenHeight = qg.getSystemInfoSync?.()?.screenHeight ?? BANNER.height;
    return { top: screenHeight - BANNER.height, left: 0, ...BANNER };
  }

  protected bannerListeners(banner: RuntimeAd): AdListeners {
    return {
      Load: () => {
        banner.track('show');
        this.hasBanner = true;
      },
      Error: () => (this.hasBanner = false),
    };
  }

  protected presentBanner(banner: RuntimeAd): Promise<Outcome> {
    return banner.show();
  }

  // Interstitials

  override loadSoptADs(): void {
    // A second call must neither replace the set nor load its unit again.
    if (this.spotADs) return;
    super.loadSoptADs();
    this.preloadSysSpot();
  }

  protected override spotListeners(spot: RuntimeAd): AdListeners {
    return { Load: () => spot.track('show') };
  }

  preloadSysSpot(): void {
    void this.spotADs?.get(this.getSoptSysID())?.load();
  }

  /**
   * Shows an interstitial, and answers by the outcome of `show()`; the load event that follows belongs to the next unit.
   */
  override showSysSpot(): Promise<boolean> {
    // Only one interstitial can be pending: the caller of an earlier one gets false before its
    // resolve function is replaced.
    this.spotResolver(false);
    return new Promise((resolve) => {
      this._spotResolver = resolve;
      const shown = this.nextSpot()?.show();
      // A late outcome of an earlier `show()` must not answer for the present one, so it counts
      // only while the field still holds this call's own `resolve`.
      if (shown) void shown.then(({ ok }) => this._spotResolver === resolve && this.spotResolver(ok));
      else this.spotResolver(false);
      this.preloadSysSpot();
    });
  }

  spotResolver(isShown: boolean): void {
    this._spotResolver?.(isShown);
    this._spotResolver = undefined;
  }

  // Rewarded videos

  override loadVideoADs(): void {
    if (this.videoADs) return;
    super.loadVideoADs();
    loadAll(this.videoADs);
  }

  protected override startVideo(video: RuntimeAd): Promise<Outcome> {
    const shown = super.startVideo(video);
    // Set after the present video was started and before the next load, so that an error from here
    // on is first taken for one of the load ahead.
    this.isPreloadingVideo = true;
    this.heldVideoError = undefined;
    void video.load();
    return shown;
  }

  protected override videoLoaded(video: RuntimeAd): void {
    // Must be cleared before the held error is passed on; otherwise `videoFailed` would hold that
    // error once more instead of reporting it.
    this.isPreloadingVideo = false;
    super.videoLoaded(video);
    if (this.heldVideoError) this.videoFailed(video, this.heldVideoError.error);
  }

  protected override videoFailed(video: RuntimeAd, error: unknown): void {
    // While a load ahead runs, the first error is only held and ends that state. A second error
    // then goes straight to the base class, and so does the held one if the load succeeds after
    // all.
    this.heldVideoError = this.isPreloadingVideo ? { error } : undefined;
    if (!this.isPreloadingVideo) super.videoFailed(video, error);
    this.isPreloadingVideo = false;
  }

  // Native ads

  override loadNativeADs(): void {
    if (this.nativeADs || !qg.createNativeAd) return;
    this.nativeADs = createAds(this.ptAdConfig.nativeid, '创建原生组件失败', (adUnitId) =>
      RuntimeAd.create('nativespot', qg.createNativeAd, { adUnitId })?.on({
        Load: () => console.log('loadNativeAd onLoad success'),
      }),
    );
    loadAll(this.nativeADs);
  }

  getSoptNativeID(): string {
    return inTurn(this.ptAdConfig.nativeid, this.spotNativeCount);
  }

  override showNativeSpot(): Promise<boolean> {
    this.natieveSpotResolve(false);
    const native = this.nativeADs?.get(this.getSoptNativeID());
    // Raised after the id was chosen, so the first request uses count 0, and before the early
    // return, so a missing unit is passed over next time.
    this.spotNativeCount += 1;
    if (!native) return Promise.resolve(false);
    return new Promise((resolve) => {
      // The answer depends on the data alone: true as soon as there is an entry, without waiting
      // for the view, and false without one.
      const takeData = (item: NativeEntry | undefined) => {
        if (item) void this._showNativeSpot(item, native.id);
        this.natieveSpotResolve(item !== undefined);
      };
      this._natieveSpotResolve = resolve;
      this._nativeDataResolves = takeData;
      void native.loadUntilEvent().then(({ result }) => {
        // A newer request has put its own `takeData` in the field, so the late data of an older
        // load is dropped here. A load without a result or an ad list passes undefined on, which
        // answers false.
        if (this._nativeDataResolves === takeData) this.nativeDataResolves(result?.adList?.[0]);
      });
      native.track('request');
    });
  }

  nativeDataResolves(item: NativeEntry | undefined): void {
    const take = this._nativeDataResolves;
    // Emptied before the call, so that each request takes its data at most once.
    this._nativeDataResolves = undefined;
    take?.(item);
  }

  natieveSpotResolve(isShown: boolean): void {
    this._natieveSpotResolve?.(isShown);
    this._natieveSpotResolve = undefined;
  }

  async _showNativeSpot(item: NativeEntry, unitId: string): Promise<void> {
    const native = this.nativeADs?.get(unitId);
    const view = await SdkAD.Native?.getSpot();
    const node = view?.owner;
    if (!view || !node) return;
    // The view of the previous spot goes only when a new one is at hand, so at most one is kept.
    this._SpotNativeADNode?.destroy();
    this._SpotNativeADNode = node;
    this.nativeSpotData = nativeSpotData(item, unitId, native, node);
    view.init(this.nativeSpotData);
    // Stays hidden for `delayShowTime`; the ad is reported as shown only when it becomes visible.
    node.visible = false;
    SdkUtils.scheduleOnce(() => {
      // A newer spot may have destroyed this view during the delay.
      if (node.destroyed) return;
      node.visible = true;
      view.data.showCallBack?.();
      native?.track('show');
    }, SdkNativeConfig.delayShowTime);
  }

  /** Reports a native ad again when it is seen again. */
  override onShow(): void {
    qg.onShow?.(() => {
      if (this._SpotNativeADNode && !this._SpotNativeADNode.destroyed) this.nativeSpotData?.showCallBack?.();
    });
  }

  // The phone

  override quitGame(): void {
    tell('exitApplication', qg.exitApplication, {});
  }

  override vibrateShort(): void {
    tell('vibrateShort', qg.vibrateShort, {});
  }

  override vibrateLong(): void {
    tell('vibrateLong', qg.vibrateLong, {});
  }

  override async installShortcut(): Promise<boolean> {
    const { ok, error } = await ask(qg.installShortcut, { message: '添加游戏图标到桌面' }, TIMEOUTS_MS.dialog);
    console.log(ok ? 'installShortcut success' : 'installShortcut fail', error ?? '');
    return ok;
  }

  override async hasShortcutInstalled(): Promise<boolean> {
    return (await ask(qg.hasShortcutInstalled, {})).result ?? true;
  }

  override showModal({ confirm, cancel, success, fail, ...given }: ModalOptions): void {
    // Only the names in `MODAL` reach the host. A default steps in for null or undefined alone, so
    // an empty text from the caller is kept.
    const looks = Object.entries(MODAL).map(([name, value]) => [name, given[name as keyof typeof MODAL] ?? value]);
    qg.showModal?.({
      ...Object.fromEntries(looks),
      success: (result) => {
        // The confirm button runs `confirm`, then `success`; the cancel button runs `cancel`, then
        // `fail`. A result with neither runs nothing.
        const callbacks = result?.confirm ? [confirm, success] : result?.cancel ? [cancel, fail] : [];
        for (const callback of callbacks) callback?.();
      },
      fail: (error) => console.log(JSON.stringify(error)),
    });
  }

  /** Deletes the player's account on this phone, and ends the game. */
  override async clearData(): Promise<void> {
    // Awaited, so that the shortcut dialog is answered before the data goes and the game ends.
    if (!SdkManager.isShenhe() && !(await SdkManager.hasShortcutInstalled())) await SdkManager.installShortcut(true);
    super.clearData();
    SdkManager.showToast('注销成功');
    this.quitGame();
  }
}

const BANNER = { height: 57, width: 360 };

/**
 * Serves as the defaults, as the list of looks that are passed on, and as the source of their
 * types in `ModalOptions`.
 */
const MODAL = {
  title: '',
  content: '',
  showCancel: true,
  cancelText: '取消',
  cancelColor: '#576B95',
  confirmText: '确定',
  confirmColor: '#576B95',
};

type ModalOptions = Partial<typeof MODAL & Record<'confirm' | 'cancel' | 'success' | 'fail', () => void>>;

function loadAll(ads: AdSet | undefined): void {
  for (const ad of ads?.values() ?? []) void ad.load();
}

/**
 * `adId` names the served entry in the reports, whereas `advertId` carries the id of the unit that
 * loaded it.
 */
function nativeSpotData(item: NativeEntry, advertId: string, native: RuntimeAd | undefined, node: Box): NativeSpotData {
  const { adId, title, source: desc, clickBtnTxt, logoUrl, icon } = item;
  const imgUrlList = item.imgUrlList ?? [];
  return {
    ...{ title, desc, clickBtnTxt, imgUrlList, iconUrlList: imgUrlList, logoUrl, icon, advertId },
    // A touch reports the click first and then removes the view, after which `onShow` no longer
    // repeats the report of this ad.
    touchCallBack: () => {
      native?.report('reportAdClick', adId);
      node.destroy();
    },
    closeCallBack: () => {},
    showCallBack: () => native?.report('reportAdShow', adId),
  };
}
