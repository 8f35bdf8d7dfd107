import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { openPage, requests } from '../testPage';

let sdk: Awaited<ReturnType<typeof openPage>>['SdkManager'];
let runMs: Awaited<ReturnType<typeof openPage>>['runMs'];

beforeEach(async () => {
  vi.useFakeTimers({ now: new Date(2026, 0, 15, 12) });
  ({ SdkManager: sdk, runMs } = await openPage());
  vi.spyOn(console, 'error').mockReturnValue();
  sdk.init();
});
afterEach(() => vi.useRealTimers());

const apply = (gameConfig: object) => sdk.setOnlineData({ gameConfig: gameConfig as Record<string, unknown> });

test('ads are switched off by a text "0" only, and hours need both ends', async () => {
  const { SdkConfig } = await import('../core/config');
  apply({ ad_offer: 0, PromoteUserParam: { opSpotNight: { time: '22' } } });
  expect({ ad_offer: SdkConfig.ad_offer, opSpotNightTime: SdkConfig.opSpotNightTime }).toEqual({
    ad_offer: 1,
    opSpotNightTime: [23, 7],
  });
  apply({ ad_offer: '0', PromoteUserParam: { opSpotNight: { time: '22, 6' } } });
  expect({ ad_offer: SdkConfig.ad_offer, opSpotNightTime: SdkConfig.opSpotNightTime }).toEqual({
    ad_offer: 0,
    opSpotNightTime: [22, 6],
  });
});

test('parameters of the wrong kind leave the rest in force', () => {
  apply({
    opSpotNew: 'fast',
    spots: 7,
    adControls: 'all',
    PromoteUserParam: '1',
    remainUserParam: 1,
    ad_interval: { rates: [null] },
    chanceVideo: '30',
  });
  expect(sdk.chanceVideo).toBe(30);
  expect(sdk.opSpotNew.tempADScale).toBe(0.8);
  expect(sdk.showAutoVideo(1)).toBe(false);
  sdk.setOnlineData('rubbish' as never);
  expect(sdk.getParamByKey({ key: 'chanceVideo', defaultValue: 5 })).toBe('30');
});

test('promoted players see their videos at the start one after the other', async () => {
  const { SdkUser } = await import('../core/user');
  SdkUser.setPromote();
  const ended: (() => void)[] = [];
  sdk.showVideo = (callback) => ended.push(() => callback?.(0));
  apply({ PromoteUserParam: { opSpotNew: { launchVideo: 2 } } });
  await runMs(1000);
  expect(ended.length).toBe(1);
  ended[0]();
  await runMs(1000);
  expect(ended.length).toBe(2);
});

test('other hosts fetch the parameters, and keep the newest for starts that come too soon', async () => {
  const fetch = async (reply: string) => {
    const done = sdk.initOnlineData();
    requests[requests.length - 1].answer(200, reply);
    await done;
  };
  sdk._curPtId = sdk.platformIds.vivo;
  await fetch('{"code":200,"sp":60,"data":{"gameDataVersion":3,"gameConfig":{"chanceVideo":20}}}');
  expect(sdk.chanceVideo).toBe(20);
  sdk.chanceVideo = 0;
  const asked = requests.length;
  await runMs(5000);
  await sdk.initOnlineData();
  expect({ requests: requests.length, chanceVideo: sdk.chanceVideo }).toEqual({ requests: asked, chanceVideo: 20 });
  await runMs(60_000);
  requests[requests.length - 1].answer(
    200,
    '{"code":200,"data":{"gameDataVersion":0,"gameConfig":{"chanceVideo":90}}}',
  );
  await runMs(100);
  expect({ requests: requests.length, chanceVideo: sdk.chanceVideo }).toEqual({ requests: asked + 1, chanceVideo: 20 });
});
