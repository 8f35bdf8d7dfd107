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
    await atMenu(tester);
    await tester.tap('shopButton');
    await tester.until('Shop/closeButton');
    await stop('shop');
    await tester.tap('Shop/closeButton');
    await atMenu(tester);
  },

  /** Back to the first level, with today's sign-in taken. */
  async rewind(tester) {
    const { rewardDate, signCount } = await tester.stored<{ rewardDate: number; signCount: number }>('userData');
    await tester.store({ userData: { rewardDate, signCount } });
  },
};
