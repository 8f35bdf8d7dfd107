import type { Box, Picture } from '#engine';
import { FastLinkAdReceiveCheckBox } from '#sdk';
import type { CheckBoxLayout } from '../layouts';

/** The nodes of an offer that has the SDK's check box. */
export interface OfferLayout extends Box {
  checkBox: CheckBoxLayout;
  /** Claims for a video. */
  btn_lingqu: Picture;
  btn_nothank: Picture;
}

/** The check box of an offer: while it is ticked the plain button shows, else the one for the video. */
export class OfferButtons {
  constructor(private readonly offer: OfferLayout) {
    offer.checkBox.on('click', this, this.toggle);
  }

  /** At every opening: the SDK decides whether there is a box. Without one the plain button comes late. */
  show(): void {
    const { checkBox, btn_lingqu, btn_nothank } = this.offer;
    btn_nothank.visible = true;
    const showBox = (isOffered: boolean) => {
      checkBox.visible = isOffered;
      btn_lingqu.visible = isOffered;
    };
    const { checkMark } = checkBox;
    const rule = () => this.showButtonForTick();
    FastLinkAdReceiveCheckBox.ins.showCheckBox(showBox, btn_lingqu, btn_nothank, checkMark, null, null, rule);
  }

  private toggle(): void {
    const { checkMark } = this.offer.checkBox;
    checkMark.visible = !checkMark.visible;
    this.showButtonForTick();
  }

  private showButtonForTick(): void {
    const { checkBox, btn_lingqu, btn_nothank } = this.offer;
    btn_nothank.visible = checkBox.checkMark.visible;
    btn_lingqu.visible = !btn_nothank.visible;
  }
}
