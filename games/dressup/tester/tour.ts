import type { Tester, Tour } from '#testing/browser';
import { optionsWith, pick, start, wanted } from './moves';

/** The first level, from the start screen to the next one, with the screens that come between, and the shop. */
export const tour: Tour = {
  game: 'dressup',
  options: optionsWith(),

  async round(tester, stop) {
    const outfit = wanted(1);
    await tester.until('btnStart');
    await stop('home');
    await start(tester);
    await pick(tester, 'garment', outfit.modelId);
    await stop('garments');
    await tester.tap('btn_next');
    await pick(tester, 'item', outfit.colorId);
    await tester.tap('btn_next');
    await tester.until('btnRestart');
    await strokes(tester);
    await tester.step(90); // until the bar is full and she has had her say
    await stop('spray');
    await tester.tap('btn_next');
    await pick(tester, 'item', outfit.patternId);
    await tester.tap('btn_next');
    await tester.until('btnRestart');
    await strokes(tester);
    await tester.tap('btn_next');
    await pick(tester, 'item', outfit.jewelryId);
    await tester.tap('btn_next');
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
    await tester.until('btnStart');
  },

  async rewind(tester) {
    await tester.page.evaluate(() => window.dressupBot.main.gameInit(1));
    await tester.until('btnStart');
  },
};

/** Paints with a finger of the page's own, which is quicker than a real one. */
async function strokes({ page }: Tester): Promise<void> {
  await page.evaluate(() => window.dressupBot.paint(1800));
}
