import { GUN_COUNT, MAX_GUN_LEVEL } from '../framework/playerData';
import { type GunRow, reloadFrames } from '../framework/tables';
import type { LevelDesign } from '../levels/levels';
import { arrivalsOf, riseOf } from '../levels/rhythm';

/** What would make a level unwinnable or endless, or an upgrade worthless. */
export function faultsOf(levels: LevelDesign[], guns: GunRow[]): string[] {
  const faults = levels.flatMap((level, i) => levelFaults(level).map((fault) => `level ${i + 1} ${fault}`));
  if (levels.length !== LEVEL_COUNT) faults.push(`there are ${levels.length} levels`);
  if (guns.length !== GUN_COUNT * MAX_GUN_LEVEL) faults.push(`there are ${guns.length} rows of guns`);
  for (const [i, row] of guns.entries()) {
    const before = i % MAX_GUN_LEVEL ? guns[i - 1] : undefined;
    if (!isSound(row))
      faults.push(`row ${i + 1} of the guns has a value that isn't above 0, or a price with a fraction`);
    if (before && !isBetter(row, before)) faults.push(`row ${i + 1} of the guns is no better than the one before`);
  }
  return faults;
}

const LEVEL_COUNT = 50;
const ZOMBIE_TYPE_COUNT = 12;
/** A faster zombie would reach the player in less than six seconds, and a slower one would hardly move. */
export const MAX_SPEED = 4.9;
const MIN_SPEED = 1.2;
const LATEST_START_SECONDS = 2.5;
const LONGEST_GAP_SECONDS = 2.6;
const LONGEST_TITLE_CHARACTERS = 8;

function levelFaults({ groups, monsters, title }: LevelDesign): string[] {
  const faults: string[] = [];
  const isType = (type: number) => Number.isInteger(type) && type >= 1 && type <= ZOMBIE_TYPE_COUNT;
  const isGroup = ({ count, gap }: LevelDesign['groups'][0]) => Number.isInteger(count) && count >= 0 && gap > 0;
  if (groups.length !== 3 || !groups.every(isGroup)) faults.push('has a group without a number or a gap');
  if (!groups.some(({ count }) => count > 0)) faults.push('has no zombies');
  if (!title || title.length > LONGEST_TITLE_CHARACTERS) faults.push('has no title, or one that is too long');
  for (const { types } of groups) {
    if (!types.every(isType) || types[0] > types[types.length - 1]) faults.push(`has the types ${types}`);
  }
  const { hp1, hp2, speed1, speed2 } = monsters;
  if (!(hp1 > 0 && hp2 > 0)) faults.push('has zombies without hit points');
  if (!(Math.min(speed1, speed2) >= MIN_SPEED)) faults.push('has zombies that are too slow');
  if (Math.max(speed1, speed2) > MAX_SPEED) faults.push('has zombies that are too fast');

  const arrivals = arrivalsOf(groups);
  if (arrivals[0] > LATEST_START_SECONDS) faults.push('keeps the player waiting');
  if (arrivals.some((time, i) => time - (arrivals[i - 1] ?? 0) > LONGEST_GAP_SECONDS))
    faults.push('leaves the street empty');
  const [first, second, last] = riseOf(groups);
  if (last <= first || last < second) faults.push('brings fewer zombies at its end than before');
  return faults;
}

function isSound({ bullets, dmg, atkGap, reloadTime, lvlupCost }: GunRow): boolean {
  return [bullets, dmg, atkGap, reloadTime, lvlupCost].every((value) => value > 0) && Number.isInteger(lvlupCost);
}

/** Each upgrade is paid for, so it has to be felt: a battle counts whole frames. */
function isBetter(row: GunRow, before: GunRow): boolean {
  const shotFrames = ({ atkGap }: GunRow) => Math.ceil(60 * atkGap);
  return row.dmg > before.dmg && shotFrames(row) < shotFrames(before) && reloadFrames(row) < reloadFrames(before);
}
