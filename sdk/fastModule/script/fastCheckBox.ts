import { type Box, Script } from '#engine';
import { FastLinkAdReceiveCheckBox } from './FastLinkAdReceiveCheckBox';

/** A check box with two buttons of its own on one spot: one for a video, one without. The layout binds the four nodes. */
export class FastCheckBox extends Script<Box> {
  declare checkBox: Box;
  declare checkMark: Box;
  declare btn_ad: Box;
  declare btn_normal: Box;

  onAdBtnClick?: () => void;
  onNormalBtnClick?: () => void;

  onAwake(): void {
    this.checkBox.on('click', this, this.toggle);
  }

  /** Offers the choice anew, each time the panel around it opens. */
  init(onAdBtnClick: () => void, onNormalBtnClick: () => void): void {
    this.onAdBtnClick = onAdBtnClick;
    this.onNormalBtnClick = onNormalBtnClick;
    this.btn_ad.on('click', this, this.pressAd);
    this.btn_normal.on('click', this, this.pressNormal);
    const { btn_ad, btn_normal, checkMark } = this;
    const showOffer = (isOffered: boolean) => {
      this.checkBox.visible = isOffered;
      btn_ad.visible = isOffered;
      btn_normal.visible = true;
    };
    const update = () => this.update();
    FastLinkAdReceiveCheckBox.ins.showCheckBox(showOffer, btn_ad, btn_normal, checkMark, null, null, update);
  }

  private toggle(): void {
    this.checkMark.visible = !this.checkMark.visible;
    this.update();
  }

  private update(): void {
    this.btn_ad.visible = this.checkMark.visible;
    this.btn_normal.visible = !this.checkMark.visible;
  }

  private pressAd(): void {
    this.onAdBtnClick?.();
  }

  private pressNormal(): void {
    this.onNormalBtnClick?.();
  }
}
