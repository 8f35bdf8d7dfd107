import { type AdObject, type CreateAd, type NativeAnswer, page, type QuickGame, type Toutiao, type WeChat } from '#sdk';
import type { AdCallback } from '../ads/adsData';
import { AdsType, SdkPlat } from '../ads/gSdk';
import { type HostConfig, oppoCfg, qqCfg, ttCfg, vivoCfg, wxCfg } from '../ads/hostConfigs';
import { type BannerStyle, type NativeData, SdkBase } from '../ads/sdkBase';
import type { PublisherConf } from '../ads/ykSdk/types';

type Runtime = Partial<QuickGame & Toutiao & WeChat> & { navigateToMiniGame?(options: object): void };

/** An adapter for the host whose stand-in runtime is on the page, so that its screens can be tried. */
export class HostAdapter extends SdkBase {
  private readonly runtime: Runtime;
  private readonly ads: Partial<Record<'banner' | 'native', AdObject>> = {};
  private native: NativeData | null = null;

  /** The adapter for the host of a channel; null if the channel is that of no host. */
  static for({ channel = '', appId = '' }: PublisherConf): { plat: SdkPlat; adapter: HostAdapter } | null {
    const host = HOSTS[channel];
    return host ? { plat: host.plat, adapter: new HostAdapter(channel, appId, host.cfg, host.runtime()) } : null;
  }

  private constructor(
    channel: string,
    private readonly appId: string,
    override readonly cfg: HostConfig,
    runtime: unknown,
  ) {
    super();
    this.platform = channel;
    this.runtime = runtime as Runtime;
    this.version = channel === 'vivo' ? '1.4' : cfg.version; // there the record names the version that may show ads
    this.loadNative();
  }

  override getappId(): string {
    return this.appId;
  }

  override showAds(adType: AdsType, showFunc?: AdCallback | null, closeFunc?: AdCallback | null): void {
    const { createRewardedVideoAd, createInterstitialAd } = this.runtime;
    const isVideo = adType === AdsType.VIDEO;
    const create = isVideo ? createRewardedVideoAd : createInterstitialAd;
    const ad = create?.({ adUnitId: (isVideo ? this.cfg.VideoId : this.cfg.InterstitialId)[0] });
    if (!ad) {
      showFunc?.(false);
      return;
    }
    ad.onClose((end) => closeFunc?.(end?.isEnded !== false));
    const shown = ad.load().then(() => ad.show());
    shown.then(
      () => showFunc?.(true),
      () => showFunc?.(false),
    );
  }

  override showBanner(_style?: BannerStyle): void {
    this.ads.banner ??= this.runtime.createBannerAd?.({ adUnitId: this.cfg.bannerIds[0] });
    this.ads.banner?.show().catch(() => {});
  }
  override hideBanner(): void {
    this.ads.banner?.hide()?.catch(() => {});
  }
  override hideBanneryk(): void {
    this.hideBanner();
  }
  override hide_banner(): void {
    this.hideBanner();
  }
  override showAppBoxAd(): void {
    this.showBanner();
  }

  override getNativeData(): NativeData | null {
    return this.native;
  }
  override reportAdShow(data: NativeData | null): void {
    if (data?.adId) this.ads.native?.reportAdShow({ adId: data.adId });
  }
  override reportAdClick(data: NativeData | null): void {
    if (data?.adId) this.ads.native?.reportAdClick({ adId: data.adId });
  }

  override navigateToMiniProgram(_data: unknown, success?: (() => void) | null): void {
    const options = { success: () => success?.() };
    if (this.runtime.navigateToMiniGame) this.runtime.navigateToMiniGame(options);
    else success?.();
  }

  override showMoreGamesModal(): void {
    this.runtime.showMoreGamesModal?.({ appLaunchOptions: [] });
  }

  override shareRecordVideo(call: (isShared: boolean) => void): void {
    const extra = { videoPath: 'temp/recording.mp4' };
    this.runtime.shareAppMessage?.({ channel: 'video', extra, success: () => call(true), fail: () => call(false) });
  }

  private loadNative(): void {
    const create: CreateAd | undefined = this.runtime.createNativeAd;
    const ad = create?.({ adUnitId: this.cfg.nativeIds?.[0] });
    if (!ad) return;
    this.ads.native = ad;
    ad.onLoad((answer?: NativeAnswer) => {
      const [entry] = answer?.adList ?? [];
      this.native = entry ? { ...entry, desc: entry.source } : null;
    });
    ad.load().catch(() => {});
  }
}

/** The hosts by the channels of the publisher's SDK. */
const HOSTS: Record<string, { plat: SdkPlat; cfg: HostConfig; runtime(): unknown }> = {
  wx: { plat: SdkPlat.WX, cfg: wxCfg, runtime: () => page.wx },
  qq: { plat: SdkPlat.QQ, cfg: qqCfg, runtime: () => page.qq },
  tt: { plat: SdkPlat.TT, cfg: ttCfg, runtime: () => page.tt },
  oppo: { plat: SdkPlat.OP, cfg: oppoCfg, runtime: () => page.qg },
  vivo: { plat: SdkPlat.VV, cfg: vivoCfg, runtime: () => page.qg },
};
