import { STEERING_REACH_METRES } from '../script/Game/rules';
import type { Spot } from './things';

/** An area of the road, and the value of touching it. */
export interface Chance extends Spot {
  worth: number;
}

export interface Way {
  worth: number;
  /** The x of each step. */
  steps: number[];
}

/** How far the girl runs at her highest speed while a finger moves her from one place to the next. */
export const STRIDE_METRES = 4;

/** The x of the places that ways lead over, from left to right. */
const PLACES = Array.from({ length: STEERING_REACH_METRES + 1 }, (_, i) => STEERING_REACH_METRES - 2 * i);

/**
 * Finds the most valuable way over a stretch of road by dynamic programming. In each step, `stride` long, it moves by
 * one place at most. Without `x` it may begin anywhere.
 */
export function bestWay(chances: Chance[], start: number, end: number, stride: number, x?: number): Way {
  const worths = worthsOf(chances, start, Math.max(Math.ceil((end - start) / stride), 1), stride);
  for (let row = worths.length - 2; row >= 0; row -= 1) {
    const next = worths[row + 1];
    for (const place of PLACES.keys()) worths[row][place] += next[bestNear(next, place)];
  }
  const [first] = worths;
  let place = x === undefined ? first.indexOf(Math.max(...first)) : nearestPlace(x);
  const steps = worths.map((row, i) => {
    if (i) place = bestNear(row, place);
    return PLACES[place];
  });
  return { worth: first[PLACES.indexOf(steps[0])], steps };
}

/** For each place at which a stretch can be entered: those at which it can be left without touching anything. */
export function passages(obstacles: Chance[], start: number, end: number, stride: number): number[][] {
  const worths = worthsOf(obstacles, start, Math.ceil((end - start) / stride), stride);
  const goOn = (places: number[], row: number[]) =>
    [...row.keys()].filter((to) => row[to] === 0 && places.some((place) => Math.abs(place - to) < 2));
  return PLACES.map((_, from) => worths.reduce(goOn, [from]));
}

/** What each place is worth, row by row. */
function worthsOf(chances: Chance[], start: number, count: number, stride: number): number[][] {
  const worths = Array.from({ length: count }, () => PLACES.map(() => 0));
  for (const { x, z, wide, long, worth } of chances) {
    const [side, reach] = worth > 0 ? [wide - 1, 0] : [wide, long]; // good ones count once, and only if met squarely
    const first = Math.round((z - reach - start) / stride);
    const last = Math.round((z + reach - start) / stride);
    for (let row = Math.max(first, 0); row <= last && row < count; row += 1) {
      for (const [i, place] of PLACES.entries()) if (Math.abs(place - x) < side) worths[row][i] += worth;
    }
  }
  return worths;
}

/** The most valuable of a place and its neighbours: the place itself if they are equal. */
function bestNear(row: number[], place: number): number {
  let best = place;
  for (const side of [place - 1, place + 1]) if (row[side] > row[best]) best = side;
  return best;
}

function nearestPlace(x: number): number {
  return Math.min(Math.max(Math.round((PLACES[0] - x) / 2), 0), PLACES.length - 1);
}
