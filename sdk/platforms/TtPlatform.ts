/*
 * Maps the SDK's platform operations onto the global `tt` object. `init` registers the recorder's
 * stop listener and reads the launch scene, `login` then looks up the network type and the openid,
 * and `setOnlineData` stores the online settings before it checks for promotion. Banners are shown
 * from their load event, while interstitials are loaded and shown within one call. A finished
 * recording leaves its path in `_videoPath`, which sharing reads and clears after a success.
 */
import { BLOCK_TIMEOUT_MS, LONGEST_VIDEO_MS, SdkAD } from '../core/ad';
import { SdkConfig } from '../core/config';
import { sceneList } from '../core/definitions';
import { SdkEvent } from '../core/events';
import type { SystemInfo } from '../core/platformBase';
import { SdkManager } from '../core/sdkManager';
import type { Outcome } from '../core/timeouts';
import { waitAtMost } from '../core/timeouts';
import { SdkUser } from '../core/user';
import { SdkUtils } from '../core/utils';
import { isRecord } from '../core/values';
import type { OnlineData } from '../manager/onlineData';
import type { AdStyle, LaunchOptions } from './runtimes/common';
import type { GameRecorder, LoginResult, Toutiao } from './runtimes/miniGames';
import { ask, type Guarded, guard, runtimeAt, TIMEOUTS_MS, tell } from './shared/calls';
import { fetchOpenId } from './shared/openId';
import type { AdListeners, RuntimeAd } from './shared/runtimeAd';
import { RuntimePlatform } from './shared/runtimePlatform';
import { DEFAULT_SHORTCUT_CONFIG, type ShortcutConfig } from './shared/shortcutConfig';
import { storeRanking } from './shared/social';

const tt = runtimeAt<Toutiao>('tt');

/** Toutiao's mini-game runtime: an openid, promoted launch scenes, screen recording, favourites and the side bar. */
export class TtPlatform extends RuntimePlatform {
  shortcutConfig: ShortcutConfig = DEFAULT_SHORTCUT_CONFIG;
  /** Favourite guides shown in this run. */
  countCommUse = 0;
  networkType = '';
  videoTopics: unknown[] = [];
  anonymous_openid?: string;
  unionid?: string;
  _recorderMgr?: Guarded<GameRecorder>;
  /** The path of the last finished recording. */
  _videoPath?: string;

  constructor() {
    super('tt', tt);
  }

  override init(): void {
    this._recorderMgr = guard(tt.getGameRecorderManager?.());
    // Registered once for the whole run, so each stop ends up in `recordingStopped`, whichever
    // call or limit caused it.
    this._recorderMgr?.onStop?.((recording) => this.recordingStopped(recording?.videoPath));
    this.checkIsSliderBarLaunch(this.getLaunchOptions().scene);
  }

  override getLaunchOptions(): LaunchOptions {
    return tt.getLaunchOptionsSync?.() ?? {};
  }

  // Login

  override async login(): Promise<void> {
    await waitAtMost(this.getNetworkType(), TIMEOUTS_MS.query, 'the network type');
    // The two waits follow each other and have separate limits, so a slow network query doesn't
    // use up the time for the login.
    await waitAtMost(this.identify(), TIMEOUTS_MS.login, 'the login');
  }

  private async identify(): Promise<void> {
    const result = await this._login();
    if (result) await this.getOpenId(result);
  }

  async _login(): Promise<LoginResult | undefined> {
    const { ok, result, error } = await ask(tt.login, {}, TIMEOUTS_MS.none);
    if (ok) console.log('------  tiktok  ------ login success');
    else console.log('------  tiktok  ------ login fail ', error);
    return result;
  }

  async getOpenId({ code, anonymousCode }: LoginResult): Promise<void> {
    const get = (url: string, callback: (text: string) => void) => this.setDataForHttp(url, callback);
    // The runtime's `anonymousCode` goes out under the name `anonymityCode`, so the two spellings
    // must not be unified on one side only.
    const reply = await fetchOpenId(get, { code, anonymityCode: anonymousCode });
    if (!reply) return;
    // A reply without an openid is still used for the two other ids, which are overwritten even
    // with undefined.
    if (reply.openId) SdkUtils.setOpenid(reply.openId);
    else console.log('getOpenId fail: the reply has no openId');
    this.anonymous_openid = reply.anonymous_openid;
    this.unionid = reply.unionid;
  }

