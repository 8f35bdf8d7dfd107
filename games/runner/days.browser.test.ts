import { afterEach, expect, test } from 'vitest';
import type { Node3D } from '#engine';
import type { Tester } from '#testing/browser';
import { atHome, openGame, startRound } from './tester/moves';

/* Plays the built game as a new player who comes back day after day. */

let tester: Tester;

afterEach(() => tester.close());

test('a week of sign-ins, a turn of the wheel and chests pay for a skill and a dress, which the run shows', async () => {
  tester = await openGame({ 'CheckInData/lastDate': -1 });
  const { page, host } = tester;
  await tester.tap('btnCheckIn');
  await tester.watch('CheckIn/btnADGet', 'unrewarded');
  expect(await gainOf(() => tester.watch('CheckIn/btnADGet', 'rewarded'))).toBe(400);
  expect(await gainOf(() => tapPart('skills', -1, 0))).toBe(-100); // speed
  await turnWheel();

  for (const [i, diamonds] of [300, 500, 800, 1000, 1200].entries()) {
    await comeBack(2 + i);
    expect(await gainOf(() => tester.tap('btnCheck'))).toBe(diamonds);
  }
  await turnWheel();
  await openChests();

  await comeBack(7);
  await tester.tap('btnCheck');
  await tester.tap('BeRewarded/btnADGet');
  await tester.tap('btnSkin');
  await tapPart('Skin/list', -1.125, 0.75); // the dress that is for sale, in the first of four columns
  expect(await gainOf(() => tester.tap('btnGet'))).toBe(-2000);
  await tapPart('boxTap', 1, 0);
  await tapPart('Skin/list', -0.375, 0.75); // the wings of the seventh day
  await tester.tap('Skin/btnReturn');

  await tester.tap('btn_set');
  await tester.tap('box1/scroll');
  await tester.tap('btn_close');
  await expect.poll(() => host.settings).toEqual({ music: false, sound: true, vibrate: true });

  await startRound(tester);
  await tester.until('Levels/btnReturn');
  const run = await page.evaluate(() => {
    const { skin, dress, states } = window.runnerBot.girl;
    const wings = (skin.search('WingPoint') as Node3D).children.find(({ active }) => active);
    return [dress?.name, wings?.name, states.MoveForward.speedBase];
  });
  expect(run).toEqual(['Dress002', 'wing03', expect.closeTo(0.84)]);
  expect(tester.errors).toEqual([]);
}, 600_000);

test('a player who leaves the game while diamonds fly has them the next time', async () => {
  tester = await openGame({ 'CheckInData/lastDate': -1 });
  await tester.tap('btnCheckIn');
  await tester.tap('btnCheck');
  await expect.poll(() => tester.numbers('CheckInData/num', 'Diamond/num')).toEqual([1, 0]);
  await tester.restart();
  await atHome(tester);
  expect(await tester.numbers('Diamond/num')).toEqual([200]);
});

/** Comes back on a day of May 2030. The daily sign-in then opens by itself. */
async function comeBack(day: number): Promise<void> {
  await tester.restart(new Date(2030, 4, day, 12));
}

/** Turns the wheel for free, and checks that it pays the prize in its pop-up. */
async function turnWheel(): Promise<void> {
  const wealth = async () => {
    const [diamonds, stamina] = await tester.numbers('Diamond/num', 'Stamina/num');
    return diamonds + (stamina || 50);
  };
  await tester.tap('btnLuckyWheel');
  expect((await tester.until('lbNum', 'shown')).text).toBe('1次');
  await tester.tap('LuckyWheel/btnADGet');
  const { text } = await tester.until('BeRewarded/rewardNum', 'shown');
  const before = await wealth();
  await gainOf(() => tester.tap('BeRewarded/btnDirect'));
  expect({ gain: (await wealth()) - before, turnsLeft: (await tester.until('lbNum', 'shown')).text }).toEqual({
    gain: Number(text),
    turnsLeft: '0次',
  });
  await tester.tap('btnLater');
}

/** Watches three videos for three keys, and checks that the chests pay what they show. */
async function openChests(): Promise<void> {
  for (const _ of [1, 2, 3]) await tester.watch('btnLottery', 'rewarded');
  const gain = await gainOf(async () => {
    for (const column of [-1, 0, 1]) await tapPart('chestBox', column, 0);
  });
  const prizes = (await tester.until('chestBox')).text.split('x').map(Number).filter(Boolean);
  expect({ count: prizes.length, sum: prizes.reduce((sum, prize) => sum + prize) }).toEqual({ count: 3, sum: gain });
  await tester.tap('Lottery/btnReturn');
}

/** The number of diamonds that something brings, once all have arrived. */
async function gainOf(act: () => Promise<void>): Promise<number> {
  const [before] = await tester.numbers('Diamond/num');
  await act();
  await tester.step(120);
  const [after] = await tester.numbers('Diamond/num');
  return after - before;
}

/** Taps beside the middle of a node, by thirds of its size. */
async function tapPart(node: string, right: number, down: number): Promise<void> {
  const { x, y, width, height } = await tester.until(node);
  await tester.tap({ x: x + (right * width) / 3, y: y + (down * height) / 3 });
}
