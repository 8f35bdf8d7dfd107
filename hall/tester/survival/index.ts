/*
 * Registers one test for each entry of a table that maps a condition to a trial. A trial gets the
 * tour and a function that opens the game, so it decides itself when to open it, with which
 * options and how often. That function merges the tour's options with the trial's and ties the
 * closing of the game to the end of the test.
 */
import { onTestFinished, test } from 'vitest';
import { Tester } from '../tester';
import type { Tour } from '../tour';
import { failingFiles } from './failingFiles';
import { hostPause } from './hostPause';
import { lateRuntime, offlineStart } from './lateHost';
import { lostContext } from './lostContext';
import { noLeaks } from './noLeaks';
import { randomTouches } from './randomTouches';
import { resizing } from './resizing';
import { fullStorage, rubbishSaves } from './storage';
import type { Trial } from './trial';

/**
 * `#testing/survival`: plays a game's tour under all that a phone may do to it. A game joins with a file
 * `survival.browser.test.ts` that calls this; `TRIAL=context npm test -- runner/survival` runs the trials whose names match.
 */
export function testSurvival(tour: Tour): void {
  for (const [name, trial] of Object.entries(TRIALS)) {
    // Without TRIAL the pattern is empty and matches every name; "pack" would run four trials and
    // skip the others.
    test.runIf(new RegExp(process.env.TRIAL ?? '').test(name))(
      `${tour.game} survives when ${name}`,
      { timeout: 600_000 },
      () =>
        trial(tour, async (options) => {
          // Later spreads win: a trial overrides the tour, and both override the default. The lost
          // context trial needs this to turn drawing back on for its screenshots.
          const tester = await Tester.open(tour.game, {
            skipsDrawCalls: true,
            ...tour.options,
            ...options,
            // Stands after the spreads, which would otherwise keep just one of the two functions.
            // The trial's runs last, so its host settings prevail.
            async prepare(tester) {
              await tour.options?.prepare?.(tester);
              await options?.prepare?.(tester);
            },
          });
          // Runs after a failure too, and once for each opened game, as when a trial opens a
          // second one for reference.
          onTestFinished(() => tester.close());
          return tester;
        }),
    );
  }
}

/** The conditions that every game has to get through. */
const TRIALS: Record<string, Trial> = {
  'the pack and a few of the other files fail': failingFiles({ fault: 'fails', pack: true, share: 0.04, seed: 1 }),
  'the pack and some other files fail': failingFiles({ fault: 'fails', pack: true, share: 0.04, seed: 2 }),
  'every file that is not in the pack fails': failingFiles({ fault: 'fails', pack: false, share: 1, seed: 3 }),
  'the pack and a few of the other files stay silent': failingFiles({
    fault: 'silent',
    pack: true,
    share: 0.02,
    seed: 4,
  }),
  'the network is gone for the first 20 seconds': offlineStart,
  "the host's runtime and the consent panel come late": lateRuntime,
  'the graphics context is lost on every screen': lostContext,
  'the host pauses it on every screen': hostPause,
  'the page starts sideways and changes its size on every screen': resizing,
  'all that is saved is broken JSON': rubbishSaves('"[{'),
  'all that is saved is a list of other things': rubbishSaves('[null,"x",{}]'),
  'all that is saved is a record of other things': rubbishSaves('{"x":[1],"0":null}'),
  'the storage is full': fullStorage,
  'fingers go everywhere for three minutes': randomTouches,
  'twenty rounds are played': noLeaks,
};
