import type { Tour } from '#testing/browser';
import { atHome, leaveChests, leaveWin, optionsWith, rush, startRound } from './moves';

/** The menu, the first level through the scope, its chests and reward, and the rifles. */
export const tour: Tour = {
  game: 'scope',
  options: optionsWith(),

  async round(tester, stop) {
    await atHome(tester);
    await stop('menu');
    await startRound(tester);
    await stop('level');
    await rush(tester);
    await stop('chests');
    await leaveChests(tester);
    await tester.until('Win/btn_duobeilingqu');
    await stop('win');
    await leaveWin(tester);
    await tester.tap('SignIn/closeButton'); // it comes up after the first win of a day
    await atHome(tester);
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
