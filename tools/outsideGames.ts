import { cpSync, existsSync, readFileSync } from 'node:fs';
import { resolve } from 'node:path';
import type { Settings } from '../deployments/settings';
import { BUILD, LOADER_SCRIPT } from '../shell/keltra/exportedEngine';
import { path } from './project';

type OutsideGames = Settings['outsideGames'];

/** Puts the games made elsewhere beside their pages in `dist/`. What a page has itself, such as its index.html, stays. */
export function copyOutsideGames(games: OutsideGames): void {
  for (const [game, folder] of Object.entries(games)) {
    if (folder) cpSync(inProject(folder), path(`dist/${game}`), { recursive: true, force: false });
  }
}

/** One line for each file without which such a game can't start, and which its folder lacks. */
export function outsideGameFaults({ keltra, liquid }: OutsideGames): string[] {
  const exported = [LOADER_SCRIPT, BUILD.frameworkScript, BUILD.dataFile, BUILD.codeModule];
  return [
    ...(keltra && missingIn(keltra, exported).map((file) => `outsideGames.keltra: ${keltra} has no ${file}`)),
    ...(liquid && missingIn(liquid, scriptsOf(liquid)).map((file) => `outsideGames.liquid: ${liquid} has no ${file}`)),
  ];
}

function missingIn(folder: string, files: string[]): string[] {
  return files.filter((file) => !existsSync(inProject(folder, file)));
}

/** The scripts that the liquid game's manifest names, as far as they lie in its folder. */
function scriptsOf(folder: string): string[] {
  try {
    const { initial, game } = JSON.parse(readFileSync(inProject(folder, 'manifest.json'), 'utf8'));
    const scripts: string[] = [...initial, ...game];
    return scripts.filter((address) => !/^(https?:)?\/\//.test(address)).map((address) => address.split('?')[0]);
  } catch {
    return ['manifest.json with the lists "initial" and "game"'];
  }
}

function inProject(...names: string[]): string {
  return resolve(path(''), ...names);
}
