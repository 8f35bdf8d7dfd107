import { LONGEST_VIDEO_MS } from '../../core/ad';
import { VideoAdState } from '../../core/definitions';
import { page } from '../../core/page';
import { PlatformBase } from '../../core/platformBase';
import { SdkManager } from '../../core/sdkManager';
import type { Outcome } from '../../core/timeouts';
import type { AdStyle, CommonRuntime, VideoEnd } from '../runtimes/common';
import { ask, type Guarded } from './calls';
import { HOST_RULES, type HostRules } from './rules';
import { AD_TIMEOUT_MS, type AdListeners, type AdSet, createAds, destroyAds, RuntimeAd } from './runtimeAd';

/**
 * The common part of the adapters of all runtimes with ads: one ad object for each unit id, and the flows of banners,
 * interstitials and rewarded videos. They differ by `HOST_RULES` and by the protected methods that they override.
 */
export abstract class RuntimePlatform extends PlatformBase {
  override ptType = 1;

  /** The banners; undefined until they are loaded, and after they are destroyed. */
  bannerADs?: AdSet;
  spotADs?: AdSet;
  videoADs?: AdSet;
  /** The time when the last video was requested, in ms since 1970. */
  startVideoTime = 0;

  protected readonly rules: HostRules;
  /** Whether the game has asked for a banner and not hidden it since. It may be loading, up, or closed by the player. */
  protected isBannerWanted = false;

  constructor(
    ptName: keyof typeof HOST_RULES,
    private readonly runtime: Guarded<CommonRuntime>,
  ) {
    super();
    this.ptName = ptName;
    this.ptAdConfig = page.VessikAd?.[ptName] ?? {};
    this.rules = HOST_RULES[ptName];
  }

  // Banners

  override loadBannerADs(): void {
    if (this.bannerADs || !this.runtime.createBannerAd) return;
    this.bannerADs = createAds(this.ptAdConfig.bid, '创建banner失败', (id) => this.createBanner(id));
  }

  /** Replaces the banner that is up with one of the next unit. */
  override showBanner(): void {
    SdkManager.logInfo(this.hasBanner ? '已存在banner 刷新' : '展示banner');
    const mayBeLoading = this.rules.bannerIsUpOn === 'event';
    if (this.hasBanner || mayBeLoading) this.destroyBanners();
    this.loadBannerADs();
    this.isBannerWanted = true;
    if (this.rules.bannerIsUpOn === 'request') this.hasBanner = true;
    const id = this.getBannerSysID();
    if (!id) {
      SdkManager.logInfo('bannerId is null');
      return;
    }
    const banner = this.bannerOf(id);
    banner?.track('request');
    if (banner) void this.presentBanner(banner);
    this.bannerCount += 1;
  }

  override hideBanner(): void {
    this.destroyBanners();
  }

  protected destroyBanners(): void {
    if (!this.isBannerWanted && !this.hasBanner) return;
    this.isBannerWanted = false;
    destroyAds(this.bannerADs);
    SdkManager.logInfo('销毁banner组件');
    this.hasBanner = false;
    this.bannerADs = undefined;
  }

  protected bannerOf(id: string): RuntimeAd | undefined {
    const banner = this.bannerADs?.get(id);
    if (!banner) console.log('bannnerId未初始化:', id);
    return banner;
  }

  protected createBanner(adUnitId: string): RuntimeAd | undefined {
    const options = { adUnitId, adIntervals: this.bannerInterval(), style: this.bannerStyle() };
    const banner = RuntimeAd.create('banner', this.runtime.createBannerAd, options);
    return banner?.on(this.bannerListeners(banner));
  }

  /** The time until the next banner, in seconds. */
  protected bannerInterval(): number {
    return SdkManager.refreshBannerTime;
  }

  protected abstract bannerStyle(): AdStyle;
  protected abstract bannerListeners(banner: RuntimeAd): AdListeners;
  protected abstract presentBanner(banner: RuntimeAd): Promise<unknown>;

  // Interstitials

  override loadSoptADs(): void {
    const { createInterstitialAd } = this.runtime;
    if (this.spotADs || !createInterstitialAd) return;
    this.spotADs = createAds(this.ptAdConfig.spoid, this.spotFailure, (adUnitId) => {
      const spot = RuntimeAd.create('spot', createInterstitialAd, { adUnitId });
      return spot?.on(this.spotListeners(spot));
    });
  }

  protected readonly spotFailure: string = '创建插屏广告组件失败';

  protected spotListeners(_spot: RuntimeAd): AdListeners {
    return { Error: (error) => SdkManager.logInfo('spot err', error?.errMsg) };
  }

