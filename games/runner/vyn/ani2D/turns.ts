import type { Box } from '#engine';
import { childrenVisible2D } from '../tools/node';
import { type Done, play, preset, type Step, sized, upright } from './preset';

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

/** Turns a node over sideways, twice. `done` is called when the last turn begins. */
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

/** Rotates and scales a node, which then stands upright again, right after `done`. */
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

/**
 * Turns a card over and back. `flip` is called when its edge faces the player; until it turns back, its children are
 * hidden.
 */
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

/** Shakes a node to both sides of its first rotation. */
export function shookHead_Simple(node: Box, angle: number, t: number, delay?: number, done?: Done): void {
  const from = node.rotation;
  const steps = [from + angle, from - 2 * angle, from + angle, from].map((rotation): Step => [{ rotation }, t]);
  play(node, { steps, delay, done });
}

/** Spins a node into view, too large at first. It stands upright right before `done`. */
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
