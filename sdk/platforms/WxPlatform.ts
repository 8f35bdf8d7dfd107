/*
 * Connects the shared runtime platform to the functions of the global `wx`. A login gets a code
 * from the runtime and trades it over HTTP for an openid, which is stored in `SdkUtils`. An
 * interstitial is created for each show and falls back to a template spot, while template spots
 * are prepared one show ahead. Template banners and icons are made on demand and belong either to
 * the lists here or to the caller who passed a parent. The ad counters pick the next ad unit, and
 * positions are worked out from the current window size.
 */
import { type Box, type Point, stage } from '#engine';
import type { ServerReply } from '../core/http';
import { inTurn, type SystemInfo } from '../core/platformBase';
import { SdkManager } from '../core/sdkManager';
import type { Outcome } from '../core/timeouts';
import { waitAtMost } from '../core/timeouts';
import { SdkUtils } from '../core/utils';
import type { AdObject, AdStyle, LaunchOptions } from './runtimes/common';
import type { ClubButton, WeChat } from './runtimes/miniGames';
import { ask, type Guarded, guard, runtimeAt, TIMEOUTS_MS, tell } from './shared/calls';
import { maySendLoginCode } from './shared/openId';
import { type AdListeners, destroyAds, RuntimeAd } from './shared/runtimeAd';
import { RuntimePlatform } from './shared/runtimePlatform';
import { menuShareContent, storeRanking } from './shared/social';

/**
 * A runtime may lack functions, so the code below calls them with `?.` or hands them uncalled to
 * `ask`, `tell` and `RuntimeAd.create`.
 */
const wx = runtimeAt<WeChat>('wx');

/** WeChat's mini-game runtime: an openid, template spots, banners and icons, the game club, sharing and rankings. */
export class WxPlatform extends RuntimePlatform {
  /**
   * Set only from creation until close, error or hide; each show makes a new one.
   */
  interstitialAd?: RuntimeAd;
  /** The template spot that the next show uses, and all that are prepared and not yet destroyed. */
  customSpot?: RuntimeAd;
  predestroyCustomSpotsAds: RuntimeAd[] = [];
  /** Template ads that the adapter destroys itself. */
  _customAdList: Record<TemplateList, RuntimeAd[]> = { banner1: [], banner2: [], icon: [] };
  /**
   * This and the three counters below are the positions handed to `inTurn` to choose an ad unit.
   * This one rises with every attempt to show, even if no spot was ready.
   */
  customSpotCount = 0;
  customBannerCount1 = 0;
  customBannerCount2 = 0;
  customIconCount = 0;
  /**
   * Made by the first `showForum` and kept afterwards, so that later calls only show or hide it.
   */
  _clubBtn?: Guarded<ClubButton>;

  /** The number of times that the interstitial has been hidden or replaced. */
  private spotHideCount = 0;

  constructor() {
    super('wx', wx);
  }

  override init(): void {
    this.setShareOption();
  }

  override getLaunchOptions(): LaunchOptions {
    return wx.getLaunchOptionsSync?.() ?? {};
  }

  // Login

  override async login(): Promise<void> {
    // The limit ends the wait, not the work: an `identify` that finishes later still stores the
    // openid.
    await waitAtMost(this.identify(), TIMEOUTS_MS.login, 'the login');
  }

  private async identify(): Promise<void> {
    const code = await this._login();
    if (code) await this.getOpenId(code);
  }

  /**
   * Resolves to null on failure instead of throwing, and `identify` then skips the exchange. It
   * sets no time limit of its own because `login` already limits the whole sequence.
   */
  async _login(): Promise<string | null> {
    const { ok, result, error } = await ask(wx.login, {}, TIMEOUTS_MS.none);
    if (!ok) console.log('wx login fail', error);
    return result?.code ?? null;
  }

  async getOpenId(code: string): Promise<void> {
    const url = `${SdkUtils.getHttpUrl()}/wx/code2Session`;
    // The check comes before the request is built, so a refused address never receives the code.
    if (!maySendLoginCode(url)) return;
    const uuid = SdkManager.getOpenIdUuid();
    const umid = SdkManager.getQGameId();
    const header = { uuid, platform: this.ptType, umid, code, channel: this.ptName };
    const { ok, result, error } = await ask(wx.request, { url, header }, TIMEOUTS_MS.none);
    if (!ok) return console.log('code2Session fail', error?.errMsg);
    const reply = result?.data as ServerReply<{ openid?: string }> | undefined;
    // `Number` lets a code of "200" pass as well as 200. A reply with that code but no openid
    // still counts as an error, so an empty openid is never stored.
    if (Number(reply?.code) === 200 && reply?.data?.openid) SdkUtils.setOpenid(reply.data.openid);
    else console.error('====getOpenIdUrl err  ', reply?.msg);
  }

