/*
 * Checks the designs of levels and the table of guns against fixed limits, and returns the faults
 * as sentences. Each test pairs the end of a sentence with the condition under which it holds, and
 * `faultsOf` puts the number of the level or row in front, counted from 1. An empty list means
 * that no test found anything.
 */
import { listOf } from '#tools';
import { GUN_COUNT, MAX_GUN_LEVEL } from '../framework/playerData';
import { ZOMBIES } from '../framework/prefabNames';
import { type GunRow, reloadFrames } from '../framework/tables';
import type { LevelDesign } from '../levels/levels';
import { arrivalsOf, riseOf } from '../levels/rhythm';

/** The faults that would make a level unwinnable or endless, or an upgrade worthless. */
export function faultsOf(levels: LevelDesign[], guns: GunRow[]): string[] {
  return [
    ...listOf({
      [`there are ${levels.length} levels`]: levels.length !== LEVEL_COUNT,
      [`there are ${guns.length} rows of guns`]: guns.length !== GUN_COUNT * MAX_GUN_LEVEL,
    }),
    ...levels.flatMap((level, i) => levelFaults(level).map((fault) => `level ${i + 1} ${fault}`)),
    ...guns.flatMap((row, i) => {
      // The rows of a gun follow one another by level, so an index divisible by `MAX_GUN_LEVEL` is
      // a gun's first level. It has no predecessor, and must not be compared with the last level
      // of another gun.
      const before = i % MAX_GUN_LEVEL ? guns[i - 1] : undefined;
      return gunFaults(row, before).map((fault) => `row ${i + 1} of the guns ${fault}`);
    }),
  ];
}

/**
 * Hit points and the lower speed limit are tested by negation, so that NaN counts as a fault too:
 * every comparison with it is false. Without arrivals, the tests for waiting and for gaps stay
 * false, and the level is reported as having no zombies.
 */
function levelFaults({ groups, monsters, title }: LevelDesign): string[] {
  const { hp1, hp2, speed1, speed2 } = monsters;
  const arrivals = arrivalsOf(groups);
  // The last part has to exceed the first and at least equal the second: 5, 9, 9 passes, while 5,
  // 9, 8 and 5, 5, 5 fail.
  const [first, second, last] = riseOf(groups);
  return listOf({
    'has a group without a number or a gap': groups.length !== 3 || !groups.every(isGroup),
    'has a group of unknown types, or with the later type first': !groups.every(({ types }) => areTypes(types)),
    'has no zombies': !arrivals.length,
    'has no title, or one that is too long': !title || title.length > LONGEST_TITLE_CHARACTERS,
    'has zombies without hit points': !(hp1 > 0 && hp2 > 0),
    'has zombies that are too slow': !(Math.min(speed1, speed2) >= MIN_SPEED_CM_PER_FRAME),
    'has zombies that are too fast': Math.max(speed1, speed2) > MAX_SPEED_CM_PER_FRAME,
    'keeps the player waiting': arrivals[0] > LATEST_START_SECONDS,
    'leaves the street empty': arrivals.some((time, i) => time - (arrivals[i - 1] ?? 0) > LONGEST_GAP_SECONDS),
    'brings fewer zombies at its end than before': last <= first || last < second,
  });
}

/**
 * A count of 0 is allowed, but the gap must be above 0 even then.
 */
function isGroup({ count, gap }: LevelDesign['groups'][0]): boolean {
  return Number.isInteger(count) && count >= 0 && gap > 0;
}

function areTypes(types: number[]): boolean {
  const isKnown = (type: number) => Number.isInteger(type) && type >= 1 && type <= ZOMBIES.length;
  // Compares only the first and the last type: [1, 2] and [2] pass, [2, 1] fails. An empty list
  // fails as well, since undefined <= undefined is false.
  return types.every(isKnown) && types[0] <= types[types.length - 1];
}

function gunFaults(row: GunRow, before?: GunRow): string[] {
  const { bullets, dmg, atkGap, reloadTime, lvlupCost } = row;
  return listOf({
    "has a value that isn't above 0": ![bullets, dmg, atkGap, reloadTime, lvlupCost].every((value) => value > 0),
    'has a price with a fraction': !Number.isInteger(lvlupCost),
    'is no better than the one before': before && !isBetter(row, before),
  });
}

/** Whether an upgrade is worth its price: a battle counts whole frames, so it has to save some. */
function isBetter(row: GunRow, before: GunRow): boolean {
  // Rounding up hides small gains: gaps of 0.5 s and 0.49 s both take 30 frames, and only 0.48 s
  // saves one.
  const shotFrames = ({ atkGap }: GunRow) => Math.ceil(60 * atkGap);
  // All three have to improve; a single value that stays equal makes the upgrade a fault.
  return row.dmg > before.dmg && shotFrames(row) < shotFrames(before) && reloadFrames(row) < reloadFrames(before);
}

const LEVEL_COUNT = 50;
/** A faster zombie would reach the player in less than six seconds. */
export const MAX_SPEED_CM_PER_FRAME = 4.9;
/** A slower zombie would hardly move. */
const MIN_SPEED_CM_PER_FRAME = 1.2;
const LATEST_START_SECONDS = 2.5;
/**
 * The first arrival is measured from 0, so it falls under this limit as well as the stricter one
 * for the start.
 */
const LONGEST_GAP_SECONDS = 2.6;
const LONGEST_TITLE_CHARACTERS = 8;
