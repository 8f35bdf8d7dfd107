/*
 * Checks when the side bar page offers its reward and that it pays once a day, with clock and
 * timers faked. Each test starts on the same evening with no reward taken, and plays a returning
 * player by setting `_isSliderBarLaunch` and, for a page already open, emitting `onGameShow`.
 * `open` gives the newest page, `buttons` what it offers, and `pay` records the payments.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { Box } from '#engine';
import { click } from '#testing';
import { partOf } from '../../../testPage';
import { openViews } from '../../testViews';

let page: Awaited<ReturnType<typeof openViews>>;
const pay = vi.fn();
const config = { gameIcon: '', gameName: '泡泡', rewardIcon: '', rewardNum: 5, callback: pay };

beforeAll(async () => {
  vi.useFakeTimers();
  page = await openViews();
});
afterAll(() => vi.useRealTimers());

beforeEach(async () => {
  const { SliderBar } = await import('./SliderBar');
  const { SdkCache } = await import('../../../core/cache');
  // One minute before midnight at the end of a month: the 400 ms that two calls of `open` wait
  // stay within the day, and the next day has a smaller number, 1 after 31.
  vi.setSystemTime(new Date(2026, 0, 31, 23, 59));
  SdkCache.setItem('SDK_Slider', 'null');
  SliderBar._receiveData = undefined;
  page.SdkManager.sdk._isSliderBarLaunch = false;
  page.SdkManager.setSliderBarConfig({ ...config });
  pay.mockReset();
});

async function open(): Promise<Box> {
  await page.SdkManager.showSliderBarPage();
  await page.runMs(200);
  const pages = page.SdkManager.sdkRoot.children.filter(({ name }) => name === 'sliderBarPage');
  // Several pages can be open at once, so the last child is taken as the new one.
  return pages[pages.length - 1] as Box;
}

const buttons = (view: Box) => ['jump', 'ok', 'get', 'video'].filter((name) => partOf(view, `box/btn/${name}`).visible);

test('the page shows what can be done, also when the player comes back through the side bar', async () => {
  const { SdkEvent } = await import('../../../core/events');
  const view = await open();
  expect(buttons(view)).toEqual(['ok']);
  page.SdkManager.sdk._isSliderBarLaunch = true;
  // The flag has to be set before this, since the buttons are checked right after the event, with
  // no timers run in between.
  SdkEvent.emit(SdkEvent.Type.onGameShow);
  expect(buttons(view)).toEqual(['get', 'video']);
  click(view, 'box/btn/get');
  expect({ destroyed: view.destroyed, pay: pay.mock.calls }).toEqual({ destroyed: true, pay: [[1]] });
});

test('the reward is paid once a day, whatever is open or comes late', async () => {
  page.SdkManager.sdk._isSliderBarLaunch = true;
  let endVideo = () => {};
  // Holds the callback back, so that the video can end after the other page has paid.
  vi.spyOn(page.SdkManager, 'showVideoAdComplete').mockImplementation((callback) => {
    endVideo = () => callback?.();
  });
  const [first, second] = [await open(), await open()];
  click(first, 'box/btn/video');
  click(second, 'box/btn/get');
  endVideo();
  expect(buttons(first)).toEqual(['ok']);
  vi.setSystemTime(new Date(2026, 1, 1, 0, 1));
  click(await open(), 'box/btn/get');
  expect(pay.mock.calls).toEqual([[1], [1]]);
});

test('for a player who comes back, a page opens by itself, also over one that is open', async () => {
  const { SdkEvent } = await import('../../../core/events');
  const pages = () => page.SdkManager.sdkRoot.children.filter(({ name }) => name === 'sliderBarPage');
  // Pages left by earlier tests would spoil the count of 2 below.
  for (const earlier of pages()) earlier.destroy();
  await page.SdkManager.showSliderBarBtn(page.stage, true);
  const view = await open();
  page.SdkManager.sdk._isSliderBarLaunch = true;
  SdkEvent.emit(SdkEvent.Type.onGameShow);
  await page.runMs(200);
  expect({ pages: pages().length, buttons: buttons(view) }).toEqual({ pages: 2, buttons: ['get', 'video'] });
});
