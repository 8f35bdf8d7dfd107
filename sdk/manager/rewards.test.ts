/*
 * Checks when the chance video and the dialog with nine chests are offered. Each test gets a page
 * opened under fake timers, on which the SDK has run for two seconds. Results are counted from a
 * replaced `showVideo`, or from the turns on which a registered script starts.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { openPage } from '../testPage';
import type { Prize } from './rewards';

let page: Awaited<ReturnType<typeof openPage>>;
let sdk: (typeof page)['SdkManager'];

beforeEach(async () => {
  vi.useFakeTimers();
  page = await openPage();
  sdk = page.SdkManager;
  vi.spyOn(console, 'error').mockReturnValue();
  sdk.init();
  await page.runMs(2000);
  Object.assign(sdk, { _isShenhe: false, strengthenMode: 1 });
});
afterEach(() => vi.useRealTimers());

test('a chance video comes once in its time, and a gate that an earlier page has closed opens again', async () => {
  const { SdkCache } = await import('../core/cache');
  const play = vi.spyOn(sdk, 'showVideo').mockReturnValue();
  sdk.chanceVideo = 9;
  sdk.showChanceVideoAd();
  sdk.chanceVideo = 30;
  // A closed gate without a running timer leaves the decision to the launch time: 2 s is too
  // early, 2 + 29 = 31 s is past 30. That video starts a timer of 30 s, which still runs after 20
  // s and has ended after 31.
  SdkCache.setItem('isChanceVideo', false);
  const videosAfter = async (seconds: number) => {
    await page.runMs(seconds * 1000);
    sdk.showChanceVideoAd();
    return play.mock.calls.length;
  };
  expect(await videosAfter(0)).toBe(0);
  expect(await videosAfter(29)).toBe(1);
  expect(await videosAfter(20)).toBe(1);
  expect(await videosAfter(11)).toBe(2);
});

test.each([
  ['eight prizes', { prizes: 8 }, []],
  ['a review', { _isShenhe: true }, []],
  ['players whom nobody promotes', { adControlsShow: false }, []],
  ['every third time', { showCount: 3 }, [3, 6]],
  ['never', { showCount: 0 }, []],
])(
  'the chests are offered with %s: %j',
  async (_, { prizes = 9, showCount = 1, ...settings }: Record<string, unknown>, opened) => {
    const { files, classes, Script } = await import('#engine');
    const turns: number[] = [];
    let turn = 0;
    class Chests extends Script {
      declare resolve: () => void;
      init() {
        turns.push(turn);
        // `showAdGridChest` waits for this call; without it the loop would hang at the first
        // dialog.
        this.resolve();
      }
    }
    classes.register('SDK/res/sdk/adGridChest/AdGridChest', Chests);
    files.put('sdkPref/sdk/AdGridChest.json', { script: 'SDK/res/sdk/adGridChest/AdGridChest' });
    Object.assign(sdk, settings, { adGridChest: { showGridChest: true, showCount } });
    for (turn = 1; turn <= 6; turn += 1)
      await sdk.showAdGridChest(Array<Prize>(Number(prizes)).fill({} as Prize), () => {});
    // With `showCount` 3 the remainder is 0 on calls 3 and 6; with 0 it is NaN, so no call passes.
    expect(turns).toEqual(opened);
    expect(sdk._block?.visible).toBe(false);
  },
);
