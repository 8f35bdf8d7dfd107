import { type GunEntry, MAX_GUN_LEVEL } from './playerData';

/* The game's three tables in `res/config/`, which `levels/make.ts` writes: their rows, and how these are read. */

/** One of the 50 levels of a gun; each upgrade track reads its own column of the row of its level. */
export interface GunRow {
  /** The size of the magazine. That in a gun's first row holds for all its levels. */
  bullets: number;
  dmg: number;
  /** Seconds between two shots. */
  atkGap: number;
  /** A factor on the speed of reloading. */
  reloadTime: number;
  /** The price of the next level. */
  lvlupCost: number;
}

type Group = 1 | 2 | 3;

/**
 * The three groups of zombies of a level: their number, their types (JSON text of one, or of first and last), and the seconds
 * between two of them. The title says in a word what is special about the level.
 */
export type LevelRow = Record<`Spot${Group}spawnTotal` | `spawnGap${Group}`, number> &
  Record<`spawnMonsterPool${Group}` | 'title', string>;

/** Hit points and speed at a level: `hp1` and `speed1` of most zombies, `hp2` and `speed2` of the fat ones. */
export interface MonsterRow {
  hp1: number;
  speed1: number;
  hp2: number;
  speed2: number;
}

/** The stats of a gun at its levels. */
export interface GunStats {
  dmg: number;
  /** Seconds between two shots. */
  cd: number;
  /** A factor on the speed of reloading. */
  reloadTime: number;
  /** The size of the magazine. */
  bullets: number;
  /** The prices of the next levels of damage, fire rate and reload. */
  cost: number[];
  GunNum: number;
}

export interface SpawnGroup {
  count: number;
  /** One type of zombie, or the first and the last of a range. */
  zobieType: number[];
  /** Seconds between two zombies. */
  time: number;
}

export function gunRowOf(rows: GunRow[], id: number, level: number): GunRow {
  return rows[(id - 1) * MAX_GUN_LEVEL + level - 1];
}

export function gunStatsOf(rows: GunRow[], { id, level }: GunEntry): GunStats {
  const [damage, fireRate, reload] = level.map((trackLevel) => gunRowOf(rows, id, trackLevel));
  return {
    dmg: damage.dmg,
    cd: fireRate.atkGap,
    reloadTime: reload.reloadTime,
    bullets: gunRowOf(rows, id, 1).bullets,
    cost: [damage, fireRate, reload].map(({ lvlupCost }) => lvlupCost),
    GunNum: id,
  };
}

export function reloadFrames({ reloadTime }: Pick<GunStats, 'reloadTime'>): number {
  return Math.ceil(RELOAD_FRAMES / reloadTime);
}

/** The row of a level in the table of levels or monsters. The last row holds for all later levels, too. */
export function levelRowOf<Row>(rows: Row[], level: number): Row {
  return rows[Math.min(level, rows.length) - 1];
}

export function spawnGroupsOf(row: LevelRow): SpawnGroup[] {
  return ([1, 2, 3] as const).map((group) => ({
    count: row[`Spot${group}spawnTotal`],
    zobieType: JSON.parse(row[`spawnMonsterPool${group}`]),
    time: row[`spawnGap${group}`],
  }));
}

export function zombieStatsOf({ hp1, speed1, hp2, speed2 }: MonsterRow, type: number): { hp: number; speed: number } {
  return type < FIRST_FAT_TYPE ? { hp: hp1, speed: speed1 } : { hp: hp2, speed: speed2 };
}

/** The length of a reload at a `reloadTime` of 1. */
export const RELOAD_FRAMES = 25;
/** The first type of the fat zombies, which have hit points and a speed of their own. */
const FIRST_FAT_TYPE = 11;
