import { afterEach, expect, test } from 'vitest';
import type { Tester } from '#testing/browser';
import { collect, lose, openGame, play, startRound, wanted } from './tester/moves';

/* Plays the built game with a finger on a phone in the hall. Its time moves only when the tester moves it. */

let tester: Tester;

afterEach(() => tester.close());

test('from the hall through a won, a lost and a won level, and back to the hall', async () => {
  tester = await openGame({}, { fromStartPage: true });
  await startRound(tester);
  await play(tester, wanted(1));
  await collect(tester);
  await startRound(tester);
  await lose(tester, 2);
  await tester.tap('Photo/btnSkip');
  await tester.tap('Result/btnRestart');
  expect(await tester.text('txtLevel')).toBe('第 2 关');
  await startRound(tester);
  await play(tester, wanted(2));
  await collect(tester);

  expect(await tester.stored('mmCloth_wnt')).toMatchObject({ completeness: [3, 3], gold: 610, logincount: 1 });
  await expect
    .poll(() => tester.levelReports(), { timeout: 30_000 })
    .toEqual(['level1_win', 'level2_fail', 'level2_win']);
  expect({
    banners: tester.asked('showBanner'),
    videos: tester.asked('showReward'),
    vibrates: tester.asked('vibrate') > 100,
  }).toEqual({ banners: 1, videos: 0, vibrates: true });
  await tester.tap('fastWebSubReturnBtn');
  await tester.untilTrue('The return to the hall', () => tester.asked('goBack'));
  expect(tester.errors).toEqual([]);
}, 600_000);
