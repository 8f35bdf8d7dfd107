import { type Box, PendingReward, stage, storage } from '#engine';
import { SdkCache } from './cache';
import { copyText } from './clipboard';
import { VideoAdState } from './definitions';
import { gameOptions, type SdkOptions } from './options';
import type { PlatformAdConfig } from './page';
import { type LevelAction, reportCustomEvent, reportLevel } from './records';
import { get, post, type RequestOptions, request } from './requests';
import { SdkManager } from './sdkManager';

/**
 * The host of a game, as the SDK reaches it; each host has an adapter of its own that replaces what it can do. This one
 * serves a plain web page without any host: videos count as watched, and what only a host could do is left out.
 */
export class PlatformBase {
  ptName = 'web';
  /** 1 for the runtimes of phone makers and chat apps, 2 and 3 for the Android and iOS shells, 4 for web pages. */
  ptType = 4;
  /** The version of the game on this host. */
  ptVersion = 1;
  ptAdConfig: PlatformAdConfig = {};
  hasBanner = false;
  /** The number of ad units of each kind that have been used; the next one follows from it. */
  videoCount = 0;
  spotSysCount = 0;
  templateCount = 0;
  bannerCount = 0;
  /** The time when the last level began; 0 before the first. */
  levelTime = 0;
  _isSliderBarLaunch = false;
  _videoResolver?: (state: VideoAdState) => void;

  init(_options: SdkOptions): void {}

  /** Logs the player in. The start of the SDK waits for it. */
  async login(): Promise<unknown> {
    return undefined;
  }

  setOnlineData(_data: object): void {}
  checkPromoteUser(): void {}

  getLaunchOptions(): object {
    return {};
  }

  onShow(_call: () => void): void {}
  onHide(_call: () => void): void {}

  loadAd(): void {
    this.loadVideoADs();
    this.loadSoptADs();
    this.loadBannerADs();
    this.loadNativeADs();
    this.loadTemplateADs();
  }

  loadVideoADs(): void {}
  loadSoptADs(): void {}
  loadBannerADs(): void {}
  loadNativeADs(): void {}
  loadTemplateADs(): void {}

  /**
   * Shows a rewarded video; the callback gets its outcome later, never before this call returns. A new request takes the
   * place of one that is still out.
   */
  async showVideo(callback?: (state: VideoAdState) => void): Promise<void> {
    const outcome = new Promise<VideoAdState>((resolve) => {
      this._videoResolver = resolve;
    });
    if (SdkManager.isNoVideo) this.completeSoon();
    else if (SdkManager.isVideoFail) this.videoResolver(VideoAdState.error);
    else this.showRewardedVideoAd();
    const state = await outcome;
    callback?.(state);
  }

  /** Ends the video that is out; without one, nothing happens. */
  videoResolver(state: VideoAdState): void {
    const resolve = this._videoResolver;
    this._videoResolver = undefined;
    resolve?.(state);
  }

  showRewardedVideoAd(): void {
    this.completeSoon();
  }

  getVideoSysID(): string {
    return inTurn(this.ptAdConfig.awardid, this.videoCount);
  }

  getSoptSysID(): string {
    return inTurn(this.ptAdConfig.spoid, this.spotSysCount);
  }

  getTemplateID(): string {
    return inTurn(this.ptAdConfig.template, this.templateCount);
  }

  getBannerSysID(): string {
    return inTurn(this.ptAdConfig.bid, this.bannerCount);
  }

  // Interstitials. Each returns whether it was shown

  async showSysSpot(_isAuto = false): Promise<boolean> {
    return true;
  }

  async showTemplateSpot(_isAuto = false): Promise<boolean> {
    return true;
  }

  async showNativeSpot(_isAuto = false): Promise<boolean> {
    return true;
  }

  hideSpot(): void {
    this.hideSysSpot();
    this.hideTemplateSpot();
    this.hideNativeSpot();
    this.hideMoreGameSpot();
  }

  hideSysSpot(): void {}
  hideTemplateSpot(): void {}
  hideNativeSpot(): void {}

  showBanner(): void {}
  hideBanner(): void {}
  showTemplateBanner(_position?: unknown, _type?: unknown, _parent?: Box): unknown {
    return undefined;
  }

  hideTemplateBanner(): void {}

  showTemplateIcon(_node?: Box): unknown {
    return undefined;
  }

  hideTemplateIcon(): void {}

  // Other games of the maker, shown by the SDK's own views
  showMoreGameSpot(isAuto = false): Promise<boolean> | undefined {
    return SdkManager.Recom?.showRecomSpot(isAuto);
  }

  hideMoreGameSpot(): unknown {
    return SdkManager.Recom?.hideRecomSpot();
  }

  showMoreGameBanner(_node?: Box): Promise<boolean> | undefined {
    return SdkManager.Recom?.showRecomBanner();
  }

  hideMoreGameBanner(): unknown {
    return SdkManager.Recom?.hideRecomBanner();
  }

