/*
 * Connects the shared runtime platform to the `ks` API. The login waits for the launch video,
 * trades the host's code for an open id and then reports the player to the attribution service, if
 * a game has started that. The launch options decide the player's class, at first with the online
 * data and again at each return to the game. A banner is either shown, hidden with a restart
 * pending, or off for the run after the player closed it. The shortcut configuration limits two
 * prompts, which are chosen by asking the host what is already installed.
 */
import { LONGEST_VIDEO_MS, SdkAD } from '../core/ad';
import { SdkCache } from '../core/cache';
import { SdkConfig } from '../core/config';
import { SdkEvent } from '../core/events';
import { SdkNativeUtils } from '../core/nativeUtils';
import { SdkNetUtils } from '../core/netUtils';
import { type AttributionReporter, page } from '../core/page';
import type { SystemInfo } from '../core/platformBase';
import { SdkManager } from '../core/sdkManager';
import type { Outcome } from '../core/timeouts';
import { waitAtMost } from '../core/timeouts';
import { SdkUser } from '../core/user';
import { SdkUtils } from '../core/utils';
import { asNumber, isRecord } from '../core/values';
import type { OnlineData } from '../manager/onlineData';
import { kuaishouLaunchVideo } from './kuaishouLaunchVideo';
import type { AdOptions, AdStyle, Failure, LaunchOptions, VideoEnd } from './runtimes/common';
import type { Kuaishou } from './runtimes/miniGames';
import { ask, type Guarded, guard, runtimeAt, TIMEOUTS_MS, tell } from './shared/calls';
import { fetchOpenId } from './shared/openId';
import { type AdListeners, RuntimeAd } from './shared/runtimeAd';
import { RuntimePlatform } from './shared/runtimePlatform';
import { DEFAULT_SHORTCUT_CONFIG, type ShortcutConfig } from './shared/shortcutConfig';

const ks = runtimeAt<Kuaishou>('ks');

/** Kuaishou's mini-game runtime: launch videos, attribution, a banner that the player can switch off, two prompts in turn. */
export class KuaishouPlatform extends RuntimePlatform {
  /** Whether the login has started; it runs once for a page. */
  isLoging = false;
  /** Whether the player has closed a banner: there is none for the rest of the run. */
  bannerOff = false;
  /**
   * Kept because unscheduling needs the same function that was scheduled; undefined while no
   * restart is pending.
   */
  restartBannerCb?: () => void;
  /**
   * Undefined until `initBrxSdk` has found both the service and its key; until then each report is
   * skipped by its `?.`.
   */
  brxSDK?: Guarded<AttributionReporter>;

  shortcutConfig: ShortcutConfig = DEFAULT_SHORTCUT_CONFIG;
  /** Whether the time without prompts after the start is still running. */
  hasShortcutStartTime = false;
  /**
   * The numbers of prompts in this run, for the shortcut and for the common-use entry, and of times that both were missing.
   */
  countInsta = 0;
  countCommUse = 0;
  showShortCount = 0;

  constructor() {
    super('kuaishou', ks);
  }

  override init(): void {
    console.log('kuaishou init');
    this.checkIsSliderBarLaunch(this.getLaunchOptions());
  }

  override getLaunchOptions(): LaunchOptions {
    return ks.getLaunchOptionsSync?.() ?? {};
  }

  // Login

  override async login(): Promise<void> {
    if (this.isLoging) return;
    // Set before the first wait, so that a second call during the login returns at once instead of
    // playing the launch video again.
    this.isLoging = true;
    await new kuaishouLaunchVideo(ks, this.getVideoSysID()).launchVideoPromise;
    // The limit covers the identification only; the launch video above is awaited without one
    // here.
    await waitAtMost(this.identify(), TIMEOUTS_MS.login, 'the login');
  }

  private async identify(): Promise<void> {
    const code = await this._login();
    // Without a code there is neither an open id nor an activity report.
    if (!code) return;
    await this.getOpenId(code);
    // Reads the id that `getOpenId` has just stored, so it has to come after it.
    this.brxSDK?.reportActive?.({ openId: SdkUtils.getOpenid() });
  }

