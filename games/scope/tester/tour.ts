import type { Tour } from '#testing/browser';
import { atMenu, begin, leaveChests, leaveWin, optionsWith, rush } from './moves';

/** The menu, the first level through the scope, its chests and reward, and the rifles. */
export const tour: Tour = {
  game: 'scope',
  options: optionsWith(),

  async round(tester, stop) {
    await atMenu(tester);
    await stop('menu');
    await begin(tester);
    await stop('level');
    await rush(tester);
    await stop('chests');
    await leaveChests(tester);
    await tester.until('Win/btn_duobeilingqu');
    await stop('win');
    await leaveWin(tester);
    await tester.tap('SignIn/closeButton'); // it comes up after the first win of a day
    await atMenu(tester);
    await tester.tap('shopButton');
    await tester.until('Shop/closeButton');
    await stop('shop');
    await tester.tap('Shop/closeButton');
    await atMenu(tester);
  },

  /** Goes back to the first level. */
  async rewind(tester) {
    await tester.page.evaluate(() => window.scopeBot.rewind());
    await tester.tap('pauseBtn');
    await tester.tap('Pause/returnBtn');
    await atMenu(tester);
  },
};