  /** Sends a GET request, and calls back within three seconds whatever happens. */
  setDataForHttp(url: string, callback: (text: string) => void): void {
    this.setDataForHttpGet(url, callback);
  }

  // Promoted players

  override setOnlineData({ gameConfig }: OnlineData): void {
    // A config without a list empties the topics, while a missing config leaves the former ones.
    if (gameConfig) this.videoTopics = Array.isArray(gameConfig.shareVideoTopics) ? gameConfig.shareVideoTopics : [];
    // The object replaces the default as a whole and is not merged with it, so members it lacks
    // are undefined afterwards and their readers need their own defaults.
    if (isRecord(gameConfig?.installShortcut)) this.shortcutConfig = gameConfig.installShortcut;
    this.checkPromoteUser();
  }

  override checkPromoteUser(): void {
    // Without launch options the scene would be undefined, and `setUserType` would reset a
    // promoted player.
    if (!tt.getLaunchOptionsSync) return;
    const { query, scene } = this.getLaunchOptions();
    SdkConfig.setQueryData(query);
    this.setUserType(scene);
  }

  setUserType(scene: LaunchOptions['scene']): void {
    // The scene may be a number or missing, hence the conversion before the lookup. A launch from
    // another scene takes the promotion away again, but users who aren't promoted are left
    // untouched.
    if (sceneList.includes(String(scene))) SdkUser.setPromote();
    else if (SdkUser.isPromoteUser()) SdkUser.resetUser();
  }

  // Banners are made one at a time, when they are shown

  override loadBannerADs(): void {}

  /**
   * Makes a new banner at each call and stores it under its id, after destroying the one that was
   * there. The map is created on first use, since `loadBannerADs` does nothing here.
   */
  protected override bannerOf(id: string): RuntimeAd | undefined {
    void this.bannerADs?.get(id)?.destroy(); // one that has failed
    const banner = this.createBanner(id);
    this.bannerADs ??= new Map();
    if (banner) this.bannerADs.set(id, banner);
    else console.log('创建banner失败', id);
    return banner;
  }

  protected bannerStyle(): AdStyle {
    const { screenWidth, screenHeight } = this.getSystemInfoSync();
    // Leaves a strip of 100 at the bottom: a screen height of 667 gives a top of 567.
    return { width: screenWidth, top: screenHeight - BANNER_HEIGHT_PX, left: 0 };
  }

  protected bannerListeners(banner: RuntimeAd): AdListeners {
    return {
      Load: async () => {
        banner.track('show');
        const { ok } = await banner.show();
        // The banner may have been destroyed while its show was awaited. Its outcome must then not
        // overwrite the flag, which may already describe a successor.
        if (!banner.isDestroyed) this.hasBanner = ok;
      },
      Error: () => (this.hasBanner = false),
    };
  }

  /** Does nothing: the banner's load event shows it. */
  protected async presentBanner(): Promise<void> {}

  // Interstitials and rewarded videos

  override async showSysSpot(): Promise<boolean> {
    // The old interstitials go before the new ones are loaded, so the order of these two calls
    // matters.
    this.hideSysSpot();
    this.loadSoptADs();
    const spot = this.nextSpot();
    // Each step runs only if the one before succeeded: no ad or a failed load gives false without
    // a show.
    return spot !== undefined && (await spot.load()).ok && spot.showAndTrack();
  }

  override hideSysSpot(): void {
    this.destroySpots();
  }

  override showRewardedVideoAd(): void {
    super.showRewardedVideoAd();
    this.reportAdShowLater();
  }

  protected override async startVideo(video: RuntimeAd): Promise<Outcome> {
    const shown = await super.startVideo(video);
    // The event is sent only for a video that did start, and the outcome is passed on unchanged.
    if (shown.ok) this.sendVideoEvent();
    return shown;
  }

  // Screen recording

  override startLuPing(duration: number): void {
    // Ends a recording that may still be running before the next one starts. Without a recorder
    // both calls do nothing.
    this._recorderMgr?.stop?.();
    this._recorderMgr?.start?.({ duration });
  }

