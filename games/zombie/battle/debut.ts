import { eases, type Node3D, tweens } from '#engine';
import { GameData } from '../framework/gameData';
import { PlayerData } from '../framework/playerData';
import { playEffect } from './effects';

/** How much larger it is when it steps out, and for how many ms it shrinks. */
const [SIZE, LENGTH] = [1.5, 900];

/** The first zombie of a kind that no earlier level has comes in a burst of light, larger than life. */
export function celebrateDebut(zombie: Node3D, type: number): void {
  if (!isNew(type)) return;
  playEffect('Debut', zombie, { x: 0, y: 0, z: 0 });
  const { x, y, z } = zombie.scale;
  zombie.scale.set(x * SIZE, y * SIZE, z * SIZE);
  tweens.to(zombie.scale, { x, y, z }, LENGTH, { ease: eases.backIn });
}

/** In the first level, they all are, and none stands out. The last level repeats for ever. */
function isNew(type: number): boolean {
  const played = Math.min(PlayerData.Level - 1, GameData.levelConifg.length);
  const earlier = Array.from({ length: played }, (_, i) => GameData.getLevelConfig(i + 1)).flat();
  return earlier.length > 0 && !earlier.some(({ zobieType: [first, last = first] }) => first <= type && type <= last);
}
