import { tweens } from '../../../engine/frame';
import type { Box } from '../../../engine/screen/box';
import { type Ease, eases } from '../../../engine/time/eases';
import type { TweenOptions } from '../../../engine/time/tweens';

/*
 * Ready-made movements of 2D nodes. What a preset begins with is set at once, even when it waits. The tweens belong to the
 * node: whoever ends them ends the preset, and its `done` with it.
 */

type Done = (() => void) | null;

export function fadeOut(node: Box, alpha1: number, alpha2: number, time: number, delay = 0, done?: Done): void {
  node.alpha = alpha1;
  tweens.to(node, { alpha: alpha2 }, time, { delay, done: done ?? undefined });
}

export function scale_Alpha(
  node: Box,
  alpha1: number,
  scaleX1: number,
  scaleY1: number,
  scaleX2: number,
  scaleY2: number,
  alpha2: number,
  time: number,
  delay = 0,
  done?: Done,
  ease?: Ease,
): void {
  node.alpha = alpha1;
  node.scaleX = scaleX1;
  node.scaleY = scaleY1;
  const ends = { alpha: alpha2, scaleX: scaleX2, scaleY: scaleY2 };
  tweens.to(node, ends, time, { delay, ease, done: done ?? undefined });
}

export function move(node: Box, x: number, y: number, time: number, done?: Done, delay = 0, ease?: Ease): void {
  tweens.to(node, { x, y }, time, { delay, ease, done: done ?? undefined });
}

export function move_Scale(
  node: Box,
  scale1: number,
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  scale2: number,
  time: number,
  delay = 0,
  ease?: Ease | null,
  done?: Done,
): void {
  node.scale(scale1);
  node.x = x1;
  node.y = y1;
  const ends = { x: x2, y: y2, scaleX: scale2, scaleY: scale2 };
  tweens.to(node, ends, time, { delay, ease: ease ?? undefined, done: done ?? undefined });
}

/** One breath: larger, smaller and back. */
export function circulation_scale(node: Box, range: number, time: number, delay = 0, done?: Done): void {
  const to = (scale: number, duration: number, then: () => void, wait = 0) =>
    tweens.to(node, { scaleX: scale, scaleY: scale }, duration, { delay: wait, done: then });
  const back = () => to(1, time / 2, () => done?.());
  const shrink = () => to(1 - range, (time * 2) / 3, back);
  to(1 + range, time, shrink, delay);
}

/** Swings out sideways and comes to rest. */
export function bomb_LeftRight(node: Box, maxScale: number, time: number, done?: Done, delay = 0): void {
  const steps: [scale: number, duration: number][] = [
    [maxScale, time],
    [0.85, time * 0.5],
    [maxScale * 0.9, time * 0.55],
    [0.95, time * 0.6],
    [1, time * 0.65],
  ];
  const play = (step: number, options: TweenOptions) => {
    const [scaleX, duration] = steps[step];
    const next = step + 1 < steps.length ? () => play(step + 1, {}) : () => done?.();
    tweens.to(node, { scaleX }, duration, { ...options, done: next });
  };
  play(0, { delay, ease: eases.cubicInOut });
}
