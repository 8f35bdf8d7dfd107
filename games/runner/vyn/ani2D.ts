import { type Box, clock, type Ease, eases, type Point, tweens } from '#engine';
import { childrenVisible2D } from './tools/node';

/*
 * Ready-made movements of 2D nodes, each a few steps that follow each other. Times are in ms.
 *
 * What a preset begins with is set at once, even when it waits. A step goes from where the node is by then; presets run
 * side by side. The tweens belong to the node: whoever ends them ends the preset, and its `done` with it.
 */

type Done = (() => void) | null;

/** Ends all presets of these nodes where they stand. */
export function clearAll(nodes: Box[]): void {
  for (const node of nodes) tweens.stopAll(node);
}

/** One breath: larger, smaller and back. */
export const circulation_scale = preset((range: number, t: number, delay?: number, done?: Done) => ({
  steps: [
    [sized(1 + range), t],
    [sized(1 - range), (t * 2) / 3],
    [sized(1), t / 2],
  ],
  delay,
  done,
}));

export const leftRight_Shake = preset((range: number, t: number, delay?: number, done?: Done) => ({
  steps: [
    [({ x }) => ({ x: x - range }), t],
    [({ x }) => ({ x: x + 2 * range }), t],
    [({ x }) => ({ x: x - range }), t],
  ],
  delay,
  done,
}));

export const rotate = preset((rotation: number, t: number, delay?: number, done?: Done) => ({
  steps: [[{ rotation }, t]],
  delay,
  done,
}));

export const upDown_Overturn = preset((t: number, done?: Done) => ({
  steps: [
    [{ scaleY: 0 }, t],
    [{ scaleY: 1 }, t],
    [{ scaleY: 0 }, t],
    [{ scaleY: 1 }, t],
  ],
  done,
}));

/** `done` comes when the last turn begins. */
export function leftRight_Overturn(node: Box, t: number, done?: Done): void {
  const turnBack = () => {
    play(node, { steps: [[{ scaleX: 1 }, t]] });
    done?.();
  };
  play(node, {
    steps: [
      [{ scaleX: 0 }, t],
      [{ scaleX: 1 }, t],
      [{ scaleX: 0 }, t],
    ],
    done: turnBack,
  });
}

export const upDwon_Shake = preset((range: number, t: number, delay?: number, done?: Done) => ({
  steps: [
    [({ y }) => ({ y: y + range }), t],
    [({ y }) => ({ y: y - 2 * range }), t],
    [({ y }) => ({ y: y + range }), t],
  ],
  delay,
  done,
}));

export const fadeOut = preset((alpha1: number, alpha2: number, t: number, delay?: number, done?: Done) => ({
  first: { alpha: alpha1 },
  steps: [[{ alpha: alpha2 }, t]],
  delay,
  done,
}));

export const fadeOut_KickBack = fadeOut;

export const move_FadeOut = preset(
  (x1: number, y1: number, x2: number, y2: number, t: number, delay?: number, done?: Done) => ({
    first: { alpha: 0, x: x1, y: y1 },
    steps: [[{ alpha: 1, x: x2, y: y2 }, t]],
    delay,
    done,
  }),
);

export const move_Fade_Out = preset(
  (x1: number, y1: number, x2: number, y2: number, t: number, delay?: number, done?: Done) => ({
    first: { alpha: 1, x: x1, y: y1 },
    steps: [[{ alpha: 0, x: x2, y: y2 }, t]],
    delay,
    done,
  }),
);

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

export const move_Rotate = preset((rotation: number, { x, y }: Point, t: number, delay?: number, done?: Done) => ({
  steps: [[{ rotation, x, y }, t]],
  delay,
  done,
}));

/** Ends upright, right after `done`. */
export const rotate_Scale = preset(
  (
    rotation1: number,
    scaleX1: number,
    scaleY1: number,
    rotation2: number,
    scaleX2: number,
    scaleY2: number,
    t: number,
    delay?: number,
    done?: Done,
  ) => ({
    first: { rotation: rotation1, scaleX: scaleX1, scaleY: scaleY1 },
    steps: [[{ rotation: rotation2, scaleX: scaleX2, scaleY: scaleY2 }, t], () => done?.(), upright],
    delay,
  }),
);

export const drop_Simple = preset(
  (y1: number, y2: number, rotation: number, t: number, delay?: number, done?: Done) => ({
    first: { y: y1 },
    steps: [[{ y: y2, rotation }, t, eases.circOut]],
    delay,
    done,
  }),
);

/** Falls too far and swings back. */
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

/** Slips away sideways, then drops to a height. */
export const drop_Excursion = preset(
  (toY: number, way: number, rotation: number, t: number, delay?: number, done?: Done) => ({
    steps: [
      [({ x, y }) => ({ x: x + way, y: y + toY / 6 }), t, eases.expoIn],
      [({ x }) => ({ x: x + way + 50, y: toY, rotation }), t],
    ],
    delay,
    done,
  }),
);

export const goUp_Simple = preset(
  (y1: number, rotation: number, y2: number, t: number, delay?: number, done?: Done) => ({
    first: { y: y1, rotation },
    steps: [[{ y: y2, rotation: 0 }, t, eases.cubicOut]],
    delay,
    done,
  }),
);

/** Turns a card over and back. `flip` comes while it stands edge-on, its children hidden: it shows another face now. */
export const cardRotateX_TowFace = preset((t: number, flip?: Done, delay?: number, done?: Done) => ({
  steps: [
    [{ scaleX: 0 }, t],
    (card) => childrenVisible2D(card, false),
    () => flip?.(),
    [{ scaleX: 1 }, t * 0.9],
    [{ scaleX: 0 }, t * 0.8],
    (card) => childrenVisible2D(card, true),
    [{ scaleX: 1 }, t * 0.7],
  ],
  delay,
  done,
}));

