import type { Tour } from '#testing/browser';
import { atHome, collect, optionsWith, rush, skipTo, startRound } from './moves';

/** The home screen, a race of which the middle is skipped, its results, and the shop. */
export const tour: Tour = {
  game: 'race',
  options: optionsWith(),
  fileErrors: ['加载的Prefab为空'],

  async round(tester, stop) {
    await atHome(tester);
    await stop('home');
    await startRound(tester);
    await rush(tester, 240);
    await stop('round');
    await skipTo(tester, 25); // too near the pool for anybody to overtake: each round ends alike
    await rush(tester);
    await tester.until('btn_skip');
    await stop('list');
    await tester.tap('btn_skip');
    await tester.until('ui_end/btn_next');
    await stop('result');
    await collect(tester);
    await tester.tap('btn_skin');
    await tester.until('btn_back');
    await stop('shop');
    await tester.tap('btn_back');
    await atHome(tester);
  },

  rewind: (tester) =>
    tester.page.evaluate(() => {
      const { dataManager, roadManager, skinManager } = window.raceBot.game;
      skinManager.GetRandomAISkinId = () => 1; // the last race's models stay on the graphics card, so they have to be the same
      Object.assign(roadManager, { occasion: null, turn: 0 }); // each round shows the slide in the same light
      dataManager.cupCount = 0;
      dataManager.Save();
    }),
};
