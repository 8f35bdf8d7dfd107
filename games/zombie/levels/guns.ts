import type { GunRow } from '../framework/tables';

/**
 * What a designer says of a gun. Its fire rate is given in frames from shot to shot, at the levels 1, 20 and 50; a reload
 * gets shorter by two frames with each level up to 20, then by one. A new gun beats the cheaper one until that has been
 * raised several times, and at equal levels it is always ahead.
 */
interface GunDesign {
  bullets: number;
  /** Damage at level 1, and how much of it each further level adds. */
  damage: number;
  growth: number;
  frames: [first: number, twentieth: number, last: number];
  reload: number;
}

const GUNS: GunDesign[] = [
  { bullets: 15, damage: 24, growth: 0.08, frames: [30, 17, 11], reload: 90 }, // a rifle, shot by shot
  { bullets: 30, damage: 18, growth: 0.08, frames: [18, 9, 6], reload: 100 },
  { bullets: 40, damage: 30, growth: 0.06, frames: [14, 7.5, 5], reload: 90 }, // a light submachine gun
  { bullets: 60, damage: 43, growth: 0.06, frames: [15, 8.5, 6], reload: 110 }, // heavy, and its drum lasts
  { bullets: 120, damage: 26, growth: 0.06, frames: [6, 4, 3], reload: 120 }, // a hail of small bullets
];

const LEVELS = 50;

/** The frames of a reload at speed 1. */
const RELOAD = 25;

export function gunRows(): GunRow[] {
  return GUNS.flatMap((gun) => Array.from({ length: LEVELS }, (_, i) => rowOf(gun, i)));
}

/** `raised` counts from 0. */
function rowOf({ bullets, damage, growth, frames, reload }: GunDesign, raised: number): GunRow {
  return {
    bullets,
    dmg: Math.round(damage * (1 + growth * raised)),
    atkGap: rounded(between(frames, raised) / 60),
    reloadTime: rounded(RELOAD / (reload - raised - Math.min(raised, 19) - 0.5)),
    lvlupCost: Math.round((110 * 1.115 ** raised) / 10) * 10,
  };
}

function between([first, twentieth, last]: GunDesign['frames'], raised: number): number {
  if (raised < 20) return first + ((twentieth - first) * raised) / 19;
  return twentieth + ((last - twentieth) * (raised - 19)) / 30;
}

function rounded(value: number): number {
  return Number(value.toFixed(4));
}