  // Banners and rewarded videos

  protected bannerStyle(): AdStyle {
    // Centres the banner: in a window 375 wide the width is about 287.4 and `left` about 43.8. The
    // top of 0 holds only until the first Resize event moves the banner to the bottom edge.
    return { left: (windowSize().width - BANNER_WIDTH_PX) / 2, top: 0, width: BANNER_WIDTH_PX };
  }

  protected bannerListeners(banner: RuntimeAd): AdListeners {
    return {
      Error: () => (this.hasBanner = false),
      Resize: () => {
        const { width, height } = windowSize();
        const { realWidth = 0, realHeight = 0 } = banner.object.style ?? {};
        // The real size is known only once the host has laid the ad out. In a window of 375 by
        // 667, a real size of 300 by 100 gives left 37.5 and top 567.
        banner.moveTo((width - realWidth) / 2, height - realHeight);
      },
    };
  }

  protected presentBanner(banner: RuntimeAd): Promise<boolean> {
    return banner.showAndTrack();
  }

  protected override startVideo(video: RuntimeAd): Promise<Outcome> {
    this.reportAdShowLater();
    return super.startVideo(video);
  }

  // Interstitials are made one at a time, when they are shown

  override loadSoptADs(): void {}

  /** Shows an interstitial or, if it fails, a template spot; not if it was hidden or replaced meanwhile. */
  override async showSysSpot(): Promise<boolean> {
    const shown = this._showSysSpot();
    // Must be read after the call above, which runs as far as its first `await` and so has already
    // raised the count through `hideSysSpot`. Read earlier, the count would always differ and the
    // template spot would never be tried.
    const hideCount = this.spotHideCount;
    // If a second show raises the count from 1 to 2 while the first is waiting, the first resolves
    // to false without a template spot, and only the second may fall back.
    return (await shown) || (hideCount === this.spotHideCount && this.showTemplateSpot());
  }

  async _showSysSpot(): Promise<boolean> {
    this.hideSysSpot();
    const adUnitId = this.getSoptSysID();
    // Raised even if no ad can be made, so a missing unit or function doesn't hold the count back.
    this.spotSysCount += 1;
    if (!adUnitId || !wx.createInterstitialAd) return false;
    SdkManager.adTrackPust('request', 'spot', adUnitId);
    const spot = RuntimeAd.create('spot', wx.createInterstitialAd, { adUnitId });
    if (!spot) return false;
    // Nothing here calls `load`; the code only waits for the Load event. The wait is set up right
    // after creation so that an early event isn't missed.
    const loaded = spot.next('Load');
    this.interstitialAd = spot.on({ Close: () => this.destroyInterstitial(), Error: () => this.destroyInterstitial() });
    if (!(await loaded).ok) return false;
    const isShown = await spot.showAndTrack();
    if (!isShown) console.log('插屏广告显示失败');
    return isShown;
  }

  override hideSysSpot(): void {
    // Counts even when no interstitial is up, because one may still be loading and its fallback
    // has to be called off.
    this.spotHideCount += 1;
    this.destroyInterstitial();
  }

  /**
   * Leaves `spotHideCount` alone. An interstitial that ends by its own error therefore still lets
   * `showSysSpot` fall back to a template spot.
   */
  private destroyInterstitial(): void {
    void this.interstitialAd?.destroy();
    this.interstitialAd = undefined;
  }

  // Template spots are prepared one ahead

  override loadTemplateADs(): void {
    this.loadCustomSpot();
  }

  getCustomSpotId(): string {
    return inTurn(this.ptAdConfig.custom1, this.customSpotCount);
  }

  loadCustomSpot(): void {
    const adUnitId = this.getCustomSpotId();
    if (!adUnitId) return;
    // Spots leave the list when they close, fail or hide. Those that never do would pile up, so at
    // ten the whole list is destroyed before another is made.
    if (this.predestroyCustomSpotsAds.length >= TEMPLATE_SPOT.mostPrepared) this.clearCustomSpot();
    const { width, height } = windowSize();
    // Centres the spot vertically: a window of 375 by 667 gives a height of 450 and a top of
    // 108.5.
    const style = { left: 0, top: (height - width * TEMPLATE_SPOT.aspect) / 2, width };
    const spot = RuntimeAd.create('customSpot', wx.createCustomAd, { adUnitId, style });
    if (!spot) return;
    const end = () => this.destroyCustomSpot(spot);
    spot.on({ Close: end, Error: end, Hide: end }).track('request');
    this.customSpot = spot;
    this.predestroyCustomSpotsAds.push(spot);
  }

