import { clock, onStageResize, type Touch } from '#engine';
import { DataModule } from '../ads/dataModule';
import { gSdk } from '../ads/gSdk';
import { nativePicture } from '../ads/nativePicture';
import type { NativeData } from '../ads/sdkBase';
import { watchVideo } from '../ads/watchVideo';
import { display, NOTCH_UNITS } from '../core/display';
import { EventManager } from '../core/eventManager';
import { GameManager } from '../core/gameManager';
import { Screen } from '../core/screen';
import { screens } from '../core/screens';
import { stage } from '../core/stage';
import { tryArray } from '../core/tryArray';
import { UIManager } from '../core/uiManager';
import { UtilTool } from '../core/utilTool';
import type { TryUseDialogLayout } from '../layouts';
import { QQ_ENERGY_CLOSE } from '../script/view/UIAdwardEnergy';

/**
 * The trial dialog: offers another level for a video, each day those of `tryArray`, one after the other. Closing starts the
 * level.
 */
export class TryUseDialog extends Screen<TryUseDialogLayout> {
  /** The level that is offered: a custom one if `special` isn't 0. */
  gate = 0;
  special = 0;
  /** Whether Toutiao's check box is ticked. */
  isGateSelect = true;
  /** Whether Toutiao's check box asks for a video when it is ticked, rather than when it isn't. */
  unlockcontrol = false;
  nativeData: NativeData | null = null;
  /** Whether the trial has been taken or declined. */
  private isDecided = false;

  onAwake(): void {
    const { videoBtn, passBtn, Btn_OPClose, selectImg, Img_Native, Btn_ViewAD, Btn_Close_Native } = this.owner;
    this.chooseOffer();
    this.owner.ani1.play(0, true);
    onStageResize(this.owner, () => {
      this.owner.spLayertop.y = display.largeScreen() ? NOTCH_UNITS : 0;
    });
    videoBtn.on('click', this, this.videoClick);
    passBtn.on('click', this, this.closeClick);
    Btn_OPClose.on('click', this, this.closeClick);
    selectImg.on('click', this, this.selectClick);
    Img_Native.on('click', this, this.nativeAdClick);
    Btn_ViewAD.on('click', this, this.nativeAdClick);
    Btn_Close_Native.on('click', this, this.closenative);
  }

  onEnable(): void {
    if (gSdk.isTT) this.showForToutiao();
    if (gSdk.isQQ) this.showLate(this.owner.passBtn);
    if (gSdk.isOP) this.showForOPPO();
  }

  onDisable(): void {
    clock.stopAll(this);
    this.isDecided = true;
    const start = () => EventManager.getIns().emit(EventManager.EVENT_START);
    if (gSdk.isQQ && DataModule.Ins.energyCanShow()) {
      stage.once(QQ_ENERGY_CLOSE, null, start);
      screens.open(UIManager.Energy, false);
      return;
    }
    start();
    if (gSdk.isOP) gSdk.sdk.showBanner();
  }

  private chooseOffer(): void {
    const { gameInfo } = GameManager.getIns();
    const isNewDay = !gameInfo.popTrailTime || UtilTool.Time.dayDiff(gameInfo.popTrailTime, Date.now()) !== 0;
    if (isNewDay || !tryArray[gameInfo.trial]) gameInfo.trial = 0;
    const { gate, special } = tryArray[gameInfo.trial];
    if (special) this.special = gate;
    else this.gate = gate;
    this.owner.icon0.picture = special ? `level/D-${gate}.png` : `level/1-${gate}.png`;
  }

  private videoClick(): void {
    watchVideo(this.owner, '观看完整视频才能解锁', () => this.takeTrial());
  }

  /** Takes the trial, unless the dialog has closed: it belongs to the level that is about to start. */
  private takeTrial(): void {
    if (this.isDecided) return;
    this.isDecided = true;
    const game = GameManager.getIns();
    game.gameInfo.trial = (game.gameInfo.trial + 1) % tryArray.length;
    game.gameInfo.popTrailTime = Date.now();
    game.isTrail = true;
    game.setStorage();
    if (this.special) EventManager.getIns().emit(EventManager.EVENT_SKIP_SPECIAL, this.special);
    else EventManager.getIns().emit(EventManager.EVENT_SKIP_LEVEL, this.gate);
    this.close();
  }

  /** Closes the dialog. While the pass button looks like a video button, it takes the trial instead. */
  private closeClick(): void {
    if (VIDEO_PICTURES.includes(String(this.owner.passBtn.picture))) {
      this.videoClick();
    } else {
      this.close();
    }
  }

  private showLate(button: { visible: boolean }): void {
    button.visible = false;
    clock.once(PASS_DELAY_MS, this, () => {
      button.visible = true;
    });
  }

  // Toutiao

  private showForToutiao(): void {
    const { spLayertop, selectImg, passBtn, Btn_OPClose } = this.owner;
    const isOffered = DataModule.Ins.yk_nulock_gate();
    selectImg.visible = isOffered;
    this.unlockcontrol = isOffered && DataModule.Ins.get_videounlockon_st();
    if (isOffered) {
      gSdk.sdk.hideBanner();
      spLayertop.height = stage.height;
      selectImg.y = stage.height - CHECK_BOX_MARGIN_UNITS - spLayertop.y;
      passBtn.visible = false;
      Btn_OPClose.visible = true;
    }
    this.changeSelectGateSt();
  }

  private selectClick(): void {
    this.isGateSelect = !this.isGateSelect;
    this.changeSelectGateSt();
  }

  private changeSelectGateSt(): void {
    const { unlockcontrol, isGateSelect } = this;
    const [ticked, unticked] = unlockcontrol ? VIDEO_BOX_PICTURES : NO_VIDEO_BOX_PICTURES;
    this.owner.selectImg.picture = isGateSelect ? ticked : unticked;
    this.owner.passBtn.picture = unlockcontrol === isGateSelect ? VIDEO_PICTURE : PASS_PICTURE;
  }

  // OPPO

  private showForOPPO(): void {
    const { Btn_OPClose, Img_Native, passBtn } = this.owner;
    Btn_OPClose.visible = false;
    this.nativeData = gSdk.sdk.getNativeData();
    Img_Native.visible = this.nativeData !== null && DataModule.Ins.yk_native_tryuse_show();
    if (!this.nativeData || !Img_Native.visible) return;
    gSdk.sdk.hide_banner();
    passBtn.visible = false;
    Img_Native.picture = nativePicture(this.nativeData);
    gSdk.sdk.reportAdShow(this.nativeData);
    this.showLate(Btn_OPClose);
  }

  private nativeAdClick(touch: Touch): void {
    touch.stopPropagation();
    gSdk.sdk.reportAdClick(this.nativeData);
  }

  private closenative(touch: Touch): void {
    touch.stopPropagation();
    this.owner.Img_Native.visible = false;
  }
}

const PASS_DELAY_MS = 2000;
/** The distance from Toutiao's check box to the stage's lower edge. */
const CHECK_BOX_MARGIN_UNITS = 100;
/** Toutiao's check box whose tick asks for a video: ticked and not. */
const VIDEO_BOX_PICTURES = ['common/2-11.png', 'common/2-12.png'];
/** Toutiao's check box whose tick spares the player a video: ticked and not. */
const NO_VIDEO_BOX_PICTURES = ['common/2-13.png', 'common/2-14.png'];
const PASS_PICTURE = 'common/2-20.png';
const VIDEO_PICTURE = 'common/2-19.png';
const VIDEO_PICTURES = [VIDEO_PICTURE, 'common/tips-40.png'];
