import { VynControl } from '../../../vyn/vyn';

/** Whether the player still gets hints that never change. */
export function isBeginner(): boolean {
  return VynControl.Game.levelDisplay <= LEARNING_LEVELS;
}

const LEARNING_LEVELS = 3;
