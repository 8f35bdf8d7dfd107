/*
 * Plays whole rounds through the screens and compares the stored numbers, such as Game/level and
 * Stamina/num, with what the rounds should have paid or cost. Each test opens its own game and
 * puts it into the shared tester, which the hook closes afterwards. The helpers from tester/moves
 * start, steer and end the rounds; the tests add up what collect returns and expect the store to
 * hold the same sum.
 */
import { afterEach, expect, test } from 'vitest';
import type { AdEnding, Tester } from '#testing/browser';
import { atHome, collect, lose, openGame, play, positionOfGirl, rush, startRound, sumIn } from './tester/moves';

/* Plays the built game with a finger on a phone in the hall. Its time moves only when the tester moves it. */

let tester: Tester;

afterEach(() => tester.close());

test('levels 1 to 10, some won and some lost, are paid and reported', async () => {
  // At 5 stamina a round, the 50 of a new game would pay for ten rounds only, and the lost ones
  // come on top of the ten wins.
  tester = await openGame({ 'Stamina/num': 200 }, { fromStartPage: true });
  const rounds: string[] = [];
  let diamonds = 0;
  // The loop has no step of its own: only a win raises the level, so a lost level is played again
  // and adds another entry to rounds.
  for (let level = 1; level <= 10; ) {
    // The check below needs at least one loss. If levels 1 to 3 brought none, play gets 0 instead
    // of Infinity from level 4 on, until a round has failed.
    const isIdle = level > 3 && !rounds.some((round) => round.endsWith('fail')); // until that has cost a level
    await startRound(tester);
    if (level > 1) await tester.tap('btnDirect');
    if ((await play(tester, isIdle ? 0 : Infinity)) === 'won') {
      diamonds += await collect(tester);
      rounds.push(`level${level}_win`);
      level += 1;
    } else {
      await tester.tap('btnAbandon');
      // On the defeat screen this button leads home without skipping the level, so the loss leaves
      // level and diamonds as they were.
      await tester.tap('btnAgain');
      rounds.push(`level${level}_fail`);
      await atHome(tester);
    }
    expect(await tester.numbers('Game/level', 'Diamond/num')).toEqual([level, diamonds]);
  }
  // The loop ends with the tenth win, so 12 rounds mean 2 losses, and a stamina of 200 - 60 = 140.
  const lost = rounds.length - 10;
  expect([1, 2, 3]).toContain(lost); // a player who steers hardly ever loses
  expect(await tester.numbers('Stamina/num')).toEqual([200 - 5 * rounds.length]);
  await expectReports(rounds, 0);
}, 600_000);

test('endless runs cost no stamina, and are paid and reported', async () => {
  tester = await openGame({ 'Stamina/num': 200 });
  let diamonds = 0;
  await tester.tap('btnCutMode');
  for (const distance of [600, 1200, 0]) {
    await startRound(tester);
    await tester.tap('btnConfirmDouble'); // free the first time, then for a video
    await tester.tap('PropTry/btnDirect');
    // An endless run can't be won, so even the ones that get far have to end as lost.
    expect(await play(tester, distance)).toBe('lost');
    await tester.tap('btnAbandon');
    diamonds += await collect(tester, 'EndLessSettle');
  }
  expect(await tester.numbers('Diamond/num', 'Stamina/num')).toEqual([diamonds, 200]);
  // The result screen of an endless run reports a success and the level stays at 1, hence three
  // wins of level 1. The two videos are the entries to the second and third run.
  await expectReports(['level1_win', 'level1_win', 'level1_win'], 2);
}, 300_000);

/** Checks the reports of these rounds, and of the videos between them. */
async function expectReports(rounds: string[], videos: number): Promise<void> {
  // Polls because the last report may come in after the screen has changed.
  await expect.poll(() => tester.levelReports(), { timeout: 30_000 }).toEqual(rounds);
  const ads = ['showBanner', 'showResultSpot', 'showReward'].map((ad) => tester.asked(ad));
  // One banner more than there are rounds, one result spot for each round, and the videos: three
  // endless runs with two videos give [4, 3, 2].
  expect(ads).toEqual([rounds.length + 1, rounds.length, videos]);
  expect(tester.errors).toEqual([]);
}

