import { expect, onTestFinished, test } from 'vitest';
import { Tester } from '#testing/browser';

test('only a finished video brings a gift, also a late one; it is there the next day', async () => {
  const tester = await Tester.open('testgame', { fromStartPage: true, saved: { 'testgame/gifts': 4 } });
  onTestFinished(() => tester.close());
  await tester.tap('礼物');
  for (const ending of ['unrewarded', 'rewarded', 'late'] as const) await tester.watch('btnVideo', ending);
  expect(await tester.text('lbGifts')).toBe('礼物 5');
  await tester.playLateVideo();
  await tester.step(10);
  await tester.restart(new Date(2030, 4, 2));
  await tester.tap('礼物');
  expect(await tester.text('lbGifts')).toBe('礼物 6');
  expect(tester.errors).toEqual([]);
});
