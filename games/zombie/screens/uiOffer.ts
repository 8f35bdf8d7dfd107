import type { Box, Timeline } from '#engine';
import { Claim, FastDelayDisplay, RewardCheckBox } from '#sdk';
import { PlimsyTools } from '../framework/plimsyTools';
import { uiOverlay } from './uiOverlay';

/** An offer of something for a video. */
export abstract class uiOffer<View extends OfferLayout> extends uiOverlay<View> {
  protected claim = new Claim();
  private choice!: RewardCheckBox;
  /** The two buttons that play the video. The second is shown when the check box is. */
  protected abstract get videoButtons(): [Box, Box];
  protected abstract accept(): void;
  protected abstract decline(): void;

  override onFinished(): void {
    const { closeBtn, btn_nothank, checkBox, checkMark } = this._view;
    for (const button of this.videoButtons) this.bind(button, this.OnBtnLingqu);
    for (const button of [closeBtn, btn_nothank]) this.bind(button, this.OnNothank);
    const nodes = { checkBox, checkMark, video: this.videoButtons[1], plain: btn_nothank };
    this.choice = new RewardCheckBox(nodes, (isTicked) => this.OnCheckBox(isTicked));
    this.lower();
  }

  protected openOffer(): void {
    const { _view: view } = this;
    VessikSdk.showSpot();
    this.claim = new Claim();
    this.raise(view.in);
    new FastDelayDisplay(view.closeBtn);
    this.choice.show();
  }

  /** Shows or hides the tick. All buttons stay. */
  private OnCheckBox(isTicked: boolean): void {
    this._view.ct_checkMark.show(isTicked ? 1 : 0);
  }

  private OnBtnLingqu(): void {
    PlimsyTools.playBtnSound();
    this.accept();
  }

  private OnNothank(): void {
    PlimsyTools.playBtnSound();
    this.decline();
  }
}

/** The nodes that the layouts of both offers have. */
interface OfferLayout extends Box {
  closeBtn: Box;
  checkBox: Box;
  checkMark: Box;
  btn_nothank: Box;
  in: Timeline;
  out: Timeline;
  ct_checkMark: Timeline;
}
