import type { Node3D } from '#engine';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { playEffect } from './effects';

/** A zombie of a kind that no earlier level has comes in a burst of light. */
export function welcomeNewcomer(zombie: Node3D, type: number): void {
  if (isNew(type)) playEffect('Debut', zombie, { x: 0, y: 0, z: 0 });
}

/** Whether no level before the current one has this type. In the first level no type counts as new, since all are. */
function isNew(type: number): boolean {
  const played = Math.min(PlayerData.Level - 1, GameData.levelConifg.length); // the last level repeats for ever
  const earlier = Array.from({ length: played }, (_, i) => GameData.getLevelConfig(i + 1)).flat();
  return earlier.length > 0 && !earlier.some(({ zobieType: [first, last = first] }) => first <= type && type <= last);
}