test('a run outlives a pause by the host and a lost finger; a reload leads to the home screen', async () => {
  tester = await openGame();
  await startRound(tester);
  await tester.until('btnReturn');
  await tester.step(80);
  await tester.finger.press({ x: 180, y: 600 });
  await tester.finger.move({ x: 130, y: 600 });
  await tester.finger.lose();
  await tester.finger.press({ x: 300, y: 600 }); // a new finger doesn't pull her to where it lands
  await tester.finger.move({ x: 325, y: 600 });
  const before = await positionOfGirl(tester);
  // Only the 25 px that the second finger was dragged count, which makes 2.4. Neither the first
  // finger's 50 px to the left nor the jump from 130 to 300 may show up here.
  expect(before.x).toBeCloseTo(25 * 1.6 * 0.06);

  tester.host.pause();
  await tester.step(60);
  // Compares the whole position: 60 steps during the pause may move her neither sideways nor
  // forwards.
  expect(await positionOfGirl(tester)).toEqual(before);
  tester.host.resume();
  await tester.step(10);
  expect((await positionOfGirl(tester)).z).toBeGreaterThan(before.z);

  await tester.finger.lift();
  await tester.restart();
  await atHome(tester);
  // The reload ends the run without a result: the level is still 1, and the 5 stamina of the start
  // are not given back.
  expect(await tester.numbers('Game/level', 'Stamina/num')).toEqual([1, 45]);
  expect(tester.errors).toEqual([]);
}, 300_000);

test('a video button answers again after a video that has brought nothing', async () => {
  tester = await openGame({ 'Game/level': 4 });
  // Uses the same button twice. If the video without a reward left it dead, the second call would
  // get nowhere.
  const watch = async (button: string) => {
    for (const ending of ['unrewarded', 'rewarded'] as AdEnding[]) await tester.watch(button, ending);
  };
  await watch('btnLottery');
  // Two videos were opened, but only the rewarded one brings a key.
  expect(await tester.numbers('LotteryData/chestKeyNum')).toEqual([1]);
  await startRound(tester);
  await watch('PropTry/btnADGet');
  await tester.until('btnReturn');
  await lose(tester);
  await watch('Resurgence/btnADGet');
  // The video has revived her, so the run has to be lost once more to reach the defeat screen.
  await lose(tester);
  await tester.tap('btnAbandon');
  await watch('Defeated/btnADGet');
  await atHome(tester);
  // The video on the defeat screen has skipped level 4. Stamina was paid for the one start; the
  // revival and the skip cost none.
  expect(await tester.numbers('Game/level', 'Stamina/num')).toEqual([5, 45]);
  expect(tester.errors).toEqual([]);
}, 300_000);

test('who closes the game behind the advertisement of a victory has its level and its diamonds', async () => {
  await winFirstLevel();
  // A long advertisement keeps the game waiting behind it, so that the store can be read before
  // the victory is paid.
  tester.host.adLength = 60_000;
  await tester.untilTrue('The advertisement', () => tester.host.ad);
  const diamonds = sumIn((await tester.find('Victory/lbBonus'))?.text);
  // Nothing is booked yet, so what the store holds after the restart was saved by leaving the
  // page.
  expect(await tester.numbers('Game/level', 'Diamond/num')).toEqual([1, 0]);
  await tester.restart();
  await atHome(tester);
  expect(await tester.numbers('Game/level', 'Diamond/num')).toEqual([2, diamonds]);
});

test('a victory pays what its button showed at the tap, though the video opens a second late', async () => {
  await winFirstLevel();
  const button = await tester.until('Victory/btnADGet');
  const highest = 5 * sumIn(await tester.text('Victory/lbBonus'));
  const shown = async () => Number((await tester.find('Victory/lbRewardNum'))?.text);
  // Goes one step at a time, since the number on the button keeps changing and a longer step could
  // jump over the highest one.
  while ((await shown()) !== highest) await tester.step(1);
  await tester.watch(button, 'late');
  // Looks four times within 60 steps, so that a number that runs on after the tap is noticed
  // before the video opens.
  for (const _ of [1, 2, 3, 4]) {
    await tester.step(15);
    expect(await shown()).toBe(highest);
  }
  await tester.playLateVideo();
  await atHome(tester);
  // The multiplied amount is all that is paid; the plain one is not added to it.
  expect(await tester.numbers('Diamond/num')).toEqual([highest]);
});

/**
 * Leaves a new game right after its first victory, with nothing collected yet.
 */
async function winFirstLevel(): Promise<void> {
  tester = await openGame();
  await startRound(tester);
  await tester.until('btnReturn');
  expect(await rush(tester)).toBe('won');
}
