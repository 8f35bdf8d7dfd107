import { unique01 } from './arr';

/*
 * Whole numbers are rounded from the whole range, so each end is drawn half as often as a number between. The feel of
 * the game's effects depends on it.
 */

/** Draws 0 or 1. */
export function randomOneHalf(): number {
  return Math.floor(Math.random() * 2);
}

/** Draws the number or its opposite. */
export function randomSigned(value: number): number {
  return randomOneHalf() ? -value : value;
}

/** Draws a whole number from a to b, or from 0 to a. */
export function randomOneInt(a: number, b?: number): number {
  return draw(a, b, true);
}

/** Draws a number between a and b, in either order, or between 0 and a. */
export function randomOneBySection(a: number, b?: number, whole = false): number {
  if (b !== undefined && a > b) return randomOneBySection(b, a, whole);
  return draw(a, b, whole);
}

/** Draws `count` different numbers, in random order; fewer where there aren't as many. */
export function randomCountBySection(a: number, b?: number, count = 1, whole: boolean | null = true): number[] {
  const isWhole = whole !== false;
  const range = Math.abs((b ?? 0) - a);
  const possible = isWhole || !range ? Math.floor(range) + 1 : Number.POSITIVE_INFINITY;
  const wanted = Math.min(count || 1, possible);
  const drawn: number[] = [];
  while (drawn.length < wanted) {
    drawn.push(draw(a, b, isWhole));
    unique01(drawn);
  }
  return drawn;
}

/** Draws a number of a range, or of the default one; with `randomSign`, half of them are negative. */
export function randomNumerical(section: Range | null | undefined, defaultSection: Range, randomSign = false): number {
  const [a, b] = section ?? defaultSection;
  const value = randomOneBySection(a, b);
  return randomSign ? randomSigned(value) : value;
}

export type Range = [a: number, b: number];

function draw(a: number, b: number | undefined, whole: boolean): number {
  const offset = Math.random() * (b ? b - a : a);
  return (b ? a : 0) + (whole ? Math.round(offset) : offset);
}
