import { beforeEach, expect, test, vi } from 'vitest';
import { installAdShim, type ShimPage } from './adShim';

let page: ShimPage;
let asked: string[];
let receive: (message: { data: unknown; source: unknown }) => void;

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'log').mockImplementation(() => {});
  asked = [];
  page = {
    parent: { postMessage: (message) => asked.push(`parent: ${message}`) },
    postMessage: (data) => receive({ data, source: page }),
    addEventListener: (_type, listener) => {
      receive = listener;
    },
    showSpot: () => asked.push('spot'),
    showReward: () => asked.push('reward'),
  } as Partial<ShimPage> as ShimPage;
  installAdShim(page);
});

test('the frame around the page is asked for the third interstitial and every second one after it', () => {
  for (let i = 0; i < 5; i += 1) page.Quzo_showInterstitialAd();
  expect(asked).toEqual([
    'spot',
    'spot',
    'spot',
    'parent: showInterstitial',
    'spot',
    'spot',
    'parent: showInterstitial',
  ]);
});

test.each([
  ['a rewarded video', () => page.cpp_Calljs(2200, 1), 'success'],
  ['the reward as a text', () => page.cpp_Calljs(0, '1'), 'success'],
  ['a video without reward', () => page.cpp_Calljs(2200, 0), ''],
  ['a video that begins', () => page.cpp_Calljs(2300, 1), ''],
  ['another flag', () => page.cpp_Calljs(2200, 2), ''],
  ['"close" from the frame around', () => receive({ data: 'close', source: page.parent }), 'success'],
  ['"close" in a list', () => receive({ data: ['close'], source: page.parent }), 'success'],
  ['"fail" from the frame around', () => receive({ data: 'fail', source: page.parent }), 'failure'],
  ['"close" from a stranger', () => receive({ data: 'close', source: {} }), ''],
])('%s, even when it comes twice, does what it should once', (_, event, run) => {
  const ended: string[] = [];
  page.Quzo_showRewardedVideoAd(
    () => ended.push('success'),
    () => ended.push('failure'),
  );
  event();
  event();
  expect(ended.join()).toBe(run);
});

test('a reward that asks for the next video at once does not lose that one', () => {
  const next = vi.fn();
  page.Quzo_showRewardedVideoAd(() => page.Quzo_showRewardedVideoAd(next));
  page.cpp_Calljs(2200, 1);
  page.cpp_Calljs(2200, 1);
  expect(next).toHaveBeenCalledOnce();
});
