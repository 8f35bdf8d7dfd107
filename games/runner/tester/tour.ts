/*
 * Plays one level from the home screen and visits the shop, pausing at four named stops. It waits
 * for a known button before going on, and ends on the home screen where it began.
 */
import type { Tour } from '#testing/browser';
import { atHome, collect, optionsWith, rush, startRound } from './moves';

/** A tour of the home screen, the first level, its result and the shop. */
export const tour: Tour = {
  game: 'runner',
  options: optionsWith(),

  async round(tester, stop) {
    await atHome(tester);
    await stop('home');
    await startRound(tester);
    await tester.until('Levels/btnReturn');
    await rush(tester, 60);
    await stop('round');
    await rush(tester);
    await tester.until('Victory/btnDirect');
    await stop('result');
    await collect(tester);
    await tester.tap('btnSkin');
    await tester.until('Skin/btnReturn');
    await stop('shop');
    await tester.tap('Skin/btnReturn');
    await atHome(tester);
  },

  // Level and stamina get fixed values, so progress from an earlier round doesn't carry over.
  rewind: (tester) => tester.store({ 'Game/level': 1, 'Game/levelDisplay': 1, 'Stamina/num': 50 }),
};
