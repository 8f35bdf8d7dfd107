import { checkWritten, readText, textOf, throwFaults, type WrittenTable, writeTables } from '#tools';
import { faultsOf } from '../bots/check';
import { gunRows } from './guns';
import { levelRow, readLevels } from './levels';

/** Writes the game's tables from the designs in this folder. Throws if these have faults. */
export function makeTables(): void {
  writeTables(tables());
}

/** Throws if the game's tables differ from the designs. */
export function checkTables(): void {
  checkWritten('zombie', tables());
}

function tables(): WrittenTable[] {
  const levels = readLevels(readText(LEVELS_FILE));
  const guns = gunRows();
  throwFaults('The tables of the zombie game', faultsOf(levels, guns));
  return [
    [`${FOLDER}gun.json`, `${textOf(guns)}\n`],
    [`${FOLDER}levels.json`, `${textOf(levels.map(levelRow))}\n`],
    [`${FOLDER}monster.json`, `${textOf(levels.map(({ monsters }) => monsters))}\n`],
  ];
}

/** The text in which designers write the levels. */
export const LEVELS_FILE = 'games/zombie/levels/levels.txt';
const FOLDER = 'games/zombie/assets/res/config/';
