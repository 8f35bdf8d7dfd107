import { readFileSync, writeFileSync } from 'node:fs';
import { path } from '#tools';
import { faultsOf } from '../bots/check';
import { gunRows } from './guns';
import { levelRow, readLevels } from './levels';

/** Writes the game's tables from what designers have written in this folder. Throws what is wrong there. */
export function makeTables(): void {
  for (const [file, rows] of tables()) writeFileSync(path(file), rows);
}

/** Throws if the game's tables aren't what designers have written. */
export function checkTables(): void {
  for (const [file, rows] of tables()) {
    if (readFileSync(path(file), 'utf8') !== rows)
      throw new Error(`${file} differs from its sources: \`npm run levels -- zombie\` writes it.`);
  }
}

function tables(): [file: string, rows: string][] {
  const levels = readLevels(readFileSync(path('games/zombie/levels/levels.txt'), 'utf8'));
  const guns = gunRows();
  const faults = faultsOf(levels, guns);
  if (faults.length) throw new Error(['The tables of the zombie game are faulty:', ...faults].join('\n  '));
  return [
    [`${FOLDER}gun.json`, textOf(guns)],
    [`${FOLDER}levels.json`, textOf(levels.map(levelRow))],
    [`${FOLDER}monster.json`, textOf(levels.map(({ monsters }) => monsters))],
  ];
}

/** One row in each line. */
function textOf(rows: object[]): string {
  return `[\n${rows.map((row) => JSON.stringify(row)).join(',\n')}\n]\n`;
}

const FOLDER = 'games/zombie/assets/res/config/';
