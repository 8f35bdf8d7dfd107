import type { Picture } from '#engine';

/**
 * Moves a lesson's hand along its arrow, again and again. `side` is 1 for the left, -1 for the right. A hand that `lifts`
 * goes back through the air before each swipe.
 */
export function showSwipe(
  arrow: Picture,
  hand: Picture,
  side: number,
  sinceMs: number,
  { length = SWIPE_UNITS, lifts = false } = {},
): void {
  const liftMs = lifts ? LIFT_MS : 0;
  const swipeMs = (sinceMs % (ROUND_MS + liftMs)) - liftMs;
  const isLifted = swipeMs < 0;
  const progress = Math.min(1, isLifted ? -swipeMs / LIFT_MS : swipeMs / SWIPE_MS);
  arrow.scaleX = side;
  arrow.width = length + ARROW_ENDS_UNITS;
  hand.x = side * length * (0.5 - progress * (2 - progress));
  hand.scaleX = hand.scaleY = isLifted ? LIFTED_SCALE : 1;
  hand.alpha = isLifted ? LIFTED_ALPHA : 1;
}

const SWIPE_MS = 280;
const LIFT_MS = 450;
const ROUND_MS = 800;
const SWIPE_UNITS = 250;
/** The length by which the arrow exceeds the swipe. */
const ARROW_ENDS_UNITS = 170;
const LIFTED_SCALE = 1.35;
const LIFTED_ALPHA = 0.65;
