import { Box, Label, Picture, Script } from '#engine';
import { SdkManager } from '../../core/sdkManager';
import type { Button } from '../../fastModule/script/FastDelayDisplay';
import { ButtonPair, isCheckBoxOffered, isTickedAtFirst } from './checkBoxRules';

/**
 * A check box with a tip and a video mark, which `VessikSdk.showAdReceiveCheckBox` adds to a screen that has the buttons.
 * Whether the reward is now one for a video is `adVisible`.
 */
export class AdReceiveCheckBox extends Script<Box> {
  /** The number of displays so far, of all these boxes on the page. */
  static showCount = 0;

  /** Hears of each tap whether the box is ticked now. */
  onCheckFun?: (isTicked: boolean) => void;

  private checkmark?: Box;
  private adMark?: Picture;

  get adVisible(): boolean {
    return this.adMark?.visible === true;
  }
  set adVisible(isTicked: boolean) {
    if (this.checkmark) this.checkmark.visible = isTicked;
    if (this.adMark) this.adMark.visible = isTicked;
  }

  /** Sets up the check box: `btn1` is the button for the video, `btn2` the one without. */
  init(btn1: Button, btn2: Button, tips = ''): void {
    if (!this.owner) return;
    const checkBox = this.owner.getChild('checkBox', Box);
    const adMark = this.owner.getChild('ad', Picture);
    this.checkmark = checkBox.getChild('box/checkmark', Box);
    this.adMark = adMark;
    this.initView(adMark);
    if (tips) checkBox.find('tips', Label)?.set({ text: tips });
    checkBox.on('click', this, this.onCheck);
    const pair = new ButtonPair([btn1, btn2], adMark);
    checkBox.visible = isCheckBoxOffered();
    if (checkBox.visible) this.OnShowCheckBox(pair);
    else adMark.visible = false;
  }

  /** Gives the mark another picture at the same height; a negative type leaves it as the prefab has it. */
  private initView(mark: Picture): void {
    const type = SdkManager.adReceiveCheckBox.adMarkType;
    if (type === 0) mark.picture = null;
    if (!(type > 0)) return;
    const { name, width, height } = MARKS[type] ?? { ...MARKS[1], name: '' };
    mark.picture = name && `sdkRes/sdk/${name}.png`;
    mark.width = (width * mark.height) / height;
    if (type === 2) mark.set({ anchorX: 0.4, alpha: 0.6 });
  }

  private OnShowCheckBox(pair: ButtonPair): void {
    AdReceiveCheckBox.showCount += 1;
    this.adVisible = isTickedAtFirst();
    pair.setChangeBtn(AdReceiveCheckBox.showCount);
  }

  private onCheck(): void {
    this.adVisible = !this.checkmark?.visible;
    this.onCheckFun?.(this.adVisible);
  }
}

const MARKS: Record<number, { name: string; width: number; height: number }> = {
  1: { name: 'videoAd', width: 54, height: 40 },
  2: { name: 'video', width: 27, height: 29 },
};
