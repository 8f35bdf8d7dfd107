import { type Box, clock, type Ease, tweens } from '#engine';

export type Done = (() => void) | null;

interface Plan {
  /** The values that the node gets before the first step. */
  first?: Look;
  steps: Step[];
  /** The time before the first step, in ms. */
  delay?: number;
  done?: Done;
}

/** A tween, whose end values are computed when it begins, or a function that is called between two tweens. */
export type Step = Tween | ((node: Box) => void);

type Tween = [ends: Look | ((node: Box) => Look), t: number, ease?: Ease | null, delay?: number];

export type Look = { [Field in 'x' | 'y' | 'alpha' | 'scaleX' | 'scaleY' | 'rotation']?: number };

export function preset<Values extends unknown[]>(
  plan: (...values: Values) => Plan,
): (node: Box, ...values: Values) => void {
  return (node, ...values) => play(node, plan(...values));
}

export function play(node: Box, { first, steps, delay = 0, done }: Plan): void {
  if (first) node.set(first);
  const go = (at: number, wait = 0) => {
    const step = steps[at];
    if (!step) done?.();
    else if (typeof step === 'function') {
      step(node);
      go(at + 1);
    } else {
      const [ends, t, ease, pause = wait] = step;
      const to = typeof ends === 'function' ? ends(node) : ends;
      tweens.to(node, to, t, { ease: ease ?? undefined, delay: pause, done: () => go(at + 1) });
    }
  };
  go(0, delay);
}

export function oneByOne(
  { children }: Box,
  interval: number | undefined,
  done: Done | undefined,
  start: (child: Box, done?: Done) => void,
): void {
  for (const [i, child] of (children as Box[]).entries()) {
    const begin = () => start(child, i === children.length - 1 ? done : null);
    if (i) clock.once(i * (interval || 100), child, begin);
    else begin();
  }
}

export function sized(scale: number): Look {
  return { scaleX: scale, scaleY: scale };
}

export function upright(node: Box): void {
  node.rotation = 0;
}
