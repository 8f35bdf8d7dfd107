/*
 * Decides which ads the current screens get and takes the host's ad objects through loading,
 * showing and hiding. The end of the start delay, a screen change or a closed portal leads to
 * `checkShowWhenOpenScene`, which adds portal buttons and then picks the native ad or, if no
 * screen wants one, the banner. Ad objects, times and flags live in the `ADData` record that is
 * passed in. Since hosts answer late, a banner's result is checked against the wanted banner, and
 * old native and video handlers are removed before a new request.
 */
import { clock } from '#engine';
import type { AdObject, NativeAnswer, NativeEntry } from '#sdk';
import type { TpADBase } from '../../platform';
import { playMusic, stopMusic } from '../../sound';
import { showTips } from '../../tips';
import { ignore, isVideoTooSoon, listedScenes, NOT_WATCHED, WATCHED } from '../common';
import type { ADData } from './data';
import { listen, loadAnew, stopListening } from './handlers';
import { host, type Unit } from './runtime';
import { GamePortalBtn, NatievView } from './views';

/** The ads of a quick game, as OPPO has them. A screen shows a native ad or a banner, never both. */
export class _AD implements TpADBase {
  /** The banner that has been asked to show, until it is hidden or replaced. */
  private wantedBanner?: AdObject;
  /**
   * The views that are on screens now. `hideNative` destroys them and empties the list.
   */
  private readonly nativeViews: NatievView[] = [];

  constructor(protected readonly data: ADData) {
    data.initTime = Date.now();
    // A delay of 0 is replaced as well as a missing one.
    data.delayTime ||= 60_000;
    // Without this timer, a player who stays on one screen through the delay would get no ad until
    // the next screen change.
    clock.once(data.delayTime, this, () => this.checkShowWhenOpenScene());
  }

  checkShowWhenOpenScene(_sceneName?: string): void {
    this.checkShowGamePortalBtnInScene();
    this.checkShowBannerAndNativeInScene();
  }

  checkShowWhenCloseOverlayScene(sceneName?: string): void {
    this.checkShowWhenOpenScene(sceneName);
  }

  checkShowAfterCloseScene(sceneName: string): void {
    this.checkShowInsertAfterCloseScene(sceneName);
  }

  /** Does nothing: OPPO shows no interstitials. */
  checkShowInsertAfterCloseScene(_sceneName: string): void {}

  checkShowBannerAndNativeInScene(): void {
    // While an interstitial is up, its end has to trigger the next check, because this one leaves
    // everything as it is.
    if (this.isDelayed || this.data.insert.isShow) return;
    if (this.checkShowNativeInScene()) {
      this.hideBanner();
      console.log('展示插屏，关掉banner');
    } else {
      this.checkShowBannerInScene();
      console.log('展示banner，关掉插屏');
    }
  }

  hideBannerAndNative(): void {
    this.hideBanner();
    this.hideNative();
  }

  protected get isDelayed(): boolean {
    const { initTime = 0, delayTime = 0 } = this.data;
    // The limit itself still counts as delayed: with 60000, ads may come from 60001 ms on.
    return Date.now() - initTime <= delayTime;
  }

  /**
   * Passes on the one id that OPPO uses. A subclass can override this to choose `posId`.
   */
  protected unitOf({ adUnitId }: Unit): Unit {
    return { adUnitId };
  }

  // The banner

  createBanner(): AdObject {
    const { banner } = this.data;
    const { top, left, width, height } = banner.style;
    banner.instance = host.qg.createBannerAd({ ...this.unitOf(banner), style: { top, left, width, height } });
    return banner.instance;
  }

  /** Shows the banner if a screen wants it. A banner that shows already stays. */
  checkShowBannerInScene(): void {
    // The flag is set only once a show has succeeded, so a banner that failed or is still pending
    // is replaced at the next check.
    if (this.data.banner.lastIsShow) return;
    const ad = this.createBanner();
    const scenes = listedScenes(this.data.banner.showScenes);
    for (const _ of scenes) this.showBanner(ad);
    if (!scenes.length) this.hideBanner();
  }

