import { type Box, Script } from '#engine';
import { RewardCheckBox } from '../../res/sdk/rewardCheckBox';

/** A check box with two buttons of its own on one spot: one for a video, one without. The layout binds the four nodes. */
export class FastCheckBox extends Script<Box> {
  declare checkBox: Box;
  declare checkMark: Box;
  declare btn_ad: Box;
  declare btn_normal: Box;

  onAdBtnClick?: () => void;
  onNormalBtnClick?: () => void;

  private choice?: RewardCheckBox;

  onAwake(): void {
    this.connect();
  }

  /** Offers the choice. Call it each time the panel around it opens. */
  init(onAdBtnClick: () => void, onNormalBtnClick: () => void): void {
    this.onAdBtnClick = onAdBtnClick;
    this.onNormalBtnClick = onNormalBtnClick;
    this.btn_ad.on('click', this, this.pressAd);
    this.btn_normal.on('click', this, this.pressNormal);
    this.connect().show();
  }

  /** Sets up the check box, once: a panel may call `init` before this script awakes. */
  private connect(): RewardCheckBox {
    const { checkBox, checkMark, btn_ad: video, btn_normal: plain } = this;
    this.choice ??= new RewardCheckBox({ checkBox, checkMark, video, plain }, 'video');
    return this.choice;
  }

  private pressAd(): void {
    this.onAdBtnClick?.();
  }

  private pressNormal(): void {
    this.onNormalBtnClick?.();
  }
}
