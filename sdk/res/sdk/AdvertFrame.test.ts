/*
 * Drives ad slots against a fake host on fake time. `slot` sets the host and gives `AdvertFrame` a
 * maker of `FakeAd` objects. Calls to an ad are noted in `asked`, and a test plays the host by
 * calling what the slot has registered in `hears`. The page is opened once for all tests, so
 * records and timers are emptied before each.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { PlatformFlags } from '../../core/definitions';
import { openViews } from '../testViews';
import type { AdvertFrame as Frame } from './AdvertFrame';
import type { AdListener, HostAd } from './hostAd';
import type { SlotOptions } from './loadingSlot';

let page: Awaited<ReturnType<typeof openViews>>;
let AdvertFrame: typeof Frame;
/** The requests to the host, and the ads that it has made. */
const asked: string[] = [];
const ads: FakeAd[] = [];

beforeAll(async () => {
  vi.useFakeTimers();
  page = await openViews();
  ({ AdvertFrame } = await import('./AdvertFrame'));
});
beforeEach(() => {
  // A slot of an earlier test may still have a retry or refresh pending, which would add to this
  // test's records.
  vi.clearAllTimers();
  asked.length = 0;
  ads.length = 0;
});
afterAll(() => vi.useRealTimers());

class FakeAd {
  hears: Record<string, AdListener> = {};
  loading: unknown;
  /**
   * `push` returns the new length, which is never 0 here, so the result is `loading`: a promise,
   * or undefined for an ad that reports by callbacks alone.
   */
  load = () => asked.push('load') && this.loading;
  show = () => void asked.push('show');
  hide = () => void asked.push('hide');
  destroy = () => void asked.push('destroy');
  onLoad = (hear: AdListener) => (this.hears.load = hear);
  onClose = (hear: AdListener) => (this.hears.close = hear);
  onError = (hear: AdListener) => (this.hears.error = hear);
}

/** A slot whose ads load as `loadings` say, one after the other. */
function slot(host: keyof typeof PlatformFlags, options: SlotOptions, ...loadings: unknown[]): Frame {
  page.SdkManager._curPtId = PlatformFlags[host];
  const create = () => {
    // Once the loadings are used up, `shift` gives undefined, and further ads have no promise.
    ads.push(Object.assign(new FakeAd(), { loading: loadings.shift() }));
    return ads[ads.length - 1] as unknown as HostAd;
  };
  return new AdvertFrame(create, 'id', options);
}

const wait = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

test('an ad is loaded before it is shown, and destroyed when it is hidden', async () => {
  const banner = slot('tt', { name: 'banner', first: 2, space: 5 });
  banner.show();
  // The first two seconds are a delay: the wish to show is kept, but no ad is requested yet.
  expect(asked).toEqual([]);
  await wait(2);
  expect(asked).toEqual(['load']);
  ads[0].hears.load();
  expect({ asked, isValid: banner.isValid }).toEqual({ asked: ['load', 'show'], isValid: true });
  banner.hide();
  expect({ asked: asked.slice(2), isOpen: banner.enable }).toEqual({ asked: ['destroy'], isOpen: false });
  // The slot is still within its space of five seconds, so this call is dropped, not put off:
  // after six seconds the slot is open, yet the calls remain load, show and destroy.
  banner.show();
  await wait(6);
  expect({ calls: asked.length, isOpen: banner.enable }).toEqual({ calls: 3, isOpen: true });
});

test('an ad that has the next one ready comes again after its time', async () => {
  const banner = slot('tt', { name: 'banner', loop: true, refresh: 30 });
  banner.show();
  ads[0].hears.load();
  banner.laterShow();
  await wait(30);
  // The same ad object is shown twice, without another load or a destroy between.
  expect({ asked, ads: ads.length }).toEqual({ asked: ['load', 'show', 'show'], ads: 1 });
});

test('a load that never ends is given up, and another ad made', async () => {
  const box = slot('qq', { name: 'box_portal', preload: true }, new Promise(() => {}));
  box.show();
  // The limit lies between 2.9 and 3.1 seconds: the first wait ends just before it, the second
  // just after.
  await wait(2.9);
  expect(asked).toEqual(['load']);
  await wait(0.2);
  expect({ asked, ads: ads.length }).toEqual({ asked: ['load', 'destroy', 'load'], ads: 2 });
});

