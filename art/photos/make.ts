/*
 * `npm run art photos [games]`: makes the pictures that are rendered from 3D models, so that an icon shows what the game
 * shows. A game's module in this folder exports `pictures()`, which takes its photos with `art/kit/photos.ts`.
 */
import type { Pictures } from '../interface/draw';
import { gameModules, paintForGame } from '../kit/output';

const wanted = process.argv.slice(2);

for (const [game, module] of gameModules('photos')) {
  if (wanted.length && !wanted.includes(game)) continue;
  const { pictures }: { pictures(): Promise<Pictures> } = await import(module);
  await paintForGame(game, await pictures());
}