  hideBanner(): void {
    // Clearing this also deals with a show that is still pending: when it succeeds, `showBanner`
    // finds its ad unwanted and hides it.
    this.wantedBanner = undefined;
    this.data.banner.lastIsShow = false;
    this.data.banner.instance?.hide();
  }

  private showBanner(ad: AdObject): void {
    this.wantedBanner = ad;
    ad.show().then(
      () => {
        console.log('banner广告展示成功！');
        if (ad === this.wantedBanner) this.data.banner.lastIsShow = true;
        else ad.hide(); // it was loaded too late, and nothing else would hide it
      },
      (error) => {
        console.log('banner广告展示失败！', JSON.stringify(error));
        // A late failure of a replaced banner must not clear the flag of the one that took its
        // place.
        if (ad === this.wantedBanner) this.data.banner.lastIsShow = false;
      },
    );
  }

  // The native ad

  get loadedNative(): NativeEntry | undefined {
    // An answer with an empty list counts as no ad, just like a missing one.
    const { instance, lodeNativeRes } = this.data.native;
    return instance && lodeNativeRes?.adList?.[0];
  }

  createNative(): AdObject {
    const { native } = this.data;
    native.instance = host.qg.createNativeAd(this.unitOf(native));
    return native.instance;
  }

  /** Shows the native ad on the screens that want one. Returns whether there are any, even if no ad is loaded. */
  checkShowNativeInScene(): boolean {
    // Old views go first, so repeated checks don't stack several on one screen.
    this.hideNative();
    let isWanted = false;
    for (const placement of this.data.native.nativeViewArr) {
      for (const scene of listedScenes(placement.showScenes)) {
        // Set before the ad is known to be loaded, so the banner already gives way while the
        // native ad loads. `takeNative` runs this method again once there is something to show.
        isWanted = true;
        if (this.loadedNative) this.nativeViews.push(scene.add(new NatievView(this, placement)));
        else this.updateNative();
      }
    }
    return isWanted;
  }

  /** Loads another ad, now and at regular intervals. */
  updateNative(): void {
    const { native } = this.data;
    // Keeps a single refresh timer, however many callers ask for a refresh.
    clock.stopAll(native);
    // Set before the interval is checked, so that a refused refresh is still followed by another
    // attempt.
    clock.once(native.updateTime, native, () => this.updateNative());
    // With an interval of 2000, a call 1999 ms after the last load is refused and one after 2000
    // ms loads.
    if (native.lastCreateTime && Date.now() - native.lastCreateTime < native.intervalTime) {
      console.log('间隔太短，不会重新刷新');
      return;
    }
    native.lastCreateTime = Date.now();
    this.hideNative();
    this.dropNative();
    const ad = this.createNative();
    // `loadAnew` takes off the object's handlers, so the new ones have to be added after it.
    loadAnew(ad);
    listen(ad, 'Load', (answer?: NativeAnswer) => this.takeNative(answer));
    listen(ad, 'Error', (error) => {
      this.dropNative();
      console.log('原生广告加载错误', JSON.stringify(error));
    });
  }

  hideNative(): void {
    // `splice(0)` empties the list while handing over its views, so none is destroyed twice.
    for (const view of this.nativeViews.splice(0)) view.destroy();
    for (const placement of this.data.native.nativeViewArr) placement.view = undefined;
  }

  /** Reports the native ad as clicked, upon which the host opens it. */
  showNativeByManual(): void {
    // After the delay, a request without a loaded ad shows the toast, reports nothing and still
    // tries to load one.
    if (this.isDelayed || !this.loadedNative) showTips('稍后再试！');
    if (this.isDelayed) return;
    this.reportNative('reportAdClick');
    this.updateNative();
  }

