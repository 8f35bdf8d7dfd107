/** The number of a level's arena, 1 to 5. */
export function arenaOf(level: number): number {
  return ARENAS[(level <= 5 ? level - 1 : level) % 5];
}

/** The arenas of five levels in a row. From level 6 on they come one level earlier. */
const ARENAS = [3, 4, 5, 3, 1];