export const cardRotateX_OneFace = preset((flip: Done | undefined, t: number, delay?: number, done?: Done) => ({
  steps: [[{ scaleX: 0 }, t], () => flip?.(), [{ scaleX: 1 }, t]],
  delay,
  done,
}));

export const cardRotateY_TowFace = preset((t: number, flip?: Done, delay?: number, done?: Done) => ({
  steps: [
    [{ scaleY: 0 }, t],
    (card) => childrenVisible2D(card, false),
    () => flip?.(),
    [{ scaleY: 1 }, t],
    [{ scaleY: 0 }, t],
    [{ scaleY: 1 }, t / 2],
    (card) => childrenVisible2D(card, true),
  ],
  delay,
  done,
}));

export const cardRotateY_OneFace = preset((flip: Done | undefined, t: number, delay?: number, done?: Done) => ({
  steps: [[{ scaleY: 0 }, t], () => flip?.(), [{ scaleY: 1 }, t]],
  delay,
  done,
}));

/** Leans over for a share of the way and stands up again for the rest. */
export function move_changeRotate(
  node: Box,
  x: number,
  y: number,
  share: number,
  _unused: unknown,
  t: number,
  done?: Done,
): void {
  const between = { x: x * share + node.x * (1 - share), y: y * share + node.y * (1 - share) };
  play(node, {
    steps: [
      [{ ...between, rotation: 45 }, t],
      [{ x, y, rotation: 0 }, t],
    ],
    done,
  });
}

/** Swings out sideways and comes to rest. */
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

/** Pops up out of nothing, too large at first. */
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

/** `bombs_Appear` for one child after the other; `done` comes with the last. */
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

/** `bombs_Vanish` for one child after the other; `done` comes with the last. */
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

/** Swells once, then a little less. */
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

export const move = preset((x: number, y: number, t: number, done?: Done, delay?: number, ease?: Ease | null) => ({
  steps: [[{ x, y }, t, ease]],
  delay,
  done,
}));

/** Flies in stretched, then takes its shape. */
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

/** With 0 for `y1`, it starts from where it is. */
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

export const blink_FadeOut_v = preset((least: number, most: number, t: number, delay?: number, done?: Done) => ({
  first: { alpha: least },
  steps: [
    [{ alpha: most }, t],
    [{ alpha: least }, t],
  ],
  delay,
  done,
}));

/** Stays at its faintest for a while before it lights up. */
export const blink_FadeOut = preset((least: number, most: number, t: number, delay?: number, done?: Done) => ({
  first: { alpha: least },
  steps: [
    [{ alpha: least }, t],
    [{ alpha: most }, t],
  ],
  delay,
  done,
}));

/** Measures every turn from where the node was at first. */
export function shookHead_Simple(node: Box, angle: number, t: number, delay?: number, done?: Done): void {
  const from = node.rotation;
  const steps = [from + angle, from - 2 * angle, from + angle, from].map((rotation): Step => [{ rotation }, t]);
  play(node, { steps, delay, done });
}

/** Rises into view, stays a moment and sinks out of it. */
export const hideAni_01 = preset((up: number, t1: number, hold: number, down: number, t2: number, done?: Done) => ({
  first: { alpha: 0 },
  steps: [
    [({ y }) => ({ alpha: 1, y: y - up }), t1],
    [({ y }) => ({ y: y - 15 }), hold],
    [({ y }) => ({ alpha: 0, y: y + up + down }), t2],
  ],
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

/** Spins into view, too large at first. Ends upright, right before `done`. */
export const rotate_Magnify_KickBack = preset(
  (angle: number, larger: number, t1: number, t2: number, delay1?: number, delay2?: number, done?: Done) => ({
    first: { alpha: 0, ...sized(0) },
    steps: [
      [{ alpha: 1, rotation: 360 + angle, ...sized(1 + larger) }, t1],
      [{ rotation: 360 - angle / 2, ...sized(1 + larger / 2) }, t2],
      [{ rotation: 360 + angle / 3, ...sized(1 + larger / 5) }, t2, null, delay2],
      [{ rotation: 360, ...sized(1) }, t2],
      upright,
    ],
    delay: delay1,
    done,
  }),
);

interface Plan {
  /** What the node begins with. */
  first?: Look;
  steps: Step[];
  /** Before the first step. */
  delay?: number;
  done?: Done;
}

/** A tween, its ends reckoned when it begins, or something that happens between two of them. */
type Step = Tween | ((node: Box) => void);
type Tween = [ends: Look | ((node: Box) => Look), t: number, ease?: Ease | null, delay?: number];
type Look = { [Field in 'x' | 'y' | 'alpha' | 'scaleX' | 'scaleY' | 'rotation']?: number };

function preset<Values extends unknown[]>(plan: (...values: Values) => Plan): (node: Box, ...values: Values) => void {
  return (node, ...values) => play(node, plan(...values));
}

function play(node: Box, { first, steps, delay = 0, done }: Plan): void {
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

function oneByOne(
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

function deform(end: Look, rotation: number, stretchX: number, stretchY: number, t: number): Step[] {
  return [
    [{ ...end, alpha: 1, rotation: rotation / 3, scaleX: 1 + stretchX, scaleY: 1 + stretchY }, t],
    [{ rotation: 0, ...sized(1) }, t],
  ];
}

function sized(scale: number): Look {
  return { scaleX: scale, scaleY: scale };
}

function upright(node: Box): void {
  node.rotation = 0;
}
