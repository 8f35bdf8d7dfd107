/*
 * `npm run art puppets [games]`: draws the parts of the 2D skeleton animations and writes their ".sk" files. A game's
 * module in this folder exports `puppets`: the path of each, without its ending → the puppet.
 */
import { gameModules, paintForGame, saveForGame } from '../kit/output';
import type { Puppet } from '../kit/puppetParts';

const wanted = process.argv.slice(2);

for (const [game, module] of gameModules('puppets')) {
  if (wanted.length && !wanted.includes(game)) continue;
  const { puppets }: { puppets: Record<string, Puppet> } = await import(module);
  for (const [name, { bones, clip, clips }] of Object.entries(puppets)) {
    saveForGame(game, `${name}.sk`, `${JSON.stringify({ bones, clips: { play: clip, ...clips } })}\n`);
  }
  await paintForGame(game, Object.assign({}, ...Object.values(puppets).map(({ pictures }) => pictures)));
}
