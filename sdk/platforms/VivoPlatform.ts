import { inTurn } from '../core/platformBase';
import { SdkManager } from '../core/sdkManager';
import type { Outcome } from '../core/timeouts';
import { waitAtMost } from '../core/timeouts';
import { asNumber, isRecord } from '../core/values';
import type { OnlineData } from '../manager/onlineData';
import type { AdStyle, VideoEnd } from './runtimes/common';
import { ask, TIMEOUTS_MS } from './shared/calls';
import { QuickGamePlatform, qg } from './shared/quickGamePlatform';
import { RuntimeAd } from './shared/runtimeAd';

/** vivo's quick-game runtime: promotion rules from the online parameters, fresh interstitials, and a box portal. */
export class VivoPlatform extends QuickGamePlatform {
  vivoAdUserParam?: PromotionRule[];
  boxPortCount = 0;
  /** The portal on the screen. */
  boxPortalAd?: RuntimeAd;

  /** The pending load after an error. The first comes at once, the next ones after growing pauses, in ms. */
  private videoRetry?: ReturnType<typeof setTimeout>;
  private videoPause = 0;

  constructor() {
    super('vivo');
  }

  override login(): Promise<void> {
    return waitAtMost(this.getNetworkType(), TIMEOUTS_MS.query, 'the network type');
  }

  override getLaunchOptions(): Record<string, unknown> {
    const data = qg.getEnterOptionsSync?.()?.referrerInfo?.extraData;
    return isRecord(data) ? data : {};
  }

  // Promoted players

  override setOnlineData({ gameConfig }: OnlineData): void {
    const promoted = gameConfig?.PromoteUserParam;
    const rules = isRecord(promoted) ? promoted.vivoAdUserParam : undefined;
    if (rules) this.vivoAdUserParam = [rules].flat().filter(isRecord);
    this.checkPromoteUser();
  }

  override checkPromoteUser(): void {
    if (!this.vivoAdUserParam || !qg.getEnterOptionsSync) return;
    const referrer = this.getLaunchOptions();
    const isMarked = this.vivoAdUserParam.some((rule) => matches(rule, referrer));
    this.promote(isMarked, 'tbVIVO_isAduser');
  }

  // Rewarded videos are loaded again after each end

  protected override startVideo(video: RuntimeAd): Promise<Outcome> {
    clearTimeout(this.videoRetry); // its error would end the video that plays
    return super.startVideo(video);
  }

  protected override videoLoaded(video: RuntimeAd): void {
    clearTimeout(this.videoRetry);
    this.videoPause = 0;
    super.videoLoaded(video);
  }

  protected override videoFailed(video: RuntimeAd, error: unknown): void {
    super.videoFailed(video, error);
    clearTimeout(this.videoRetry);
    const pause = this.videoPause;
    this.videoPause = Math.min(pause * 2 + 5000, LONGEST_RETRY_PAUSE_MS);
    if (pause) this.videoRetry = setTimeout(() => void video.load(), pause);
    else void video.load();
  }

  protected override videoClosed(video: RuntimeAd, result: VideoEnd): void {
    super.videoClosed(video, result);
    void video.load();
  }

  // Interstitials and template ads

  override async showSysSpot(): Promise<boolean> {
    this.hideSysSpot();
    this.loadSoptADs();
    const spot = this.nextSpot();
    if (!spot) return false;
    const { ok, error } = await spot.show();
    if (ok) spot.track('show');
    else SdkManager.logInfo('系统插屏 展示失败, 错误码: ', error?.code);
    return ok;
  }

  override hideSysSpot(): void {
    this.destroySpots();
  }

  /** Shows a template ad. There is no automatic mode: the earlier ones always go. */
  override showTemplateSpot(): Promise<boolean> {
    return super.showTemplateSpot();
  }

  protected templateStyle(): AdStyle {
    return { gravity: 'center' };
  }

  // Boxes of other games

  protected hasBoxBanner(): boolean {
    return qg.createBoxBannerAd !== undefined;
  }

  protected createBoxBanner(posId: string, end: () => void): RuntimeAd | undefined {
    return RuntimeAd.create('boxBanner', qg.createBoxBannerAd, { posId })?.on({
      Close: () => {
        console.log('盒子横幅广告关闭');
        end();
      },
    });
  }

  getBoxPortId(): string {
    return inTurn(this.ptAdConfig.boxPort, this.boxPortCount);
  }

  /** Shows the portal: the host's own button, which comes back each time that the player closes its grid. */
  override async showMoreGameBtn(): Promise<boolean> {
    void this.hideMoreGameBtn();
    if (!qg.createBoxPortalAd) {
      console.log('暂不支持互推盒子相关 API');
      return false;
    }
    const portal = RuntimeAd.create('boxPort', qg.createBoxPortalAd, { posId: this.getBoxPortId() });
    this.boxPortCount += 1;
    if (!portal) return false;
    portal.track('request');
    this.boxPortalAd = portal.on({
      Load: () => console.log('互推盒子九宫格广告加载成功'),
      Error: () => console.log('盒子九宫格广告加载失败'),
      Close: () => {
        console.log('盒子九宫格 close');
        void portal.show();
      },
    });
    return portal.showUnlessError();
  }

  async hideMoreGameBtn(): Promise<void> {
    void this.boxPortalAd?.destroy();
    this.boxPortalAd = undefined;
  }

  // The phone

  override async getNetworkType(): Promise<void> {
    const { ok, result, error } = await ask(qg.getNetworkType, {}, TIMEOUTS_MS.none);
    if (ok) this.networkType = result?.type ?? '';
    else console.log('getNetworkType error', error);
  }

  override quitGame(): void {
    qg.exitApplication?.();
  }

  override vibrateShort(): void {
    qg.vibrateShort?.();
  }

  override vibrateLong(): void {
    qg.vibrateLong?.();
  }

  override setClipboardData(text: unknown): Promise<void> {
    return this.writeClipboard({ text: String(text) });
  }

  override showToast(message: string): void {
    qg.showToast?.({ message });
  }
}

const LONGEST_RETRY_PAUSE_MS = 120_000;

/** A launch is promoted when its referrer data has the member `key`, with `value` if that is given. */
interface PromotionRule {
  key?: string;
  value?: unknown;
}

function matches({ key, value }: PromotionRule, referrer: Record<string, unknown>): boolean {
  if (!key || !Object.keys(referrer).includes(key)) return false;
  if (value === undefined || value === null) return true;
  return typeof value === typeof referrer[key] ? value === referrer[key] : asNumber(value) === asNumber(referrer[key]);
}
