import type { Bench } from '#testing/browser';

/** `npm run bench -- gallery`: everything that the engine can show, at once. */
export const bench: Bench = {
  options: { query: 'show=everything' },
  firstTap: 'menu',
  moments: { run: (tester, measure) => measure(() => tester.step(600)) },
};
