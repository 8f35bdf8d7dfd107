import type { Box, Picture, Timeline } from '#engine';
import { Claim, FastDelayDisplay, type RewardCheckBox } from '#sdk';
import { WKUI } from '../framework/wkUI';
import { createRewardChoice, type RewardChoiceLayout } from './rewardChoice';

interface VideoOfferLayout extends Box, RewardChoiceLayout {
  btn_close: Picture;
  aniOpen: Timeline;
}

/** A pop-up that offers something for a video. Subclasses wire their own button for it to `watchVideo`. */
export abstract class VideoOffer<Layout extends VideoOfferLayout> extends WKUI<Layout> {
  /** The reward of this opening, which is paid once. */
  protected claim = new Claim();
  private choice!: RewardCheckBox;

  onAwake(): void {
    const { btn_lingqu, btn_close, btn_nothank } = this.owner;
    this.choice = createRewardChoice(this.owner);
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
