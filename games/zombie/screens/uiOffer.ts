import type { Box, Timeline } from '#engine';
import { Claim, FastDelayDisplay, FastLinkAdReceiveCheckBox } from '#sdk';
import { PlimsyTools } from '../framework/plimsyTools';
import { uiOverlay } from './uiOverlay';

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

/** An offer of something for a video. */
export abstract class uiOffer<View extends OfferLayout> extends uiOverlay<View> {
  protected claim = new Claim();

  /** `take` are the two buttons for the video: the second comes with the check box. */
  protected bindOffer(take: [Box, Box], accept: () => void, decline: () => void): void {
    const { closeBtn, btn_nothank, checkBox } = this._view;
    const withSound = (act: () => void) => () => {
      PlimsyTools.playBtnSound();
      act.call(this);
    };
    for (const button of take) this.bind(button, withSound(accept));
    for (const button of [closeBtn, btn_nothank]) this.bind(button, withSound(decline));
    this.bind(checkBox, this.OnCheckBox);
    this.onHide();
  }

  protected openOffer([free, withBox]: [Box, Box]): void {
    const { _view: view } = this;
    VessikSdk.showSpot();
    this.claim = new Claim();
    this.raise(view.in);
    new FastDelayDisplay(view.closeBtn);
    const showOffer = (isOffered: boolean) => {
      view.btn_nothank.visible = true;
      view.checkBox.visible = withBox.visible = isOffered;
      free.visible = !isOffered;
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

  private OnCheckBox(): void {
    this._view.ct_checkMark.show(this._view.checkMark.visible ? 0 : 1);
  }
}