  /** Takes the interstitial whose turn it is, and reports the request. */
  protected nextSpot(): RuntimeAd | undefined {
    const spot = this.spotADs?.get(this.getSoptSysID());
    this.spotSysCount += 1;
    spot?.track('request');
    return spot;
  }

  protected destroySpots(): void {
    destroyAds(this.spotADs);
    this.spotADs = undefined;
  }

  // Rewarded videos

  override loadVideoADs(): void {
    const { createRewardedVideoAd } = this.runtime;
    if (this.videoADs || !createRewardedVideoAd) return;
    this.videoADs = createAds(this.ptAdConfig.awardid, '创建激励视频组件失败', (adUnitId) => {
      const video = RuntimeAd.create('video', createRewardedVideoAd, { adUnitId });
      return video?.on({
        Load: () => this.videoLoaded(video),
        Error: (error) => this.videoFailed(video, error),
        Close: (result) => this.videoClosed(video, result),
      });
    });
  }

  /**
   * Shows a rewarded video. A request that is still unanswered ends as not watched, so that every request gets one answer.
   */
  override showVideo(callback?: (state: VideoAdState) => void): Promise<void> {
    this.videoResolver(VideoAdState.uncomplete);
    return super.showVideo(callback);
  }

  override showRewardedVideoAd(): void {
    const video = this.videoADs?.get(this.getVideoSysID());
    if (video) {
      this.startVideoTime = Date.now();
      video.track('request');
      void this.playVideo(video);
    } else {
      this.videoResolver(VideoAdState.noParameters);
      SdkManager.logInfo(`${this.ptName}------videoId is null-----  `);
    }
  }

  /**
   * Ends the request with an error if the video doesn't load, doesn't show, or never closes. Where videos are loaded ahead,
   * one that doesn't show is loaded again and gets a second try.
   */
  private async playVideo(video: RuntimeAd): Promise<void> {
    const request = this._videoResolver;
    const isPending = () => this._videoResolver === request;
    const giveUp = () => isPending() && this.videoResolver(VideoAdState.error);
    setTimeout(giveUp, LONGEST_VIDEO_MS);
    const { videoStart } = this.rules;
    if (videoStart === 'show' && (await this.startVideo(video)).ok) return;
    const timeLeft = this.startVideoTime + AD_TIMEOUT_MS - Date.now();
    const { ok: isLoaded } = await (videoStart === 'showOnLoadEvent' ? video.loadUntilEvent() : video.load(timeLeft));
    if (!isLoaded || !isPending()) return void giveUp();
    const { ok, error } = await this.startVideo(video);
    if (ok) return;
    console.log('video show fail', error);
    giveUp();
  }

  /** Calls `show()`. A late start still pays, so this waits as long as a video may take. */
  protected startVideo(video: RuntimeAd): Promise<Outcome> {
    return video.show(LONGEST_VIDEO_MS);
  }

  protected videoLoaded(video: RuntimeAd): void {
    video.track('show');
  }

  protected videoFailed(_video: RuntimeAd, error: unknown): void {
    SdkManager.logInfo('video err', JSON.stringify(error));
    this.videoResolver(VideoAdState.error);
  }

  protected videoClosed(video: RuntimeAd, result: VideoEnd): void {
    const isComplete = result ? Boolean(result.isEnded) : this.rules.emptyCloseIsComplete;
    video.track('show');
    console.log(isComplete ? '播放激励视频结束，给予奖励' : '播放没结束，不给予奖励');
    if (isComplete) video.track('playEnd', Date.now() - this.startVideoTime);
    this.videoResolver(isComplete ? VideoAdState.complete : VideoAdState.uncomplete);
    if (isComplete && this.rules.hasAnalytics) this.sendVideoEvent();
  }

  // The analytics service

  protected sendVideoEvent(): void {
    if (SdkManager.geOpen) page.GEAPI?.sendEvent('TestDyAd_6');
  }

  protected reportAdShowLater(): void {
    setTimeout(() => SdkManager.geOpen && page.GEAPI?.adShowEvent?.(), AD_SHOW_EVENT_AFTER_MS);
  }

  // The phone

  override async setClipboardData(text: unknown): Promise<void> {
    await this.writeClipboard({ data: String(text) });
  }

  protected async writeClipboard(content: { data: string } | { text: string }): Promise<void> {
    const { ok, error } = await ask(this.runtime.setClipboardData, content);
    if (!ok) return Promise.reject(error?.errMsg);
  }

  override showToast(title: string): void {
    this.runtime.showToast?.({ title, icon: 'none' });
  }
}

const AD_SHOW_EVENT_AFTER_MS = 2000;
