/*
 * `npm run art sound` makes all sounds of the games, `npm run art sound runner race/role` those whose path begins with one
 * of the names. `npm run art sound mix zombie` makes none, but measures what a round of the game sounds like.
 */
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import type { SoundTraits } from '../../engine/device/sound';
import type { Loop } from '../../engine/device/voice';
import { path } from '../../tools/project';
import { common } from './games/common';
import { dressup } from './games/dressup';
import { race } from './games/race';
import { runner } from './games/runner';
import { scope } from './games/scope';
import { zombie } from './games/zombie';
import { pack } from './pack';
import type { Recipe } from './recipe';
import { seed } from './synth/signal';

const games: Record<string, Record<string, Recipe>> = { common, runner, race, dressup, zombie, scope };
const folder = path('art/made/sound/');

const [command, ...names] = process.argv.slice(2);
if (command === 'mix') await (await import('./mix/report')).reportMix(names);
else makeSounds(command ? [command, ...names] : ['']);

function makeSounds(starts: string[]): void {
  const list = `${folder}traits.json`;
  const before: Record<string, SoundTraits> = existsSync(list) ? JSON.parse(readFileSync(list, 'utf8')) : {};
  const traits: Record<string, SoundTraits> = {};
  for (const [game, sounds] of Object.entries(games)) {
    for (const [name, recipe] of Object.entries(sounds)) {
      const file = `${game}/${name}`;
      const isWanted = starts.some((start) => file.startsWith(start));
      const loop = isWanted ? make(file, recipe) : before[file]?.loop;
      if (loop || recipe.traits) traits[file] = { ...recipe.traits, loop };
    }
  }
  writeFileSync(list, `${JSON.stringify(Object.fromEntries(Object.entries(traits).sort()), null, 2)}\n`);
}

function make(file: string, recipe: Recipe): Loop | undefined {
  seed(file);
  console.log(file);
  return pack(recipe, folder + file);
}
