/*
 * Presets that change a node's position, often along with alpha, scale or rotation. Most are plans
 * handed to `preset`, which sets the first values and plays the steps in order. Steps written as
 * functions read the node when they begin, so they move it relative to where it is then; plain
 * values are absolute targets.
 */
import { type Box, type Ease, eases, type Point } from '#engine';
import { type Done, type Look, play, preset, type Step, sized } from './preset';

/**
 * The three offsets add up to 0, so the node ends where it began: from 100 with a range of 10 it
 * goes to 90, 110 and 100. The whole takes three times `t`.
 */
export const leftRight_Shake = preset((range: number, t: number, delay?: number, done?: Done) => ({
  steps: [
    [({ x }) => ({ x: x - range }), t],
    [({ x }) => ({ x: x + 2 * range }), t],
    [({ x }) => ({ x: x - range }), t],
  ],
  delay,
  done,
}));

/**
 * Goes down first, as y grows downwards: from 50 with a range of 10 to 60, 40 and 50.
 */
export const upDwon_Shake = preset((range: number, t: number, delay?: number, done?: Done) => ({
  steps: [
    [({ y }) => ({ y: y + range }), t],
    [({ y }) => ({ y: y - 2 * range }), t],
    [({ y }) => ({ y: y + range }), t],
  ],
  delay,
  done,
}));

/**
 * Fades the node in while it moves: alpha goes from 0 to 1.
 */
export const move_FadeOut = preset(
  (x1: number, y1: number, x2: number, y2: number, t: number, delay?: number, done?: Done) => ({
    first: { alpha: 0, x: x1, y: y1 },
    steps: [[{ alpha: 1, x: x2, y: y2 }, t]],
    delay,
    done,
  }),
);

/**
 * The counterpart of `move_FadeOut`: the node starts opaque and is gone on arrival.
 */
export const move_Fade_Out = preset(
  (x1: number, y1: number, x2: number, y2: number, t: number, delay?: number, done?: Done) => ({
    first: { alpha: 1, x: x1, y: y1 },
    steps: [[{ alpha: 0, x: x2, y: y2 }, t]],
    delay,
    done,
  }),
);

/**
 * The scale has no first value, so it runs from whatever the node has to 1.
 */
export const move_FadeOut_Scale = preset(
  (x1: number, y1: number, x2: number, y2: number, t: number, delay?: number, done?: Done) => ({
    first: { alpha: 0, x: x1, y: y1 },
    steps: [[{ alpha: 1, x: x2, y: y2, ...sized(1) }, t]],
    delay,
    done,
  }),
);

export const move_Scale = preset(
  (
    scale1: number,
    x1: number,
    y1: number,
    x2: number,
    y2: number,
    scale2: number,
    t: number,
    delay?: number,
    ease?: Ease | null,
    done?: Done,
  ) => ({
    first: { x: x1, y: y1, ...sized(scale1) },
    steps: [[{ x: x2, y: y2, ...sized(scale2) }, t, ease]],
    delay,
    done,
  }),
);

/**
 * Has no first values: the node turns and moves from its present state. The point is read at the
 * call, so changing it later has no effect.
 */
export const move_Rotate = preset((rotation: number, { x, y }: Point, t: number, delay?: number, done?: Done) => ({
  steps: [[{ rotation, x, y }, t]],
  delay,
  done,
}));

/**
 * Only y is set at the start; the rotation runs from its present value to the given one.
 */
export const drop_Simple = preset(
  (y1: number, y2: number, rotation: number, t: number, delay?: number, done?: Done) => ({
    first: { y: y1 },
    steps: [[{ y: y2, rotation }, t, eases.circOut]],
    delay,
    done,
  }),
);

/** Drops a node too far and swings it back. */
export const drop_KickBack = preset(
  (alpha: number, y1: number, y2: number, over: number, t: number, delay?: number, done?: Done) => ({
    first: { alpha, y: y1 },
    steps: [
      [{ alpha: 1, y: y2 + over }, t],
      [{ y: y2 - over / 2 }, t / 2],
      [{ y: y2 }, t / 4],
    ],
    delay,
    done,
  }),
);

