import { tweens } from '../frame';
import { eases } from '../time/eases';
import type { Tween, TweenOptions } from '../time/tweens';
import type { Box } from './box';
import type { Label } from './nodes/label';

/**
 * Animates a box from another size to its own, such as a number that has changed or a button that appears.
 *
 *     pop(label, 1.4, 250);
 *     pop(button, 0, 300, { delay: 500 });
 */
export function pop(box: Box, from: number, duration: number, options: PopOptions = {}): void {
  const { size = 1, ...rest } = options;
  running.get(box)?.stop();
  box.scale(from);
  running.set(box, tweens.to(box, { scaleX: size, scaleY: size }, duration, { ease: eases.backOut, ...rest }));
}

interface PopOptions extends Pick<TweenOptions, 'delay' | 'done'> {
  /** The box's own scale, if that isn't 1. */
  size?: number;
}

/** The last pop of each box; the next one ends it. */
const running = new WeakMap<Box, Tween>();

/**
 * Counts up from 0 in a label.
 *
 *     countUp(label, coins, 700);
 */
export function countUp(label: Label, to: number, duration: number): void {
  const counter = {
    reached: 0,
    get number() {
      return this.reached;
    },
    set number(number: number) {
      this.reached = number;
      label.text = Math.round(number);
    },
  };
  counter.number = 0;
  tweens.to(counter, { number: to }, duration, { ease: eases.quadOut });
}
