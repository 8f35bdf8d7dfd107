/** `npx tsx games/runner/levels/make.ts`: makes the tables of the roads from what designers have written in this folder. */
import { readFileSync, writeFileSync } from 'node:fs';
import { path } from '../../../tools/project';
import type { RoadRow } from '../script/Game/data/levels';
import { faultsOf, walk } from './check';
import { readLevels } from './levels';
import { partsOf, readSegments } from './segments';

const DATA = 'games/runner/assets/GameData/';

const { RECORDS: roads }: { RECORDS: RoadRow[] } = JSON.parse(read(`${DATA}Road.json`));
const segments = readSegments(read('games/runner/levels/segments.txt'));
const levels = readLevels(read('games/runner/levels/levels.txt'));

const faults = faultsOf({ roads, segments, levels });
for (const level of levels) {
  const { end, bubbles } = walk(level, roads, segments);
  console.log(`Level ${level.ID}: ${end} long, ${bubbles} bubbles`);
}
if (faults.length) {
  console.error(faults.join('\n'));
  process.exit(1);
}
const drawn = roads.filter(({ ID }) => segments.has(String(ID)));
write('Level', levels);
write(
  'RoadsMsg',
  drawn.map(({ ID, name }) => ({ name, childData: partsOf(segments.get(String(ID)) ?? []) })),
);

function read(file: string): string {
  return readFileSync(path(file), 'utf8');
}

/** One row in each line. */
function write(name: string, rows: object[]): void {
  const lines = rows.map((row) => JSON.stringify(row)).join(',\n');
  writeFileSync(path(`${DATA}${name}.json`), `{"RECORDS":[\n${lines}\n]}\n`);
}
