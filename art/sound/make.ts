/** Makes all sounds of the games, or those whose path begins with one of the names: `npm run art sound runner race/role`. */
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { path } from '../../tools/project';
import { common } from './games/common';
import { dressup } from './games/dressup';
import { race } from './games/race';
import { runner } from './games/runner';
import { scope } from './games/scope';
import { zombie } from './games/zombie';
import { type Loop, pack } from './pack';
import type { Recipe } from './recipe';
import { seed } from './synth/signal';

const games: Record<string, Record<string, Recipe>> = { common, runner, race, dressup, zombie, scope };

const folder = path('art/made/sound/');
const wanted = process.argv.slice(2);
const list = `${folder}loops.json`;
const loops: Record<string, Loop> = existsSync(list) ? JSON.parse(readFileSync(list, 'utf8')) : {};
for (const [game, sounds] of Object.entries(games)) {
  for (const [name, recipe] of Object.entries(sounds)) {
    const file = `${game}/${name}`;
    if (wanted.length > 0 && !wanted.some((start) => file.startsWith(start))) continue;
    seed(file);
    const loop = pack(recipe, folder + file);
    if (loop) loops[file] = loop;
    console.log(file);
  }
}
writeFileSync(list, `${JSON.stringify(Object.fromEntries(Object.entries(loops).sort()), null, 2)}\n`);
