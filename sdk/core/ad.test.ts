import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { openPage } from '../testPage';
import type { SdkAD as Ads } from './ad';

let page: Awaited<ReturnType<typeof openPage>>;
let sdk: (typeof page)['SdkManager'];
let SdkAD: typeof Ads;

beforeEach(async () => {
  vi.useFakeTimers();
  page = await openPage();
  sdk = page.SdkManager;
  vi.spyOn(console, 'error').mockReturnValue();
  ({ SdkAD } = await import('./ad'));
  sdk.init();
  await page.runMs(2000);
});
afterEach(() => vi.useRealTimers());

/** Writes down which interstitials the host shows, and after how many seconds. */
function watchSpots(): string[] {
  const start = Date.now();
  const shown: string[] = [];
  for (const name of ['showSysSpot', 'showTemplateSpot', 'showRewardedVideoAd'] as const) {
    sdk.sdk[name] = async () => {
      shown.push(`${name} ${Math.round((Date.now() - start) / 1000)}`);
      if (name === 'showRewardedVideoAd') sdk.sdk.videoResolver(0);
      return true;
    };
  }
  return shown;
}

test('interstitials of all kinds share one cycle; one that is asked for too early is dropped', async () => {
  (await import('./config')).SdkConfig.spotDelay = 2.5;
  Object.assign(sdk, { _isShenhe: false, spots: ['oppo', 'oppotnat', 'vivov', 'oppov'] });
  sdk.sdk.ptName = 'oppo';
  const shown = watchSpots();
  for (const kind of [1, 1, 2, 3, 0, 1]) {
    sdk.showSpot(kind);
    await page.runMs(1000);
  }
  expect(shown).toEqual(['showSysSpot 1', 'showTemplateSpot 2', 'showRewardedVideoAd 4', 'showSysSpot 5']);
  expect(sdk.lastSpotTime).toBeGreaterThan(0);
});

test.each([
  [2, ['showSysSpot 1', 'showSysSpot 3', 'showSysSpot 5']],
  [0, ['showSysSpot 1']],
])('with strengthen mode %s, a request brings %j', async (mode, expected) => {
  Object.assign(sdk, { strengthenMode: mode, opSpotNew: { delTime: 1, addTempSpotNum: 3, typeDelTime: 2 } });
  const shown = watchSpots();
  sdk.showSpot(3);
  await page.runMs(8000);
  expect(shown).toEqual(expected);
});

test('automatic interstitials count engine time, and from the end of a video', async () => {
  Object.assign(sdk, { strengthenMode: 2, opSpotNew: { autoShowTime: 30 }, autoSpots: ['', 'v'] });
  const shown = watchSpots();
  SdkAD.startAutoSpotTimer();
  page.clock.pause();
  await page.runMs(40_000);
  page.clock.resume();
  await page.runMs(61_000);
  expect(shown).toEqual(['showSysSpot 70', 'showRewardedVideoAd 100']);
  sdk.strengthenMode = 0;
  await page.runMs(90_000);
  expect(shown.length).toBe(2);
});

test.each([
  ['a video without a sign gives the game back', [], 8],
  ['one that has begun keeps it until its end', [3], 30],
])('%s', async (_, signs, seconds) => {
  sdk.sdk.showRewardedVideoAd = () => {};
  const paid = vi.fn();
  sdk.showVideoAd(paid);
  const block = sdk._block as { visible: boolean };
  for (const second of signs) {
    await page.runMs(second * 1000);
    SdkAD.videoIsPlaying();
  }
  await page.runMs((seconds - 1 - signs.reduce((sum, second) => sum + second, 0)) * 1000);
  expect(block.visible).toBe(true);
  if (signs.length) sdk.sdk.videoResolver(0);
  await page.runMs(1100);
  expect(block.visible).toBe(false);
  sdk.sdk.videoResolver(0);
  sdk.sdk.videoResolver(0);
  await page.runMs(100);
  expect(paid).toHaveBeenCalledOnce();
});

test.each([
  [{ isNoVideo: true, isVideoFail: true }, 0],
  [{ isVideoFail: true }, 2],
])('%j ends a video with %s, but never within the call', async (switches, state) => {
  Object.assign(sdk, switches);
  const heard = vi.fn();
  sdk.showVideo(heard);
  expect(heard).not.toHaveBeenCalled();
  await page.runMs(200);
  expect(heard).toHaveBeenCalledExactlyOnceWith(state);
});

test('banners that are asked for too early come once, when it is time', async () => {
  const { SdkConfig } = await import('./config');
  SdkConfig.bannerDelay = 10;
  const show = vi.spyOn(sdk.sdk, 'showBanner');
  sdk.showBanner();
  sdk.showBanner();
  await page.runMs(7500);
  expect(show).not.toHaveBeenCalled();
  await page.runMs(1000);
  expect(show).toHaveBeenCalledOnce();
  sdk.showBanner();
  expect(show).toHaveBeenCalledTimes(2);
});