  override async showTemplateSpot(): Promise<boolean> {
    const spot = this.getCustomSpotId() ? this.customSpot : undefined;
    // Raised before `loadCustomSpot` below, so that the spot prepared there takes the next unit
    // rather than this one again.
    this.customSpotCount += 1;
    if (!spot) return false;
    // Not awaited yet: the next spot is prepared while this one is being shown. The local `spot`
    // is needed because `loadCustomSpot` replaces `customSpot`.
    const shown = spot.showAndTrack();
    this.loadCustomSpot();
    return shown;
  }

  override hideTemplateSpot(): void {
    // This destroys the prepared spot too, hence the new one that is loaded next.
    this.clearCustomSpot();
    this.loadCustomSpot();
  }

  destroyCustomSpot(spot: RuntimeAd): void {
    this.destroyCustom(this.predestroyCustomSpotsAds, spot);
  }

  clearCustomSpot(): void {
    // `splice(0)` empties the list in place and passes on its former content, so no destroyed spot
    // stays listed.
    destroyAds(this.predestroyCustomSpotsAds.splice(0));
  }

  destroyCustom(list: RuntimeAd[], ad: RuntimeAd): void {
    SdkUtils.removeItem(list, ad);
    void ad.destroy();
  }

  // Template banners and icons

  getCustomBannerId1(): string {
    return inTurn(this.ptAdConfig.custom2, this.customBannerCount1);
  }

  getCustomBannerId2(): string {
    return inTurn(this.ptAdConfig.custom3, this.customBannerCount2);
  }

  getCustomIconId(): string {
    return inTurn(this.ptAdConfig.custom4, this.customIconCount);
  }

  /**
   * Shows a template banner at an edge, or at a point as `getWindowPosition` reads it. With a parent, the ad is the
   * caller's to destroy.
   */
  override showTemplateBanner(position: string | Point = 'top', type?: string, parent?: Box): AdObject | undefined {
    // An explicit type wins over the edge: 'left' alone gives a vertical banner, 'left' with
    // 'horizontal' a horizontal one. A point has no direction of its own, so without a type no
    // banner is made.
    const direction = type || (typeof position === 'string' ? DIRECTIONS[position] : undefined);
    const style = typeof position === 'string' ? edgePosition(position) : this.getWindowPosition(position);
    let banner: RuntimeAd | undefined;
    if (direction === 'horizontal') {
      banner = this._createCustomAd(this.getCustomBannerId1(), style, TemplateType.horizontal, parent);
      // Raised after the unit has been chosen, and also when creation failed, so the next call
      // moves on to another turn.
      this.customBannerCount1 += 1;
    } else if (direction === 'vertical') {
      banner = this._createCustomAd(this.getCustomBannerId2(), style, TemplateType.vertical, parent);
      this.customBannerCount2 += 1;
    }
    if (banner) void banner.showAndTrack();
    else console.log('创建原生模版格子横幅失败');
    // Without a parent the result is undefined even though the banner is being shown, since this
    // class then destroys it itself.
    return parent && banner?.object;
  }

  override hideTemplateBanner(): void {
    // Banners that were made with a parent aren't in these lists and stay up.
    const { banner1, banner2 } = this._customAdList;
    destroyAds([...banner1.splice(0), ...banner2.splice(0)]);
  }

  /** Lays a template icon over a node. It is the caller's to destroy. */
  override showTemplateIcon(node: Box): AdObject | undefined {
    // The node gives both the position and the parent, which is why the icon is left to the
    // caller. Without a node no ad is requested.
    const icon =
      node && this._createCustomAd(this.getCustomIconId(), this.getWindowPosition(node), TemplateType.icon, node);
    if (icon) void icon.showAndTrack();
    else console.log('创建原生模版单格子失败');
    return icon?.object;
  }

  override hideTemplateIcon(): void {
    destroyAds(this._customAdList.icon.splice(0));
  }

  _createCustomAd(adId: string, style: AdStyle, typeCode: TemplateType, parent?: Box): RuntimeAd | undefined {
    if (!adId) return undefined;
    const { list, kind } = TEMPLATES[typeCode];
    const ad = RuntimeAd.create(kind, wx.createCustomAd, { adUnitId: adId, style });
    if (!ad) return void console.log('创建原生模版广告失败');
    this.reportCustomAd('request', typeCode, adId);
    // An ad with a parent gets neither a list entry nor the listeners below, so nothing here
    // destroys it when it closes or fails.
    if (parent) return ad;
    const end = () => this._destroyCustomAd(list, ad);
    this._customAdList[list].push(ad);
    return ad.on({ Close: end, Error: end });
  }

  _destroyCustomAd(list: TemplateList, ad: RuntimeAd): void {
    this.destroyCustom(this._customAdList[list], ad);
  }

  reportCustomAd(action: string, typeCode: TemplateType, adId: string): void {
    SdkManager.adTrackPust(action, TEMPLATES[typeCode].kind, adId);
  }

