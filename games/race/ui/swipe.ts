import type { Picture } from '#engine';

/** Lets a lesson's hand swipe by `way` along its arrow, again and again. `side` is 1 for the left, -1 for the right. */
export function showSwipe(arrow: Picture, hand: Picture, side: number, sinceMs: number, way = HAND_WAY_UNITS): void {
  const progress = Math.min(1, (sinceMs % ROUND_MS) / SWIPE_MS);
  arrow.scaleX = side;
  arrow.width = way + ARROW_ENDS_UNITS;
  hand.x = side * way * (0.5 - progress * (2 - progress));
}

const SWIPE_MS = 280;
const ROUND_MS = 800;
const HAND_WAY_UNITS = 250;
/** How much longer the arrow is than the way of the hand. */
const ARROW_ENDS_UNITS = 170;
