import { existsSync, readdirSync } from 'node:fs';
import { path, writeInOneGo } from '../../tools/project';
import type { Pictures } from '../interface/draw';
import { paint } from './paint';

/** The games that have a module in a folder of `art/`, as `<game>.ts` or `<game>/index.ts`: game → the module's path. */
export function gameModules(folder: string): Map<string, string> {
  const modules = new Map<string, string>();
  for (const game of readdirSync(path('games'))) {
    const file = [`${game}.ts`, `${game}/index.ts`].map((name) => path(`art/${folder}/${name}`)).find(existsSync);
    if (file) modules.set(game, file);
  }
  return modules;
}

/** Writes a file that a game is delivered with; `file` is the path by which the game asks for it. */
export function saveForGame(game: string, file: string, data: string | Buffer): void {
  writeInOneGo(path(`art/made/interface/${game}/${file}`), data);
}

export async function paintForGame(game: string, pictures: Pictures): Promise<void> {
  const sketches = Object.entries(pictures).map(([file, sketch]) => ({ file, ...sketch }));
  await paint(sketches, async (file, data) => saveForGame(game, file, data));
  console.log(`${game}: ${sketches.length} pictures`);
}
