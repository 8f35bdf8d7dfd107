import type { Box } from '../box';
import { stage } from '../stage';
import { boxAt } from './hitTest';

/**
 * A finger on the screen, as the listeners of `down`, `move`, `up`, `out` and `click` get it. The topmost box under the
 * finger hears an event first, then the boxes around it, up to the stage.
 *
 * - `up` comes to the boxes over which the finger is lifted, `out` to those that it leaves before
 * - `click` comes when a box, or something in it, has been both pressed and released
 *
 * It is one object for as long as the finger is down: read from it, don't keep it.
 */
export class Touch {
  stageX = 0;
  stageY = 0;
  /** The topmost box under the finger; the stage where nothing lies above the world. */
  target: Box = stage;
  /** The box whose listener runs. */
  currentTarget: Box = stage;

  /** The boxes under the finger, from the target up. */
  private path: Box[] = [];
  private pressed: Box[] = [];
  private holder: Box | null = null;
  private isStopped = false;

  /** `finger` tells fingers apart. */
  constructor(readonly finger: number) {}

  /** Whether a box has taken hold of the finger. */
  get isCaptured(): boolean {
    return this.holder !== null;
  }

  /** Keeps this event from the boxes further up and from the stage. */
  stopPropagation(): void {
    this.isStopped = true;
  }

  /**
   * From now on, the finger belongs to one box, wherever it goes. What it had pressed hears `out`, and no click follows:
   * a list takes the finger when it begins to scroll.
   */
  capture(box: Box): void {
    this.holder = box;
    this.pressed = [];
    this.enter(box);
  }

  press(x: number, y: number): void {
    this.place(x, y);
    this.pressed = this.path;
    this.tell('down');
  }

  move(x: number, y: number): void {
    this.place(x, y);
    this.tell('move');
  }

  lift(x: number, y: number): void {
    this.place(x, y);
    const clicked = this.clicked();
    this.tell('up');
    if (!clicked.length) return;
    this.path = clicked;
    this.target = clicked[0];
    this.tell('click');
  }

  /** The phone has taken the finger away: nothing was released, but everybody is told that it is over. */
  lose(): void {
    this.enter(stage);
    this.tell('out');
    this.tell('up');
  }

  private place(x: number, y: number): void {
    stage.pointerX = this.stageX = x;
    stage.pointerY = this.stageY = y;
    this.enter(this.holder ?? boxAt(x, y));
  }

  private enter(target: Box): void {
    const before = this.path;
    if (target === before[0] && target.parent === (before[1] ?? null)) return;
    this.path = [target, ...around(target)];
    for (const box of before) {
      if (this.path.includes(box)) continue;
      this.currentTarget = box;
      box.emit('out', this);
    }
    this.target = this.path[0]; // a listener may have taken hold of the finger
  }

  /** The boxes that were pressed and are now released, if the innermost that cares for clicks is one of them. */
  private clicked(): Box[] {
    const button = this.pressed.find((box) => box.hasListener('click'));
    return button && this.path.includes(button) ? this.pressed.filter((box) => this.path.includes(box)) : [];
  }

  private tell(type: string): void {
    this.isStopped = false;
    for (const box of this.path) {
      this.currentTarget = box;
      box.emit(type, this);
      if (this.isStopped) return;
    }
  }
}

function around(box: Box): Box[] {
  return box.parent ? [box.parent as Box, ...around(box.parent as Box)] : [];
}

/** The fingers that are down. Whoever has a screen, or stands in for one, tells here what they do, in stage units. */
export const fingers = {
  /** How many are down. */
  get count(): number {
    return down.size;
  },

  press(finger: number, x: number, y: number): void {
    if (stage.oneFinger && down.size) return;
    const touch = new Touch(finger);
    down.set(finger, touch);
    touch.press(x, y);
  },

  move(finger: number, x: number, y: number): void {
    const touch = down.get(finger);
    if (touch) touch.move(x, y);
    else if (!down.size) [stage.pointerX, stage.pointerY] = [x, y];
  },

  lift(finger: number, x: number, y: number): void {
    const touch = down.get(finger);
    down.delete(finger);
    touch?.lift(x, y);
  },

  lose(finger: number): void {
    const touch = down.get(finger);
    down.delete(finger);
    touch?.lose();
  },

  loseAll(): void {
    for (const finger of [...down.keys()]) this.lose(finger);
  },
};

const down = new Map<number, Touch>();

/** Follows the fingers on an element that shows the whole stage. */
export function followFingers(element: HTMLElement): void {
  const on = (type: string, tell: (finger: number, x: number, y: number) => void) =>
    element.addEventListener(type, (event) => {
      const { pointerId, clientX, clientY } = event as PointerEvent;
      tell.call(fingers, pointerId, (clientX * stage.width) / innerWidth, (clientY * stage.height) / innerHeight);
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
