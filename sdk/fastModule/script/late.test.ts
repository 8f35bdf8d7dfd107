/*
 * Checks widgets and chance videos that depend on time or luck, on a fake clock and, where needed,
 * a fixed draw. A fresh page and one button of 80 by 40, scaled to 0.8, are made before each test,
 * so nothing carries over. The modules under test are imported inside the tests, after the page
 * has been opened. Time moves on through `page.runMs`, and real timers return afterwards.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Box } from '#engine';
import { openViews } from '../../res/testViews';

let page: Awaited<ReturnType<typeof openViews>>;
let button: Box;

beforeEach(async () => {
  vi.useFakeTimers();
  page = await openViews({ pushDelayDisplay: 1000 });
  const { Box } = await import('#engine');
  button = page.stage.add(new Box().set({ width: 80, height: 40, x: 10, y: 10 }));
  button.scale(0.8);
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
});

test('a button appears after its delay in its own size, and only then takes touches, also when it is sent away twice', async () => {
  const { FastDelayDisplay } = await import('./FastDelayDisplay');
  new FastDelayDisplay(button);
  expect(button.scaleX).toBe(0);
  await page.runMs(1100);
  expect(button.scaleX).toBeGreaterThan(0);
  expect(button.touchable).toBe(false);
  // The second call comes while the button is still growing. It has to start the delay again and
  // still end at 0.8, not at the size reached halfway.
  new FastDelayDisplay(button);
  await page.runMs(1000);
  expect(button.scaleX).toBe(0);
  await page.runMs(300);
  expect({ scaleX: button.scaleX, scaleY: button.scaleY, touchable: button.touchable }).toEqual({
    scaleX: 0.8,
    scaleY: 0.8,
    touchable: true,
  });
});

test('a button of a layout package grows from its middle', async () => {
  const { FastDelayDisplay } = await import('./FastDelayDisplay');
  const widget = { displayObject: button, x: 100, y: 200, visible: true };
  // Made twice to show that the shift isn't added twice: half of 80 by 40 moves 100, 200 to 140,
  // 220 once.
  for (let i = 0; i < 2; i += 1) new FastDelayDisplay(widget);
  expect({ x: widget.x, y: widget.y, pivotX: button.pivotX, pivotY: button.pivotY }).toEqual({
    x: 140,
    y: 220,
    pivotX: 40,
    pivotY: 20,
  });
});

test.each([
  ['late and fainter', { videoMark_delay_rate: 100 }, [0, 0, 0.6]],
  ['at once', { videoMark_delay_rate: 0 }, [1, 1, 1]],
  ['as in its layout during a review', { _isShenhe: true }, [0.7, 0.7, 0.7]],
])('a video mark comes %s', async (_, settings, expected) => {
  // 153 / 255 gives the 0.6 expected below. The samples fall at 0, 400 and 600 ms, on both sides
  // of the delay of 500.
  Object.assign(page.SdkManager, { videoMark_alpha: 153, videoMark_delay_time: 500, ...settings });
  const { fast_videoAd_icon } = await import('./fast_videoAd_icon');
  button.alpha = 0.7;
  button.addScript(fast_videoAd_icon);
  const seen = [button.alpha];
  for (const seconds of [0.4, 0.2]) {
    await page.runMs(seconds * 1000);
    seen.push(button.alpha);
  }
  expect(seen).toEqual(expected);
});

test('chance videos: once for a tag, so many on this phone, in their hours', async () => {
  const { SdkManager } = page;
  vi.setSystemTime(new Date(2026, 0, 5, 10));
  const settings = { probability: 2, count: 2, time: [9, 19] };
  SdkManager.adProbabilisticBtn = settings;
  const press = (tag: string) => SdkManager.getAdProbabilisticBtnState(tag);
  for (const tag of ['shop', 'bag', 'map']) SdkManager.createAdProbabilisticBtn(tag, button);
  const draw = vi.spyOn(Math, 'random').mockReturnValue(0.6);
  expect([press('shop'), press('unknown')]).toEqual([false, false]);
  draw.mockReturnValue(0.4);
  expect([press('shop'), press('shop')]).toEqual([true, false]);
  SdkManager.resetAdProbabilisticBtn('shop');
  vi.setSystemTime(new Date(2026, 0, 5, 20));
  expect(press('shop')).toBe(false);
  // These hours run past midnight, so 20 o'clock is inside. The draw is still 0.4: `bag` fails
  // because `shop` has used up the count of 2.
  settings.time = [20, 2];
  expect([press('shop'), press('bag')]).toEqual([true, false]);
});
