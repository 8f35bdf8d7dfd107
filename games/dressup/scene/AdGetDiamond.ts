/*
 * Offers diamonds for a video in a dialog that grows open and shrinks before it closes. Two
 * buttons lead to the same video, and two others leave without it. The reward isn't added here: a
 * finished claim only emits an event on the stage.
 */
import { Claim, FastDelayDisplay, RewardCheckBox } from '#sdk';
import { growBox } from '../core/growingBox';
import { Screen } from '../core/screen';
import { SoundManager } from '../core/soundManager';
import { stage } from '../core/stage';
import type { AdGetDiamondLayout } from '../layouts';

/** The diamond offer: 1000 for a video. It emits `adGetDiamond`, on which a gold counter adds them. */
export class AdGetDiamond extends Screen<AdGetDiamondLayout> {
  private readonly claim = new Claim();

  onAwake(): void {
    VessikSdk.showSpot();
    const { btn_close, btn_lingqu, btn_adGet, btn_nothank, checkBox } = this.owner;
    btn_close.on('click', this, this.onClose);
    btn_lingqu.on('click', this, this.onAdGet);
    btn_adGet.on('click', this, this.onAdGet);
    btn_nothank.on('click', this, this.onNoThank);
    this.TweenUI();
    new FastDelayDisplay(btn_close);
    const nodes = { checkBox, checkMark: checkBox.checkMark, video: btn_lingqu, plain: btn_nothank };
    new RewardCheckBox(nodes, 'plain').show();
  }

  private TweenUI(isOpen = true, onComplete?: () => void): void {
    growBox(this.owner.bg, this.owner.mengban, isOpen, onComplete);
  }

  private onClose(): void {
    SoundManager.getIns().playSound(SoundManager.BTN);
    // The screen closes in the callback of the animation, because closing at once would cut the
    // shrinking short.
    this.TweenUI(false, () => this.close());
  }

  private onNoThank(): void {
    this.onClose();
  }

  /** Plays the video. Its diamonds are paid even if the dialog has closed. */
  private onAdGet(): void {
    SoundManager.getIns().playSound(SoundManager.BTN);
    this.claim.watchVideo(() => {
      // The player may have left while the video ran, and then there is no dialog left to shrink.
      // The event below stays outside this check.
      if (this.live) this.TweenUI(false, () => this.close());
      stage.emit('adGetDiamond');
    });
  }
}
