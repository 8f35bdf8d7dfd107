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

/** One line for each game whose folder lacks files without which it can't start. */
export function outsideGameFaults({ keltra, liquid }: OutsideGames): string[] {
  const exported = [LOADER_SCRIPT, BUILD.frameworkScript, BUILD.dataFile, BUILD.codeModule];
  return [
    ...(keltra && missingIn(keltra, 'keltra', exported)),
    ...(liquid && missingIn(liquid, 'liquid', scriptsOf(liquid))),
  ];
}

function missingIn(folder: string, name: keyof OutsideGames, files: string[]): string[] {
  const missing = files.filter((file) => !existsSync(inProject(folder, file)));
  return missing.length ? [`outsideGames.${name}: ${folder} has no ${missing.join(', ')}`] : [];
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
