import type { Point } from '#engine';
import { SdkManager } from '../../core/sdkManager';
import { SdkUtils } from '../../core/utils';
import type { Button } from '../../fastModule/script/FastDelayDisplay';
import { isOfferedVideos, isPushing } from './offers';

/* Rules shared by the check boxes with which a player chooses to watch a video for a reward. */

export function isCheckBoxOffered(): boolean {
  return isOfferedVideos() && isPushing() && !SWITCHED_OFF.includes(SdkManager.adReceiveCheckBox.showBox);
}

/** The values that switch the check box off. A record from the server that says nothing about it leaves it on. */
const SWITCHED_OFF: unknown[] = [false, 0, '0', ''];

/** Whether the box is ticked when it appears: never, always, or one time in so many. */
export function isTickedAtFirst(): boolean {
  const { checkCount } = SdkManager.adReceiveCheckBox;
  return checkCount > 0 && SdkUtils.randomInt(checkCount) === 0;
}

/** The button for the video and the one without, which trade places now and then; a video mark moves with the first. */
export class ButtonPair {
  private readonly pos1: Point;
  private readonly pos2: Point;
  /** The offset from the first button to the mark. */
  private readonly relativePos?: Point;

  constructor(
    readonly btns: [Button, Button],
    private readonly mark: Point | null = null,
  ) {
    [this.pos1, this.pos2] = btns.map(placeOf);
    if (mark) this.relativePos = { x: mark.x - this.pos1.x, y: mark.y - this.pos1.y };
  }

  /** Positions the buttons for the display of that number, by `changeBtnCount`. */
  setChangeBtn(showCount: number): void {
    const every = SdkManager.adReceiveCheckBox.changeBtnCount;
    if (!(every > 0)) return;
    const [first, second] = showCount % every === 0 ? [this.pos2, this.pos1] : [this.pos1, this.pos2];
    Object.assign(this.btns[0], first);
    Object.assign(this.btns[1], second);
    if (!this.mark || !this.relativePos) return;
    this.mark.x = first.x + this.relativePos.x;
    this.mark.y = first.y + this.relativePos.y;
  }
}

function placeOf({ x, y }: Point): Point {
  return { x, y };
}
