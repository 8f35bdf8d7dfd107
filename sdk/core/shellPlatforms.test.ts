/*
 * Checks the SDK inside native shells, where a faked bridge notes each call as a line of text.
 * `start` opens a page for one system, lets the SDK start and forgets the calls made so far, so a
 * test sees just what its own steps cause. Answers from the shell are played by calling the page's
 * global callbacks.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { openPage, pressKey } from '../testPage';
import type { PageGlobals } from './page';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

/** Starts the SDK in a shell; `calls` are the native methods that it calls. */
async function start(system: 'iOS' | 'Android', answers: Record<string, string> = {}) {
  const calls: string[] = [];
  // The answer is looked up by the first argument, not by the method's name; without an entry the
  // shell answers undefined.
  const call = (method: string, ...args: unknown[]) => {
    calls.push([method, ...args].join(' '));
    return answers[`${args[0]}`];
  };
  const page = await openPage({
    PlatformClass: { createClass: () => ({ call, callWithBack: () => {} }) },
    PlatformSystem: { getOS: () => system },
  });
  vi.spyOn(console, 'error').mockReturnValue();
  page.SdkManager.init({ isWebSub: true });
  await page.runMs(2000);
  // Emptied in place, since `call` goes on writing to this same list.
  calls.length = 0;
  return { ...page, calls, sdk: page.SdkManager };
}

test.each([
  ['Android', ['showOtherSpotsAd Other', 'showPauseAd false 0', 'showPauseAd false 0', 'showResultAd false 0']],
  ['iOS', ['showInterstitial']],
] as const)('the shell for %s shows interstitials by kind', async (system, expected) => {
  const { sdk, calls } = await start(system);
  for (const kind of [0, 1, 2, 3]) sdk.showSpot(kind);
  if (system === 'iOS') sdk.showSpot(3); // too soon
  expect(calls).toEqual(expected);
});

// Android passes the flag as a number and iOS as text. In these rows flag 1 ends the video with
// state 0, and flag 0 with state 1.
test.each([
  ['Android', 'cpp_Calljs', 1234, 1, 0],
  ['Android', 'cpp_Calljs', 2200, 0, 1],
  ['iOS', 'Tamber_oc_Calljs', 0, '1', 0],
  ['iOS', 'Tamber_oc_Calljs', 2200, '0', 1],
] as const)('%s calls %s(%j, %j): the video ends with %s', async (system, callback, type, flag, state) => {
  const { sdk, runMs } = await start(system);
  const heard = vi.fn();
  sdk.showVideo(heard);
  const page = globalThis as PageGlobals;
  // On Android this call lifts the block but doesn't end the video, so nothing is heard yet; on
  // iOS the block is still there.
  if (system === 'Android') page.cpp_Calljs?.(2300, 0);
  await runMs(100);
  expect({ heard: heard.mock.calls, isBlocked: sdk._block?.visible }).toEqual({
    heard: [],
    isBlocked: system === 'iOS',
  });
  page[callback]?.(type, flag);
  // The shell may report an end twice; the game must hear it once.
  page[callback]?.(type, flag);
  await runMs(100);
  expect(heard).toHaveBeenCalledExactlyOnceWith(state);
});

test('levels go to the shell for Android with everything but their length', async () => {
  const { sdk, calls } = await start('Android');
  sdk.onGameStart('level', 4);
  // The shell's record leaves out both versions as well as the time, unlike the one that is posted
  // to the server.
  const record = { level: 4, type: 0, model: '模式level', eventCode: '900', bundleId: 0, bundleName: '' };
  expect(calls).toEqual([`callLevel ${JSON.stringify(record)}`]);
});

test('the back key reaches the shell for Android, other keys do not', async () => {
  const { calls } = await start('Android');
  // Of Enter (13) and Escape (27), just one may lead to a call.
  for (const key of [13, 27]) pressKey(key);
  expect(calls).toEqual(['callAndroid 1302']);
});