  showMoreGameBox(): Promise<boolean> | undefined {
    return SdkManager.Recom?.showRecomBox();
  }

  hideMoreGameBox(): unknown {
    return SdkManager.Recom?.hideRecomBox();
  }

  showMoreGameSide(options?: object): Promise<boolean> | undefined {
    return SdkManager.Recom?.showRecomSide(options);
  }

  hideMoreGameSide(): unknown {
    return SdkManager.Recom?.hideRecomSide();
  }

  showMoreGameIcon(node: Box): Promise<boolean> | undefined {
    return SdkManager.Recom?.showRecomIcon(node);
  }

  hideMoreGameIcon(): unknown {
    return SdkManager.Recom?.hideRecomIcon();
  }

  async showMoreGameBtn(parent: Box, isRun?: boolean): Promise<boolean> {
    const service = SdkManager.Recom;
    return service?.canShowRecom() ? service.showRecomBtn(parent, isRun) : false;
  }

  async jumpApp(_jumpData: unknown): Promise<boolean> {
    return false;
  }

  /** Reloads the page, which can't be closed from inside. */
  quitGame(): void {
    location.reload();
  }

  vibrateShort(): void {
    console.log('短震动');
    vibrate(30);
  }

  vibrateLong(): void {
    console.log('长震动');
    vibrate(100);
  }

  setClipboardData(text: unknown): Promise<void> {
    console.log('复制');
    return copyText(String(text));
  }

  isSliderBarLaunch(): boolean {
    return this._isSliderBarLaunch;
  }

  async checkSliderBarIsAvaliable(): Promise<boolean> {
    return false;
  }

  canJumpSliderBar(): boolean {
    return false;
  }

  jumpSliderBar(): void {}

  async installShortcut(): Promise<boolean | undefined> {
    return false;
  }

  async hasShortcutInstalled(): Promise<boolean> {
    return true;
  }

  async installCommonUse(): Promise<boolean | undefined> {
    return false;
  }

  async hasCommonUseInstalled(): Promise<boolean> {
    return true;
  }

  showToast(message: string): void {
    SdkManager.showToastDefault(message);
  }

  showModal(_options: object): void {}
  showLoading(_options: object): void {}
  hideLoading(): void {}
  showForum(_button: object): void {}
  closeForum(): void {}

  async shareAppMessage(): Promise<boolean> {
    return true;
  }

  getSystemInfoSync(): SystemInfo {
    return {
      brand: 'web',
      model: navigator.platform,
      pixelRatio: 1,
      screenWidth: stage.width,
      screenHeight: stage.height,
      system: 'web',
      statusBarHeight: 0,
      language: 'zh-CN',
      platformVersionCode: '0',
    };
  }

  async getNetworkType(): Promise<unknown> {
    return undefined;
  }

  // Screen recording
  startLuPing(_seconds: number): void {}
  pauseLuPing(): void {}
  resumeLuPing(): void {}
  stopLuPing(_callback?: () => void): void {}
  shareLuPing(_callback: (code: number) => void): void {}

  needsHttps(): boolean {
    return false;
  }

  /** Forgets everything that the SDK and the games have kept on the phone. */
  clearData(): void {
    SdkCache.clear(); // or its next write would bring everything back
    PendingReward.cancelAll();
    storage.clear();
    console.log('清除数据成功');
  }

  jniLevel(level: number, mode: string, action: LevelAction): void {
    reportLevel(this, level, mode, action);
  }

  setCustomEvent(eventCode: string, _eventName?: string): void {
    reportCustomEvent(this, eventCode);
  }

  setDataForHttpGet(url: string, callback: (text: string) => void): void {
    get(url, callback);
  }

  setDataForHttpPust(url: string, data: string, callback?: (reply: unknown) => void): Promise<boolean> {
    return post(url, data, callback);
  }

  request(options: RequestOptions): void {
    request(options);
  }

  saveImageToPhotosAlbum(_options: object): void {}
  setRankingData(_key: string, _score: number, _extend?: object): void {}

  log(level: unknown, key: unknown, value: unknown): void {
    console.log(level, key, value);
  }

  tag(_tag: string): Console {
    return console;
  }

  private completeSoon(): void {
    setTimeout(() => this.videoResolver(VideoAdState.complete), 100);
  }
}

export interface SystemInfo {
  screenWidth: number;
  screenHeight: number;
  brand?: string;
  model?: string;
  pixelRatio?: number;
  /** Some hosts say `osVersionName` and `SDKVersion` in place of these two. */
  system?: string;
  platformVersionCode?: string | number;
  osVersionName?: string;
  SDKVersion?: string;
  statusBarHeight?: number;
  language?: string;
  networkType?: string;
  appName?: string;
}

/** The ad unit for a counter, which takes them in turn; the empty text when there are none. */
export function inTurn(units: string[] | undefined, count: number): string {
  return units?.[count % units.length] ?? '';
}

function vibrate(milliseconds: number): void {
  if (gameOptions.withoutBridge) navigator.vibrate?.(milliseconds);
}
