import type { Node3D } from '#engine';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { playEffect } from './effects';

/** Shows a burst of light around a zombie whose type no earlier level has. */
export function welcomeNewcomer(zombie: Node3D, type: number): void {
  if (isNew(type)) playEffect('Debut', zombie, { x: 0, y: 0, z: 0 });
}

/** Whether no earlier level has this type. In the first level none counts as new, since all are. */
function isNew(type: number): boolean {
  const played = Math.min(PlayerData.Level - 1, GameData.levelConifg.length); // the last row holds for all later levels
  const earlier = Array.from({ length: played }, (_, i) => GameData.getLevelConfig(i + 1)).flat();
  return earlier.length > 0 && !earlier.some(({ zobieType: [first, last = first] }) => first <= type && type <= last);
}
