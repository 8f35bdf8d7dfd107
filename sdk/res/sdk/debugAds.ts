import { PlatformFlags, SpotKind, type VideoAdState } from '../../core/definitions';
import { page } from '../../core/page';
import { SdkManager } from '../../core/sdkManager';

/** What the second page of the developer menu does, by the names of its items. */

export const ads: Record<string, () => void> = {
  showBanner: () => SdkManager.showBanner(),
  showSpot: () => SdkManager.showSpot(),
  showSpot1: () => SdkManager.showSpot(SpotKind.pause),
  showSpot2: () => SdkManager.showSpot(SpotKind.result),
  showVideoAd: () => SdkManager.showVideo(tellOutcome),
  showGridAd() {},
  showGameBanner() {},

  showGameDrawer() {
    if (!SdkManager.showMoreGameSide()) SdkManager.showBoxPortalVIVO();
  },

  showCustomAd0: () => SdkManager.showCustomFast(SpotKind.other, 0),
  showCustomAd1: () => SdkManager.showCustomFast(SpotKind.other, 1),
  hideBanner: () => SdkManager.hideBanner(),
  hideAllAd: () => SdkManager.rmvAllAdQueue(),
};

export const moreAds: Record<string, () => void> = {
  showSysBanner: () => void SdkManager.showSysBanner(),
  showNativeBanner: () => void SdkManager.showNativeBanner(),
  showSysSpot: () => void SdkManager.showSysSpot(),
  showNativeSpot: () => void SdkManager.showNativeSpot(),
  showSCustom0: () => void SdkManager.showCustom(0, 0),
  showSCustom1: () => void SdkManager.showCustom(0, 1),
  showMCustom0: () => void SdkManager.showCustom(1, 0),
  showMCustom1: () => void SdkManager.showCustom(1, 1),
  showLCustom0: () => void SdkManager.showCustom(2, 0),
  showLCustom1: () => void SdkManager.showCustom(2, 1),

  showCustomFast() {
    SdkManager.showCustomFast(SpotKind.other, 0);
    SdkManager.showCustomFast(SpotKind.other, 1);
  },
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
  console.log('激励视频状态：', state);
  SdkManager.showVideoToast(state);
}
