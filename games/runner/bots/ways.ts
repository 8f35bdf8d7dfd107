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

/**
 * Finds the most valuable way over a stretch of road by dynamic programming. In each step, `stride` long, it moves by
 * one column at most. Without `x` it may begin anywhere.
 */
export function bestWay(chances: Chance[], start: number, end: number, stride: number, x?: number): Way {
  const worths = worthsOf(chances, start, Math.max(Math.ceil((end - start) / stride), 1), stride);
  for (let row = worths.length - 2; row >= 0; row -= 1) {
    const next = worths[row + 1];
    for (const column of COLUMNS.keys()) worths[row][column] += next[bestNear(next, column)];
  }
  const [first] = worths;
  let column = x === undefined ? first.indexOf(Math.max(...first)) : nearestColumn(x);
  const steps = worths.map((row, i) => {
    if (i) column = bestNear(row, column);
    return COLUMNS[column];
  });
  return { worth: first[COLUMNS.indexOf(steps[0])], steps };
}

/** For each column in which a stretch can be entered: those in which it can be left without touching anything. */
export function passages(obstacles: Chance[], start: number, end: number, stride: number): number[][] {
  const worths = worthsOf(obstacles, start, Math.ceil((end - start) / stride), stride);
  const goOn = (columns: number[], row: number[]) =>
    [...row.keys()].filter((to) => row[to] === 0 && columns.some((column) => Math.abs(column - to) < 2));
  return COLUMNS.map((_, from) => worths.reduce(goOn, [from]));
}

/** The value of each column, row by row. */
function worthsOf(chances: Chance[], start: number, count: number, stride: number): number[][] {
  const worths = Array.from({ length: count }, () => COLUMNS.map(() => 0));
  for (const { x, z, wide, long, worth } of chances) {
    const [side, reach] = worth > 0 ? [wide - 1, 0] : [wide, long]; // good ones count once, and only if met squarely
    const first = Math.round((z - reach - start) / stride);
    const last = Math.round((z + reach - start) / stride);
    for (let row = Math.max(first, 0); row <= last && row < count; row += 1) {
      for (const [i, column] of COLUMNS.entries()) if (Math.abs(column - x) < side) worths[row][i] += worth;
    }
  }
  return worths;
}

/** The most valuable of a column and its neighbours: the column itself if they are equal. */
function bestNear(row: number[], column: number): number {
  let best = column;
  for (const side of [column - 1, column + 1]) if (row[side] > row[best]) best = side;
  return best;
}

function nearestColumn(x: number): number {
  return Math.min(Math.max(Math.round((COLUMNS[0] - x) / 2), 0), COLUMNS.length - 1);
}

/** The distance that the girl runs at her highest speed while a finger moves her from one column to the next. */
export const STRIDE_METRES = 4;

/** The x of the columns that ways lead over, from left to right. */
const COLUMNS = Array.from({ length: STEERING_REACH_METRES + 1 }, (_, i) => STEERING_REACH_METRES - 2 * i);
