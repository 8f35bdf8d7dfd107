/*
 * `npm run layouts`: checks all layout files and writes their types into a `layouts.ts` beside each folder of assets. With
 * "--check" it writes nothing and fails when one of those files is out of date.
 */
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { posix } from 'node:path';
import { isLayout, type Layouts, layoutTypes } from './layoutTypes';
import { path } from './project';

const SDK_ASSETS = 'sdk/assets';
const folders = [
  SDK_ASSETS,
  'sdk/testgame/assets',
  ...readdirSync(path('games')).map((game) => `games/${game}/assets`),
];
const shared = layoutsIn(SDK_ASSETS);

for (const folder of folders) {
  try {
    update(`${posix.dirname(folder)}/layouts.ts`, layoutsIn(folder));
  } catch (error) {
    console.error(`${folder}: ${(error as Error).message}`);
    process.exitCode = 1;
  }
}

function update(file: string, layouts: Layouts): void {
  const written = existsSync(path(file)) ? readFileSync(path(file), 'utf8') : '';
  if (!layouts.size && !written) return;
  const source = layoutTypes(layouts, shared);
  if (source === written) return;
  if (process.argv.includes('--check')) throw new Error(`${file} is out of date: run "npm run layouts".`);
  writeFileSync(path(file), source);
  console.log(`Wrote ${file}.`);
}

function layoutsIn(folder: string): Layouts {
  const layouts: Layouts = new Map();
  if (!existsSync(path(folder))) return layouts;
  const names = readdirSync(path(folder), { recursive: true, encoding: 'utf8' }).map((name) =>
    name.replaceAll('\\', '/'),
  );
  for (const name of names.filter((name) => name.endsWith('.json')).sort()) {
    const json: unknown = JSON.parse(readFileSync(path(`${folder}/${name}`), 'utf8'));
    if (isLayout(json)) layouts.set(name, json);
  }
  return layouts;
}
