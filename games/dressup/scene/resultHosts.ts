/*
 * Picks a set of optional hooks for the result dialog by the host flags of gSdk, testing them in a
 * fixed order. A host that matches none gets an empty object, so a caller must allow for each hook
 * being absent. The hooks act on banners, native advertisements and interstitials through gSdk,
 * and DataModule's switches and times decide what QQ does and whether vivo emits its event.
 */
import { clock, tweens } from '#engine';
import { DataModule } from '../ads/dataModule';
import { AdsType, gSdk } from '../ads/gSdk';
import { showNativeLayer } from '../ads/nativeLayer';
import { EventManager } from '../core/eventManager';
import type { ResultDialog } from './ResultDialog';

/** The behaviour of the result screen on one of the other hosts. */
export interface ResultHost {
  enable?(dialog: ResultDialog): void;
  disable?(): void;
  /** Runs after the plain reward was taken. */
  goOn?(): void;
}

export function resultHost(): ResultHost {
  if (gSdk.isTT) return toutiao;
  if (gSdk.isOP) return oppo;
  if (gSdk.isVV) return vivo;
  return gSdk.isQQ ? qq : {};
}

const toutiao: ResultHost = {
  enable() {
    gSdk.sdk.showBanner();
    showInterstitial();
  },
};

const oppo: ResultHost = {
  enable: () => gSdk.sdk.hideBanner(),
  goOn: () => gSdk.sdk.showBanner(),
};

const vivo: ResultHost = {
  enable(dialog) {
    // The data stays on the dialog, and the layer is added only if the SDK returned some.
    dialog.VivoNativeData = gSdk.sdk.getNativeData();
    if (dialog.VivoNativeData) showNativeLayer(dialog.owner, dialog.VivoNativeData);
  },
  goOn() {
    if (DataModule.Ins.yk_native_limit()) EventManager.getIns().emit(EventManager.EVENT_SHOW_NATIVE);
  },
};

const qq: ResultHost = {
  /** Puts the button that closes the screen at the bottom, and moves it up when the banner comes. */
  enable({ owner: screen }) {
    if (!DataModule.Ins.isBannerMistake()) return;
    const { btnRestart, content } = screen;
    const bannerTime = DataModule.Ins.yk_banner_text_time();
    const moveTime = DataModule.Ins.yk_banner_move_time();
    // The button's y counts from the top of content, so content's own offset is subtracted: with a
    // screen 1280 high and content at 60, it is 1280 - 100 - 60 = 1120.
    btnRestart.y = screen.height - BUTTON_BOTTOM_UNITS - content.y;
    gSdk.sdk.hide_banner();
    clock.once(DataModule.Ins.yk_box_yc(), screen, () => gSdk.sdk.showAppBoxAd());
    setTimeout(() => gSdk.sdk.showBanner(), bannerTime);
    // The delay equals the banner's, so the button starts to rise just as the banner is requested.
    tweens.to(btnRestart, { y: RAISED_BUTTON_Y_UNITS }, moveTime, { delay: bannerTime });
  },
  disable() {
    if (DataModule.Ins.isElectOn()) showInterstitial();
  },
};

function showInterstitial(): void {
  // One callback serves both outcomes, as nothing here depends on how the advertisement ends.
  const log = (isEnd: boolean) => console.log('插屏', isEnd);
  gSdk.sdk.showAds(AdsType.INTERSTITIAL, log, log, {});
}

const BUTTON_BOTTOM_UNITS = 100;
const RAISED_BUTTON_Y_UNITS = 764;
