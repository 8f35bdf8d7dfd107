/*
 * Opens the sign-in once and taps its video button twice, with an unfinished video and then with
 * one that ends late, noting the diamonds after each.
 */
import { beforeAll, expect, test } from 'vitest';
import { openHall, runMsWithTimers, type TestHall, tap } from '#testing';
import { VynCurrency, VynScene } from '../../../vyn/vyn';
import { newPlayer, openScreens, screenNamed } from './testScreens';

/* Tests a screen with the real SDK and the hall's host behind it. */

let hall: TestHall;

beforeAll(async () => {
  hall = await openHall('runner');
  await openScreens();
  newPlayer();
});

test('the daily sign-in pays double for a video that the host ends late, and nothing for an unfinished one', async () => {
  VynScene.openScene('CheckIn');
  const diamonds: number[] = [];
  for (const ending of ['unrewarded', 'late'] as const) {
    await runMsWithTimers(1000);
    hall.host.adEnding = ending;
    tap(screenNamed('CheckIn').btnADGet);
    await runMsWithTimers(9000);
    await hall.playAds();
    await runMsWithTimers(2000);
    diamonds.push(VynCurrency.Diamond.num);
  }
  // The 0 shows that the unfinished video paid nothing, and the 400 that it hasn't used up the day
  // either.
  expect(diamonds).toEqual([0, 400]);
});
