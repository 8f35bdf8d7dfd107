import type { GunEntry } from '../framework/playerData';
import { gunRows } from '../levels/guns';
import type { LevelDesign } from '../levels/levels';

/**
 * For each level, the gun that an average player has by then, who watches no videos. He buys the lowest upgrade of his gun
 * after each level, until he saves for a better one.
 */
export function gunsOf(levels: LevelDesign[]): GunEntry[] {
  let gold = 0;
  let gun: GunEntry = { id: 2, level: [1, 1, 1] };
  return levels.map((_, i) => {
    const level = i + 1;
    if (i) gold += KILL_GOLD * zombiesOf(levels[i - 1]) * (level > FIRST_LOSSES_LEVEL ? LATER_KILLS : 1);
    if (gun.id !== DREAM_GUN && level >= DREAM_LEVEL) {
      if (gold < DREAM_PRICE) return gun;
      gold -= DREAM_PRICE;
      gun = { id: DREAM_GUN, level: [1, 1, 1] };
    }
    for (let price = nextPrice(gun); gold >= price; price = nextPrice(gun)) {
      gold -= price;
      gun = raised(gun);
    }
    return gun;
  });
}

export function zombiesOf({ groups }: LevelDesign): number {
  return groups.reduce((sum, { count }) => sum + count, 0);
}

/** What the lowest upgrade costs. */
export function nextPrice({ id, level }: GunEntry): number {
  return rows[(id - 1) * 50 + Math.min(...level) - 1].lvlupCost;
}

function raised({ id, level }: GunEntry): GunEntry {
  const track = level.indexOf(Math.min(...level));
  return { id, level: level.map((one, i) => one + Number(i === track)) as GunEntry['level'] };
}

const KILL_GOLD = 35;
/** The gun that he saves for, its price, and the level from which on he does. */
const DREAM_GUN = 3;
const DREAM_PRICE = 3000;
const DREAM_LEVEL = 6;
/** Once he loses battles, he kills so many for each zombie of a level. */
const LATER_KILLS = 1.2;
const FIRST_LOSSES_LEVEL = 6;

const rows = gunRows();
