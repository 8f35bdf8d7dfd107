import type { Box } from '#engine';
import { hideBlock, SdkAD } from '../core/ad';
import { SdkConfig } from '../core/config';
import { BindBtnCtrl, PlatformFlags, SpotKind, VideoAdState } from '../core/definitions';
import { tellHost } from '../core/host';
import { SdkManager } from '../core/sdkManager';
import { SdkUtils } from '../core/utils';
import { hideSlot } from './adSlot';

/** Banners, interstitials and rewarded videos, as games ask for them. */
export const ads = {
  /** Whether the first banner still waits for its time after the start. */
  firstBanner: true,
  /** Whether the first interstitial still waits for its time after the start. */
  firstSpot: true,
  /** Shows the first banner, when the time before it has passed. */
  bannerDelayCallback: undefined as (() => void) | undefined,
  /** Whether the last interstitial was asked for as a template. */
  isCustomFast: false,
  _videoAdTimeOut: 0 as ReturnType<typeof setTimeout> | number,

  showBanner(): void {
    if (SdkManager.bannerDelayCallback) {
      SdkManager.logInfo('banner 延迟中');
      return;
    }
    const delay = SdkConfig.bannerDelay + (SdkManager.isKuaishou ? 30 : 0) - secondsSinceStart();
    if (SdkManager.firstBanner && delay > 0) {
      showBannerLater(delay);
      return;
    }
    SdkManager.firstBanner = false;
    if (SdkManager.isWebsub) {
      console.log('h5-展示banner');
      if (SdkManager.h5RuntimeLoaded) tellHost('showBanner');
    } else if (SdkManager.isPure) {
      console.log('纯净模式---banner');
    } else if (SdkConfig.ad_offer === 0) {
      SdkManager.logInfo('后台关闭banner广告, ad_offer=', SdkConfig.ad_offer);
    } else {
      SdkAD.showBanner();
    }
  },

  hideBanner(): void {
    if (SdkManager.isWebsub) {
      console.log('h5-隐藏banner');
      tellHost('hideBanner');
    } else {
      SdkAD.hideBanner();
    }
  },

  showSpot(kind: SpotKind = SpotKind.other): void {
    const delay = SdkConfig.spotDelay - secondsSinceStart();
    if (SdkManager.firstSpot && delay > 0) {
      SdkManager.logInfo('spot 延迟中', delay);
      return;
    }
    SdkManager.firstSpot = false;
    if (SdkManager.isPure) console.log('纯净模式---插屏', kind);
    else SdkAD.showSpot(kind);
  },

  hideSpot(): void {
    SdkAD.hideSpot();
  },

  /** Shows a rewarded video; the callback gets its outcome. */
  showVideo(callback?: (state: VideoAdState) => void): void {
    if (SdkManager.isPure) {
      console.log('纯净模式---视频广告');
      callback?.(VideoAdState.complete);
    } else {
      SdkAD.showVideo(callback);
    }
  },

  /** Shows a rewarded video and a message about its outcome; the callback pays the reward. */
  showVideoAd(callback?: () => void): void {
    SdkManager.showVideo((state) => {
      SdkManager.showVideoToast(state);
      if (state === VideoAdState.complete) callback?.();
    });
  },

  /** Shows a rewarded video without a message about its outcome. */
  showVideoAdComplete(callback?: () => void): void {
    SdkManager.showVideo((state) => {
      if (state === VideoAdState.complete) callback?.();
    });
  },

  /** Shows the player how a video has ended. */
  showVideoToast(state: VideoAdState): void {
    SdkManager.showToastDefault(VIDEO_MESSAGES[state] ?? '---暂时没有激励视频---');
  },

  /** Whether a video has been requested and has no outcome yet. */
  get isVideoOut(): boolean {
    return SdkAD.isVideoOut;
  },

  /** Shows a video after some levels. Returns whether one will come. */
  showAutoVideo(level: number): boolean {
    if (SdkConfig.isSpotInterval(SpotKind.result)) {
      SdkManager.logInfo('插屏间隔中');
      return false;
    }
    const { startLevel, levelInterval } = SdkManager.autoVideoLevelConfig ?? { startLevel: Infinity, levelInterval: 0 };
    const isDue = level >= startLevel && (level - startLevel) % levelInterval === 0;
    if (!isDue || !SdkManager.isStrengthen()) return false;
    SdkManager.lastSpotTime = SdkManager.time;
    setTimeout(() => {
      if (SdkAD.isAnswerAwaited) return;
      SdkManager.showVideo((state) => {
        if (state !== VideoAdState.complete) SdkManager.showSpot(SpotKind.result);
      });
    }, SdkManager.nativeDelayShowTime * 1000);
    return true;
  },

  hasVideo(): boolean {
    return SdkManager.getPlatform() !== 1 || SdkManager._adVideo?.enable === true;
  },

  /** Keeps all touches from the game. */
  showBlockNode(): void {
    if (SdkManager._block) SdkManager._block.visible = true;
  },

  /** Shows the banner slot; with a node, until that is disabled. */
  showSysBanner(options?: { node?: Box }): boolean | undefined {
    const slot = SdkManager._adBanner;
    if (!slot?.enable) return undefined;
    if (SdkManager.isPlatform(PlatformFlags.tt)) slot.hide();
    if (options?.node) hideWith(options.node, SdkManager.hideBanner);
    SdkManager.addAdQueue(slot, 1, 1, { show: () => slot.show({ param: { style: {} } }) });
    SdkManager.adTrackPust('show', 'sys_banner');
    return true;
  },

  hideSysBanner(): void {
    hideSlot(SdkManager._adBanner);
  },

  showSysSpot: (): Promise<boolean> => SdkAD.showSysSpot(),
  showTemplateSpot: (): Promise<boolean> => SdkAD.showTemplateSpot(),
  showNativeSpot: (): Promise<boolean> => SdkAD.showNativeSpot(),

  hideSysSpot(): void {
    hideSlot(SdkManager._adSpot);
  },

  /** Shows a banner (type 0) or an interstitial of the given kind (1). */
  showCustomFast(scene: SpotKind, type: number): void {
    if (type === 0) SdkManager.showBanner();
    if (type === 1) SdkManager.showSpot(scene);
  },

  onErrorBanner(isShow: boolean): void {
    SdkManager.logInfo('系统banner报错', isShow);
  },

  onErrorSpot(isShow: boolean): void {
    SdkManager.logInfo('系统插屏报错', isShow);
    if (SdkManager.isHuawei) return;
    if (SdkManager.isCustomFast) {
      SdkManager.lastSpotTime = 0;
      if (SdkManager.isWx) SdkManager.showCustomWx(1);
      else SdkManager.showCustom(1, 1);
      SdkManager.isCustomFast = false;
    } else if (isShow) {
      void SdkManager.showNativeSpot();
    }
  },

  onErrorVideo(): void {
    clearTimeout(SdkManager._videoAdTimeOut);
    SdkManager._videoAdTimeOut = setTimeout(() => {
      if (!SdkManager.isHuawei) SdkManager._adVideo?.loadAd();
    }, 15_000);
    hideBlock();
  },

  showLaunchReward(): void {},
  async showShortcutLaunchReward(): Promise<void> {},
  async showGameCenterLaunchReward(): Promise<void> {},
};

const VIDEO_MESSAGES: Partial<Record<VideoAdState, string>> = {
  [VideoAdState.complete]: '---成功获取奖励---',
  [VideoAdState.uncomplete]: '---未完成激励视频---',
};

function secondsSinceStart(): number {
  return (SdkManager.time - SdkManager.getLaunchTime()) / 1000;
}

function showBannerLater(seconds: number): void {
  SdkManager.bannerDelayCallback = () => {
    SdkManager.bannerDelayCallback = undefined;
    SdkManager.firstBanner = false;
    SdkManager.showBanner();
  };
  SdkUtils.scheduleOnce(SdkManager.bannerDelayCallback, seconds);
}

/** Hides an ad as soon as a node of the game is disabled. */
export function hideWith(node: Box, hide: () => void): void {
  if (!node.getScript(BindBtnCtrl)) node.addScript(BindBtnCtrl, { onDisable: hide });
}
