/** `npx tsx games/runner/levels/make.ts`: makes the tables of the roads from what designers have written in this folder. */
import { readFileSync, writeFileSync } from 'node:fs';
import { path } from '../../../tools/project';
import type { RoadRow } from '../script/Game/data/levels';
import { readLevels } from './levels';
import { partsOf, readSegments } from './segments';

const DATA = 'games/runner/assets/GameData';

for (const [name, text] of Object.entries(tables())) writeFileSync(path(`${DATA}/${name}.json`), text);

/** The tables by name, as they stand in their files. */
export function tables(): Record<string, string> {
  const roads: RoadRow[] = JSON.parse(read(`${DATA}/Road.json`)).RECORDS;
  const segments = readSegments(read('games/runner/levels/segments.txt'));
  const drawn = roads.filter(({ ID }) => segments.has(String(ID)));
  return {
    Level: write(readLevels(read('games/runner/levels/levels.txt'))),
    RoadsMsg: write(drawn.map(({ ID, name }) => ({ name, childData: partsOf(segments.get(String(ID)) ?? []) }))),
  };
}

function read(file: string): string {
  return readFileSync(path(file), 'utf8');
}

/** One row in each line. */
function write(rows: object[]): string {
  return `{"RECORDS":[\n${rows.map((row) => JSON.stringify(row)).join(',\n')}\n]}\n`;
}
