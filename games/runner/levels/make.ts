import { readFileSync, writeFileSync } from 'node:fs';
import { path } from '../../../tools/project';
import type { RoadRow } from '../script/Game/data/levels';
import { faultsOf } from './check';
import { Course } from './course';
import { readLevels } from './levels';
import { partsOf, readSegments } from './segments';

const DATA = 'games/runner/assets/GameData/';

export interface Figures {
  level: number;
  /** How far it is to the stair. */
  length: number;
  /** How many bubbles a perfect player finds, with bad luck. */
  bubbles: number;
}

/** Makes the tables of the roads from what designers have written in this folder. Throws a list of what is wrong there. */
export function makeTables(): Figures[] {
  const { RECORDS: roads }: { RECORDS: RoadRow[] } = JSON.parse(read(`${DATA}Road.json`));
  const segments = readSegments(read('games/runner/levels/segments.txt'));
  const levels = readLevels(read('games/runner/levels/levels.txt'));
  const faults = faultsOf({ roads, segments, levels });
  if (faults.length) throw faults;
  const drawn = roads.filter(({ ID }) => segments.has(String(ID)));
  write('Level', levels);
  write(
    'RoadsMsg',
    drawn.map(({ ID, name }) => ({ name, childData: partsOf(segments.get(String(ID)) ?? []) })),
  );
  return levels.map((level) => {
    const { stair, bubbles } = new Course(level, roads, segments);
    return { level: level.ID, length: stair, bubbles };
  });
}

function read(file: string): string {
  return readFileSync(path(file), 'utf8');
}

/** One row in each line. */
function write(name: string, rows: object[]): void {
  const lines = rows.map((row) => JSON.stringify(row)).join(',\n');
  writeFileSync(path(`${DATA}${name}.json`), `{"RECORDS":[\n${lines}\n]}\n`);
}
