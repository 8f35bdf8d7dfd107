import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { openPage, putOnPage, requests } from '../testPage';
import type { PageGlobals } from './page';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** How often the host's scripts were asked for. */
let asked = 0;

/** Starts the SDK in the hall, whose scripts put `host` on the page; without it they don't arrive. */
async function start(host?: Partial<PageGlobals>) {
  const page = await openPage();
  asked = 0;
  const append = (script: { onload(): void; onerror(): void }) => {
    asked += 1;
    setTimeout(() => {
      putOnPage(host ?? {});
      if (host) script.onload();
      else script.onerror();
    }, 50);
  };
  vi.spyOn(console, 'error').mockReturnValue();
  vi.stubGlobal('document', { createElement: () => ({}), head: { append } });
  const started = vi.fn();
  void page.SdkManager.init({ isWebSub: true }).then(started);
  return { ...page, sdk: page.SdkManager, started };
}

const PARAMETERS = '{"data":{"gameConfig":{"chanceVideo":40}}}';
const openAds = () => requests.filter(({ body }) => `${body}`.includes('open_ad')).length;

test.each<[string, Partial<PageGlobals> | undefined]>([
  ['no host', undefined],
  ['a host that says nothing', { getLoginData: () => new Promise(() => {}) }],
  ['a header that is no JSON', { getHeader: () => 'rubbish', getLoginData: (take) => take(PARAMETERS) }],
  ['parameters that are no JSON', { getLoginData: (take) => take('rubbish') }],
  ['an empty answer', { getLoginData: (take) => take('') }],
])('%s: the start ends, and four tries are enough', async (_, host) => {
  const { sdk, started, run } = await start(host);
  await run(40);
  expect(started).toHaveBeenCalledOnce();
  await run(60);
  expect(openAds()).toBe(4);
  expect([sdk.onlineData, sdk.chanceVideo, sdk.isShenhe()]).toEqual([undefined, 0, false]);
  expect(asked).toBe(host ? 2 : 8);
});

test('the header tells who asks, and a late answer still counts', async () => {
  const { sdk, run } = await start({
    getHeader: async () => '{"umid":"q1","uuid":"u1"}',
    getLoginData: (take) => void setTimeout(take, 100, PARAMETERS),
  });
  await run(3);
  expect([sdk.getOpenIdUuid(), sdk.getPlatform(), sdk.getQGameId(), sdk.chanceVideo]).toEqual(['u1', 4, '', 40]);
});

test.each([
  [2200, 1, [0]],
  ['2200', '0', [0]],
  [2200, 0, [1]],
  [2300, 1, []],
  [1, 1, []],
])('the host calls back (%j, %j)', async (code, flag, outcome) => {
  const { sdk, run } = await start({ showReward: () => {} });
  await run(1);
  const states: number[] = [];
  sdk.showVideo((state) => states.push(state));
  const { cpp_Calljs } = globalThis as PageGlobals;
  cpp_Calljs?.(code, flag);
  cpp_Calljs?.(code, flag);
  await run(0.1);
  expect(states).toEqual(outcome);
});

test.each([
  ['{"music":false,"sound":true,"vibrate":true}', { music: false, sound: true, vibrate: true }],
  ['', undefined],
  ['off', undefined],
])('settings of the hall: %s', async (text, settings) => {
  const exec = () => {};
  const { sdk, run } = await start({
    hostRuntime: { exec, platformId: 'test', version: '1' },
    getStatusInfo: (take) => take(text),
  });
  const { PlatformT } = await import('../sdk');
  const heard = vi.fn();
  void PlatformT.geth5Data(heard);
  await run(1);
  expect(heard).toHaveBeenLastCalledWith(undefined); // the host is not there yet
  await PlatformT.geth5Data(heard);
  expect(heard).toHaveBeenLastCalledWith(settings);
  expect(sdk.h5RuntimeLoaded).toBe(true);
});
