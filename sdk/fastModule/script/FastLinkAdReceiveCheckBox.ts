import type { Box } from '#engine';
import { ButtonPair, isCheckBoxOffered, isTickedAtFirst } from '../../res/sdk/checkBoxRules';
import { type Button, FastDelayDisplay } from './FastDelayDisplay';
import { fast_videoAd_icon } from './fast_videoAd_icon';

/** Anything that can be hidden. */
type Mark = { visible: boolean };

/**
 * The check box that turns a reward into one for a video, on nodes of a game's own screen. There is one controller for the
 * whole page; each screen hands it its nodes when it opens: `FastLinkAdReceiveCheckBox.ins.showCheckBox(...)`.
 */
export class FastLinkAdReceiveCheckBox {
  private static only?: FastLinkAdReceiveCheckBox;

  static get ins(): FastLinkAdReceiveCheckBox {
    FastLinkAdReceiveCheckBox.only ??= new FastLinkAdReceiveCheckBox();
    return FastLinkAdReceiveCheckBox.only;
  }

  /** The number of displays so far, of all screens together. */
  showCount = 0;
  btns: Button[] = [];
  checkmark: Mark | null = null;
  adMark: Box | null = null;

  /** Shows the button that goes with the tick. The rule that a screen has given holds until another is given. */
  updateBtnShow = (): void => {
    const isTicked = this.checkmark?.visible === true;
    for (const [i, button] of this.btns.entries()) button.visible = (i === 0) === isTicked;
  };

  /**
   * Offers the check box, or lets the button without a video appear late.
   *
   * @param isCheckFun gets whether it is offered, and shows or hides the box and the button for the video
   * @param btn1 the button for the video
   * @param btn2 the one without
   * @param ad1 video marks, which come late
   */
  showCheckBox(
    isCheckFun: ((isOffered: boolean) => void) | null,
    btn1: Button,
    btn2: Button,
    checkmark: Mark,
    ad1: Box | null = null,
    ad2: Box | null = null,
    updateBtnShow: (() => void) | null = null,
  ): void {
    const isOffered = this.isShowCheckBox();
    isCheckFun?.(isOffered);
    for (const mark of [ad1, ad2]) if (mark && !mark.getScript(fast_videoAd_icon)) mark.addScript(fast_videoAd_icon);
    if (!isOffered) {
      new FastDelayDisplay(btn2);
      return;
    }
    if (updateBtnShow) this.updateBtnShow = updateBtnShow;
    this.init(btn1, btn2, checkmark);
  }

  isShowCheckBox(): boolean {
    return isCheckBoxOffered();
  }

  /** Shows the box with a fresh tick, without asking whether it is offered. */
  init(btn1: Button, btn2: Button, checkmark: Mark, admark: Box | null = null): void {
    this.btns = [btn1, btn2];
    this.checkmark = checkmark;
    this.adMark = admark;
    this.showCount += 1;
    const pair = new ButtonPair([btn1, btn2], admark);
    this.setChecked(isTickedAtFirst());
    pair.setChangeBtn(this.showCount);
    this.updateBtnShow();
  }

  NegationCheckMark(): void {
    if (this.checkmark) this.setChecked(!this.checkmark.visible);
  }

  private setChecked(isTicked: boolean): void {
    if (this.checkmark) this.checkmark.visible = isTicked;
    if (this.adMark) this.adMark.visible = isTicked;
  }
}
