/* A process of its own that plays battles for `Battles`. */
import { GameData } from '../framework/gameData';
import { levelRow } from '../levels/levels';
import type { Order } from './battles';
import { loadGame, withoutEffects } from './headless';
import { play } from './play';

console.log = () => {}; // the game logs a lot
withoutEffects(await loadGame());

process.on('message', ({ level, design, gun, skill, first, count }: Order) => {
  GameData.levelConifg[level - 1] = levelRow(design);
  GameData.zombieConifg[level - 1] = design.monsters;
  process.send?.(Array.from({ length: count }, (_, i) => play(level, skill, first + i, gun)));
});
process.send?.('ready');
