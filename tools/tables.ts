import { readFileSync, writeFileSync } from 'node:fs';
import { path } from './project';

/**
 * Support for the checks of a game's tables, and for tables that are made from the texts in its `levels/`. There a table is
 * its path in the project with the text of its file.
 */
export type WrittenTable = [file: string, text: string];

/** The descriptions of the faults that hold: `listOf({ 'has no map': !maps.length })`. */
export function listOf(faults: Record<string, boolean | undefined>): string[] {
  return Object.keys(faults).filter((fault) => faults[fault]);
}

/** Throws an error that lists the faults, if there are any: `throwFaults('The tables of the race', faults)`. */
export function throwFaults(subject: string, faults: string[]): void {
  if (faults.length) throw new Error([`${subject} are faulty:`, ...faults].join('\n  '));
}

/** Rows as JSON, each in a line of its own, so that a changed one can be seen in the file's history. */
export function textOf(rows: object[]): string {
  return `[\n${rows.map((row) => JSON.stringify(row)).join(',\n')}\n]`;
}

/** Reads a text file of the project. Its lines end in "\n" on all systems. */
export function readText(file: string): string {
  return readFileSync(path(file), 'utf8').replaceAll('\r\n', '\n');
}

export function writeTables(tables: WrittenTable[]): void {
  for (const [file, text] of tables) writeFileSync(path(file), text);
}

/** Throws if a table in the project isn't what its sources say. */
export function checkWritten(game: string, tables: WrittenTable[]): void {
  for (const [file, text] of tables) {
    if (readText(file) !== text)
      throw new Error(`${file} differs from its sources: \`npm run levels -- ${game}\` writes it.`);
  }
}
