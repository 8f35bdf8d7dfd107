/* The rows of the game's three tables in `res/config/`, which `levels/make.ts` writes. */

/** One of the 50 levels of a gun; each upgrade track reads its own column of the row of its level. */
export interface GunRow {
  /** The magazine; that of a gun's first row holds for all its levels. */
  bullets: number;
  dmg: number;
  /** Seconds between two shots. */
  atkGap: number;
  /** How many times as fast as 25 frames a reload is. */
  reloadTime: number;
  /** The price of the next level. */
  lvlupCost: number;
}

type Group = 1 | 2 | 3;

/**
 * The three groups of zombies of a level: how many, of which types (JSON text of one, or of first and last), how often. The
 * title says in a word what is special about the level.
 */
export type LevelRow = Record<`Spot${Group}spawnTotal` | `spawnGap${Group}`, number> &
  Record<`spawnMonsterPool${Group}` | 'title', string>;

/** Hit points and speed at a level: 1 of most zombies, 2 of the fat ones. */
export interface MonsterRow {
  hp1: number;
  speed1: number;
  hp2: number;
  speed2: number;
}
