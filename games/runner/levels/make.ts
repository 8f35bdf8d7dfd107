import { readFileSync, writeFileSync } from 'node:fs';
import { path } from '#tools';
import { faultsOf, type Roads } from '../bots/check';
import { Course } from '../bots/course';
import type { RoadRow } from '../script/Game/data/levels';
import { readLevels } from './levels';
import { partsOf, readSegments } from './segments';

const DATA_FOLDER = 'games/runner/assets/GameData/';

export interface Figures {
  level: number;
  /** The distance to the finish stair. */
  length: number;
  /** The number of right bubbles for a perfect player with bad luck. */
  bubbles: number;
}

/** Writes the road tables from the text files in this folder. Throws if these have faults. */
export function makeTables(): Figures[] {
  const written = soundRoads();
  for (const [file, text] of tablesOf(written)) writeFileSync(path(file), text);
  return written.levels.map((level) => {
    const { stair, bubbles } = new Course(level, written.roads, written.segments);
    return { level: level.ID, length: stair, bubbles };
  });
}

/** Throws if a road has faults, or if the game's tables don't match the text files. */
export function checkTables(): void {
  for (const [file, text] of tablesOf(soundRoads())) {
    if (read(file) !== text)
      throw new Error(`${file} differs from its sources: \`npm run levels -- runner\` writes it.`);
  }
}

export function readRoads(): Roads {
  return {
    roads: JSON.parse(read(`${DATA_FOLDER}Road.json`)).RECORDS as RoadRow[],
    segments: readSegments(read('games/runner/levels/segments.txt')),
    levels: readLevels(read('games/runner/levels/levels.txt')),
  };
}

function soundRoads(): Roads {
  const written = readRoads();
  const faults = faultsOf(written);
  if (written.levels.length !== LEVEL_COUNT || written.levels.some(({ ID }, i) => ID !== i + 1)) {
    faults.push(`The levels aren't numbered from 1 to ${LEVEL_COUNT}`);
  }
  if (faults.length) throw new Error(['The roads of the runner are faulty:', ...faults].join('\n  '));
  return written;
}

const LEVEL_COUNT = 30;

function tablesOf({ roads, segments, levels }: Roads): [file: string, text: string][] {
  const records = roads.flatMap(({ ID, name }) => {
    const pieces = segments.get(String(ID));
    return pieces ? [{ name, childData: partsOf(pieces) }] : [];
  });
  return [
    [`${DATA_FOLDER}Level.json`, textOf(levels)],
    [`${DATA_FOLDER}RoadsMsg.json`, textOf(records)],
  ];
}

/** One row in each line. */
function textOf(rows: object[]): string {
  return `{"RECORDS":[\n${rows.map((row) => JSON.stringify(row)).join(',\n')}\n]}\n`;
}

function read(file: string): string {
  return readFileSync(path(file), 'utf8').replaceAll('\r\n', '\n');
}
