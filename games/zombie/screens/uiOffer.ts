import type { Box, Timeline } from '#engine';
import { Claim, FastDelayDisplay, FastLinkAdReceiveCheckBox } from '#sdk';
import { PlimsyTools } from '../framework/plimsyTools';
import { uiOverlay } from './uiOverlay';

/** An offer of something for a video. */
export abstract class uiOffer<View extends OfferLayout> extends uiOverlay<View> {
  protected claim = new Claim();

  /** The two buttons for the video: the second comes with the check box. */
  protected abstract get videoButtons(): [Box, Box];
  protected abstract accept(): void;
  protected abstract decline(): void;

  override onFinished(): void {
    const { closeBtn, btn_nothank, checkBox } = this._view;
    for (const button of this.videoButtons) this.bind(button, this.OnBtnLingqu);
    for (const button of [closeBtn, btn_nothank]) this.bind(button, this.OnNothank);
    this.bind(checkBox, this.OnCheckBox);
    this.lower();
  }

  protected openOffer(): void {
    const { _view: view } = this;
    const [, withBox] = this.videoButtons;
    VessikSdk.showSpot();
    this.claim = new Claim();
    this.raise(view.in);
    new FastDelayDisplay(view.closeBtn);
    const showOffer = (isOffered: boolean) => {
      view.btn_nothank.visible = true;
      view.checkBox.visible = withBox.visible = isOffered;
    };
    const update = () => view.ct_checkMark.show(view.checkMark.visible ? 1 : 0);
    FastLinkAdReceiveCheckBox.ins.showCheckBox(
      showOffer,
      withBox,
      view.btn_nothank,
      view.checkMark,
      null,
      null,
      update,
    );
  }

  private OnBtnLingqu(): void {
    PlimsyTools.playBtnSound();
    this.accept();
  }

  private OnNothank(): void {
    PlimsyTools.playBtnSound();
    this.decline();
  }

  private OnCheckBox(): void {
    this._view.ct_checkMark.show(this._view.checkMark.visible ? 0 : 1);
  }
}

/** What the layouts of both offers have. */
interface OfferLayout extends Box {
  closeBtn: Box;
  checkBox: Box;
  checkMark: Box;
  btn_nothank: Box;
  in: Timeline;
  out: Timeline;
  ct_checkMark: Timeline;
}
