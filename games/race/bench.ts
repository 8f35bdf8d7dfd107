import type { Bench } from '#testing/browser';
import { optionsWith, rush, skipTo, startRound } from './tester/moves';

/** The first tap opens the settings: a start button would fetch the race's files while the start is measured. */
export const bench: Bench = {
  options: optionsWith(),
  firstTap: 'btn_set',
  moments: {
    /** Twelve racers, coins and the HUD, from GO on. */
    async run(tester, measure) {
      await tester.tap('btn_close');
      await startRound(tester);
      await measure(() => rush(tester, 900));
    },
    async result(tester, measure) {
      await tester.tap('btn_close');
      await startRound(tester);
      await skipTo(tester, 60);
      await rush(tester);
      await tester.tap('btn_skip');
      await tester.until('ui_end/btn_next', 'shown', 0);
      await measure(() => tester.step(300));
    },
  },
};
