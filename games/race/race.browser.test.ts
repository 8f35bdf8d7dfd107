import { afterEach, expect, test } from 'vitest';
import { Tester } from '#testing/browser';
import { atHome, collect, lose, openGame, play, skipTo, startRound } from './tester/moves';

/* Plays the built game with a finger on a phone in the hall. Its time moves only when the tester moves it. */

let tester: Tester;

afterEach(() => tester.close());

test('races alone and in teams, finished and given up, are paid, scored and reported', async () => {
  tester = await openGame({}, { fromStartPage: true });
  const rounds: string[] = [];
  let coins = 0;
  let cups = 0;
  for (const [mode, rest] of [
    ['single', 700],
    ['multi', 250],
  ] as const) {
    await startRound(tester, mode);
    await skipTo(tester, rest);
    expect(await play(tester)).toBe('done');
    await tester.tap('btn_skip');
    cups += await shownNumber('text_score');
    coins += await shownNumber('ui_end/text_coin');
    rounds.push((await tester.find('img_win_red')) ? 'fail' : 'win');
    await collect(tester);
    expect(await tester.numbers('cupCount', 'coinCount')).toEqual([cups, coins]);
  }

  for (const mode of ['single', 'multi'] as const) {
    await startRound(tester, mode);
    await lose(tester);
    await tester.tap('ui_dead/btn_nothank');
    rounds.push('fail');
    await collect(tester);
  }
  expect((await tester.numbers('cupCount'))[0]).toBe(cups);
  const ends = async () => (await tester.levelReports()).map((report) => report.split('_')[1]);
  await expect.poll(ends, { timeout: 30_000 }).toEqual(rounds);
  expect(tester.errors).toEqual([]);
}, 600_000);

/** The number in a label, once that is shown and has stopped counting; 0 for one that isn't shown. */
async function shownNumber(label: string): Promise<number> {
  await tester.until('ui_end/btn_next');
  await tester.step(90);
  return Number((await tester.find(label))?.text.match(/-?\d+/)?.[0] ?? 0);
}

test('in the hall, too, the loading screen shows the registration notice', async () => {
  const fault = (url: string) => (url.includes('huadaoTex') ? 'silent' : undefined); // the loading screen stays
  tester = await Tester.open('race', { line: { fault } });
  expect((await tester.until('fastISBN')).text).toContain('健康游戏忠告');
});

test('a revive for a video leads back into the race, and a pause by the host costs no time', async () => {
  tester = await openGame({ rebornCardCount: 0 });
  await startRound(tester);
  await lose(tester);
  await tester.watch('btn_reborn_ad', 'unrewarded');
  await tester.watch('btn_reborn_ad', 'rewarded');
  await tester.until('ui_fight/text_rank', 'shown', 0);
  tester.host.pause();
  const before = await tester.page.evaluate(() => window.raceBot.game.mainPlayer.moveDistance);
  await tester.step(60);
  expect(await tester.page.evaluate(() => window.raceBot.game.mainPlayer.moveDistance)).toBe(before);
  tester.host.resume();
  await skipTo(tester, 100);
  expect(await play(tester)).toBe('done');
  await tester.restart();
  await atHome(tester);
  expect(await tester.numbers('coinCount')).toEqual([0]);
  expect(tester.errors).toEqual([]);
}, 300_000);
