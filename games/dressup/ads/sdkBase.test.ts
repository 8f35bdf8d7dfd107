/*
 * Checks the base adapter and its advertisement requests directly, with mock functions as
 * callbacks and no host SDK.
 */
import { expect, test, vi } from 'vitest';
import { AdsData } from './adsData';
import { AdsType } from './gSdk';
import { SdkBase } from './sdkBase';

test('an adapter keeps a request for each advertisement, whose callbacks run once', () => {
  const adapter = new SdkBase();
  const request = adapter.getAdsData(AdsType.VIDEO) as AdsData;
  // Asking for a kind creates its first request only if the kind has none, so index 1 is still
  // undefined here.
  expect({ first: adapter.getAdsData(AdsType.VIDEO), second: adapter.getAdsData(AdsType.VIDEO, 1) }).toEqual({
    first: request,
    second: undefined,
  });
  // Creating appends to the kind's list, which puts the new request at index 1.
  expect(adapter.createAdsData(AdsType.VIDEO)).toBe(adapter.getAdsData(AdsType.VIDEO, 1));

  const [show, close] = [vi.fn(), vi.fn()];
  request.setAds(show, close);
  request.show(true, 'data');
  // The base adapter has no video to play here and closes the request with `false`. That uses up
  // the callback, so the `close(true)` after it isn't heard.
  adapter.showVideo(request);
  request.close(true);
  expect({ shown: show.mock.calls, closed: close.mock.calls, isShow: request.isShow }).toEqual({
    shown: [[true, 'data']],
    closed: [[false, undefined]],
    isShow: false,
  });
});

test('an advertisement that could not be shown never reports its end', () => {
  const close = vi.fn();
  const request = new AdsData(AdsType.VIDEO);
  request.setAds(vi.fn(), close);
  // A failed showing also discards the end callback.
  request.show(false);
  request.close(true);
  expect(close).not.toHaveBeenCalled();
});

test('where the game is delivered whole, its parts are reported at once, before the end', () => {
  const heard: string[] = [];
  new SdkBase().loadSubpackage(
    ['res', 'res2', 'res3'],
    () => heard.push('done'),
    () => heard.push('part'),
  );
  // The callbacks run synchronously, so nothing has to be awaited: one for each of the three
  // parts, then the final one.
  expect(heard).toEqual(['part', 'part', 'part', 'done']);
});