  async _login(): Promise<string | undefined> {
    const { ok, result } = await ask(ks.login, {}, TIMEOUTS_MS.none);
    console.log(ok ? 'kuaishou==login====success ' : 'kuaishou==login====fail ');
    return result?.code;
  }

  async getOpenId(code: string): Promise<void> {
    const reply = await fetchOpenId(SdkNetUtils.setDataForHttpGet, { code });
    SdkUtils.setOpenid(reply?.open_id ?? '');
  }

  /** Starts the attribution service. Nothing is reported to it before a game has called this. */
  initBrxSdk(): void {
    const { BrxSdk, BRX_APP_KEY, BRX_DEBUG = false } = page;
    console.log('BrxSdk:', BrxSdk);
    // One instance is enough for the page, so a repeated call changes nothing.
    if (this.brxSDK || !BrxSdk) return;
    if (BRX_APP_KEY) this.brxSDK = guard(new BrxSdk({ appKey: BRX_APP_KEY, debug: BRX_DEBUG }));
    else console.log('[BRXSDK]:BRX_APP_KEY is null');
  }

  // Promoted players and the side bar

  override setOnlineData(data?: OnlineData): void {
    if (!data?.gameConfig) return;
    const { installShortcut } = data.gameConfig;
    // Anything but a record leaves the configuration as it was, at first the default one.
    if (isRecord(installShortcut)) {
      this.shortcutConfig = installShortcut;
      // Only starts the time without prompts; `inShortcutStartTime` ends it.
      if (installShortcut.startTime) this.hasShortcutStartTime = true;
    }
    this.checkPromoteUser();
  }

  override checkPromoteUser(): void {
    if (!ks.getLaunchOptionsSync) return;
    const options = this.getLaunchOptions();
    SdkConfig.setQueryData(options.query);
    this.checkUserType(options);
  }

  checkUserType({ from }: LaunchOptions = {}): void {
    // A `local` entry in the query or the origin `dsp` makes the player a promoted one. An arrival
    // from the search or the game centre takes that back, and any other origin leaves the class
    // alone.
    if (SdkConfig.getLocalQueryData().local || from === 'dsp') SdkUser.setPromote();
    else if ((from === 'search' || from === 'game_center') && SdkUser.isPromoteUser()) SdkUser.resetUser();
  }

  checkIsSliderBarLaunch(options?: LaunchOptions): void {
    this._isSliderBarLaunch = options?.from === 'sidebar_new';
  }

  /** Checks the player's class at each return to the game, which may change it. */
  override onShow(): void {
    ks.onShow?.((options) => {
      // Comes before the event, so that its listeners already find the side-bar state of this
      // return.
      this.checkIsSliderBarLaunch(options);
      SdkEvent.emit(SdkEvent.Type.onGameShow);
      const before = SdkUser.getUserType();
      this.checkUserType(options ?? {});
      // The interstitial settings are applied again only if the class really changed, not at each
      // return.
      if (SdkUser.getUserType() !== before) SdkConfig.applySpotConfig();
    });
  }

  override onHide(): void {
    ks.onHide?.(() => {});
  }

  override async checkSliderBarIsAvaliable(): Promise<boolean> {
    return true;
  }

  // Banners

  override loadBannerADs(): void {
    if (!this.bannerOff) super.loadBannerADs();
  }

  override showBanner(): void {
    // A direct call replaces a pending restart, also when one of the conditions below then keeps
    // the banner away.
    this.cancelBannerRestart();
    if (SdkConfig.ad_offer === 0) SdkManager.logInfo('ad_offer控制banner广告未开启');
    else if (this.bannerOff) SdkManager.logInfo('用户手动关闭，此次小游戏启动周期内不会再展示出banner广告');
    else if (!this.checkVersion(SINCE_VERSION.banner)) SdkManager.logInfo('app版本过低, 无法显示banner');
    else super.showBanner();
  }

  /** Hides the banner. Unless that is forced, it comes back after the refresh time. */
  override hideBanner(force = false): void {
    // Without a wanted banner no restart may be scheduled, or one would appear that nobody asked
    // for.
    if (!this.isBannerWanted) return;
    this.destroyBanners();
    this.cancelBannerRestart();
    // A forced hide leaves no restart behind; the banner stays away until `showBanner` is called.
    if (force) return;
    this.restartBannerCb = () => this.showBanner();
    SdkUtils.scheduleOnce(this.restartBannerCb, SdkManager.refreshBannerTime);
  }

