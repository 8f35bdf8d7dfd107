import { ADConfig } from '../ads/adConfig';
import { DataModule } from '../ads/dataModule';
import { gSdk } from '../ads/gSdk';
import { screens } from '../core/screens';
import { stage } from '../core/stage';
import { UIManager } from '../core/uiManager';

/** The event that the stage emits when a full screen of promoted games has closed. */
export const FULL_SCREEN_AD_CLOSE = 'FULL_SCREEN_AD_CLOSE';

export function openResult(): void {
  screens.open(UIManager.RESULT, false, true);
}

/** Opens the result screen on WeChat, where promoted games may come first. */
export function openResultOnWX(): void {
  if (ADConfig.isBeforeGameAccount()) {
    stage.once(FULL_SCREEN_AD_CLOSE, null, openResult);
    screens.open(UIManager.SCREENAD, false);
  } else {
    openResult();
  }
}

/** Opens what follows the photo. The reward chest opens the result screen when it closes. */
export function openAfterPhoto(): void {
  if (gSdk.isWX) openResultOnWX();
  else if ((gSdk.isQQ || gSdk.isTT) && DataModule.Ins.boxCanShow()) screens.open(UIManager.BOXAD, false, { call() {} });
  else openResult();
}
