/*
 * Runs the queue's rules on plain objects that bring their own callbacks, so that no real ad is
 * needed. The page is opened once for all tests; each one starts with an emptied queue and a new
 * `shown` set, which the callbacks keep up to date.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { openPage } from '../testPage';

let sdk: Awaited<ReturnType<typeof openPage>>['SdkManager'];
let shown: Set<string>;

beforeAll(async () => {
  ({ SdkManager: sdk } = await openPage());
  vi.spyOn(console, 'error').mockReturnValue();
  sdk.init();
});
beforeEach(() => {
  sdk._adQueue.length = 0;
  shown = new Set();
});

/** An ad by its kind and its source, such as "2.6" for an interstitial from a template. */
function queue(kind: string): { name: string } {
  const ad = { name: kind };
  const [show, source] = kind.split('.').map(Number);
  const hide = () => shown.delete(kind);
  sdk.addAdQueue(ad, show, source, { show: () => shown.add(kind), hide, close: hide });
  return ad;
}

// After the title, each row gives the ads in the order they are added, the queue expected from the
// bottom up, and the ads left visible. In the last row the banner first goes below the box at
// index 3, then on to index 0, below the interstitial.
test.each([
  ['an interstitial hides a banner', ['1.1', '2.2'], ['1.1', '2.2'], ['2.2']],
  ['a banner waits for an interstitial', ['2.2', '1.1'], ['1.1', '2.2'], ['2.2']],
  ['a second interstitial is dropped', ['2.2', '2.6'], ['2.2'], ['2.2']],
  ['a promotion makes way for an interstitial', ['2.3', '2.2'], ['2.2'], ['2.2']],
  ['a new banner takes the place of another', ['1.1', '1.6'], ['1.6'], ['1.6']],
  ['a banner waits for a box', ['7.4', '1.1'], ['1.1', '7.4'], ['7.4']],
  ['a promoting banner hides a box', ['7.4', '1.4'], ['7.4', '1.4'], ['1.4']],
  ['a box waits for a promoting banner', ['1.4', '7.4'], ['7.4', '1.4'], ['1.4']],
  ['icons disturb nobody', ['1.1', '5.6', '6.4'], ['1.1', '5.6', '6.4'], ['1.1', '5.6', '6.4']],
  [
    'a banner waits for the lowest of several',
    ['2.2', '5.6', '5.5', '7.4', '1.1'],
    ['1.1', '2.2', '5.6', '5.5', '7.4'],
    ['2.2', '5.6', '5.5', '7.4'],
  ],
])('%s', (_, kinds, queued, visible) => {
  for (const kind of kinds) queue(kind);
  expect(sdk._adQueue.map(({ ad }) => ad.name)).toEqual(queued);
  expect([...shown].sort()).toEqual([...visible].sort());
});

test('what was hidden or waited comes back when the other goes', () => {
  queue('1.1');
  const spot = queue('2.2');
  sdk.rmvAdQueue(spot);
  // Removal runs no hide callback, so "2.2" is still in `shown`; only the banner's return can be
  // checked here.
  expect([...shown]).toContain('1.1');
  expect(sdk.isInAdQueue(spot)).toBe(false);
  expect([sdk.resumeAdQueue(spot), sdk.resumeAdQueue(spot)]).toEqual([true, undefined]);
  sdk.rmvAllAdQueue();
  expect(sdk._adQueue).toEqual([]);
});
