/*
 * Runs three rounds in a row on one saved record, each from the home screen through level, chests
 * and win panel, then checks the stored progress and what the hall was told before it returns
 * there.
 */
import { afterEach, expect, test } from 'vitest';
import type { Tester } from '#testing/browser';
import type { UserData } from './core/userDataStore';
import { collect, leaveChests, openGame, play, startRound } from './tester/moves';

/* Plays the built game with a finger on a phone in the hall. Its time moves only when the tester moves it. */

let tester: Tester;

afterEach(() => tester.close());

test('two levels and a range are won by real touches, reported to the hall, and lead back to it', async () => {
  tester = await openGame({ activeLevel: 3 }, { fromStartPage: true });
  for (const _ of [3, 4, 5]) {
    await startRound(tester);
    await play(tester);
    await leaveChests(tester);
    await collect(tester);
  }
  const { activeLevel, gold, signCount } = await tester.stored<UserData>('userData');
  expect({ activeLevel, signCount }).toEqual({ activeLevel: 6, signCount: 1 });
  // A lower bound of 775, since chests vary: 200 for each plain win, at least 25 from the one
  // chest opened in each round, and 100 for the daily sign-in.
  expect(gold).toBeGreaterThanOrEqual(3 * 200 + 3 * 25 + 100);
  await expect
    .poll(() => tester.levelReports(), { timeout: 30_000 })
    .toEqual(['level3_win', 'level4_win', 'level5_win']);
  expect(tester.asked('showBanner')).toBeGreaterThan(0);
  expect(tester.asked('showResultSpot')).toBe(3);
  await tester.tap('fastWebSubReturnBtn');
  await tester.untilTrue('The return to the hall', () => tester.asked('goBack') > 0);
  expect(tester.errors).toEqual([]);
});
