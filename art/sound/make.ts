import { readFileSync, writeFileSync } from 'node:fs';
import { common } from './games/common';
import { dressup } from './games/dressup';
import { race } from './games/race';
import { runner } from './games/runner';
import { scope } from './games/scope';
import { zombie } from './games/zombie';
import { type Loop, pack } from './pack';
import type { Recipe } from './recipe';
import { seed } from './synth/signal';

// Makes all sounds of the games, or those whose path begins with one of the given names: `runner`, `race/role`.
const games: Record<string, Record<string, Recipe>> = { common, runner, race, dressup, zombie, scope };

const folder = new URL('../made/sound/', import.meta.url).pathname;
const wanted = process.argv.slice(2);
const loops = readLoops();
for (const [game, sounds] of Object.entries(games)) {
  for (const [name, recipe] of Object.entries(sounds)) {
    const path = `${game}/${name}`;
    if (wanted.length > 0 && !wanted.some((start) => path.startsWith(start))) continue;
    seed(path);
    const loop = pack(recipe, folder + path);
    if (loop) loops[path] = loop;
    console.log(path);
  }
}
writeFileSync(`${folder}loops.json`, `${JSON.stringify(Object.fromEntries(Object.entries(loops).sort()), null, 2)}\n`);

function readLoops(): Record<string, Loop> {
  try {
    return JSON.parse(readFileSync(`${folder}loops.json`, 'utf8'));
  } catch {
    return {}; // the first time
  }
}
