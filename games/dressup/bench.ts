import type { Bench } from '#testing/browser';
import { optionsWith, paintQuickly, rush, takeSpray, wanted } from './tester/moves';

/** The first tap opens the offer that comes before a level. */
export const bench: Bench = {
  options: optionsWith(),
  firstTap: 'btnStart',
  budgets: { startMs: 7500 }, // the loading screen shows for two seconds, and she walks in
  moments: {
    /** Spraying a dress. */
    async run(tester, measure) {
      await tester.tap('TryUse/closeBtn');
      await takeSpray(tester, wanted(1));
      await measure(() => paintQuickly(tester, 240));
    },
    /** She wears the result, with stars and ribbons. */
    async celebration(tester, measure) {
      await tester.tap('TryUse/closeBtn');
      await rush(tester, wanted(1));
      await measure(() => tester.step(600));
    },
  },
};
