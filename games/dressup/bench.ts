import type { Bench, Tester } from '#testing/browser';
import { optionsWith, pick, wanted } from './tester/moves';

/** The first tap opens the offer that comes before a level. */
export const bench: Bench = {
  options: optionsWith(),
  firstTap: 'btnStart',
  budgets: { startMs: 7500 }, // the loading screen shows for two seconds, and she walks in
  moments: {
    /** Spraying a dress. */
    async run(tester, measure) {
      await chooseColor(tester);
      await measure(() => paint(tester, 240));
    },
    /** She wears the result, with stars and ribbons. */
    async result(tester, measure) {
      await chooseColor(tester);
      await paint(tester, 1800);
      await tester.tap('btn_next');
      await pick(tester, 'item', wanted(1).patternId);
      await tester.tap('btn_next');
      await tester.until('btnRestart');
      await paint(tester, 1800);
      await tester.tap('btn_next');
      await pick(tester, 'item', wanted(1).jewelryId);
      await tester.tap('btn_next');
      await measure(() => tester.step(600));
    },
  },
};

/** Goes from the offer to the spray can. */
async function chooseColor(tester: Tester): Promise<void> {
  await tester.tap('TryUse/closeBtn');
  await pick(tester, 'garment', wanted(1).modelId);
  await tester.tap('btn_next');
  await pick(tester, 'item', wanted(1).colorId);
  await tester.tap('btn_next');
  await tester.until('btnRestart');
}

function paint({ page }: Tester, frames: number): Promise<void> {
  return page.evaluate((count) => window.dressupBot.paint(count), frames);
}
