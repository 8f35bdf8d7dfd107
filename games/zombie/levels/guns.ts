import { MAX_GUN_LEVEL } from '../framework/playerData';
import { type GunRow, RELOAD_FRAMES } from '../framework/tables';

/** The rows of the gun table: fifty for each gun. */
export function gunRows(): GunRow[] {
  return GUNS.flatMap((gun) => Array.from({ length: MAX_GUN_LEVEL }, (_, raised) => rowOf(gun, raised)));
}

/**
 * A gun at its first level, as a designer writes it. A battle counts whole frames, so each upgrade of fire rate and reload
 * takes off at least one. A new gun beats the cheaper one until that has been raised several times; at equal levels it is
 * always ahead, and each gun is the best in something. The three best are close, since a player may be offered any of them
 * for a trial.
 */
interface GunDesign {
  bullets: number;
  damage: number;
  /** The frames from one shot to the next. */
  shotFrames: number;
  reloadFrames: number;
}

/** The row of a gun after `raised` upgrades. */
function rowOf({ bullets, damage, shotFrames, reloadFrames }: GunDesign, raised: number): GunRow {
  const reload = reloadFrames - raised - Math.round(RELOAD_BONUS_FRAMES * (1 - RELOAD_BONUS_REST_FRACTION ** raised));
  return {
    bullets,
    dmg: Math.round(damage * (1 + FIRST_DAMAGE_GROWTH_FRACTION * raised ** DAMAGE_GROWTH_POWER)),
    atkGap: coolDownOf(shotFrames - raised),
    reloadTime: rounded(RELOAD_FRAMES / (reload - 0.5)),
    lvlupCost: Math.round((FIRST_PRICE_GOLD * PRICE_GROWTH_FACTOR ** raised) / 10) * 10,
  };
}

/** The cool-down of a gun that fires every `frames` frames: it ends in the frame before. Rounded up, it would end later. */
function coolDownOf(frames: number): number {
  return Math.floor(((frames - 1) / 60) * 1e4) / 1e4;
}

function rounded(value: number): number {
  return Number(value.toFixed(4));
}

const GUNS: GunDesign[] = [
  { bullets: 6, damage: 55, shotFrames: 66, reloadFrames: 84 }, // a rifle, reloaded in no time
  { bullets: 8, damage: 48, shotFrames: 56, reloadFrames: 102 },
  { bullets: 12, damage: 100, shotFrames: 54, reloadFrames: 90 },
  { bullets: 16, damage: 145, shotFrames: 58, reloadFrames: 108 }, // no other hits as hard
  { bullets: 30, damage: 140, shotFrames: 52, reloadFrames: 130 }, // the fastest, with the largest magazine
];

/** The fraction that a gun's first upgrade adds to its damage. */
const FIRST_DAMAGE_GROWTH_FRACTION = 0.12;
/** The damage that `n` upgrades add grows with this power of `n`. */
const DAMAGE_GROWTH_POWER = 0.8;
/** The frames that all upgrades together take off a reload, beyond one each. Most of them go at first. */
const RELOAD_BONUS_FRAMES = 32;
/** The fraction of the remaining bonus frames that each upgrade leaves to the later ones. */
const RELOAD_BONUS_REST_FRACTION = 0.78;
const FIRST_PRICE_GOLD = 180;
const PRICE_GROWTH_FACTOR = 1.1;
