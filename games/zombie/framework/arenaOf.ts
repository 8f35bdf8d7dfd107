/** Arenas of the first five levels, and of the later ones by the remainder of a division by 5. */
const FIRST_ARENAS = [3, 4, 5, 3, 1];
const LATER_ARENAS = [3, 4, 5, 3, 1];

export function arenaOf(level: number): number {
  return level <= 5 ? FIRST_ARENAS[level - 1] : LATER_ARENAS[level % 5];
}