  private cancelBannerRestart(): void {
    SdkUtils.unschedule(this.restartBannerCb);
    this.restartBannerCb = undefined;
  }

  protected override bannerInterval(): number {
    // In seconds: a refresh time of 30 is raised to 60, while 90 stays 90.
    return Math.max(SdkManager.refreshBannerTime, MIN_BANNER_INTERVAL_SECONDS);
  }

  protected bannerStyle(): AdStyle {
    const { screenWidth, screenHeight } = this.getSystemInfoSync();
    return { left: BANNER_LEFT_PX, top: screenHeight - BANNER_HEIGHT_PX, width: screenWidth, height: BANNER_HEIGHT_PX };
  }

  protected bannerListeners(banner: RuntimeAd): AdListeners {
    return {
      Close: () => {
        // Set before hiding, so that later calls of `showBanner` and `loadBannerADs` are refused
        // for the rest of the run.
        this.bannerOff = true;
        this.hideBanner(true);
      },
      // The host may choose another size than the one asked for. On a screen of 400 by 800, a
      // banner of 300 by 80 is moved to left 50 and top 720, centred at the lower edge.
      Resize: ({ width, height }) => {
        const { screenWidth, screenHeight } = this.getSystemInfoSync();
        banner.moveTo((screenWidth - width) / 2, screenHeight - height);
      },
    };
  }

  protected async presentBanner(banner: RuntimeAd): Promise<void> {
    const isShown = await banner.showAndTrack();
    // The banner may have been destroyed while it was being shown; its late outcome must not
    // overwrite the flags, which may belong to another banner by now.
    if (banner.isDestroyed) return;
    this.hasBanner = this.isBannerWanted = isShown;
    if (!isShown) return;
    this.brxSDK?.reportAdBanner?.({ adUnitId: banner.id });
  }

  // Interstitials

  override async showSysSpot(): Promise<boolean> {
    return (await this.nextSpot()?.show())?.ok ?? false;
  }

  protected override spotListeners(spot: RuntimeAd): AdListeners {
    return {
      Close: () => {
        spot.track('show');
        this.brxSDK?.reportAdInterstitial?.({ adUnitId: spot.id });
        // Promoted players get a video after the interstitial if `spotPostVideo` is set to a
        // number other than 0, but not while `SdkAD.isAnswerAwaited` holds.
        const wantsVideo = SdkUser.isPromoteUser() && asNumber(SdkConfig.spotPostVideo);
        if (wantsVideo && !SdkAD.isAnswerAwaited) SdkManager.showVideo();
      },
    };
  }

  // Rewarded videos

  protected override async startVideo(video: RuntimeAd): Promise<Outcome> {
    this.reportAdShowLater();
    const shown = await super.startVideo(video);
    // Counts as shown only after the host has confirmed it; a failed start is passed on without
    // tracking.
    if (shown.ok) video.track('show');
    return shown;
  }

  /**
   * Empty on purpose of the override: the load event triggers nothing here, not even what the base
   * class would do.
   */
  protected override videoLoaded(): void {}

  protected override videoClosed(video: RuntimeAd, result: VideoEnd): void {
    this.reportVideo(video, result);
    // The attribution service hears of each closed video, but the count on the phone rises only
    // for those watched to the end.
    if (result?.isEnded) SdkCache.setItem(VIDEO_COUNT, SdkCache.getItem(VIDEO_COUNT, 0) + 1);
    super.videoClosed(video, result);
  }

