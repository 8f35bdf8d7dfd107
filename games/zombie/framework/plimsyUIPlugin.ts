import { PlimsyPlugin } from './plimsyPlugin';
import { type Screens, UiData } from './uiData';

/** Opens the screens. */
export class PlimsyUIPlugin extends PlimsyPlugin {
  override initPlugin(...screens: Screens[keyof Screens][]): void {
    const slots: (keyof Screens)[] = [
      ...(['uiHome', 'uiGame', 'uiGameEntry', 'uiGameEnd', 'uiSeting'] as const),
      ...(['uiPause', 'uiShop', 'uiInsert', 'uiGetCoin', 'uiTryGun'] as const),
    ];
    Object.assign(UiData, Object.fromEntries(slots.map((slot, i) => [slot, screens[i]])));
    this.afterInit();
  }

  uiStartGame(): void {
    UiData.uiHome.onHide();
    UiData.uiHome.onOutAni();
    UiData.uiGame.onShow();
    UiData.uiGameEntry.onCloseEntry();
  }

  uiOpenGameEntry(): void {
    UiData.uiGameEntry.onOpenEntry();
  }

  uiOpenGameEnd(success: boolean): void {
    UiData.uiGameEnd.onOpenEnd(success);
  }

  uiGameEndToHome(): void {
    UiData.uiGame.onHide();
    UiData.uiHome.onEndToHome();
  }

  uiOpenSeting(): void {
    UiData.uiSeting.onOpenSeting();
  }

  uiOpenPause(): void {
    UiData.uiPause.onOpenPause();
  }

  uiOpenShop(): void {
    UiData.uiShop.onOpenShop();
  }

  uiOpenGetCoin(): void {
    UiData.uiGetCoin.onOpenGetCoin();
  }

  uiOpenTryGun(): void {
    UiData.uiTryGun.onOpenTryGun();
  }

  uiOpenInsert(x?: number, y?: number): void {
    UiData.uiInsert.openWithPos(x, y);
  }
}
