/*
 * Runs event clocks and the level sampling under fake timers, and checks them by the recorded
 * requests and the returned decision.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { openPage, requests } from '../testPage';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

test('an event is measured from its beginning, without the time in the background', async () => {
  const { SdkManager: sdk } = await openPage();
  vi.spyOn(console, 'error').mockReturnValue();
  sdk.init();
  const { DotManager } = sdk;
  // Without a beginning the clock counts from now, so this finish reports 0.
  DotManager.gameEventFinish('boss');
  DotManager.gameEventBegin('boss');
  vi.advanceTimersByTime(42_000);
  DotManager.gameEventFinish('boss');
  // Hidden at 42 s for 100 s, then shown for 10 s: 152 - 100 gives the 52 of the last report, as
  // the finish at 42 s left the clock running.
  for (const hidden of sdk._hideCalls) hidden();
  vi.advanceTimersByTime(100_000);
  for (const shown of sdk._showCalls) shown();
  vi.advanceTimersByTime(10_000);
  DotManager.gameEventFinish('boss');
  vi.advanceTimersByTime(0);
  const reports = requests.filter(({ url }) => url.endsWith('/events/customCheckpointRecord'));
  expect(reports.map(({ body }) => JSON.parse(`${body}`))).toEqual(
    [
      [1, 0],
      [0, 0],
      [1, 42],
      [1, 52],
    ].map(([type, time]) => ({ event: 'boss', gameVersion: 1, time, type })),
  );
});

test.each([
  ['everybody is wanted, at the first start', 100, true, 1],
  ['everybody is wanted, at a later start', 100, false, 2],
  ['nobody is wanted', 0, true, 0],
])('whether the levels of a player are reported when %s', async (_, trackNum, newPlayer, decision) => {
  const { SdkManager: sdk } = await openPage();
  Object.assign(sdk, { trackNum, newPlayer });
  expect(sdk.DotManager.getLevelTrack()).toBe(decision);
  // A stored 1 or 2 outlasts these new settings, but 0 was never stored, so that player is decided
  // only now and gets 1.
  Object.assign(sdk, { trackNum: 100, newPlayer: true });
  expect(sdk.DotManager.getLevelTrack()).toBe(decision || 1);
});
