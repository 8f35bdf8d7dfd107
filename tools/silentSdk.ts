import type { GameSdk } from '#sdk';

/** The SDK for bots: it does nothing, and no video is ever watched to its end. */
export const silentSdk: GameSdk = {
  showVideoAd() {},
  isVideoOut: false,
  showSpot() {},
  showBanner() {},

  onGameStart() {},
  onGameSuccess() {},
  onGameFail() {},

  vibrateShort() {},
  showToast() {},
  async showH5ReturnBtn() {},

  async showFastISBN() {},
  showAge() {},
  showUserAgreementSp() {},
  showUserAgreementWithNode() {},

  wobbleAni() {},
  loadUrl: async () => null,
};
