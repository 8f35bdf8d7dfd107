import { SdkManager } from '../core/sdkManager';

/** The SDK's modes: review, strengthen, pure and test. */
export const modes = {
  /** Whether a store is reviewing the game, as the server says. */
  _isShenhe: true,
  /** 0: the widgets that offer videos are off, 1: they are on outside of a review, 2: always. */
  strengthenMode: 0,
  _isStrengthen: false,
  /** Whether ads and compliance views are left out. */
  isPure: false,
  isTestMode: 0,
  /** 1 opens the developer menu. */
  isLog: 0,

  /** Switches of the developer menu: videos complete without being shown, or fail; native ads show anywhere. */
  isNoVideo: false,
  isVideoFail: false,
  isFakeAd: false,

  _refreshBannerTime: 60,
  _nativeDelayShowTime: 0,
  _nativeForceAd: 0,
  _pushButtonTransparency: 255,

  /** Whether the game must show itself without its ad prompts. The hall's app answers it itself. */
  isShenhe(): boolean {
    return SdkManager._isShenhe;
  },

  /**
   * Whether widgets that offer videos are on. That goes by what the server says about a review, not by what the host says.
   */
  isStrengthen(): boolean {
    const { strengthenMode, _isShenhe } = SdkManager;
    SdkManager._isStrengthen = strengthenMode === 2 || (strengthenMode === 1 && !_isShenhe);
    return SdkManager._isStrengthen;
  },

  /** Switches everything on, so that it can be seen and tried on a page without a host. */
  testMode(): void {
    SdkManager.isLog = 1;
    SdkManager.isTestMode = 1;
    SdkManager.strengthenMode = 2;
    SdkManager.videoMark_alpha = 150;
    SdkManager.adReceiveCheckBox.showBox = true;
    SdkManager.adChestDialog.showChest = true;
    SdkManager.adGridChest.showGridChest = true;
    SdkManager.adProbabilisticBtn.probability = 1;
    SdkManager.pushDelayDisplay = 2000;
  },

  /** The time until the next banner, in seconds. */
  get refreshBannerTime(): number {
    return SdkManager.isShenhe() ? 60 : SdkManager._refreshBannerTime;
  },
  set refreshBannerTime(seconds: number) {
    SdkManager._refreshBannerTime = seconds;
  },

  /** Seconds before some ads that come by themselves. */
  get nativeDelayShowTime(): number {
    return SdkManager.isShenhe() ? 0 : SdkManager._nativeDelayShowTime;
  },
  set nativeDelayShowTime(seconds: number) {
    SdkManager._nativeDelayShowTime = seconds;
  },

  get nativeForceAd(): number {
    return SdkManager.isShenhe() ? 0 : SdkManager._nativeForceAd;
  },
  set nativeForceAd(force: number) {
    SdkManager._nativeForceAd = force;
  },

  get pushButtonTransparency(): number {
    return SdkManager.isShenhe() ? 255 : SdkManager._pushButtonTransparency;
  },
  set pushButtonTransparency(opacity: number) {
    SdkManager._pushButtonTransparency = opacity;
  },
};