/** Moves a node sideways, then drops it to a height. */
export const drop_Excursion = preset(
  (toY: number, offset: number, rotation: number, t: number, delay?: number, done?: Done) => ({
    steps: [
      [({ x, y }) => ({ x: x + offset, y: y + toY / 6 }), t, eases.expoIn],
      [({ x }) => ({ x: x + offset + 50, y: toY, rotation }), t],
    ],
    delay,
    done,
  }),
);

/**
 * The rotation given is the one at the start; the node always ends upright.
 */
export const goUp_Simple = preset(
  (y1: number, rotation: number, y2: number, t: number, delay?: number, done?: Done) => ({
    first: { y: y1, rotation },
    steps: [[{ y: y2, rotation: 0 }, t, eases.cubicOut]],
    delay,
    done,
  }),
);

/** Moves a node that leans over for a fraction of the move and stands up again for the rest. */
export function move_changeRotate(
  node: Box,
  x: number,
  y: number,
  fraction: number,
  _unused: unknown,
  t: number,
  done?: Done,
): void {
  // Worked out from the position at the call, before anything moves. From x 0 to 100, a fraction
  // of 0.25 gives 25. Both legs take `t`, so a small fraction makes the first leg slow and the
  // second fast.
  const between = { x: x * fraction + node.x * (1 - fraction), y: y * fraction + node.y * (1 - fraction) };
  play(node, {
    steps: [
      [{ ...between, rotation: 45 }, t],
      [{ x, y, rotation: 0 }, t],
    ],
    done,
  });
}

/**
 * Here `done` comes before `delay`, unlike in most presets of this kind.
 */
export const move = preset((x: number, y: number, t: number, done?: Done, delay?: number, ease?: Ease | null) => ({
  steps: [[{ x, y }, t, ease]],
  delay,
  done,
}));

/** Moves a stretched node in sideways, then restores its shape. */
export const move_Deform_X = preset(
  (
    x1: number,
    rotation: number,
    x2: number,
    stretchX: number,
    stretchY: number,
    t: number,
    delay?: number,
    done?: Done,
  ) => ({
    first: { alpha: 0, x: x1, rotation },
    steps: deform({ x: x2 }, rotation, stretchX, stretchY, t),
    delay,
    done,
  }),
);

/** Moves a stretched node in vertically, then restores its shape. With 0 for `y1`, it starts from its present y. */
export const move_Deform_Y = preset(
  (
    y1: number,
    rotation: number,
    y2: number,
    stretchX: number,
    stretchY: number,
    t: number,
    delay?: number,
    done?: Done,
  ) => ({
    first: { alpha: 0, rotation, ...(y1 && { y: y1 }) },
    steps: deform({ y: y2 }, rotation, stretchX, stretchY, t),
    delay,
    done,
  }),
);

/** Raises a node into view, and after a moment sinks it out again. */
export const hideAni_01 = preset((up: number, t1: number, hold: number, down: number, t2: number, done?: Done) => ({
  first: { alpha: 0 },
  steps: [
    [({ y }) => ({ alpha: 1, y: y - up }), t1],
    [({ y }) => ({ y: y - 15 }), hold],
    [({ y }) => ({ alpha: 0, y: y + up + down }), t2],
  ],
  done,
}));

/**
 * The two steps shared by the deforming moves. The first covers the whole distance while the
 * stretch builds up; the second only restores the shape on the spot. With a rotation of 30 and a
 * stretch of 0.2, the node arrives at rotation 10 and scale 1.2, then goes to 0 and 1.
 */
function deform(end: Look, rotation: number, stretchX: number, stretchY: number, t: number): Step[] {
  return [
    [{ ...end, alpha: 1, rotation: rotation / 3, scaleX: 1 + stretchX, scaleY: 1 + stretchY }, t],
    [{ rotation: 0, ...sized(1) }, t],
  ];
}
