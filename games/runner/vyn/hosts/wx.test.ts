/*
 * Runs the chat app's adapter against a stubbed `wx` whose ads do nothing until a test answers or
 * tells them something. This lets the tests put refusals, late loads and repeated events in an
 * exact order and check three things: the calls made on each ad, the callbacks collected in
 * `heard`, and the toasts. Each test calls `start` itself, after any change to `data` or the
 * globals, because the adapter is built there.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type ManualAd, makerOf } from '#runtimes';
import * as VynPlatform from '../platform';
import type { ADData } from './chat/data';
import { VynWX } from './hosts';
import { close, music, open, openOverlay, toasts, wait } from './testHosts';

function runtime() {
  // Each list collects the ads of one kind in the order of their creation, so `banners[1]` is the
  // second banner made.
  const [banners, customs, videos, inserts]: ManualAd[][] = [[], [], [], []];
  const wx = {
    createBannerAd: makerOf(banners),
    createCustomAd: makerOf(customs),
    createRewardedVideoAd: makerOf(videos),
    createInterstitialAd: makerOf(inserts),
    getSystemInfoSync: () => ({ windowWidth: 360 }),
    onShow: vi.fn(),
    onHide: vi.fn(),
    shareAppMessage: vi.fn(),
    showShareMenu: vi.fn(),
    onShareAppMessage: vi.fn(),
    vibrateShort: vi.fn(),
  };
  return { wx, banners, customs, videos, inserts };
}

let host: ReturnType<typeof runtime>;
let data: ADData;
let heard: string[];

const CONTENT = { title: 'Run!', imageUrl: 'share.png' };

beforeEach(() => {
  host = runtime();
  heard = [];
  vi.stubGlobal('wx', host.wx);
  // The first custom ad has no unit, and the start is expected to make an ad for the second alone.
  data = {
    video: { adUnitId: 'video' },
    banner: { adUnitId: 'banner', showScenes: ['Home'] },
    Insert: { adUnitId: 'insert', showCloseScenes: ['Pause'], closeCb: () => heard.push('insert closed') },
    customArr: [{ showScenes: ['Home'] }, { adUnitId: 'custom', style: { top: 5 }, showScenes: ['Home'] }],
  };
});

/** Starts the adapter as on this host, which detection never finds. */
function start(userAgent = 'MicroMessenger MiniGame'): void {
  vi.stubGlobal('navigator', { userAgent });
  // `Init` returns early at any other type, so the getter must be mocked before it runs.
  vi.spyOn(VynPlatform, 'type', 'get').mockReturnValue(VynPlatform.EmType.WeChat);
  new VynWX.Init({ AD: data, systemData: { share: { tattle: 'Run!', imgUrl: 'share.png' } } });
  // `InitPlatForm` does not run here, so the facade for ads is bound by hand. The one for the
  // system stays unbound, and tests use `VynWX.System`.
  VynPlatform.AD.instance = VynPlatform.adapters[VynPlatform.EmType.WeChat]?.AD;
}

function showVideo(name: string): void {
  VynWX.AD?.showVideo(
    () => heard.push(`${name} paid`),
    () => heard.push(`${name} closed`),
  );
}

function leaveFor(ms: number): void {
  // The first listener registered is the one of `_Login`, which stops and starts the music.
  host.wx.onHide.mock.calls[0][0]();
  expect(music.isOn).toBe(false);
  wait(ms);
  host.wx.onShow.mock.calls[0][0]();
  expect(music.isOn).toBe(true);
}

// A banner is made in all three cases, but vibration and the share menu's content reach the host
// in the mini game alone. The page in the chat app still shares its banner position of 212.
test.each([
  ['a mini game', 'MicroMessenger MiniGame', 212, 1],
  ['a page in the chat app', 'MicroMessenger', 212, 0],
  ['another page', '', 0, 0],
])('the start as %s', (_, userAgent, top, hostCalls) => {
  start(userAgent);
  VynWX.System?.vibrateShort();
  const style = { left: 0, top, width: 750 };
  // The empty `calls` show that ads are made at the start but wait for a screen before they show.
  expect(host.banners).toMatchObject([{ options: { adUnitId: 'banner', adIntervals: 30, style }, calls: [] }]);
  expect(host.customs).toMatchObject([{ options: { adUnitId: 'custom', style: { top: 5, width: 100 } } }]);
  expect(host.wx.vibrateShort).toHaveBeenCalledTimes(hostCalls);
  expect(host.wx.onShareAppMessage.mock.calls.map(([content]) => content())).toEqual(Array(hostCalls).fill(CONTENT));
});