  /** The window pixels of a point that is measured from the stage's centre, with y upwards. */
  getWindowPosition({ x, y }: Point): AdStyle {
    const { width, height } = windowSize();
    // With a stage of 750 by 1334 and a window of 375 by 667, the centre (0, 0) becomes left 187.5
    // and top 333.5, and the stage's top left corner (-375, 667) becomes 0 and 0.
    return { left: width * (x / stage.width + 0.5), top: height * (0.5 - y / stage.height) };
  }

  // The game club, sharing and rankings

  override showForum(options: object): void {
    // The options matter only when the button is created; a later call with others shows the
    // existing button unchanged.
    if (this._clubBtn) this._clubBtn.show?.();
    else this._clubBtn = guard(wx.createGameClubButton?.(options));
  }

  override closeForum(): void {
    this._clubBtn?.hide?.();
  }

  setShareOption(): void {
    wx.showShareMenu?.({ withShareTicket: true, menus: ['shareAppMessage', 'shareTimeline'] });
    // The function itself is handed over, so the content is made when the player shares, not now.
    wx.onShareAppMessage?.(menuShareContent);
  }

  /** Offers a share. Returns whether it was offered; the host doesn't say how it ends. */
  override async shareAppMessage(): Promise<boolean> {
    wx.shareAppMessage?.({ title: this.ptAdConfig.qqShareTitle, imageUrl: this.ptAdConfig.qqShareImageUrl });
    return wx.shareAppMessage !== undefined;
  }

  override setRankingData(key: string, score: number, extend?: object): void {
    storeRanking(wx, 'wxgame', { key, score, extend });
  }

  // The phone

  override getSystemInfoSync(): SystemInfo {
    // An empty record stands in for a missing answer, so every member may be undefined to the
    // caller.
    return wx.getSystemInfoSync?.() ?? ({} as SystemInfo);
  }

  override quitGame(): void {
    tell('exitMiniProgram', wx.exitMiniProgram, {});
  }

  override vibrateShort(): void {
    tell('vibrateShort', wx.vibrateShort, { type: 'medium' });
  }

  override vibrateLong(): void {
    tell('vibrateLong', wx.vibrateLong, {});
  }

  override showToast(title: string): void {
    tell('showToast', wx.showToast, { title, icon: 'none' });
  }

  override needsHttps(): boolean {
    return true;
  }
}

/**
 * Declared after the class like the tables below. That works because the methods read them only
 * when called, after the whole module has run.
 */
enum TemplateType {
  horizontal = 1,
  vertical,
  icon,
}

type TemplateList = 'banner1' | 'banner2' | 'icon';

/** The list of each type of template ad, and its kind in ad events. */
const TEMPLATES: Record<TemplateType, { list: TemplateList; kind: string }> = {
  [TemplateType.horizontal]: { list: 'banner1', kind: 'customBanner1' },
  [TemplateType.vertical]: { list: 'banner2', kind: 'customBanner2' },
  [TemplateType.icon]: { list: 'icon', kind: 'customIcon' },
};

/**
 * Any other edge name finds undefined, and `showTemplateBanner` then needs an explicit type.
 */
const DIRECTIONS: Record<string, string | undefined> = {
  left: 'vertical',
  right: 'vertical',
  top: 'horizontal',
  bottom: 'horizontal',
};

/** A template banner's width, at which it is 100 high. */
const BANNER_WIDTH_PX = (375 / 130.5) * 100;
/**
 * These sizes serve only to place the banners at an edge; they aren't passed to the ad.
 */
const HORIZONTAL = { width: 360, height: 106 };
const VERTICAL = { width: 72, height: 410 };

/** The height of a template spot for a width of 1, and how many may be prepared before all are destroyed. */
const TEMPLATE_SPOT = { aspect: 1.2, mostPrepared: 10 };

/**
 * Asks the runtime anew on each call, so a changed window counts at once. Unknown sizes become 0,
 * which keeps NaN out of the positions.
 */
function windowSize(): { width: number; height: number } {
  const { windowWidth = 0, windowHeight = 0 } = wx.getSystemInfoSync?.() ?? {};
  return { width: windowWidth, height: windowHeight };
}

function edgePosition(edge: string): AdStyle {
  const { width, height } = windowSize();
  // In a window of 375 by 667, top and bottom banners get left 7.5, and side banners get top
  // 128.5. The right edge is then at left 303 and the bottom edge at top 561.
  const [left, top] = [(width - HORIZONTAL.width) / 2, (height - VERTICAL.height) / 2];
  const places: Record<string, AdStyle | undefined> = {
    left: { left: 0, top },
    right: { left: width - VERTICAL.width, top },
    top: { left, top: 0 },
    bottom: { left, top: height - HORIZONTAL.height },
  };
  // An unknown edge name puts the ad in the top left corner.
  return places[edge] ?? { left: 0, top: 0 };
}
