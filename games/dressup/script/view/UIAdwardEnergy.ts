import type { Picture, Point } from '#engine';
import { DataModule } from '../../ads/dataModule';
import { gSdk } from '../../ads/gSdk';
import { display } from '../../core/display';
import { stage } from '../../core/stage';
import type { UIAdwardEnergyLayout } from '../../layouts';
import { TapScreen } from './tapScreen';

/** The event that the stage emits when the energy box has closed. */
export const QQ_ENERGY_CLOSE = 'QQ_ENERGY_CLOSE';

/** The energy box of QQ, before a level. */
export class UIAdwardEnergy extends TapScreen<UIAdwardEnergyLayout> {
  protected readonly threshold = 0.78;
  /** Whether the host has a block advertisement ready. */
  private _bblockad = false;

  onAwake(): void {
    const { Btn_Crazy_tap, closeBtn } = this.owner;
    Btn_Crazy_tap.on('down', this, this.boxDown);
    Btn_Crazy_tap.on('up', this, this.boxUp);
    closeBtn.on('down', this, this.closeDown);
    closeBtn.on('up', this, this.closeUp);
  }

  onEnable(): void {
    if (gSdk.isQQ) {
      gSdk.sdk.destroyBlockAd();
      this._bblockad = gSdk.sdk.showBlockAd(false);
      gSdk.sdk.hideBanner();
    }
    this.owner.closeBtn.visible = DataModule.Ins.boxCloseShow();
    this.reset();
  }

  onDisable(): void {
    gSdk.sdk.bannerMoveBy(bannerShift());
    this.stop();
    stage.emit(QQ_ENERGY_CLOSE);
    gSdk.sdk.destroyBlockAd();
    gSdk.sdk.showBlockAd();
  }

  protected get finger(): Picture {
    return this.owner.fingerImg;
  }

  protected get source(): Point {
    return { x: 360, y: 340 };
  }

  protected fresh(): void {
    this.owner.prossImg.scaleY = this._progress;
  }

  protected showAd(): void {
    if (!gSdk.isQQ) return;
    const { Ins } = DataModule;
    if (!Ins.boxBanner() && !Ins.energyblock()) return;
    if (!Ins.boxBanner() && this._bblockad) {
      gSdk.sdk.showBlockAd();
      return;
    }
    gSdk.sdk.bannerMoveBy(-bannerShift());
    gSdk.sdk.showBanner();
  }

  protected leave(): void {
    gSdk.sdk.hideBanner();
  }
}

/** The distance by which the banner is lifted, in the screen's pixels. */
function bannerShift(): number {
  return display.designToScreen(0, BANNER_LIFT_UNITS).y;
}

const BANNER_LIFT_UNITS = 90;