test('ads make way for an overlay and come back; an interstitial follows it', async () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  start();
  await open('Home');
  await host.banners[0].answer('show', 'reject');
  await host.customs[0].answer('show', 'reject');
  await close(await openOverlay('Pause'));
  VynPlatform.AD.checkShowWhenCloseOverlayScene('Home'); // nothing below
  // Both ads had their first show refused and still receive the later calls.
  for (const [ad] of [host.banners, host.customs]) expect(ad.calls).toEqual(['show', 'hide', 'show', 'hide']);
  await host.inserts[0].answer('show', 'reject');
  await host.inserts[0].tell('Close');
  // The interstitial's refusal is the one error logged; those of the banner and custom ad leave
  // none. Its close callback runs although it was refused.
  expect({ errors: error.mock.calls, heard }).toEqual({
    errors: [['插屏广告展示失败！{"errCode":1004}']],
    heard: ['insert closed'],
  });
});

test('a custom ad that loads after its screen has closed is hidden; a new banner shows when it is loaded', async () => {
  start();
  await open('Home');
  await open('Run');
  await host.customs[0].answer('show');
  // The second `hide` answers the late `show`, which would otherwise leave the ad on a screen that
  // does not list it.
  expect(host.customs[0].calls).toEqual(['show', 'hide', 'hide']);
  VynWX.AD?.showBannerNew();
  await host.banners[1].tell('Load');
  expect(host.banners.map(({ calls }) => calls)).toEqual([['show', 'hide', 'destroy'], ['show']]);
});

// A close without any answer counts as watched to the end; an explicit `false` does not.
test.each([
  [{ isEnded: true }, 'first paid', '观看完成，获得奖励!'],
  [undefined, 'first paid', '观看完成，获得奖励!'],
  [{ isEnded: false }, 'first closed', '观看完整广告才可以领取奖励!'],
])('a video that shows at the second try and ends with %j', async (answer, end, told) => {
  start();
  const [ad] = host.videos;
  showVideo('first');
  wait(4999);
  showVideo('too soon');
  await ad.answer('show', 'reject');
  await ad.answer('load');
  await ad.answer('show');
  await ad.tell('Close', answer);
  // The repeated close must not pay or tell the player again.
  await ad.tell('Close', answer);
  // Being away for 2000 ms would be enough for a share, but a video is not paid that way.
  leaveFor(2000);
  expect({ heard, toasts: toasts() }).toEqual({ heard: [end], toasts: [told] });
});

test.each([
  ['does not load again', 'reject', []],
  ['does not show again', 'resolve', ['暂无广告！!']],
] as const)('a video that %s is not paid by the next one', async (_, reload, told) => {
  start();
  const [ad] = host.videos;
  showVideo('first');
  await ad.answer('show', 'reject');
  await ad.answer('load', reload);
  if (reload === 'resolve') await ad.answer('show', 'reject');
  expect(toasts()).toEqual(told);
  wait(5000);
  showVideo('second');
  // Both videos use the same ad object, so a callback left over from the first would be paid here
  // as well.
  await ad.tell('Close', { isEnded: true });
  expect(heard).toEqual(['second paid']);
});

// The second request replaces the first one's reward, and no five-second wait applies between
// shares. Coming back without having left pays nothing, nor does an absence of 1499 ms; 1500 ms
// pays. The last absence shows that the reward is gone once given.
test('without a video unit the player shares, and is paid once if he has been away long enough', () => {
  data.video = {};
  start();
  showVideo('first');
  showVideo('second');
  expect(host.wx.shareAppMessage.mock.calls).toEqual([[CONTENT], [CONTENT]]);
  host.wx.onShow.mock.calls[0][0]();
  leaveFor(1499);
  expect({ heard, toasts: toasts() }).toEqual({ heard: [], toasts: [] });
  leaveFor(1500);
  expect(toasts()).toEqual(['分享成功!']);
  leaveFor(1500);
  expect(heard).toEqual(['second paid']);
});

test('without the runtime a share is paid at once', () => {
  data.video = {};
  // The stub replaces the runtime set up before each test, so it must come before `start`.
  vi.stubGlobal('wx', undefined);
  start('');
  showVideo('first');
  expect(heard).toEqual(['first paid']);
});