  reportNative(report: 'reportAdShow' | 'reportAdClick'): void {
    const entry = this.loadedNative;
    if (entry) this.data.native.instance?.[report]({ adId: entry.adId });
  }

  private takeNative(answer?: NativeAnswer): void {
    if (!answer?.adList) {
      console.log('原生广告加载成功！但是信息错误！', JSON.stringify(answer));
      return;
    }
    this.data.native.lodeNativeRes = answer;
    console.log('原生广告加载成功：', JSON.stringify(answer.adList));
    // Puts the new ad on the screens that were waiting for it.
    this.checkShowNativeInScene();
  }

  /** Drops the ad and its listeners, since its late events would be taken for those of the next one. */
  private dropNative(): void {
    const { native } = this.data;
    if (native.instance) stopListening(native.instance);
    native.instance = native.lodeNativeRes = undefined;
  }

  // The portal to other games

  checkShowGamePortalBtnInScene(): void {
    for (const { sceneName, btnStyle } of this.data.gamePortal?.showScene ?? []) {
      const [scene] = listedScenes([sceneName]);
      // The check runs at each screen change, so a screen that has its button is left alone.
      if (scene && !scene.find('GamePortalBtn')) scene.add(new GamePortalBtn(this, btnStyle));
    }
  }

  showGamePortal(): void {
    const { gamePortal } = this.data;
    if (!gamePortal) return;
    this.hideBannerAndNative();
    if (Number(host.qg.getSystemInfoSync().platformVersionCode) < 1076) {
      console.log('快应用平台版本号低于1076，暂不支持互推盒子相关API');
      return;
    }
    const ad = host.qg.createGamePortalAd({ adUnitId: gamePortal.adUnitId });
    gamePortal.instance = ad;
    loadAnew(ad);
    // `Promise.resolve` also accepts a host whose `show` returns no promise.
    listen(ad, 'Load', () => Promise.resolve(ad.show()).catch(ignore));
    listen(ad, 'Error', () => showTips('稍后！'));
    // Brings back the ads that were hidden when the portal was requested.
    listen(ad, 'Close', () => this.checkShowWhenOpenScene());
  }

  // The rewarded video

  createVideo(): AdObject {
    const { video } = this.data;
    video.instance = host.qg.createRewardedVideoAd(this.unitOf(video));
    return video.instance;
  }

  showVideo(watchCompelet?: () => void, watchClose?: () => void): void {
    const { video } = this.data;
    // Returns before anything is changed, so a refused request leaves the callbacks of the running
    // video in place.
    if (isVideoTooSoon(video.lastShowTime)) return;
    // The time counts from the request, not from the end of the video. Omitted callbacks overwrite
    // the earlier ones with undefined.
    Object.assign(video, { watchCompelet, watchClose, lastShowTime: Date.now() });
    // The host may return a different object next, and `loadAnew` would then clear only that one.
    if (video.instance) stopListening(video.instance);
    const ad = this.createVideo();
    loadAnew(ad);
    stopMusic();
    console.log('关掉背景音乐！');
    listen(ad, 'Load', () =>
      ad.show().catch((error) => {
        console.log('激励视频广告展示失败', JSON.stringify(error));
        resumeMusic();
      }),
    );
    listen(ad, 'Error', (error) => {
      console.log(JSON.stringify(error));
      showTips('暂无广告，稍后再试!');
    });
    listen(ad, 'Close', (answer?: { isEnded?: boolean }) => {
      stopListening(ad); // one request is one video and one reward
      // An answer without `isEnded`, or none at all, counts as broken off.
      if (answer?.isEnded) video.watchCompelet?.();
      else video.watchClose?.();
      showTips(answer?.isEnded ? WATCHED : NOT_WATCHED);
      resumeMusic();
    });
  }
}

function resumeMusic(): void {
  playMusic();
  console.log('开启背景音乐！');
}
