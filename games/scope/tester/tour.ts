import type { Tour } from '#testing/browser';
import { atHome, collect, leaveChests, optionsWith, rush, startRound } from './moves';

/** The home screen, the first level, its chests and result, and the shop. */
export const tour: Tour = {
  game: 'scope',
  options: optionsWith(),

  async round(tester, stop) {
    await atHome(tester);
    await stop('home');
    await startRound(tester);
    await stop('round');
    await rush(tester);
    await stop('chests');
    await leaveChests(tester);
    await stop('result');
    await collect(tester);
    await tester.tap('shopButton');
    await tester.until('Shop/closeButton');
    await stop('shop');
    await tester.tap('Shop/closeButton');
    await atHome(tester);
  },

  /** Goes back to the first level. */
  async rewind(tester) {
    await tester.page.evaluate(() => window.scopeBot.rewind());
    await tester.tap('pauseBtn');
    await tester.tap('Pause/returnBtn');
    await atHome(tester);
  },
};
