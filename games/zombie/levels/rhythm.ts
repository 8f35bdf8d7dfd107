import type { LevelDesign } from './levels';

/** The times at which the zombies of a level come, in seconds. */
export function arrivalsOf(groups: LevelDesign['groups']): number[] {
  const times = groups.flatMap(({ count, gap }) => Array.from({ length: count }, (_, i) => (i + 1) * gap));
  return times.sort((a, b) => a - b);
}

/** The numbers of zombies that come in the first, the second and the last third of a level. */
export function riseOf(groups: LevelDesign['groups']): [number, number, number] {
  const times = arrivalsOf(groups);
  const third = times[times.length - 1] / 3;
  const until = (end: number) => times.filter((time) => time <= end + 0.05).length; // gaps are rounded
  return [until(third), until(2 * third) - until(third), times.length - until(2 * third)];
}
