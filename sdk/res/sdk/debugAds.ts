import { PlatformFlags, SpotKind, type VideoAdState } from '../../core/definitions';
import { page } from '../../core/page';
import { SdkManager } from '../../core/sdkManager';

/* What the second page of the developer menu does. */

const l2_showBanner = () => SdkManager.showBanner();
const l2_showSpot = () => SdkManager.showSpot();
const l2_showSpot1 = () => SdkManager.showSpot(SpotKind.pause);
const l2_showSpot2 = () => SdkManager.showSpot(SpotKind.result);
const l2_showVideoAd = () => SdkManager.showVideo(tellOutcome);
const l2_showCustomAd0 = () => SdkManager.showCustomFast(SpotKind.other, 0);
const l2_showCustomAd1 = () => SdkManager.showCustomFast(SpotKind.other, 1);
const l2_hideBanner = () => SdkManager.hideBanner();
const l2_hideAllAd = () => SdkManager.rmvAllAdQueue();

async function l2_showGameDrawer(): Promise<void> {
  if (!(await SdkManager.showMoreGameSide())) SdkManager.showBoxPortalVIVO();
}

const l2_0_showSysBanner = () => SdkManager.showSysBanner();
const l2_0_showNativeBanner = () => SdkManager.showNativeBanner();
const l2_0_showSysSpot = () => SdkManager.showSysSpot();
const l2_0_showNativeSpot = () => SdkManager.showNativeSpot();

/** A template ad at the bottom, and one in the centre; sizes go from 0 (small) to 2 (large). */
const l2_0_showCustomStyle0 = (size: number) => SdkManager.showCustom(size, 0);
const l2_0_showCustomStyle1 = (size: number) => SdkManager.showCustom(size, 1);

function l2_0_showCustomFast(): void {
  l2_showCustomAd0();
  l2_showCustomAd1();
}

/** The actions by the names of their items: of the list, and of its group of further ads. */
export const ads: Record<string, () => void> = {
  showBanner: l2_showBanner,
  showSpot: l2_showSpot,
  showSpot1: l2_showSpot1,
  showSpot2: l2_showSpot2,
  showVideoAd: l2_showVideoAd,
  showGridAd() {},
  showGameBanner() {},
  showGameDrawer: l2_showGameDrawer,
  showCustomAd0: l2_showCustomAd0,
  showCustomAd1: l2_showCustomAd1,
  hideBanner: l2_hideBanner,
  hideAllAd: l2_hideAllAd,
};

export const moreAds: Record<string, () => void> = {
  showSysBanner: l2_0_showSysBanner,
  showNativeBanner: l2_0_showNativeBanner,
  showSysSpot: l2_0_showSysSpot,
  showNativeSpot: l2_0_showNativeSpot,
  showSCustom0: () => l2_0_showCustomStyle0(0),
  showSCustom1: () => l2_0_showCustomStyle1(0),
  showMCustom0: () => l2_0_showCustomStyle0(1),
  showMCustom1: () => l2_0_showCustomStyle1(1),
  showLCustom0: () => l2_0_showCustomStyle0(2),
  showLCustom1: () => l2_0_showCustomStyle1(2),
  showCustomFast: l2_0_showCustomFast,
};

/** Whether the host has that kind of ad at all. */
export function isOnHost(name: string): boolean {
  return HOSTS[name]?.() ?? true;
}

const { wx, qq, oppo, vivo } = PlatformFlags;
const notOnOppo = () => !SdkManager.isPlatform(oppo);
const withTemplates = () => SdkManager.isPlatform(wx | qq | oppo | vivo);

const HOSTS: Record<string, () => boolean> = {
  showSpot: notOnOppo,
  showSpot1: notOnOppo,
  showSpot2: notOnOppo,
  showGridAd: withTemplates,
  showCustomAd0: withTemplates,
  showCustomAd1: withTemplates,
  showGameBanner: () => 'createGameBannerAd' in (page.qg ?? {}) || 'createBoxBannerAd' in (page.qg ?? {}),
  showGameDrawer: () => SdkManager.isPlatform(oppo | vivo),
};

function tellOutcome(state: VideoAdState): void {
  console.log(`激励视频状态：${state}`);
  SdkManager.showVideoToast(state);
}
