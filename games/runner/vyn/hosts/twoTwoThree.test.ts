/*
 * Plays the native shell against its adapter: a stubbed class records the name of each method
 * called and keeps the latest callback in `answer`, with which a test replies when it likes.
 * Banners and interstitials are reached by opening screens, videos by calling the adapter itself,
 * because the facade's `showVideo` goes to the SDK.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import * as VynPlatform from '../platform';
import { VynTwoTwoThree } from './hosts';
import { close, open, openOverlay, toasts, wait } from './testHosts';

let calls: string[];
let answer: (text: string) => void;

beforeEach(() => {
  calls = [];
  const callWithBack = (hear: typeof answer | null, method: string) => {
    calls.push(method);
    // Calls without a callback, such as vibrations, leave the earlier one in place.
    if (hear) answer = hear;
  };
  vi.stubGlobal('nativeShell', {});
  vi.stubGlobal('PlatformClass', { createClass: (name: string) => name === 'demo.MainActivity' && { callWithBack } });
  new VynPlatform.InitBase(VynPlatform.EmType.TwoTwoThree);
  const data = { banner: { showScenes: ['Home'] }, insert: { showCloseScenes: ['Pause'] } };
  // The adapter registers itself while it is constructed as an argument, so it is there when
  // `InitPlatForm` binds the facades.
  new VynPlatform.InitPlatForm(undefined, undefined, undefined, new VynTwoTwoThree.Init(data));
});

function asksForBanner(): boolean {
  VynPlatform.AD.checkShowWhenOpenScene('Home');
  // `splice(0)` empties the list, so each question sees its own request alone.
  return calls.splice(0).includes('showBanner');
}

test('screens bring banners and interstitials', async () => {
  await open('Run');
  expect(calls).toEqual([]);
  await open('Home');
  answer('show');
  await close(await openOverlay('Pause'));
  VynPlatform.System.shakeShort();
  VynPlatform.System.shakeLong();
  // The banner is still up after the overlay, so it is not requested twice. The long shake leaves
  // no call because this adapter has no `vibrateLong`.
  expect(calls).toEqual(['showBanner', 'showInterstitial', 'vibrateShort']);
});

test('a failed banner is asked for again, a closed one after a minute, and five times only', async () => {
  await open('Home');
  calls = [];
  answer('show');
  answer('showFailed');
  // Without the inner quotation marks the answer is not taken as a failure, so the banner still
  // counts as shown.
  expect(asksForBanner()).toBe(false);
  answer('"showFailed"');
  expect(asksForBanner()).toBe(true);
  for (const comesAgain of [true, true, true, true, false]) {
    answer('close');
    wait(59_999);
    expect(asksForBanner()).toBe(false);
    wait(1);
    expect(asksForBanner()).toBe(comesAgain);
  }
});

test.each([
  ['true', ['paid'], []],
  ['false', ['closed'], ['您的视频还没看完，无法获得奖励']],
  ['no fill', ['closed'], ['视频拉取失败']],
])('a video that is answered with "%s", twice', (text, ends, told) => {
  const heard: string[] = [];
  VynTwoTwoThree.AD?.showVideo(
    () => heard.push('paid'),
    () => heard.push('closed'),
  );
  wait(4999);
  VynTwoTwoThree.AD?.showVideo(() => heard.push('too soon'));
  answer(text);
  answer(text);
  expect({ heard, toasts: toasts() }).toEqual({ heard: ends, toasts: told });
  wait(1);
  VynTwoTwoThree.AD?.showVideo();
  expect(calls).toEqual(['showVideo', 'showVideo']);
});
