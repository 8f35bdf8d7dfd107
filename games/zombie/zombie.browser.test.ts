/*
 * Checks the game from end to end: one test follows gold, levels and reports through won and lost
 * battles back to the hall, the other disturbs a battle with a host pause and faulty touches. Each
 * test opens its own tester into the shared variable, and afterEach closes it.
 */
import { afterEach, expect, test } from 'vitest';
import type { Tester } from '#testing/browser';
import { atHome, collect, lose, openGame, play, startRound } from './tester/moves';

/* Plays the built game with a finger on a phone in the hall. Its time moves only when the tester moves it. */

let tester: Tester;

afterEach(() => tester.close());

/**
 * A value that was never saved reads as null, which the second test counts on.
 */
const stored = async () => ({
  level: await tester.stored<number>('Level'),
  gold: await tester.stored<number>('Gold'),
});

test('battles won and lost are paid and reported, gold buys upgrades, and the player gets back to the hall', async () => {
  tester = await openGame({}, { fromStartPage: true });
  await startRound(tester);
  await play(tester);
  expect(await tester.text('End/killNum')).toBe('18');
  await collect(tester);
  await tester.tap('Shop/upgrade1');
  expect(await tester.text('upgrade1/level')).toBe('2');
  await tester.tap('Shop/close');
  const { level, gold } = await stored();
  expect(level).toBe(2);

  await startRound(tester);
  await lose(tester);
  expect(await tester.text('End/killNum')).toBe('0');
  await collect(tester);
  await atHome(tester);
  // A loss without kills changes neither the level nor the gold left after the upgrade.
  expect(await stored()).toEqual({ level: 2, gold });

  await startRound(tester);
  await tester.tap('Battle/pause');
  await tester.tap('Pause/restart');
  await play(tester);
  const kills = Number(await tester.text('End/killNum'));
  await tester.watch('End/btn_duobeilingqu');
  await atHome(tester);
  const after = await stored();
  expect(after.level).toBe(3);
  // Each kill pays 35, times a rate from 2 to 5: with 100 gold before and 20 kills, a rate of 3
  // gives 2200.
  expect([2, 3, 4, 5].map((rate) => gold + kills * 35 * rate)).toContain(after.gold);

  await expect
    .poll(() => tester.levelReports(), { timeout: 30_000 })
    .toEqual(['level1_win', 'level2_fail', 'level2_win']);
  expect(tester.host.banner).toBe(true);
  await tester.tap('fastWebSubReturnBtn');
  await tester.untilTrue('The way back to the hall', () => tester.asked('goBack'));
  expect(tester.errors).toEqual([]);
}, 600_000);

test('a battle outlives a pause by the host, a lost finger and double taps', async () => {
  tester = await openGame();
  const { x, y } = await tester.until('Home/startBtn');
  // Both fingers hit the start button at once, and the game still has to go on to the trial offer.
  await Promise.all([tester.finger.press({ x, y }), tester.secondFinger.press({ x, y })]);
  await Promise.all([tester.finger.lift(), tester.secondFinger.lift()]);
  await tester.tap('TryGun/btn_nothank');
  await tester.until('Battle/pause');
  await tester.finger.press({ x: 180, y: 400 });
  await tester.finger.move({ x: 200, y: 400 });
  await tester.step(2);
  await tester.finger.lose();
  await tester.step(2);
  const look = async () => ({
    crosshair: await tester.find('Battle/crosshair'),
    time: await tester.text('Battle/time'),
  });
  const before = await look();
  tester.host.pause();
  await tester.step(120);
  // With the host paused, 120 steps must leave the clock and the crosshair as they were.
  expect(await look()).toEqual(before);
  tester.host.resume();
  await tester.tap('Battle/pause');
  await tester.tap('Pause/home');
  await atHome(tester);
  expect(await stored()).toEqual({ level: null, gold: null }); // nothing has been written
  expect(tester.errors).toEqual([]);
}, 300_000);