  /** Shows a video after which the host offers further ones, outside the facade's flow. It calls back once. */
  async showMultitonVideoAd(closeCallBack: (isWatched: boolean) => void, obj: MultitonOptions = {}): Promise<void> {
    const options: AdOptions & Record<string, unknown> = {
      adUnitId: this.getVideoSysID(),
      multiton: true,
      multitonRewardMsg: [obj.multitonRewardMsg || '再看1个'],
      multitonRewardTimes: obj.multitonRewardTimes || 1,
    };
    const video =
      this.checkVersion(SINCE_VERSION.multiton) && RuntimeAd.create('video', ks.createRewardedVideoAd, options);
    // Covers a host app that is too old as well as a video that could not be created; the caller
    // still gets its one answer.
    if (!video) return closeCallBack(false);
    // The wait for the close event begins before `show()`, so that an early close isn't missed.
    const closed = video.next('Close', LONGEST_VIDEO_MS);
    // A successful show only hands over to the close event, while a failed one gives undefined and
    // ends the race at once, which answers false below.
    const shown = video.show(LONGEST_VIDEO_MS).then(({ ok }) => (ok ? closed : undefined));
    const end = await Promise.race([closed, shown]);
    if (end?.ok) this.reportVideo(video, end.result);
    closeCallBack(Boolean(end?.result?.isEnded));
  }

  private reportVideo(video: RuntimeAd, result: VideoEnd): void {
    this.brxSDK?.reportAd?.({ adUnitId: video.id, isEnded: result?.isEnded, count: result?.count });
  }

  /** Whether the host app is at least of a version; a pair names one for Android and one for iOS. */
  checkVersion(version: string | [android: string, ios: string], os = navigator.userAgent): boolean {
    // On any other system the index is -1: a pair then yields no version and the check fails,
    // while a single version is still compared.
    const index: number = /Android/i.test(os) ? 0 : /iOS|iPhone|iPad/i.test(os) ? 1 : -1;
    const least: string | undefined = typeof version === 'string' ? version : version[index];
    const actual = ks.getSystemInfoSync?.()?.version;
    return least !== undefined && actual !== undefined && isAtLeast(String(actual), least);
  }

  // The shortcut and the common-use entry

  /** Makes one of the two prompts, within their counts. */
  override async installShortcut(): Promise<boolean | undefined> {
    if (this.inShortcutStartTime()) return void console.log('在快捷方式的开始时间之内');
    // A number that is missing from the configuration is 0 and rules that prompt out.
    const { installShortcutNum = 0, addCommonUseNum = 0 } = this.shortcutConfig;
    const prompt = await this.showShortType();
    if (prompt === Prompt.shortcut && this.countInsta < installShortcutNum) {
      // Raised before the player answers, so a declined or failed prompt uses up one of the
      // allowed number too.
      this.countInsta += 1;
      return this.addShortcut();
    }
    if (prompt === Prompt.commonUse && this.countCommUse < addCommonUseNum) {
      this.countCommUse += 1;
      return this.addCommonUse();
    }
    // Undefined means that no prompt was made, unlike false for one that failed.
    return undefined;
  }

  override async hasShortcutInstalled(): Promise<boolean> {
    return (await this.hasShortcut()) && this.hasCommonUse();
  }

  inShortcutStartTime(): boolean {
    const { startTime = 0 } = this.shortcutConfig;
    // Once the interval has passed, the flag stays down until new online data with a start time
    // raises it.
    if (SdkUtils.checkInterval(SdkManager.getLaunchTime(), startTime)) this.hasShortcutStartTime = false;
    return this.hasShortcutStartTime;
  }

  /** The prompt that is due; while both entries are missing, they take turns. */
  async showShortType(): Promise<Prompt> {
    const hasShortcut = await this.hasShortcut();
    const hasCommonUse = await this.hasCommonUse();
    if (hasShortcut) return hasCommonUse ? Prompt.none : Prompt.commonUse;
    if (hasCommonUse) return Prompt.shortcut;
    // Rises only while both entries are missing. Odd numbers give the shortcut and even ones the
    // common use: 1 shortcut, 2 common use, 3 shortcut. A turn passes even if its prompt has
    // reached its limit.
    this.showShortCount += 1;
    return this.showShortCount % 2 ? Prompt.shortcut : Prompt.commonUse;
  }

  /** Whether there is a shortcut, or none can be offered. */
  async hasShortcut(): Promise<boolean> {
    // A prompt that is not enabled counts as already installed, so that it is never due.
    if (this.shortcutConfig.installShortcut !== 1) return true;
    const { ok, result, error } = await ask(ks.checkShortcut, {});
    if (ok) return Boolean(result?.installed);
    logFailure(error, '暂不支持添加桌面功能', '桌面查询失败');
    // A failed query counts as installed, to avoid a prompt that can't work. The one exception is
    // the message compared here, unless the code says unsupported: then the shortcut is taken to
    // be missing.
    return error?.code === UNSUPPORTED || error?.msg !== 'apk info is invalid';
  }