  override pauseLuPing(): void {
    this._recorderMgr?.pause?.();
  }

  override resumeLuPing(): void {
    this._recorderMgr?.resume?.();
  }

  override stopLuPing(): void {
    this._recorderMgr?.stop?.();
  }

  private recordingStopped(videoPath: string | undefined): void {
    this._videoPath = videoPath;
    console.log('onStop 录屏地址', videoPath);
    const stopped = SdkManager._onLuPingStop;
    // The callback is taken out before it is called, so it runs once. Clearing it afterwards would
    // erase a callback that it had set itself for the next recording.
    SdkManager._onLuPingStop = () => {};
    SdkManager.luPingSt = 0; // before the callback, which may start the next recording
    stopped();
  }

  override async shareLuPing(callback: (result: RecordingShareResult) => void): Promise<void> {
    const videoPath = this._videoPath;
    console.log('录屏地址', videoPath);
    // Returns before the screen is blocked, so nothing has to be unblocked on this path.
    if (!videoPath) return callback(RecordingShareResult.failed);
    SdkManager.showBlockNode();
    // The share call may take as long as `LONGEST_VIDEO_MS`, so this separate timer lifts the
    // block if no answer has come by then. The timer is cleared once there is an answer, or it
    // could lift a later block.
    const silence = setTimeout(SdkAD.unblock, BLOCK_TIMEOUT_MS);
    const { ok, error } = await ask(tt.shareAppMessage, { channel: 'video', extra: { videoPath } }, LONGEST_VIDEO_MS);
    clearTimeout(silence);
    SdkAD.unblock();
    // A shared recording can't be shared twice. After a failure or a cancelled share the path
    // stays, so the player can try again.
    if (ok) this._videoPath = undefined;
    callback(ok ? RecordingShareResult.shared : shareFailure(String(error?.errMsg ?? '')));
  }

  // Shortcut and favourites

  override async installShortcut(): Promise<boolean> {
    const { ok, error } = await ask(tt.addShortcut, {}, TIMEOUTS_MS.dialog);
    console.log(ok ? '添加桌面成功' : '添加桌面失败', error?.errMsg ?? '');
    return ok;
  }

  /** Whether there is a shortcut, or none should be offered. */
  override async hasShortcutInstalled(): Promise<boolean> {
    if (this.shortcutConfig.installShortcut !== 1 || !tt.checkShortcut) return true;
    const status = (await ask(tt.checkShortcut, {})).result?.status;
    // A shortcut that needs an update counts as not installed: `exist` and `needUpdate` both true
    // give false. No status at all gives false too.
    return !status?.needUpdate && Boolean(status?.exist);
  }

  override async installCommonUse(): Promise<boolean | undefined> {
    const { addCommonUse, addCommonUseNum = 0 } = this.shortcutConfig;
    // Undefined means that no guide was offered, which callers can tell from false, the answer
    // when the guide failed or the player has no favourite.
    if (addCommonUse !== 1) return void console.log('未开启添加收藏');
    // With a limit of 2 the counts 0 and 1 pass and 2 is refused. A missing limit is 0, so then no
    // guide is shown.
    if (this.countCommUse >= addCommonUseNum)
      return void console.log(`超出收藏计数: ${this.countCommUse}/${addCommonUseNum}`);
    // Counted before the guide is shown, so failed attempts use up the limit as well.
    this.countCommUse += 1;
    return this.showFavoriteGuide();
  }

  async showFavoriteGuide(): Promise<boolean> {
    console.log('开始收藏');
    const { ok, result } = await ask(tt.showFavoriteGuide, { type: 'customize' }, TIMEOUTS_MS.dialog);
    console.log(ok ? '展示收藏成功' : '收藏失败');
    // Not every answer says whether the game is a favourite. Without that member, the success of
    // the call itself is the result.
    if (result?.isFavorited === undefined) return ok;
    console.log(result.isFavorited ? '用户已收藏' : '用户未收藏');
    return result.isFavorited;
  }

  onFavoriteStateChange(): boolean {
    tt.onFavoriteStateChange?.((isFavorited) => {
      console.log(isFavorited ? '===onFavoriteStateChange===收藏成功' : '===onFavoriteStateChange===收藏失败');
    });
    // The result is fixed and says nothing about the favourite state, which the listener only
    // logs.
    return false;
  }

