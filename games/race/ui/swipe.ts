import type { Picture } from '#engine';

/** Moves a lesson's hand along its arrow, again and again. `side` is 1 for the left, -1 for the right. */
export function showSwipe(arrow: Picture, hand: Picture, side: number, sinceMs: number, length = SWIPE_UNITS): void {
  const progress = Math.min(1, (sinceMs % ROUND_MS) / SWIPE_MS);
  arrow.scaleX = side;
  arrow.width = length + ARROW_ENDS_UNITS;
  hand.x = side * length * (0.5 - progress * (2 - progress));
}

const SWIPE_MS = 280;
const ROUND_MS = 800;
const SWIPE_UNITS = 250;
/** The length by which the arrow exceeds the swipe. */
const ARROW_ENDS_UNITS = 170;
