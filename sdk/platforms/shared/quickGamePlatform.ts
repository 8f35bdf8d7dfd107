/*
 * Runs the banner, template, box and shortcut flows on the `qg` runtime, and leaves styles and the
 * making of boxes to subclasses. Ads are wrapped in `RuntimeAd`, so a failed or destroyed one
 * answers instead of throwing. The flows share the banner's state: a pending `bannerCb` holds back
 * `showBanner`, and a box hides the banner and leaves its holder a function that shows it again.
 */
import type { Box } from '#engine';
import { SdkCache } from '../../core/cache';
import { inTurn, type SystemInfo } from '../../core/platformBase';
import { SdkManager } from '../../core/sdkManager';
import { SdkUser } from '../../core/user';
import { SdkUtils } from '../../core/utils';
import { MoreGameBoxComponent } from '../../res/sdk/MoreGameBoxComponent';
import type { AdStyle } from '../runtimes/common';
import type { QuickGame } from '../runtimes/quickGame';
import { ask, runtimeAt, TIMEOUTS_MS } from './calls';
import { type AdListeners, type AdSet, destroyAds, RuntimeAd } from './runtimeAd';
import { RuntimePlatform } from './runtimePlatform';

/**
 * Looks up the page global at each access, so this module can load before the runtime exists.
 * Members may be undefined, hence the `?.` and `ask`.
 */
export const qg = runtimeAt<QuickGame>('qg');

/**
 * The common part of OPPO and vivo: a banner that comes back, template ads, the banner box, shortcuts and the network type.
 */
export abstract class QuickGamePlatform extends RuntimePlatform {
  /** The type of the network; empty until the login has asked. */
  networkType = '';
  /**
   * Holds at most one ad for each unit id; `createCustomAd` replaces the earlier one.
   */
  templateADs: AdSet = new Map();
  boxBannerCount = 0;
  /** The pending refresh of the banner. */
  bannerCb?: () => void;

  constructor(ptName: 'oppo' | 'vivo') {
    super(ptName, qg);
  }

  override getSystemInfoSync(): SystemInfo {
    // The spread comes first, so the type found at login wins over one from the host. If the host
    // gives nothing, only `networkType` is left, despite the cast.
    return { ...qg.getSystemInfoSync?.(), networkType: this.networkType } as SystemInfo;
  }

  /** Makes a marked player a promoted one, also at all later starts. */
  protected promote(isMarkedNow: boolean, cacheKey: string): void {
    // Written before it is read, so a new mark counts in this same call. A later call with false
    // doesn't erase it.
    if (isMarkedNow) SdkCache.setItem(cacheKey, 1);
    if (SdkCache.getItem(cacheKey, 0) === 1) SdkUser.setPromote();
  }

  override async installShortcut(): Promise<boolean> {
    const { ok, error } = await ask(qg.installShortcut, {}, TIMEOUTS_MS.dialog);
    console.log(ok ? '创建成功' : '创建失败', error ?? '');
    return ok;
  }

  override async hasShortcutInstalled(): Promise<boolean> {
    return (await ask(qg.hasShortcutInstalled, {})).result ?? false;
  }

  // Banners

  override showBanner(): void {
    // During the refresh interval only the wish is noted; `bannerCb` fulfils it when the time is
    // up.
    if (this.bannerCb) {
      SdkManager.logInfo('banner 间隔中');
      this.isBannerWanted = true;
    } else super.showBanner();
  }

  restartBanner(): void {
    // A refresh that is already pending keeps its time; further events don't postpone it.
    if (this.bannerCb) return;
    this.bannerCb = () => {
      // Has to be cleared before `showBanner`, which would otherwise only note the wish again and
      // show nothing.
      this.bannerCb = undefined;
      if (this.isBannerWanted) this.showBanner();
    };
    SdkUtils.scheduleOnce(this.bannerCb, SdkManager.refreshBannerTime);
  }

  protected bannerStyle(): AdStyle {
    return {};
  }

  protected bannerListeners(banner: RuntimeAd): AdListeners {
    const event = this.rules.bannerRefreshOn ?? 'Hide';
    return {
      Load: () => banner.track('show'),
      Error: () => (this.hasBanner = false),
      [event]: () => {
        this.hasBanner = false;
        console.log(event === 'Hide' ? 'banner hide' : 'banner close');
        this.restartBanner();
      },
    };
  }

  protected async presentBanner(banner: RuntimeAd): Promise<void> {
    const { ok, error } = await banner.show();
    // Destroying a banner ends its pending `show` as a failure, which isn't worth a log entry.
    if (!ok && !banner.isDestroyed) SdkManager.logInfo('banner 展示失败, 错误码: ', error?.code);
  }

  // Template ads

  override async showTemplateSpot(isAuto = false): Promise<boolean> {
    // An automatic spot leaves the other templates up; only one with the same unit id is replaced.
    if (!isAuto) this.hideTemplateSpot();
    const template = this.createCustomAd(this.getTemplateID());
    this.templateCount += 1;
    template?.track('request');
    return template?.showAndTrack() ?? false;
  }

  override hideTemplateSpot(): void {
    destroyAds(this.templateADs);
    this.templateADs.clear();
  }

  createCustomAd(adUnitId: string): RuntimeAd | undefined {
    // The old ad is destroyed before the new one is made, as the runtime may hand out the same
    // object again, whose listeners are then registered afresh.
    void this.templateADs.get(adUnitId)?.destroy();
    this.templateADs.delete(adUnitId);
    const template = RuntimeAd.create('custom', qg.createCustomAd, { adUnitId, style: this.templateStyle() });
    if (template) this.templateADs.set(adUnitId, template);
    return template?.on({ Error: (error) => SdkManager.logInfo('template err', JSON.stringify(error)) });
  }

  protected abstract templateStyle(): AdStyle;

  // The banner box of other games

  getBoxBannerId(): string {
    return inTurn(this.ptAdConfig.boxBanner, this.boxBannerCount);
  }

  /** Shows the box in the banner's place for as long as the node is enabled. */
  override async showMoreGameBanner(node?: Box): Promise<boolean> {
    if (!node || !this.hasBoxBanner()) return false;
    const holder = node.getScript(MoreGameBoxComponent) ?? node.addScript(MoreGameBoxComponent);
    holder.destroyBox();
    const id = this.getBoxBannerId();
    // Counted before the box is made, so one that fails still moves the turn on to the next id.
    this.boxBannerCount += 1;
    const box = this.createBoxBanner(id, () => holder.endBox());
    if (box) return this.presentBoxBanner(box, holder);
    console.log('盒子横幅广告加载失败');
    return false;
  }

  protected abstract hasBoxBanner(): boolean;
  /** `end` brings the banner back, for hosts that let the player close the box. */
  protected abstract createBoxBanner(id: string, end: () => void): RuntimeAd | undefined;

  private async presentBoxBanner(box: RuntimeAd, holder: MoreGameBoxComponent): Promise<boolean> {
    // The holder gets the box before the wait, so it can be destroyed while it loads; the
    // `isDestroyed` check below covers that case.
    holder.moreGameBox = box;
    box.track('request');
    box.on({
      Error: () => {
        console.log('盒子横幅广告加载失败');
        holder.resolve = null;
      },
    });
    if (!(await box.showUnlessError()) || box.isDestroyed) return false;
    // The banner goes only once the box is up, so a box that fails leaves the banner in place.
    this.hideBanner();
    holder.resolve = () => this.showBanner();
    return true;
  }
}
