import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { posix } from 'node:path';
import type { SoundTraits } from '../engine/device/sound';
import type { Resources } from './game';
import { path } from './project';

/** The mapping of a game's files: its own, between what every game gets. `folder` is the game's. */
export function mappingOf(folder: string, { from }: Resources): Required<Resources>['from'] {
  return { 'sdk/assets/': '', 'art/made/interface/sdk/': '', ...from, [`${folder}/assets/`]: '' };
}

/** All single files of a game: path in the game → path in the project. */
export function gameFiles(folder: string, resources: Resources): Map<string, string> {
  const sources = new Map<string, string>();
  for (const [start, target] of Object.entries(mappingOf(folder, resources))) {
    const found = filesStartingWith(start);
    if (!found.length && resources.from?.[start] !== undefined) throw new Error(`No file begins with "${start}".`);
    for (const file of found) {
      const rest = file.slice(start.length).replace(DOUBLE, '.png');
      const name = typeof target === 'string' ? target + rest : target(rest);
      if (!name) continue;
      if (sources.has(name)) throw new Error(`${sources.get(name)} and ${file} would both be delivered as ${name}.`);
      sources.set(name, file);
    }
  }
  return sources;
}

/** The ending of a picture that is drawn at twice its size on the stage. Games ask for it without the "@2x". */
const DOUBLE = '@2x.png';

/** The pixels that a picture's file has for each unit of the stage. */
export function scaleOf(file: string): number {
  return file.endsWith(DOUBLE) ? 2 : 1;
}

/** The folder in which the files lie whose paths begin with `start`. */
export function folderOf(start: string): string {
  return posix.dirname(`${start}x`);
}

function filesStartingWith(start: string): string[] {
  const folder = folderOf(start);
  if (!existsSync(path(folder))) return [];
  return readdirSync(path(folder), { recursive: true, encoding: 'utf8' })
    .map((name) => `${folder}/${name.replaceAll('\\', '/')}`)
    .filter((file) => file.startsWith(start) && statSync(path(file)).isFile())
    .sort();
}

/** The traits of a game's sounds, by path in the game. */
export function soundTraitsOf(sources: Map<string, string>): Record<string, SoundTraits> {
  return notesOn(sources, 'art/made/sound/', 'traits.json');
}

/** The nine-slice borders of a game's stretchable pictures (top, right, bottom, left), by path in the game. */
export function gridsOf(sources: Map<string, string>): Record<string, [number, number, number, number]> {
  return notesOn(sources, 'art/made/interface/', 'grids.json');
}

/** Reads a list that `npm run art` has written about the files of a folder, and gives it the game's paths as keys. */
function notesOn<Note>(sources: Map<string, string>, folder: string, list: string): Record<string, Note> {
  const notes: Record<string, Note> = JSON.parse(readFileSync(path(folder + list), 'utf8'));
  return Object.fromEntries(
    [...sources].flatMap(([name, file]) => {
      const note = file.startsWith(folder) && notes[file.slice(folder.length).replace(DOUBLE, '.png')];
      return note ? [[name, note]] : [];
    }),
  );
}
