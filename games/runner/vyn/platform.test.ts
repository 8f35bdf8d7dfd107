/*
 * Checks how the host is detected, how the facades follow its adapter and how sub-packages load.
 * Globals stand in for the hosts, and `detect` runs the detection on them. The import from
 * `testHosts` also brings its hooks, which fake the timers and clear adapters and globals between
 * tests.
 */
import { expect, test, vi } from 'vitest';
import type { SubpackageOptions } from '#sdk';
import { toasts } from './hosts/testHosts';
import * as VynPlatform from './platform';

/**
 * `type` is left out on purpose of correctness: `InitBase` reassigns it, so it must be read
 * through the namespace to be current.
 */
const { AD, System, EmType } = VynPlatform;
const OPPO = { getProvider: () => 'OPPO' };

function detect(globals: object, wanted = EmType.TwoTwoThree): void {
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
  new VynPlatform.InitBase(wanted);
}

// The order of detection shows where two hosts match: OPPO and vivo win over `tt`, and a requested
// native shell wins over OPPO. `wx` alone is not detected, even when asked for.
test.each([
  ['ExploitNoAD', {}, EmType.TwoTwoThree],
  ['ExploitNoAD', { wx: {} }, EmType.WeChat],
  ['ExploitNoAD', { nativeShell: {} }, EmType.Exploit],
  ['OPPO', { qg: OPPO, tt: {} }, EmType.TwoTwoThree],
  ['VIVO', { navigator: { userAgent: 'VVGame' }, tt: {} }, EmType.TwoTwoThree],
  ['Bytedance', { tt: {} }, EmType.TwoTwoThree],
  ['TwoTwoThree', { nativeShell: {}, qg: OPPO }, EmType.TwoTwoThree],
])('the host is %s with %j, when %i is asked for', (found, globals, wanted) => {
  detect(globals, wanted);
  expect({ type: EmType[VynPlatform.type], isNative: VynPlatform.isNativeRuntime }).toEqual({
    type: found,
    isNative: found === 'TwoTwoThree',
  });
});

test('without the adapter of its host, nothing is bound', () => {
  const share = vi.fn();
  // This adapter belongs to vivo while the host is OPPO, so the lookup by type finds none.
  VynPlatform.adapters[EmType.VIVO] = { AD: { showNativeByManual: share }, System: { share } };
  detect({ qg: OPPO });
  new VynPlatform.InitPlatForm();
  AD.showNativeByManual();
  System.share(share);
  expect({ toasts: toasts(), shares: share.mock.calls }).toEqual({ toasts: ['暂无广告！'], shares: [] });
});

test('videos are those of the SDK, also with an adapter', () => {
  const [showVideo, showVideoAd, pay, closed] = [vi.fn(), vi.fn(), vi.fn(), vi.fn()];
  VynPlatform.adapters[EmType.OPPO] = { AD: { showVideo }, System: {} };
  detect({ qg: OPPO, VessikSdk: { showVideoAd } });
  new VynPlatform.InitPlatForm();
  AD.showVideo(pay, closed);
  showVideoAd.mock.calls[0][0]('complete');
  // `pay` is called once and without the SDK's argument; the close callback and the adapter's own
  // video stay unused.
  expect([pay, closed, showVideo].map(({ mock }) => mock.calls)).toEqual([[[]], [], []]);
});

test('sub-packages load in their order, a failed one again after a second; the hall has none', () => {
  const end = vi.fn();
  detect({});
  new VynPlatform.Subpackage(['roads'], end);
  expect(end).toHaveBeenCalledTimes(1);

  const asked: SubpackageOptions[] = [];
  const loadSubpackage = (options: SubpackageOptions) => void asked.push(options);
  // On this host `Subpackage` looks up an element to remove, so a document must exist.
  detect({ qg: { ...OPPO, loadSubpackage }, document: { getElementById: () => null } });
  new VynPlatform.Subpackage(['roads', 'outfits'], end);
  asked[0].fail({});
  vi.advanceTimersByTime(999);
  expect(asked.length).toBe(1);
  vi.advanceTimersByTime(1);
  asked[1].success({});
  // The failed name goes back to the front of the list, so `roads` is asked for twice before
  // `outfits`. The single end so far is the hall's.
  expect({ packages: asked.map(({ name }) => name), ends: end.mock.calls.length }).toEqual({
    packages: ['roads', 'roads', 'outfits'],
    ends: 1,
  });
  asked[2].success({});
  expect(end).toHaveBeenCalledTimes(2);
});
