import { afterEach, expect, test } from 'vitest';
import type { AdEnding } from '#testing/browser';
import { Tester } from './tester/tester';

/** Plays the built game with a finger on a phone in the hall. Its time moves only when the tester moves it. */

let tester: Tester;

afterEach(() => tester.phone.close());

test('levels 1 to 10 and endless runs, some won and some lost, are paid and reported', async () => {
  tester = await Tester.open({ 'Stamina/num': 200 });
  const rounds: string[] = [];
  let diamonds = 0;
  for (let level = 1; level <= 10; ) {
    const isIdle = level > 3 && !rounds.some((round) => round.endsWith('fail')); // until that has cost a level
    await tester.tap('imgStart');
    if (level > 1) await tester.tap('btnDirect');
    if ((await tester.play(isIdle ? 0 : Infinity)) === 'won') {
      diamonds += await collect('Victory');
      rounds.push(`level${level}_win`);
      level += 1;
    } else {
      await tester.tap('btnAbandon');
      await tester.tap('btnAgain');
      rounds.push(`level${level}_fail`);
    }
    await tester.atHome();
    expect(await tester.stored('Game/level', 'Diamond/num')).toEqual([level, diamonds]);
  }
  const lost = rounds.length - 10;
  expect([1, 2, 3]).toContain(lost); // who steers hardly ever loses

  await tester.tap('btnCutMode');
  for (const way of [600, 1200, 0]) {
    await tester.tap('imgStart');
    await tester.tap('btnConfirmDouble'); // free the first time, then for a video
    await tester.tap('PropTry/btnDirect');
    expect(await tester.play(way)).toBe('lost');
    await tester.tap('btnAbandon');
    diamonds += await collect('EndLessSettle');
    rounds.push('level1_win');
    await tester.atHome();
  }

  expect(await tester.stored('Diamond/num', 'Stamina/num')).toEqual([diamonds, 200 - 5 * (10 + lost)]);
  await expect.poll(() => tester.reports(), { timeout: 30_000 }).toEqual(rounds);
  expect(['showBanner', 'showResultSpot', 'showReward'].map((ad) => tester.asked(ad))).toEqual([
    rounds.length + 1,
    rounds.length,
    2,
  ]);
  expect(tester.phone.errors).toEqual([]);
}, 600_000);

/** Takes the diamonds of a run without a video, and answers how many the screen has promised. */
async function collect(screen: string): Promise<number> {
  const { text } = await tester.until(`${screen}/lbBonus`, 'shown');
  await tester.tap(`${screen}/btnDirect`);
  return (text.match(/\d+/g) ?? []).reduce((sum, part) => sum + Number(part), 0);
}

test('a run outlives a pause by the host and a lost finger; a reload leads home', async () => {
  tester = await Tester.open();
  await tester.tap('imgStart');
  await tester.until('btnReturn');
  await tester.step(80);
  await tester.touch('touchStart', 180);
  await tester.touch('touchMove', 130);
  await tester.touch('touchCancel');
  await tester.touch('touchStart', 300); // a new finger doesn't pull her to where it lands
  await tester.touch('touchMove', 325);
  const place = await tester.place();
  expect(place.x).toBeCloseTo(25 * 1.6 * 0.06);

  tester.phone.host.pause();
  await tester.step(60);
  expect(await tester.place()).toEqual(place);
  tester.phone.host.resume();
  await tester.step(10);
  expect((await tester.place()).z).toBeGreaterThan(place.z);

  await tester.touch('touchEnd');
  await tester.start();
  expect(await tester.stored('Game/level', 'Stamina/num')).toEqual([1, 45]);
  expect(tester.phone.errors).toEqual([]);
}, 300_000);

test('a video button answers again after a video that has brought nothing', async () => {
  tester = await Tester.open({ 'Game/level': 4 });
  const watch = async (button: string) => {
    for (const ending of ['unrewarded', 'rewarded'] as AdEnding[]) await tester.watch(button, ending);
  };
  await watch('btnLottery');
  expect(await tester.stored('LotteryData/chestKeyNum')).toEqual([1]);
  await tester.tap('imgStart');
  await watch('PropTry/btnADGet');
  await tester.until('btnReturn');
  await tester.defeat();
  await watch('Resurgence/btnADGet');
  await tester.defeat();
  await tester.tap('btnAbandon');
  await watch('Defeated/btnADGet');
  await tester.atHome();
  expect(await tester.stored('Game/level', 'Stamina/num')).toEqual([5, 45]);
  expect(tester.phone.errors).toEqual([]);
}, 300_000);
