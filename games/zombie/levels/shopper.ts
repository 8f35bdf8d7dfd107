import { type GunEntry, newGun } from '../framework/playerData';
import { GUN_PRICES, KILL_GOLD } from '../framework/prices';
import { gunRowOf } from '../framework/tables';
import { gunRows } from './guns';
import type { LevelDesign } from './levels';

/**
 * For each level, the gun that an average player has by then, who watches no videos. He buys the lowest upgrade of his gun
 * after each level, until he saves for a better one.
 */
export function gunsOf(levels: LevelDesign[]): GunEntry[] {
  let gold = 0;
  let gun = newGun(FIRST_GUN_ID);
  return levels.map((_, i) => {
    const level = i + 1;
    if (i) gold += KILL_GOLD * zombiesOf(levels[i - 1]) * (level > FIRST_LOSSES_LEVEL ? REPEATED_KILLS_FACTOR : 1);
    if (gun.id !== DREAM_GUN_ID && level >= DREAM_LEVEL) {
      if (gold < GUN_PRICES[DREAM_GUN_ID]) return gun;
      gold -= GUN_PRICES[DREAM_GUN_ID];
      gun = newGun(DREAM_GUN_ID);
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

/** The price of the next upgrade on a gun's lowest track. */
export function nextPrice({ id, level }: GunEntry): number {
  return gunRowOf(rows, id, Math.min(...level)).lvlupCost;
}

function raised({ id, level }: GunEntry): GunEntry {
  const track = level.indexOf(Math.min(...level));
  return { id, level: level.map((trackLevel, i) => trackLevel + Number(i === track)) as GunEntry['level'] };
}

const FIRST_GUN_ID = 2;
/** The better gun that the player saves for. */
const DREAM_GUN_ID = 3;
/** From this level on the player saves for the better gun. */
const DREAM_LEVEL = 6;
/** From this level on the player loses some battles, and repeats them. */
const FIRST_LOSSES_LEVEL = 6;
/** The factor on the kills before a victory, once a player has to repeat battles. */
const REPEATED_KILLS_FACTOR = 1.2;

const rows = gunRows();
