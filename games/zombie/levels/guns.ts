import type { GunRow } from '../framework/tables';

/** The tables' rows of all guns, fifty for each. */
export function gunRows(): GunRow[] {
  return GUNS.flatMap((gun) => Array.from({ length: LEVELS }, (_, raised) => rowOf(gun, raised)));
}

/**
 * What a designer says of a gun at its first level. Frames are what a battle counts in, so each upgrade of fire rate and
 * reload takes one off at least: none is paid for nothing. A new gun beats the cheaper one until that has been raised
 * several times; at equal levels it is always ahead, and each gun is the best in something.
 */
interface GunDesign {
  bullets: number;
  damage: number;
  /** From shot to shot. */
  shotFrames: number;
  reloadFrames: number;
}

const GUNS: GunDesign[] = [
  { bullets: 6, damage: 46, shotFrames: 66, reloadFrames: 84 }, // a rifle, reloaded in no time
  { bullets: 8, damage: 40, shotFrames: 56, reloadFrames: 102 },
  { bullets: 12, damage: 78, shotFrames: 54, reloadFrames: 90 },
  { bullets: 16, damage: 150, shotFrames: 64, reloadFrames: 118 }, // no other hits as hard
  { bullets: 30, damage: 140, shotFrames: 52, reloadFrames: 130 }, // the fastest, with the largest magazine
];

const LEVELS = 50;

/** Which part of its damage the first upgrade adds. The gain of `n` upgrades is a power of `n`. */
const DAMAGE_GROWTH = 0.12;
const GROWTH_POWER = 0.8;
/** What upgrades take off a reload beyond a frame each, most of it at first. */
const RELOAD_BONUS_FRAMES = 32;

const FIRST_PRICE = 180;
const PRICE_GROWTH = 1.1;

/** The frames of a reload at speed 1. */
const RELOAD_FRAMES = 25;

/** `raised` counts from 0. */
function rowOf({ bullets, damage, shotFrames, reloadFrames }: GunDesign, raised: number): GunRow {
  const reload = reloadFrames - raised - Math.round(RELOAD_BONUS_FRAMES * (1 - 0.78 ** raised));
  return {
    bullets,
    dmg: Math.round(damage * (1 + DAMAGE_GROWTH * raised ** GROWTH_POWER)),
    atkGap: coolDownOf(shotFrames - raised),
    reloadTime: rounded(RELOAD_FRAMES / (reload - 0.5)),
    lvlupCost: Math.round((FIRST_PRICE * PRICE_GROWTH ** raised) / 10) * 10,
  };
}

/** The cool-down of a gun that fires every `frames` frames: it ends in the frame before. Rounded up, it would end later. */
function coolDownOf(frames: number): number {
  return Math.floor(((frames - 1) / 60) * 1e4) / 1e4;
}

function rounded(value: number): number {
  return Number(value.toFixed(4));
}
