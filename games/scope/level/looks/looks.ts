import { TUNING } from '../../core/tuning';

/**
 * The look of a level's scene: the original one, 0, in the levels that have a scene of their own; later the others in turn, 1
 * to 3, then these at another hour, 4 to 6, and then the original one again.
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

/** The number of looks that each scene has besides the original one. */
export const LOOKS = 3;
