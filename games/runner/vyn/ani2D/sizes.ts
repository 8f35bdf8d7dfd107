import { type Box, type Ease, eases } from '#engine';
import { type Done, oneByOne, preset, sized } from './preset';

/** Makes a node breathe once: it grows, shrinks, and returns to its size. */
export const circulation_scale = preset((range: number, t: number, delay?: number, done?: Done) => ({
  steps: [
    [sized(1 + range), t],
    [sized(1 - range), (t * 2) / 3],
    [sized(1), t / 2],
  ],
  delay,
  done,
}));

/** Swings the width of a node until it comes to rest. */
export const bomb_LeftRight = preset((most: number, t: number, done?: Done, delay?: number) => ({
  steps: [
    [{ scaleX: most }, t, eases.cubicInOut],
    [{ scaleX: 0.85 }, t * 0.5],
    [{ scaleX: most * 0.9 }, t * 0.55],
    [{ scaleX: 0.95 }, t * 0.6],
    [{ scaleX: 1 }, t * 0.65],
  ],
  delay,
  done,
}));

/** Pops up a node, too large at first. */
export const bombs_Appear = preset(
  (alpha: number, end: number, most: number, rotation: number, t: number, done?: Done, delay?: number) => ({
    first: { alpha, ...sized(0) },
    steps: [
      [{ alpha: 1, rotation, ...sized(most) }, t, eases.cubicInOut],
      [{ rotation: 0, ...sized(end) }, t / 2],
      [{ rotation: 0, ...sized(end + (most - end) / 3) }, t / 3],
      [{ rotation: 0, ...sized(end) }, t / 4],
    ],
    delay,
    done,
  }),
);

/** Plays `bombs_Appear` for one child after the other. `done` is called after the last. */
export function bombs_AppearAllChild(
  node: Box,
  alpha: number,
  end: number,
  most: number,
  rotation: number,
  t: number,
  interval?: number,
  done?: Done,
): void {
  for (const child of node.children as Box[]) child.alpha = 0;
  oneByOne(node, interval, done, (child, then) => bombs_Appear(child, alpha, end, most, rotation, t, then));
}

/** Plays `bombs_Vanish` for one child after the other. `done` is called after the last. */
export function bombs_VanishAllChild(
  node: Box,
  scale: number,
  alpha: number,
  rotation: number,
  t: number,
  interval?: number,
  done?: Done,
): void {
  oneByOne(node, interval, done, (child, then) => bombs_Vanish(child, scale, alpha, rotation, t, then));
}

export const bombs_Vanish = preset(
  (scale: number, alpha: number, rotation: number, t: number, done?: Done, delay?: number) => ({
    steps: [[{ alpha, rotation, ...sized(scale) }, t, eases.cubicOut]],
    delay,
    done,
  }),
);

/** Swells a node, and then once more but less. */
export const swell_shrink = preset((scale1: number, scale2: number, t: number, delay?: number, done?: Done) => ({
  steps: [
    [{ alpha: 1, ...sized(scale2) }, t, eases.cubicInOut],
    [{ rotation: 0, ...sized(scale1) }, t],
    [{ rotation: 0, ...sized(scale1 + (scale2 - scale1) / 2) }, t / 2],
    [{ rotation: 0, ...sized(scale1) }, t],
  ],
  delay,
  done,
}));

export const scale_Alpha = preset(
  (
    alpha1: number,
    scaleX1: number,
    scaleY1: number,
    scaleX2: number,
    scaleY2: number,
    alpha2: number,
    t: number,
    delay?: number,
    done?: Done,
    ease?: Ease | null,
  ) => ({
    first: { alpha: alpha1, scaleX: scaleX1, scaleY: scaleY1 },
    steps: [[{ alpha: alpha2, scaleX: scaleX2, scaleY: scaleY2 }, t, ease]],
    delay,
    done,
  }),
);

export const scale = preset(
  (
    scaleX1: number,
    scaleY1: number,
    scaleX2: number,
    scaleY2: number,
    t: number,
    delay?: number,
    done?: Done,
    ease?: Ease | null,
  ) => ({
    first: { scaleX: scaleX1, scaleY: scaleY1 },
    steps: [[{ scaleX: scaleX2, scaleY: scaleY2 }, t, ease]],
    delay,
    done,
  }),
);
