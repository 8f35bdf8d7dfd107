import type { Point } from '#engine';
import { SdkManager } from '../../core/sdkManager';
import { SdkUtils } from '../../core/utils';
import type { Button } from '../../fastModule/script/FastDelayDisplay';
import { isOfferedVideos, isPushing } from './offers';

/** What the check boxes that turn a reward into one for a video have in common. */

export function isCheckBoxOffered(): boolean {
  return isOfferedVideos() && isPushing() && !SWITCHED_OFF.includes(SdkManager.adReceiveCheckBox.showBox);
}

/** A record from the server that says nothing about it leaves it on. */
const SWITCHED_OFF: unknown[] = [false, 0, '0', ''];

/** Whether the box is ticked when it appears: never, always, or one time in so many. */
export function isTickedAtFirst(): boolean {
  const { checkCount } = SdkManager.adReceiveCheckBox;
  return checkCount > 0 && SdkUtils.randomInt(checkCount) === 0;
}

/** The button for the video and the one without, which trade places now and then; a video mark moves with the first. */
export class ButtonPair {
  private readonly places: [Point, Point];
  private readonly markPlace?: Point;

  constructor(
    readonly buttons: [Button, Button],
    private readonly mark: Point | null = null,
  ) {
    const [first, second] = buttons.map(placeOf);
    this.places = [first, second];
    if (mark) this.markPlace = { x: mark.x - first.x, y: mark.y - first.y };
  }

  /** Puts them where they belong in the display of that number. */
  place(display: number): void {
    const every = SdkManager.adReceiveCheckBox.changeBtnCount;
    if (!(every > 0)) return;
    const [first, second] = display % every === 0 ? [...this.places].reverse() : this.places;
    Object.assign(this.buttons[0], first);
    Object.assign(this.buttons[1], second);
    if (!this.mark || !this.markPlace) return;
    this.mark.x = first.x + this.markPlace.x;
    this.mark.y = first.y + this.markPlace.y;
  }
}

function placeOf({ x, y }: Point): Point {
  return { x, y };
}
