/*
 * Maps the SDK's platform operations onto `qg`, the quick-game runtime object. `init` comes before
 * `login`, because it starts the launch videos whose promise `login` waits for. A system
 * interstitial that is missing or already open gives way to a template ad. The portal and the
 * drawer keep their ads in a set that is thrown away and made again at each show, while a counter
 * that outlives the set moves on through the ad ids.
 */
import type { Box } from '#engine';
import { type LaunchQuery, SdkConfig } from '../core/config';
import { queryMap } from '../core/definitions';
import { inTurn } from '../core/platformBase';
import { SdkManager } from '../core/sdkManager';
import { waitAtMost } from '../core/timeouts';
import type { AdStyle, LaunchOptions } from './runtimes/common';
import { ask, TIMEOUTS_MS, tell } from './shared/calls';
import { showVideoADs } from './shared/launchVideos';
import { QuickGamePlatform, qg } from './shared/quickGamePlatform';
import { type AdListeners, type AdSet, createAds, destroyAds, RuntimeAd } from './shared/runtimeAd';

/** OPPO's quick-game runtime: launch videos, template ads in place of missing interstitials, a portal and a drawer. */
export class OppoPlatform extends QuickGamePlatform {
  sysSpotIsShowing = false;
  moreGameSpotCount = 0;
  moreGameSideCount = 0;
  moreGameSpotsADs?: AdSet;
  moreGameSideADs?: AdSet;
  /** The launch videos, until the login has waited for them. */
  launchVideoPromise?: Promise<void>;

  protected override readonly spotFailure = '创建插屏失败';

  constructor() {
    super('oppo');
  }

  override init(): void {
    this.oppoGameInit();
    qg.reportMonitor?.('game_scene', 0);
  }

  override async login(): Promise<void> {
    // Without launch videos this is undefined and the wait ends at once. The field is cleared
    // afterwards so that a later login doesn't refer to videos that are over.
    await this.launchVideoPromise;
    this.launchVideoPromise = undefined;
    await waitAtMost(this.getNetworkType(), TIMEOUTS_MS.query, 'the network type');
  }

  override getLaunchOptions(): LaunchOptions {
    return qg.getEnterOptionsSync?.() ?? {};
  }

  /** Starts the videos that the launch query asks for. */
  private oppoGameInit(): void {
    // The mark comes back as it stands in the query, so `launchVideo=3` gives the string '3', and
    // a value of 0 gives undefined, which ends the method two lines below.
    const count = markOf(this.getLaunchOptions().query, 'launchVideo');
    const video = count && RuntimeAd.create('video', qg.createRewardedVideoAd, { adUnitId: this.getVideoSysID() });
    // Covers both ways to have no video: the query asks for none, or the ad could not be created.
    if (!(video instanceof RuntimeAd)) return;
    this.launchVideoPromise = showVideoADs(video, count, async () => {
      // An ad that failed to load is not shown. Its load outcome is returned in place of a show
      // outcome, so `showVideoADs` gets the same kind of answer either way.
      const loaded = await video.loadUntilEvent();
      return loaded.ok ? video.show() : loaded;
    });
  }

  // Promoted players

  override setOnlineData(): void {
    this.checkPromoteUser();
  }

  override checkPromoteUser(): void {
    // `getLaunchOptions` would give an empty object here, which would look like a launch without
    // marks and call `promote` with false.
    if (!qg.getEnterOptionsSync) return;
    const { query } = this.getLaunchOptions();
    if (query) this.setQueryData(query);
    this.promote(Boolean(markOf(query, 'isAduser') || markOf(query, '_FORCE_UPDATE_')), 'tbOPPO_isAduser');
  }

  setQueryData(query: LaunchQuery): void {
    // The full name wins over the alias unless it is null or undefined. This differs from
    // `markOf`: with an empty string under the full name and '2' under the alias, the empty string
    // is kept here, while `markOf` gives '2'.
    const members = Object.entries(queryMap).map(([key, alias]) => [key, query[key] ?? query[alias]]);
    // Members found under neither name are left out, so the config never receives keys with
    // undefined values from here.
    SdkConfig.setQueryData(Object.fromEntries(members.filter(([, value]) => value !== undefined)));
  }

  // Interstitials and template ads

  override async showSysSpot(isAuto = false): Promise<boolean> {
    if (this.sysSpotIsShowing || !this.spotADs) {
      console.log('==== 没有系统插屏或者正在展示 尝试展示模版插屏');
      return this.showTemplateSpot(isAuto);
    }
    const spot = this.nextSpot();
    if (!spot) {
      console.log('=== 系统插屏id为空 尝试展示模版插屏');
      return this.showTemplateSpot(isAuto);
    }
    const isShown = await spot.showAndTrack();
    // The ad can be destroyed while the show is awaited, for example by its error listener through
    // `hideSysSpot`. Setting the flag then would leave it on with no close event to clear it, and
    // later calls would keep falling back to template ads.
    if (isShown && !spot.isDestroyed) this.sysSpotIsShowing = true;
    return isShown;
  }

  override hideSysSpot(): void {
    this.destroySpots();
    this.sysSpotIsShowing = false;
  }

  protected override spotListeners(spot: RuntimeAd): AdListeners {
    return {
      // The closed ad is kept and loaded again for its next turn, and the cleared flag lets system
      // interstitials be shown again.
      Close: () => {
        this.sysSpotIsShowing = false;
        void spot.load();
      },
      Error: () => this.hideSysSpot(),
    };
  }

