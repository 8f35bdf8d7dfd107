import type { Bench } from '#testing/browser';
import { optionsWith, rush } from './tester/moves';

/** The moments of the runner that the bench measures. The first tap on the home screen begins the first level. */
export const bench: Bench = {
  options: optionsWith(),
  firstTap: 'startPic',
  moments: {
    async run(tester, measure) {
      await tester.until('Levels/btnReturn');
      await measure(() => rush(tester));
    },
    async result(tester, measure) {
      await tester.until('Levels/btnReturn');
      await rush(tester);
      await tester.until('Victory/btnDirect');
      await measure(() => tester.step(600));
    },
  },
};
