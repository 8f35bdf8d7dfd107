import { VynControl } from '../../../vyn/vyn';

/** Whether the player is still new enough to get basic hints. */
export function isBeginner(): boolean {
  return VynControl.Game.levelDisplay <= LEARNING_LEVELS;
}

const LEARNING_LEVELS = 3;
