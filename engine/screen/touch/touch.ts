import { clock } from '../../frame';
import type { Box } from '../box';
import { stage } from '../stage';
import { doubleTap } from './doubleTap';
import { boxAt } from './hitTest';

/** The events of every box. The topmost box under the finger gets one first, then it bubbles up to the stage. */
export interface TouchEvents {
  down: [touch: Touch];
  move: [touch: Touch];
  /** Sent to the boxes over which the finger is lifted. */
  up: [touch: Touch];
  /** Sent to the boxes that the finger leaves before it is lifted. */
  out: [touch: Touch];
  /** Sent when a box, or something in it, has been both pressed and released. */
  click: [touch: Touch];
}

/**
 * A finger on the screen, as the listeners of touch events get it: one object for as long as the finger is down. Read from
 * it, don't keep it.
 *
 * The second tap of a double tap doesn't reach what the first one has opened or uncovered (see `doubleTap`).
 */
export class Touch {
  stageX = 0;
  stageY = 0;
  /** The topmost box under the finger; the stage where there is none. */
  target: Box = stage;
  /** The box whose listener runs. */
  currentTarget: Box = stage;

  /** The boxes under the finger, from the target up. */
  private path: Box[] = [];
  private pressed: Box[] = [];
  private captor: Box | null = null;
  private isStopped = false;
  /**
   * The point where the finger was set down, if that was the second tap of a double tap: nothing hears of it unless it
   * becomes a gesture.
   */
  private heldBack?: { x: number; y: number };

  /** `finger` is the id that the page has given to the finger. */
  constructor(readonly finger: number) {}

  /** Whether a box has captured the finger. */
  get isCaptured(): boolean {
    return this.captor !== null;
  }

  /** Keeps this event from the boxes further up and from the stage. */
  stopPropagation(): void {
    this.isStopped = true;
  }

  /**
   * Sends all further events of this finger to one box, wherever it goes. What it had pressed gets `out`, and no click
   * follows: a list captures the finger when it begins to scroll.
   */
  capture(box: Box): void {
    this.captor = box;
    this.pressed = [];
    this.retarget(box);
  }

  press(x: number, y: number): void {
    if (doubleTap.isSecond(x, y)) {
      this.heldBack = { x, y };
      clock.once(LONGEST_TAP_MS, this, () => this.start(x, y));
    } else this.start(x, y);
  }

  move(x: number, y: number): void {
    if (this.heldBack && Math.hypot(x - this.heldBack.x, y - this.heldBack.y) < TAP_SLOP_UNITS) return;
    if (this.heldBack) this.start(this.heldBack.x, this.heldBack.y);
    this.updatePosition(x, y);
    this.dispatch('move');
  }

  lift(x: number, y: number): void {
    clock.stopAll(this);
    if (this.heldBack) return;
    doubleTap.noteLift();
    this.updatePosition(x, y);
    const clicked = this.clickPath();
    this.dispatch('up');
    if (!clicked.length) return;
    this.path = clicked;
    this.target = clicked[0];
    this.dispatch('click');
  }

  /** Ends a touch that the system has cancelled: the boxes get `out`, the stage `out` and `up`, and nothing is clicked. */
  lose(): void {
    clock.stopAll(this);
    if (this.heldBack) return;
    this.retarget(stage);
    this.dispatch('out');
    this.dispatch('up');
  }

  private start(x: number, y: number): void {
    clock.stopAll(this);
    this.heldBack = undefined;
    doubleTap.note(x, y);
    this.updatePosition(x, y);
    this.pressed = this.path;
    this.dispatch('down');
  }

  private updatePosition(x: number, y: number): void {
    stage.pointerX = this.stageX = x;
    stage.pointerY = this.stageY = y;
    this.retarget(this.captor ?? boxAt(x, y));
  }

  private retarget(target: Box): void {
    const before = this.path;
    if (target === before[0] && target.parent === (before[1] ?? null)) return;
    this.path = [target, ...ancestorsOf(target)];
    for (const box of before) {
      if (this.path.includes(box)) continue;
      this.currentTarget = box;
      box.emit('out', this);
    }
    this.target = this.path[0]; // a listener may have captured the finger
  }

  /** The boxes that were pressed and are now released, if the innermost that cares for clicks is one of them. */
  private clickPath(): Box[] {
    const button = this.pressed.find((box) => box.hasListener('click'));
    return button && this.path.includes(button) ? this.pressed.filter((box) => this.path.includes(box)) : [];
  }

  private dispatch(type: keyof TouchEvents): void {
    this.isStopped = false;
    for (const box of this.path) {
      this.currentTarget = box;
      box.emit(type, this);
      if (this.isStopped) return;
    }
  }
}

/** A finger that stays down for longer or moves further does more than tap. */
const LONGEST_TAP_MS = 200;
const TAP_SLOP_UNITS = 16;

function ancestorsOf(box: Box): Box[] {
  return box.parent ? [box.parent as Box, ...ancestorsOf(box.parent as Box)] : [];
}

/** The touch input. The page's pointer events, tests and bots report fingers here, in stage units. */
export const fingers = {
  /** The number of fingers that are down. */
  get count(): number {
    return activeTouches.size;
  },

  /** The id of the finger that has been down for longest. */
  get first(): number | undefined {
    return activeTouches.keys().next().value;
  },

  press(finger: number, x: number, y: number): void {
    if (!isAlone(finger)) secondFingers.add(finger);
    if (stage.oneFinger && activeTouches.size) return;
    const touch = new Touch(finger);
    activeTouches.set(finger, touch);
    touch.press(x, y);
  },

  move(finger: number, x: number, y: number): void {
    if (secondFingers.has(finger) && isAlone(finger)) {
      this.lose(finger); // it presses again, so that a player who changes thumbs keeps control
      this.press(finger, x, y);
    }
    const touch = activeTouches.get(finger);
    if (touch) touch.move(x, y);
    else if (!activeTouches.size) [stage.pointerX, stage.pointerY] = [x, y];
  },

  lift(finger: number, x: number, y: number): void {
    const touch = activeTouches.get(finger);
    activeTouches.delete(finger);
    secondFingers.delete(finger);
    touch?.lift(x, y);
  },

  lose(finger: number): void {
    const touch = activeTouches.get(finger);
    activeTouches.delete(finger);
    secondFingers.delete(finger);
    touch?.lose();
  },

  /** Ends whatever fingers do, and forgets what they have done. */
  loseAll(): void {
    doubleTap.forget();
    secondFingers.clear();
    for (const finger of [...activeTouches.keys()]) this.lose(finger);
  },
};

const activeTouches = new Map<number, Touch>();
/** Fingers that have been set down while another one was there. */
const secondFingers = new Set<number>();

function isAlone(finger: number): boolean {
  return activeTouches.size === (activeTouches.has(finger) ? 1 : 0);
}

/** Feeds the pointer events of an element that shows the whole stage into `fingers`. */
export function listenToPointers(element: HTMLElement): void {
  const on = (type: string, report: (finger: number, x: number, y: number) => void) =>
    element.addEventListener(type, (event) => {
      const { pointerId, clientX, clientY } = event as PointerEvent;
      report.call(fingers, pointerId, (clientX * stage.width) / innerWidth, (clientY * stage.height) / innerHeight);
    });
  element.style.touchAction = 'none';
  element.addEventListener('pointerdown', ({ pointerId }) => element.setPointerCapture(pointerId));
  on('pointerdown', fingers.press);
  on('pointermove', fingers.move);
  on('pointerup', fingers.lift);
  on('pointercancel', fingers.lose);
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) fingers.loseAll();
  });
}