test('an ad is destroyed before its replacement is made', () => {
  const banner = slot('tt', { name: 'banner', preload: true });
  banner.preCreate();
  // The number of ads is read at the moment of destroying; 1 proves that the second has not been
  // made yet.
  ads[0].destroy = () => void asked.push(`destroy the first of ${ads.length}`);
  banner.preCreate();
  expect(asked).toEqual(['load', 'destroy the first of 1', 'load']);
});

test('a template that has left the queue is not shown', () => {
  const template = slot('wx', { name: 'custom0' });
  template.show();
  // `showAd` finds a name with 'custom' outside the queue and returns before it calls the host.
  ads[0].hears.load();
  expect(asked).toEqual(['load']);
  page.SdkManager.addAdQueue(template, 1, 6);
  ads[0].hears.close();
  expect(page.SdkManager.isInAdQueue(template)).toBe(false);
});

test('the caller hears how the ad ended', () => {
  const [closed, failed] = [vi.fn(), vi.fn()];
  const spot = slot('oppo', { name: 'spot', errorCall: failed });
  spot.show({ close: closed });
  ads[0].hears.close('seen');
  spot.show({ close: closed });
  // The newest ad is taken, since the slot may have replaced the one that was closed.
  ads[ads.length - 1].hears.error({ errCode: 1 });
  expect(closed.mock.calls).toEqual([['seen']]);
  // An error goes to `errorCall` alone, with true because the ad was wanted until then; `close` is
  // not called a second time.
  expect(failed.mock.calls).toEqual([[true, { errCode: 1 }]]);
});

test.each<[keyof typeof PlatformFlags, number]>([
  ['oppo', 15],
  ['vivo', 10],
])('a banner that failed on %s is asked for again after %i seconds, if it is still wanted', async (host, seconds) => {
  const show = vi.spyOn(page.SdkManager, 'showBanner').mockReturnValue();
  for (const isWanted of [false, true]) {
    const banner = slot(host, { name: 'banner' });
    banner.show();
    ads[ads.length - 1].hears.error('no ad');
    // The error has cleared the wish to show, so a further `show` is what makes the banner wanted
    // again.
    if (isWanted) banner.show();
    await wait(seconds - 1);
    expect(show).not.toHaveBeenCalled();
    await wait(2);
    // The spy counts over both rounds; the first adds nothing, so 1 belongs to the second.
    expect(show).toHaveBeenCalledTimes(isWanted ? 1 : 0);
  }
});

test('an ad object keeps the callbacks that were set when it was made', () => {
  const [first, later] = [vi.fn(), vi.fn()];
  const video = slot('tt', { name: 'video', loadCall: first, errorCall: first });
  video.show();
  // Changing the slot's fields must not reach the ad already made, whose handlers were given the
  // earlier callbacks.
  Object.assign(video, { loadCall: later, errorCall: later });
  ads[0].hears.load();
  ads[0].hears.error({});
  expect(first).toHaveBeenCalledTimes(2);
  expect(later).not.toHaveBeenCalled();
});

test('a load that fails after its ad was replaced leaves the next ad alone', async () => {
  // The promise's executor runs at once, so `fail` is the real reject before it is used.
  let fail: (reason: Error) => void = () => {};
  const loading = new Promise((_, reject) => (fail = reject));
  const box = slot('wx', { name: 'box_banner' }, loading);
  box.show();
  box.hide();
  // Hiding drops the first ad, and the next may only be made after a pause; 11 seconds outlast it.
  await wait(11);
  box.show();
  ads[1].hears.load();
  asked.length = 0;
  fail(new Error('late'));
  // Advancing by nothing still lets the handlers of the rejected promise run.
  await wait(0);
  expect({ asked, isShow: box.isShow }).toEqual({ asked: [], isShow: true });
});

test('a drawer of games that fails comes again after 15 seconds', async () => {
  const drawer = slot('qq', { name: 'box_drawer' });
  page.SdkManager._adBDrawer = drawer;
  page.SdkManager.showBoxDrawer();
  ads[0].hears.error({ errCode: 1 });
  await wait(14);
  // Read after 14 seconds and compared after 16, so a return that is too early fails as well.
  const before = drawer.isShow;
  await wait(2);
  expect({ before, after: drawer.isShow }).toEqual({ before: false, after: true });
});
