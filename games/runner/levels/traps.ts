import { badOnes } from './chances';
import { ROW } from './segments';
import type { Thing } from './things';
import { passages, STRIDE } from './ways';

/** For each group of bubbles that may turn out right: where she gets to from each place, touching nothing bad. */
export type Stretch = number[][][];

export function stretchOf(things: Thing[], length: number, rightGroups: string[]): Stretch {
  return rightGroups.map((right) => passages(badOnes(things, right), -ROW / 2, length - ROW / 2, STRIDE));
}

/**
 * Finds a stretch from which chance may leave no way out, if there is one. A place to enter a stretch is safe when from
 * there, whatever comes `after` it, she gets to a safe place of that; a trap has none.
 */
export function findTrap(stretches: Stretch[], after: (i: number) => Stretch[]): number {
  const safe = new Map(stretches.flat().map((ends) => [ends, ends.map(() => true)]));
  const isSafe = (places: number[], next: Stretch[]) =>
    places.length > 0 && next.flat().every((ends) => places.some((place) => safe.get(ends)?.[place]));
  for (let isDone = false; !isDone; ) {
    isDone = true;
    for (const [i, stretch] of stretches.entries()) {
      for (const ends of stretch) {
        const before = safe.get(ends) as boolean[];
        const now = ends.map((places, entry) => before[entry] && isSafe(places, after(i)));
        if (!now.includes(true)) return i;
        if (now.some((isStill, entry) => isStill !== before[entry])) isDone = false;
        safe.set(ends, now);
      }
    }
  }
  return -1;
}
