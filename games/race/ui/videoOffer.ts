import type { Timeline } from '#engine';
import { Claim, FastDelayDisplay } from '#sdk';
import { WKUI } from '../framework/wkUI';
import { OfferButtons, type OfferLayout } from './offerButtons';

interface VideoOfferLayout extends OfferLayout {
  btn_close: OfferLayout['btn_nothank'];
  aniOpen: Timeline;
}

/** A pop-up that offers something for a video. Subclasses wire their own button for it to `watchVideo`. */
export abstract class VideoOffer<Layout extends VideoOfferLayout> extends WKUI<Layout> {
  /** What one opening may bring: once. */
  protected claim = new Claim();
  private buttons!: OfferButtons;

  onAwake(): void {
    const { btn_lingqu, btn_close, btn_nothank } = this.owner;
    this.buttons = new OfferButtons(this.owner);
    btn_lingqu.on('click', this, this.watchVideo);
    for (const button of [btn_close, btn_nothank]) button.on('click', this, this.decline);
  }

  onEnable(): void {
    VessikSdk.showSpot();
    new FastDelayDisplay(this.owner.btn_close);
    this.buttons.show();
    this.claim = new Claim();
    this.owner.aniOpen.play();
  }

  protected abstract watchVideo(): void;

  protected abstract decline(): void;
}
