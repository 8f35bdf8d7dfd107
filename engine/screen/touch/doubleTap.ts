import { clock } from '../../frame';
import type { Box } from '../box';
import { boxAt } from './hitTest';

/**
 * Recognises the second tap of a double tap whose first one has changed the screen: it closed a panel, and what lay below
 * that would be pressed, or it opened one, and a button has just come up under the finger.
 *
 * It is a press soon after another one at the same place, when what that one pressed is no longer there. Taps on one thing
 * again and again, however fast, are never taken for that.
 */
export const doubleTap = {
  /** Remembers a press. */
  note(x: number, y: number): void {
    first = { x, y, pressed: listenerAt(x, y), time: clock.now };
  },

  forget(): void {
    first = undefined;
  },

  /** Notes when the first press ended: the time between two taps counts from there. */
  noteLift(): void {
    if (first) first.time = clock.now;
  },

  /** Whether a press here and now is such a second tap. */
  isSecond(x: number, y: number): boolean {
    if (!first || !clock.isRunning || clock.now - first.time > LONGEST_GAP_MS) return false;
    if (Math.hypot(x - first.x, y - first.y) > REACH_UNITS) return false;
    return listenerAt(x, y) !== first.pressed && listenerAt(first.x, first.y) !== first.pressed;
  },
};

let first: { x: number; y: number; pressed: Box | null; time: number } | undefined;

const LONGEST_GAP_MS = 300;
/** The largest distance between the two taps: less than half a button. */
const REACH_UNITS = 60;

/** The innermost box at a point that cares for touches. */
function listenerAt(x: number, y: number): Box | null {
  let box: Box | null = boxAt(x, y);
  while (box && !TOUCHES.some((type) => box?.hasListener(type))) box = box.parent as Box | null;
  return box;
}

const TOUCHES = ['down', 'up', 'click'] as const;
