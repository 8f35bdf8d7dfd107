import type { GunEntry } from '../framework/playerData';
import { gunRows } from '../levels/guns';
import type { LevelDesign } from '../levels/levels';

const KILL = 35;
/** The gun that he saves for, its price, and the level from which on he does. */
const DREAM = { id: 3, price: 3000, from: 6 };
/** Kills for each zombie of a level, those in lost battles included. */
const KILLS = { early: 1, later: 1.2, from: 6 };

const rows = gunRows();

/**
 * For each level, the gun that an average player has by then, who watches no videos. He buys the lowest upgrade of his gun
 * after each level, until he saves for a better one.
 */
export function gunsOf(levels: LevelDesign[]): GunEntry[] {
  let gold = 0;
  let gun: GunEntry = { id: 2, level: [1, 1, 1] };
  return levels.map((_, i) => {
    const level = i + 1;
    if (i) gold += KILL * zombiesOf(levels[i - 1]) * (level > KILLS.from ? KILLS.later : KILLS.early);
    if (gun.id !== DREAM.id && level >= DREAM.from) {
      if (gold < DREAM.price) return gun;
      gold -= DREAM.price;
      gun = { id: DREAM.id, level: [1, 1, 1] };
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
