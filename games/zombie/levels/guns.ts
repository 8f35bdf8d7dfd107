import type { GunRow } from '../framework/tables';

/**
 * What a designer says of a gun at its first level. Each upgrade gives less than the one before it, so that the first ones
 * are felt in the next battle: damage rises by about a sixth, the fire rate by a twelfth. A new gun beats the cheaper one
 * until that has been raised several times, and at equal levels it is always ahead.
 */
interface GunDesign {
  bullets: number;
  damage: number;
  /** Frames from shot to shot. */
  frames: number;
  /** Which part of the damage and of the fire rate the first upgrade adds. */
  growth: { damage: number; rate: number };
  /** Frames of a reload. */
  reload: number;
}

const GUNS: GunDesign[] = [
  { bullets: 15, damage: 24, frames: 30, growth: { damage: 0.18, rate: 0.078 }, reload: 102 }, // a rifle, shot by shot
  { bullets: 30, damage: 18, frames: 18, growth: { damage: 0.18, rate: 0.1 }, reload: 112 },
  { bullets: 40, damage: 30, frames: 14, growth: { damage: 0.14, rate: 0.08 }, reload: 102 }, // a light submachine gun
  { bullets: 60, damage: 43, frames: 15, growth: { damage: 0.14, rate: 0.067 }, reload: 122 }, // heavy, and its drum lasts
  { bullets: 120, damage: 26, frames: 6, growth: { damage: 0.14, rate: 0.044 }, reload: 132 }, // a hail of small bullets
];

const LEVELS = 50;
/** How much of the first upgrade's gain is left for later ones: the gain of `n` upgrades is this power of `n`. */
const FADING = 0.8;
/** A reload gets shorter by a frame with each upgrade, and by so many more in all, most of them at first. */
const FASTER = 32;

/** The frames of a reload at speed 1. */
const RELOAD = 25;

export function gunRows(): GunRow[] {
  return GUNS.flatMap((gun) => Array.from({ length: LEVELS }, (_, i) => rowOf(gun, i)));
}

/** `raised` counts from 0. */
function rowOf({ bullets, damage, frames, growth, reload }: GunDesign, raised: number): GunRow {
  const gain = raised ** FADING;
  return {
    bullets,
    dmg: Math.round(damage * (1 + growth.damage * gain)),
    atkGap: rounded(frames / (1 + growth.rate * gain) / 60),
    reloadTime: rounded(RELOAD / (reload - Math.round(raised + FASTER * (1 - 0.78 ** raised)) - 0.5)),
    lvlupCost: Math.round((180 * 1.1 ** raised) / 10) * 10,
  };
}

function rounded(value: number): number {
  return Number(value.toFixed(4));
}
