import { type Box, boxAt, clock, fingers, type Touch } from '#engine';
import { SoundManager } from './soundManager';

/**
 * The last touch that the screen lock has kept from the screens. It counts as soon as the lock has ended: a finger that still
 * rests there presses what lies below it, a tap presses its button, if that still looks the same, and a swipe is made again if
 * it has just ended.
 */
export class LateTouch {
  private last: LockedTouch | null = null;

  constructor(private readonly lock: Box) {
    lock.on('down', this, (touch) => this.begin(touch));
    lock.on('move', this, ({ finger, stageX, stageY }) => this.follow(finger, stageX, stageY));
    lock.on('up', this, ({ finger, stageX, stageY }) => this.end(finger, stageX, stageY));
    lock.on('out', this, ({ finger }) => {
      if (lock.parent && this.last?.finger === finger) this.last = null; // the system has taken it away
    });
  }

  forget(): void {
    this.last = null;
  }

  /** The lock has ended. */
  deliver(): void {
    const { last, lock } = this;
    this.last = null;
    if (!last) return;
    if (last.isDown) press(last.finger, last);
    else
      clock.onceFrames(1, lock, () => {
        if (!lock.parent && last.isWelcome) repeat(last);
      });
  }

  private begin({ finger, stageX, stageY }: Touch): void {
    if (this.last?.isDown) return;
    this.lock.touchable = false;
    this.last = new LockedTouch(finger, stageX, stageY);
    this.lock.touchable = true;
  }

  private follow(finger: number, x: number, y: number): void {
    if (this.last?.finger === finger) this.last.to = { x, y };
  }

  private end(finger: number, x: number, y: number): void {
    const { last } = this;
    if (last?.finger !== finger) return;
    this.follow(finger, x, y);
    last.isDown = false;
    last.endTime = clock.now;
    if (last.isTap && last.button) SoundManager.getIns().playSound(SoundManager.BTN);
  }
}

class LockedTouch {
  to: { x: number; y: number };
  isDown = true;
  endTime = 0;
  /** What it would have pressed, and how that looked. */
  readonly button: Box | null;
  private readonly look: string;

  constructor(
    readonly finger: number,
    readonly x: number,
    readonly y: number,
  ) {
    this.to = { x, y };
    this.button = buttonAt(x, y);
    this.look = lookOf(this.button);
  }

  get isTap(): boolean {
    return Math.hypot(this.to.x - this.x, this.to.y - this.y) < LONGEST_TAP;
  }

  get isWelcome(): boolean {
    if (!this.isTap) return clock.now - this.endTime < LATEST_SWIPE;
    return this.button !== null && this.button === buttonAt(this.x, this.y) && this.look === lookOf(this.button);
  }
}

/** In stage units. */
const LONGEST_TAP = 30;
/** In ms: as long as she stands before the lock ends. */
const LATEST_SWIPE = 650;
/** A finger that has left the screen. */
const REPEATED = -1;

function press(finger: number, { x, y, to }: LockedTouch): void {
  fingers.loseAll(); // also what is known of the last tap: this one is no second tap
  fingers.press(finger, x, y);
  if (to.x !== x || to.y !== y) fingers.move(finger, to.x, to.y);
}

function repeat(touch: LockedTouch): void {
  press(REPEATED, touch);
  fingers.lift(REPEATED, touch.to.x, touch.to.y);
}

function buttonAt(x: number, y: number): Box | null {
  let box: Box | null = boxAt(x, y);
  while (box && !box.hasListener('click')) box = box.parent as Box | null;
  return box;
}

/** Which parts of a button are shown, such as the badge of one that costs a video. */
function lookOf(button: Box | null): string {
  return ((button?.children ?? []) as Box[]).map(({ visible }) => visible).join();
}