  /**
   * Centres the ad horizontally and sizes it by the shorter side, so it also fits in landscape. On
   * a 1080 by 1920 screen with no parameters, the width is 1080 * 0.8 = 864, the height 735.75 and
   * the room 1184.25, which gives left 108 and top 592.125.
   */
  protected templateStyle(): AdStyle {
    const { screenWidth, screenHeight } = this.getSystemInfoSync();
    const { tempADScale, tempADTop = 0 } = SdkManager.opSpotNew;
    // A scale of 0 counts as not given and also yields the default.
    const width = Math.min(screenWidth, screenHeight) * (tempADScale || TEMPLATE.scale);
    const room = screenHeight - width * TEMPLATE.aspect;
    // A negative value puts the ad at the bottom edge, a positive one is the top itself, and 0
    // centres it vertically.
    const top = tempADTop < 0 ? room : tempADTop > 0 ? tempADTop : room / 2;
    return { top, left: (screenWidth - width) / 2, width };
  }

  // Boxes of other games

  protected hasBoxBanner(): boolean {
    return qg.createGameBannerAd !== undefined;
  }

  protected createBoxBanner(adUnitId: string): RuntimeAd | undefined {
    return RuntimeAd.create('boxBanner', qg.createGameBannerAd, { adUnitId });
  }

  override async showMoreGameBtn(parent: Box, isRun?: boolean): Promise<boolean> {
    return SdkManager.Recom?.showRecomBtn(parent, isRun) ?? false;
  }

  getMoreGameSpotId(): string {
    return inTurn(this.ptAdConfig.boxPort, this.moreGameSpotCount);
  }

  loadMoreGameSpotAds(): void {
    // An existing set is kept, so a caller that wants new ads has to hide the old ones first, as
    // `showMoreGameSpot` does.
    if (this.moreGameSpotsADs || !qg.createGamePortalAd) return;
    this.moreGameSpotsADs = createAds(this.ptAdConfig.boxPort, '创建游戏门户广告失败', (adUnitId) =>
      RuntimeAd.create('boxPort', qg.createGamePortalAd, { adUnitId }),
    );
  }

  /** Shows the game portal. */
  override async showMoreGameSpot(): Promise<boolean> {
    // Needs no await: the body of `hideMoreGameSpot` has none either, so the field is already
    // cleared when the next line tests it.
    void this.hideMoreGameSpot();
    this.loadMoreGameSpotAds();
    const portal = this.moreGameSpotsADs?.get(this.getMoreGameSpotId());
    // Counted after the id was read and before the portal is tested, so an id that gives no ad
    // doesn't hold up the next attempt.
    this.moreGameSpotCount += 1;
    if (!portal) return false;
    portal.track('request');
    return (await portal.load()).ok && portal.showAndTrack();
  }

  override async hideMoreGameSpot(): Promise<void> {
    destroyAds(this.moreGameSpotsADs);
    this.moreGameSpotsADs = undefined;
  }

  getMoreGameSideId(): string {
    return inTurn(this.ptAdConfig.boxDrawer, this.moreGameSideCount);
  }

  loadMoreGameSideAds(top: number): void {
    if (this.moreGameSideADs || !qg.createGameDrawerAd) return;
    this.moreGameSideADs = createAds(this.ptAdConfig.boxDrawer, '创建游戏抽屉广告失败', (adUnitId) =>
      RuntimeAd.create('boxDrawer', qg.createGameDrawerAd, { adUnitId, style: { top } }),
    );
  }

  /** Shows the game drawer. */
  override async showMoreGameSide(options?: { top?: number }): Promise<boolean> {
    void this.hideMoreGameSide();
    // A top of 0 counts as not given, so the drawer then starts at half the height, 960 on a
    // screen of 1920. The position is fixed when the ad is created, which is why the old drawer
    // has to go first.
    this.loadMoreGameSideAds(options?.top || this.getSystemInfoSync().screenHeight / 2);
    const drawer = this.moreGameSideADs?.get(this.getMoreGameSideId());
    this.moreGameSideCount += 1;
    drawer?.track('request');
    // Shown without awaiting a load, unlike the portal.
    return drawer?.showAndTrack() ?? false;
  }

  override async hideMoreGameSide(): Promise<void> {
    destroyAds(this.moreGameSideADs);
    this.moreGameSideADs = undefined;
  }

  // The phone

  override async getNetworkType(): Promise<void> {
    // The time limit is set by `login`. An answer that comes after it still fills in
    // `networkType`, and a failure leaves the former value.
    const { ok, result, error } = await ask(qg.getNetworkType, {}, TIMEOUTS_MS.none);
    if (ok) this.networkType = result?.networkType ?? '';
    else console.log('getNetworkType fail', error?.errMsg);
  }

  override quitGame(): void {
    tell('exitApplication', qg.exitApplication, {});
  }

  override vibrateShort(): void {
    qg.vibrateShort?.({ type: 'medium' });
  }

  override vibrateLong(): void {
    qg.vibrateLong?.({});
  }
}

/** A template ad's fraction of the screen's width where the online parameters name none, and its height for a width of 1. */
const TEMPLATE = { scale: 0.8, aspect: 218 / 256 };

/** A member of the launch query, or its one-letter alias when it is missing, empty or 0. */
function markOf(query: LaunchQuery | undefined, key: keyof typeof queryMap): unknown {
  // The string '0' needs its own test because it is truthy. Other non-empty strings count as set,
  // even 'false'.
  return [query?.[key], query?.[queryMap[key]]].find((value) => value && value !== '0');
}
