/** The look and behaviour of native ads, as the online parameters set them. */
export const SdkNativeConfig = {
  spot: { closeAlpha: 100, closeSize: 35, closeRange: 50, clickClose: true } as Record<string, unknown>,
  banner: {
    showHeight: 115,
    closeAlpha: 120,
    closeSize: 35,
    closeRange: 40,
    CloseShow: true,
  } as Record<string, unknown>,
  /** 0: an ad reacts to a click, else to the touch itself. */
  triggerMode: 0,
  /** Takes the pictures of buttons from the maker's image server. */
  SDKNativeAdLoadServerRes: false as unknown,
  /** Seconds before an interstitial reports that it was shown. */
  delayShowTime: 0,
  delayDestroyTime: 0.1,
  canShowNativeAd: true as unknown,
  oppo_nativeArea: 1,
  oppo_waitT: 300,

  setSpotConfig(config?: object): void {
    assignKnown(SdkNativeConfig.spot, config);
  },

  setBannerConfig(config?: object): void {
    assignKnown(SdkNativeConfig.banner, config);
  },

  getSpot(): Record<string, unknown> {
    return SdkNativeConfig.spot;
  },

  getBanner(): Record<string, unknown> {
    return SdkNativeConfig.banner;
  },
};

/** Copies the members that have a value. */
function assignKnown(target: object, source: object = {}): void {
  Object.assign(target, Object.fromEntries(Object.entries(source).filter(([, value]) => value !== undefined)));
}
