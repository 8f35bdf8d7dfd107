import { TUNING } from '../../core/tuning';

/** How many looks each scene has besides the one in which the player has met it first. */
export const LOOKS = 3;

/**
 * The look of a level's scene: 0 in the levels that have a scene of their own; later the others in turn, 1 to 3, then those at
 * another hour, 4 to 6, and at last the one that the player knows.
 */
export function lookOf(level: number): number {
  return Math.max(0, level - TUNING.levelMax) % (2 * LOOKS + 1);
}

/** The model of a look, and whether it has another hour than its own. */
export function partsOf(look: number): { model: number; isAtOtherHour: boolean } {
  return { model: look > LOOKS ? look - LOOKS : look, isAtOtherHour: look > LOOKS };
}

/** The first level whose scene has that look. */
export function levelOf(look: number): number {
  return TUNING.levelMax + (look || 2 * LOOKS + 1);
}