  // The side bar

  checkIsSliderBarLaunch(scene: LaunchOptions['scene']): void {
    // Compared strictly with a string that starts with 0, so a numeric scene would never match.
    this._isSliderBarLaunch = scene === SIDE_BAR_SCENE;
  }

  override onShow(): void {
    tt.onShow?.((options) => {
      console.log('onShow', options);
      // Updated before the event goes out, so its handlers already see how the player came back. A
      // return without a scene clears the flag.
      this.checkIsSliderBarLaunch(options?.scene);
      SdkEvent.emit(SdkEvent.Type.onGameShow);
    });
  }

  override async checkSliderBarIsAvaliable(): Promise<boolean> {
    return Boolean((await ask(tt.checkScene, { scene: 'sidebar' })).result?.isExist);
  }

  override canJumpSliderBar(): boolean {
    return tt.navigateToScene !== undefined;
  }

  override jumpSliderBar(): void {
    tell('navigateToScene', tt.navigateToScene, { scene: 'sidebar' });
  }

  // Other games and friends

  override async jumpApp(jumpData?: { appId?: string; path?: string }): Promise<boolean> {
    // On iOS the call gives up before asking the runtime, with the same false as a failed jump.
    if (tt.getSystemInfoSync?.()?.platform === 'ios') return false;
    // The target's `path` is handed over as `query`.
    const appLaunchOptions = [{ appId: jumpData?.appId, query: jumpData?.path, extraData: {} }];
    const { ok } = await ask(tt.showMoreGamesModal, { appLaunchOptions }, TIMEOUTS_MS.dialog);
    console.log(ok ? 'toutiao jumpApp success' : 'toutiao jumpApp fail');
    return ok;
  }

  override async shareAppMessage(): Promise<boolean> {
    return (await ask(tt.shareAppMessage, { desc: this.ptAdConfig.qqShareTitle ?? '' }, LONGEST_VIDEO_MS)).ok;
  }

  override setRankingData(key: string, score: number, extend?: object): void {
    storeRanking(tt, 'ttgame', { key, score, extend });
  }

  // The phone

  override getSystemInfoSync(): SystemInfo {
    // Placed after the spread so that it wins over a member of the same name. It is empty until
    // `getNetworkType` has had an answer.
    return { ...tt.getSystemInfoSync?.(), networkType: this.networkType } as SystemInfo;
  }

  override async getNetworkType(): Promise<void> {
    // A failed query empties the field rather than keeping the former value.
    this.networkType = (await ask(tt.getNetworkType, {}, TIMEOUTS_MS.none)).result?.networkType ?? '';
  }

  override quitGame(): void {
    tell('exitMiniProgram', tt.exitMiniProgram, { isFullExit: true });
  }

  override vibrateShort(): void {
    tell('vibrateShort', tt.vibrateShort, {});
  }

  override vibrateLong(): void {
    tell('vibrateLong', tt.vibrateLong, {});
  }

  override showToast(title: string): void {
    tell('showToast', tt.showToast, { title });
  }

  override needsHttps(): boolean {
    return true;
  }
}

/**
 * `shared` has the value 0 and is falsy, so results have to be compared with a member: a plain
 * truth test would take success for failure.
 */
export enum RecordingShareResult {
  shared,
  tooShort,
  /** Something else went wrong, or there is no recording. */
  failed,
  cancelled,
}

const SIDE_BAR_SCENE = '021036';
const BANNER_HEIGHT_PX = 100;

function shareFailure(message: string): RecordingShareResult {
  console.log('录屏异常', message);
  // Tested first, so a message with both 'cancel' and 'short' counts as cancelled. The match is
  // case-sensitive.
  if (/cancel|unknown/.test(message)) {
    console.log('取消分享');
    return RecordingShareResult.cancelled;
  }
  const isTooShort = message.includes('short');
  console.log(isTooShort ? '录制时间应大于3秒' : '录制处理中,稍后再试');
  // A message that contains 'short' gives `tooShort`. Others, including the empty one used when
  // the error has no message, give `failed`.
  return isTooShort ? RecordingShareResult.tooShort : RecordingShareResult.failed;
}
