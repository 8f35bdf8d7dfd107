import type { Tour } from '#testing/browser';
import { atHome, optionsWith, rush, startRound, wanted } from './moves';

/** The first level, from the home screen to the next one, and the shop. */
export const tour: Tour = {
  game: 'dressup',
  options: optionsWith(),

  async round(tester, stop) {
    await atHome(tester);
    await stop('home');
    await startRound(tester);
    await rush(tester, wanted(1), {
      onGarment: () => stop('garments'),
      async onSprayed() {
        await tester.step(90); // until the bar is full and she has had her say
        await stop('round');
      },
    });
    await tester.until('Photo/btnSkip');
    await stop('photo');
    await tester.tap('Photo/btnSkip');
    await tester.until('Result/btn_putonglingqu');
    await stop('result');
    await tester.tap('Result/btn_putonglingqu');
    await tester.until('btnStart', 'shown');
    if (await tester.find('Sign')) await tester.tap('Sign/closeBtn'); // once a day
    await tester.tap('btnShop');
    await tester.until('Shop/btnClose');
    await stop('shop');
    await tester.tap('Shop/btnClose');
    await atHome(tester);
  },

  async rewind(tester) {
    await tester.page.evaluate(() => window.dressupBot.main.gameInit(1));
    await atHome(tester);
  },
};
