import { checkWritten, readText, textOf, throwFaults, type WrittenTable, writeTables } from '#tools';
import { faultsOf, type Roads } from '../bots/check';
import { Course } from '../bots/course';
import type { RoadRow } from '../script/Game/data/levels';
import { LEVEL_LOOP } from '../script/Game/rules';
import { readLevels } from './levels';
import { partsOf, readSegments } from './segments';

export interface Figures {
  level: number;
  /** The distance to the finish stair. */
  length: number;
  /** The number of right bubbles for a perfect player with bad luck. */
  bubbles: number;
}

/** Writes the road tables from the text files in this folder. Throws if these have faults. */
export function makeTables(): Figures[] {
  const written = checkedRoads();
  writeTables(tablesOf(written));
  return written.levels.map((level) => {
    const { stair, bubbles } = new Course(level, written.roads, written.segments);
    return { level: level.ID, length: stair, bubbles };
  });
}

/** Throws if a road has faults, or if the game's tables don't match the text files. */
export function checkTables(): void {
  checkWritten('runner', tablesOf(checkedRoads()));
}

export function readRoads(): Roads {
  return {
    roads: JSON.parse(readText(`${DATA_FOLDER}Road.json`)).RECORDS as RoadRow[],
    segments: readSegments(readText('games/runner/levels/segments.txt')),
    levels: readLevels(readText('games/runner/levels/levels.txt')),
  };
}

function checkedRoads(): Roads {
  const written = readRoads();
  const faults = faultsOf(written);
  if (written.levels.length !== LEVEL_LOOP || written.levels.some(({ ID }, i) => ID !== i + 1)) {
    faults.push(`The levels aren't numbered from 1 to ${LEVEL_LOOP}`);
  }
  throwFaults('The roads of the runner', faults);
  return written;
}

function tablesOf({ roads, segments, levels }: Roads): WrittenTable[] {
  const records = roads.flatMap(({ ID, name }) => {
    const pieces = segments.get(String(ID));
    return pieces ? [{ name, childData: partsOf(pieces) }] : [];
  });
  return [
    [`${DATA_FOLDER}Level.json`, fileOf(levels)],
    [`${DATA_FOLDER}RoadsMsg.json`, fileOf(records)],
  ];
}

/** The text of a table in the format that the game reads. */
function fileOf(rows: object[]): string {
  return `{"RECORDS":${textOf(rows)}}\n`;
}

const DATA_FOLDER = 'games/runner/assets/GameData/';