  async hasCommonUse(): Promise<boolean> {
    if (this.shortcutConfig.addCommonUse !== 1) return true;
    const { ok, result, error } = await ask(ks.checkCommonUse, {});
    if (!ok) logFailure(error, '暂不支持设为常用功能', '设为常用查询失败');
    // Here every failed query counts as installed, whatever its message.
    return !ok || Boolean(result?.isCommonUse);
  }

  async addShortcut(): Promise<boolean> {
    console.log('开始添加到桌面');
    // On iOS the host isn't asked at all.
    if (SdkNativeUtils.isIOS) return false;
    const { ok, error } = await ask(ks.addShortcut, {}, TIMEOUTS_MS.dialog);
    if (ok) console.log('添加桌面成功');
    else logFailure(error, '暂不支持添加桌面功能', '添加桌面失败: ');
    return ok;
  }

  async addCommonUse(): Promise<boolean> {
    console.log('开始添加到常用');
    const { ok, error } = await ask(ks.addCommonUse, {}, TIMEOUTS_MS.dialog);
    if (ok) console.log('设为常用成功');
    else logFailure(error, '暂不支持设为常用功能', '设为常用失败');
    return ok;
  }

  // The phone

  override async shareAppMessage(): Promise<boolean> {
    return (await ask(ks.shareAppMessage, {}, LONGEST_VIDEO_MS)).ok;
  }

  override getSystemInfoSync(): SystemInfo {
    return ks.getSystemInfoSync?.() ?? ({} as SystemInfo);
  }

  override quitGame(): void {
    ks.exitMiniProgram?.();
  }

  override vibrateShort(): void {
    tell('vibrateShort', ks.vibrateShort, { type: 'medium' });
  }

  override vibrateLong(): void {
    tell('vibrateLong', ks.vibrateLong, {});
  }

  override showToast(title: string): void {
    tell('showToast', ks.showToast, { title, icon: 'none' });
  }

  override setClipboardData(): Promise<void> {
    // Rejects instead of resolving quietly, so a caller has to handle the failure.
    return Promise.reject('快手不支持写入粘贴板');
  }

  override needsHttps(): boolean {
    return true;
  }
}

interface MultitonOptions {
  multiton?: boolean;
  multitonRewardMsg?: string;
  multitonRewardTimes?: number;
  progressTip?: boolean;
}

/**
 * `shortcut` is 0 and `none` is -1, so compare with the members and don't test a prompt for being
 * truthy.
 */
enum Prompt {
  none = -1,
  shortcut,
  commonUse,
}

const BANNER_LEFT_PX = 10;
const BANNER_HEIGHT_PX = 76;
const MIN_BANNER_INTERVAL_SECONDS = 60;

/** The first versions of the host app that have banners and further videos. */
const SINCE_VERSION = { banner: ['12.10.30', '12.10.40'] as [string, string], multiton: '11.11.40' };

/** The failure code of a function that the host doesn't support. */
const UNSUPPORTED = -10005;

/** The cache key of the videos completed on this phone. */
const VIDEO_COUNT = 'showcount_video';

function logFailure(error: Failure | undefined, unsupported: string, failed: string): void {
  if (error?.code === UNSUPPORTED) console.log(unsupported);
  else console.log(failed, error?.msg);
}

/** Compares dotted numbers, part by part. */
function isAtLeast(version: string, least: string): boolean {
  // The first part that differs decides, compared as a number: 12.10.4 is at least 12.9.30,
  // because 10 exceeds 9. A part that is absent or unreadable counts as 0, so 12.10 is below
  // 12.10.30. Equal versions pass, and further parts of the longer `version` are ignored.
  const parts = version.split('.');
  const differences = least.split('.').map((part, i) => (Number.parseInt(parts[i], 10) || 0) - Number(part));
  return (differences.find((difference) => difference !== 0) ?? 0) >= 0;
}
