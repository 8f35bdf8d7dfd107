import { Claim, FastDelayDisplay, FastLinkAdReceiveCheckBox } from '#sdk';
import { growBox } from '../core/growingBox';
import { Screen } from '../core/screen';
import { SoundManager } from '../core/soundManager';
import { stage } from '../core/stage';
import type { AdGetDiamondLayout } from '../layouts';

/** Offers 1000 diamonds for a video. The gold counters pay them. */
export class AdGetDiamond extends Screen<AdGetDiamondLayout> {
  private readonly claim = new Claim();

  onAwake(): void {
    VessikSdk.showSpot();
    const { btn_close, btn_lingqu, btn_adGet, btn_nothank, checkBox } = this.owner;
    btn_close.on('click', this, this.onClose);
    btn_lingqu.on('click', this, this.onAdGet);
    btn_adGet.on('click', this, this.onAdGet);
    btn_nothank.on('click', this, this.onNoThank);
    checkBox.on('click', this, this.onCheckBox);
    this.TweenUI();
    this.ShowCheckBox();
  }

  private TweenUI(isOpen = true, onComplete?: () => void): void {
    growBox(this.owner.bg, this.owner.mengban, isOpen, onComplete);
  }

  private ShowCheckBox(): void {
    const { btn_close, btn_lingqu, btn_nothank, checkBox } = this.owner;
    new FastDelayDisplay(btn_close);
    const isOffered = FastLinkAdReceiveCheckBox.ins.isShowCheckBox();
    checkBox.visible = btn_lingqu.visible = isOffered;
    btn_nothank.visible = true;
    if (isOffered) {
      FastLinkAdReceiveCheckBox.ins.init(btn_lingqu, btn_nothank, checkBox.checkMark);
      this.updateByCheckMark();
    } else {
      new FastDelayDisplay(btn_nothank);
    }
  }

  private updateByCheckMark(): void {
    const { btn_lingqu, btn_nothank, checkBox } = this.owner;
    btn_nothank.visible = checkBox.checkMark.visible;
    btn_lingqu.visible = !checkBox.checkMark.visible;
  }

  private onCheckBox(): void {
    const { checkMark } = this.owner.checkBox;
    checkMark.visible = !checkMark.visible;
    this.updateByCheckMark();
  }

  private onClose(): void {
    SoundManager.getIns().playSound(SoundManager.BTN);
    this.TweenUI(false, () => this.close());
  }

  private onNoThank(): void {
    this.onClose();
  }

  /** A video that ends after the dialog has closed is paid, too. */
  private onAdGet(): void {
    SoundManager.getIns().playSound(SoundManager.BTN);
    this.claim.watchVideo(() => {
      if (this.live) this.TweenUI(false, () => this.close());
      stage.emit('adGetDiamond');
    });
  }
}
