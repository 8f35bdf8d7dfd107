import type { GunEntry } from '../framework/playerData';
import { gunRowOf } from '../framework/tables';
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
    if (i) gold += KILL_GOLD * zombiesOf(levels[i - 1]) * (level > FIRST_LOSSES_LEVEL ? REPEATED_KILLS_FACTOR : 1);
    if (gun.id !== DREAM_GUN_ID && level >= DREAM_LEVEL) {
      if (gold < DREAM_PRICE_GOLD) return gun;
      gold -= DREAM_PRICE_GOLD;
      gun = { id: DREAM_GUN_ID, level: [1, 1, 1] };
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
  return gunRowOf(rows, id, Math.min(...level)).lvlupCost;
}

function raised({ id, level }: GunEntry): GunEntry {
  const track = level.indexOf(Math.min(...level));
  return { id, level: level.map((one, i) => one + Number(i === track)) as GunEntry['level'] };
}

export const KILL_GOLD = 35;
/** The gun that he saves for, its price, and the level from which on he does. */
const DREAM_GUN_ID = 3;
const DREAM_PRICE_GOLD = 3000;
const DREAM_LEVEL = 6;
/** Once he loses battles and repeats them, he kills more than the zombies of one battle until he wins a level. */
const REPEATED_KILLS_FACTOR = 1.2;
const FIRST_LOSSES_LEVEL = 6;

const rows = gunRows();
