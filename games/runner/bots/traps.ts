import { ROW_METRES } from '../levels/segments';
import { badOnes } from './chances';
import type { Thing } from './things';
import { passages, STRIDE_METRES } from './ways';

/** For each bubble group that may have the right colour: the exits that each entry reaches without a mistake. */
export type Stretch = number[][][];

export function stretchOf(things: Thing[], length: number, rightGroups: string[]): Stretch {
  return rightGroups.map((right) =>
    passages(badOnes(things, right), -ROW_METRES / 2, length - ROW_METRES / 2, STRIDE_METRES),
  );
}

/**
 * Finds a stretch after which random colours or segments may leave no way, or -1. An entry of a stretch is safe if from
 * there a safe entry of the next one can be reached, whichever comes `after` it. A trap has no safe entry.
 */
export function findTrap(stretches: Stretch[], after: (i: number) => Stretch[]): number {
  const safe = new Map(stretches.flat().map((ends) => [ends, ends.map(() => true)]));
  const isSafe = (columns: number[], next: Stretch[]) =>
    columns.length > 0 && next.flat().every((ends) => columns.some((column) => safe.get(ends)?.[column]));
  for (let isDone = false; !isDone; ) {
    isDone = true;
    for (const [i, stretch] of stretches.entries()) {
      for (const ends of stretch) {
        const before = safe.get(ends) as boolean[];
        const now = ends.map((columns, entry) => before[entry] && isSafe(columns, after(i)));
        if (!now.includes(true)) return i;
        if (now.some((isStill, entry) => isStill !== before[entry])) isDone = false;
        safe.set(ends, now);
      }
    }
  }
  return -1;
}
