import { expect, onTestFinished, test } from 'vitest';
import type { UserData } from './core/userDataStore';
import { atHome, leaveChests, leaveWin, openGame, startRound, win } from './tester/moves';

test('two levels and a range are won by real touches, reported to the hall, and lead back to it', async () => {
  const tester = await openGame({ activeLevel: 3 }, { fromStartPage: true });
  onTestFinished(() => tester.close());
  for (const _ of [3, 4, 5]) {
    await startRound(tester);
    await win(tester);
    await leaveChests(tester);
    await leaveWin(tester);
    await atHome(tester);
  }
  const { activeLevel, gold, signCount } = await tester.stored<UserData>('userData');
  expect({ activeLevel, signCount }).toEqual({ activeLevel: 6, signCount: 1 });
  expect(gold).toBeGreaterThanOrEqual(3 * 200 + 3 * 25 + 100);
  expect(await tester.levelReports()).toEqual(['level3_win', 'level4_win', 'level5_win']);
  expect(tester.asked('showBanner')).toBeGreaterThan(0);
  expect(tester.asked('showResultSpot')).toBe(3);
  await tester.tap('fastWebSubReturnBtn');
  await tester.untilTrue('The way back to the hall', () => tester.asked('goBack') > 0);
  expect(tester.errors).toEqual([]);
});
