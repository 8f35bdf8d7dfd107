import type { Box, Picture, Timeline } from '#engine';
import { Claim, FastDelayDisplay, RewardCheckBox } from '#sdk';
import { WKUI } from '../framework/wkUI';
import type { CheckBoxLayout } from '../layouts';

interface VideoOfferLayout extends Box {
  checkBox: CheckBoxLayout;
  /** Claims for a video. */
  btn_lingqu: Picture;
  btn_nothank: Picture;
  btn_close: Picture;
  aniOpen: Timeline;
}

/** A pop-up that offers something for a video. Subclasses wire their own button for it to `watchVideo`. */
export abstract class VideoOffer<Layout extends VideoOfferLayout> extends WKUI<Layout> {
  /** What one opening may bring: once. */
  protected claim = new Claim();
  private choice!: RewardCheckBox;

  onAwake(): void {
    const { checkBox, btn_lingqu, btn_close, btn_nothank } = this.owner;
    const nodes = { checkBox, checkMark: checkBox.checkMark, video: btn_lingqu, plain: btn_nothank };
    this.choice = new RewardCheckBox(nodes, 'plain');
    btn_lingqu.on('click', this, this.watchVideo);
    for (const button of [btn_close, btn_nothank]) button.on('click', this, this.decline);
  }

  onEnable(): void {
    VessikSdk.showSpot();
    new FastDelayDisplay(this.owner.btn_close);
    this.choice.show();
    this.claim = new Claim();
    this.owner.aniOpen.play();
  }

  protected abstract watchVideo(): void;

  protected abstract decline(): void;
}
