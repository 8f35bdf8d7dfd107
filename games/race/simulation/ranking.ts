import type { PlayerCmp } from './playerCmp';

/**
 * The order of racers: who has finished comes first, by time; the others by the way that they have come. `sort` is stable, so
 * equal ones keep their places.
 */
export function compareRacers(a: PlayerCmp, b: PlayerCmp): number {
  if (a.isFinished && b.isFinished) return a.finishTime - b.finishTime;
  if (a.isFinished !== b.isFinished) return a.isFinished ? -1 : 1;
  return b.moveDistance - a.moveDistance;
}
