import type { Bench, Tester } from '#testing/browser';
import { atHome, leaveChests, optionsWith, rush, startRound } from './tester/moves';

async function enterFullest(tester: Tester): Promise<void> {
  await tester.store({ userData: { activeLevel: FULLEST_LEVEL } });
  await tester.restart();
  await atHome(tester);
  await tester.page.evaluate('probe.drawsEachStep = true'); // as before the restart
  await startRound(tester);
}

/** A new player's first tap starts the first level. */
export const bench: Bench = {
  options: optionsWith(),
  firstTap: 'GameRun/touchRoot',
  moments: {
    /** A level through the scope, from shot to shot, with the flight of the last bullet. */
    async run(tester, measure) {
      await enterFullest(tester);
      await measure(() => tester.page.evaluate(() => window.scopeBot.rush()));
    },
    async result(tester, measure) {
      await enterFullest(tester);
      await rush(tester);
      await leaveChests(tester);
      await measure(() => tester.step(600));
    },
  },
};

/** The prison yard has the most people. */
const FULLEST_LEVEL = 12;
