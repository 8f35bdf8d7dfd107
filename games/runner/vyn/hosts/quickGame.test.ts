/*
 * Runs the OPPO and vivo adapters against a fake `qg` runtime that collects its ads, shortcut
 * questions and installs in arrays, so that each test decides when and how they are answered.
 * `beforeEach` makes a new runtime and new ad data; `start` then publishes the runtime as a
 * global, constructs the adapters and lets the start delay pass. After that a test opens screens,
 * answers the fakes and compares recorded calls, toasts and screen contents. Changes to `data`
 * that the start should see have to come before `start`.
 */
import { Texture } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Box, clock, files, storage } from '#engine';
import { ManualAd, makerOf } from '#runtimes';
import type { Answers } from '#sdk';
import { runMsAsync, tap } from '#testing';
import * as VynPlatform from '../platform';
import { VynOPPO, VynVIVO } from './hosts';
import type { ADData } from './quickGame/data';
import { close, music, open, openOverlay, toasts, wait } from './testHosts';

const { icon, banner } = VynOPPO.EmADNativeType;
const AD_LIST = { adList: [{ adId: 'a1', icon: 'icon', imgUrlList: ['wide'] }] };

/**
 * Each maker puts its ads into its own array in order of creation, so `banners[2]` is the third
 * banner that an adapter has asked for.
 */
function runtime() {
  const [banners, natives, videos, inserts, portals]: ManualAd[][] = [[], [], [], [], []];
  const [questions, installs]: Answers[][] = [[], []];
  const qg = {
    version: 1076,
    createBannerAd: makerOf(banners),
    createNativeAd: makerOf(natives),
    createRewardedVideoAd: makerOf(videos),
    createInterstitialAd: makerOf(inserts),
    createGamePortalAd: makerOf(portals),
    // Reads the version at the time of the call, so a test can change `host.qg.version` between
    // two taps.
    getSystemInfoSync: () => ({ platformVersionCode: qg.version }),
    // Keeps the callbacks without answering, which leaves the moment, the result and even a
    // repeated answer to the test.
    hasShortcutInstalled: (answers: Answers) => questions.push(answers),
    installShortcut: (answers: Answers) => installs.push(answers),
    showToast: vi.fn(),
    vibrateLong: vi.fn(),
    env: { USER_DATA_PATH: 'user/' },
  };
  return { qg, banners, natives, videos, inserts, portals, questions, installs };
}

let host: ReturnType<typeof runtime>;
let data: ADData;
const rewardCb = vi.fn();

/**
 * Gives both ids different values, so that an expectation shows which of them an adapter has
 * passed to its host.
 */
const unit = (name: string) => ({ adUnitId: `${name} unit`, posId: `${name} place` });

beforeEach(() => {
  host = runtime();
  // The mock is shared by the tests, so the calls of an earlier one would otherwise be counted
  // again.
  rewardCb.mockClear();
  files.put('button.png', Texture.WHITE);
  vi.stubGlobal('VessikSdk', { loadUrl: vi.fn().mockResolvedValue(Texture.WHITE) });
  // Shop wants the native ad and Home the banner, while Run is in neither list. Moving between
  // these screens drives the choice between the two ads.
  const placement = { type: banner, showScenes: ['Shop'], style: { width: 400, height: 200, centerX: 0, bottom: 0 } };
  data = {
    banner: { ...unit('banner'), style: { top: 9 }, showScenes: ['Home'] },
    native: { ...unit('native'), updateTime: 3000, intervalTime: 2000, nativeViewArr: [placement] },
    video: unit('video'),
    insert: { ...unit('insert'), showCloseScenes: ['Pause'] },
    gamePortal: { ...unit('portal'), showScene: [{ sceneName: 'Home', btnStyle: { skin: 'button.png', x: 50 } }] },
  };
});

afterEach(() => {
  // Timers are registered under the adapter and under the native record. Left running, they would
  // fire in the next test. An adapter that was not constructed is replaced by an empty owner.
  for (const owner of [data.native, VynOPPO.AD, VynVIVO.AD]) clock.stopAll(owner ?? {});
});

/**
 * The default is 1 ms more than the delay of 60000 that the adapter fills in, because an elapsed
 * time equal to the delay still counts as delayed.
 */
function start(maker: 'OPPO' | 'vivo', delay = 60_001): void {
  // `Object.assign` changes `host.qg` itself, so what a test later changes on it is seen through
  // the global too.
  vi.stubGlobal('qg', Object.assign(host.qg, { getProvider: () => maker }));
  vi.stubGlobal('navigator', { userAgent: maker === 'vivo' ? 'VVGame' : '' });
  new VynPlatform.InitBase(VynPlatform.EmType.TwoTwoThree);
  const shortcut = { isShow: true, sceneName: 'Run', btnStyle: { skin: 'button.png', right: 20 }, rewardCb };
  // The arguments are evaluated before the constructor runs, so the adapter of the current host is
  // registered by the time `InitPlatForm` starts.
  new VynPlatform.InitPlatForm(undefined, new VynOPPO.Init(data, shortcut), new VynVIVO.Init(data, shortcut));
  wait(delay);
}

test.each([
  ['OPPO', { adUnitId: 'banner unit' }, { title: 'hello', duration: 2 }, true],
  ['vivo', { posId: 'banner place' }, { message: 'hello', duration: 2 }, false],
] as const)('%s: no ad until the delay is over, then one by itself', async (maker, named, toast, hasPortal) => {
  // Exactly 60000 ms have passed, which is the last moment of the delay: neither opening a screen
  // nor asking by hand may create an ad yet.
  start(maker, 60_000);
  const home = await open('Home');
  VynPlatform.AD.showNativeByManual();
  expect({ delay: data.delayTime, banners: host.banners, natives: host.natives, toasts: toasts() }).toEqual({
    delay: 60_000,
    banners: [],
    natives: [],
    toasts: ['稍后再试！'],
  });
  wait(1);
  // Fires the timer from the adapter's constructor. It brings the banner to the screen that is
  // already open, without another screen change.
  clock.tick(60_000);
  expect(host.banners).toMatchObject([{ options: { ...named, style: { top: 9 } }, calls: ['show'] }]);
  expect(home.children.length).toBe(hasPortal ? 1 : 0);
  VynPlatform.System.shakeLong();
  // The two hosts name the text of a toast differently: `title` at OPPO, `message` at vivo.
  (maker === 'OPPO' ? VynOPPO : VynVIVO).System?.showToast('hello', 2);
  expect({ vibrations: host.qg.vibrateLong.mock.calls.length, toasts: host.qg.showToast.mock.calls }).toEqual({
    vibrations: 1,
    toasts: [[toast]],
  });
});

// Three banners arise because only a successful show counts as being up. The first is rejected, so
// opening the overlay asks for a second; that is still unanswered when the overlay closes, so a
// third is made. Once the third has shown, opening Run creates no other.
test('a failed banner is tried again; one that is up stays until a native ad is wanted', async () => {
  start('OPPO');
  await open('Home');
  await host.banners[0].answer('show', 'reject');
  await close(await openOverlay('Run'));
  await host.banners[2].answer('show');
  await open('Run');
  expect({ banners: host.banners.length, calls: host.banners[2].calls }).toEqual({ banners: 3, calls: ['show'] });
  await host.banners[1].answer('show');
  expect(host.banners[1].calls).toEqual(['show', 'hide']); // the one that was replaced meanwhile
  await open('Shop');
  expect(host.banners[2].calls).toEqual(['show', 'hide']);
});

// The first `hide` comes from opening Shop while the show is still pending. The second comes from
// the late answer, which finds that the banner is no longer wanted. As that answer doesn't mark a
// banner as shown, going back Home can create a new one.
test('a banner that loads after it was hidden is hidden, and doesn’t block the next one', async () => {
  start('OPPO');
  await open('Home');
  await open('Shop');
  await host.banners[0].answer('show');
  await open('Home');
  expect(host.banners.map(({ calls }) => calls)).toEqual([['show', 'hide', 'hide'], ['show']]);
});

// The type decides which picture is preferred. An empty icon or an empty list of pictures falls
// back to the other kind.
test.each([
  [icon, { icon: 'icon', imgUrlList: ['wide'] }, 'icon'],
  [icon, { icon: '', imgUrlList: ['wide'] }, 'wide'],
  [banner, { icon: 'icon', imgUrlList: ['wide'] }, 'wide'],
  [banner, { icon: 'icon', imgUrlList: [] }, 'icon'],
])('a native ad of type %i with %j shows "%s" once it is loaded', async (type, pictures, shown) => {
  data.native.nativeViewArr[0].type = type;
  start('OPPO');
  const shop = await open('Shop');
  // An answer without `adList` is not kept, so the screen stays empty until a usable one arrives.
  await host.natives[0].tell('Load', {});
  expect(shop.children).toEqual([]);
  await host.natives[0].tell('Load', { adList: [{ adId: 'a1', ...pictures }] });
  expect(VessikSdk.loadUrl).toHaveBeenCalledWith(shown);
  expect(shop.find('NatievView/picture')).toMatchObject({ picture: Texture.WHITE, width: 400, height: 200 });
});

// Tapping the picture reports a click and loads a replacement, which makes two ads. Tapping the
// close part removes the view without a click or another load.
test.each([
  ['picture', ['load', 'shown a1', 'clicked a1'], 2],
  ['close', ['load', 'shown a1'], 1],
])('a tap on the %s of a native ad', async (part, calls, loads) => {
  start('OPPO');
  const shop = await open('Shop');
  await host.natives[0].tell('Load', AD_LIST);
  // Reaches the least interval of 2000 ms. Any earlier, the refresh after the click would be
  // refused and no second ad created.
  wait(2000);
  tap(shop.find(`NatievView/${part}`, Box));
  expect({ pictures: shop.children, calls: host.natives[0].calls, loads: host.natives.length }).toEqual({
    pictures: [],
    calls,
    loads,
  });
});

// Two times matter here: `wait` moves the time that the interval check reads, and `runMsAsync`
// drives the refresh timer of 3000 ms. No listed screen is open, so the calls contain no report of
// a shown ad.
test('native ads are refreshed by the timer, not too often, and events of an old one are ignored', async () => {
  start('OPPO');
  VynPlatform.AD.showNativeByManual();
  expect(toasts()).toEqual(['稍后再试！']);
  // The timer fires, but only 1999 of the required 2000 ms have passed since the first load, so
  // the refresh is refused. It has set the timer again all the same, which the next run relies on.
  wait(1999);
  await runMsAsync(3020);
  expect(host.natives.length).toBe(1);
  wait(1);
  await runMsAsync(3020);
  await host.natives[1].tell('Load', AD_LIST);
  // The handlers of the first ad were taken off when the second was made. If its error still
  // arrived, it would drop the second ad and the click below would not be reported.
  await host.natives[0].answer('load', 'reject');
  await host.natives[0].tell('Error');
  VynPlatform.AD.showNativeByManual();
  // An error of the current ad does drop it, so the next request by hand finds nothing loaded and
  // shows the toast.
  await host.natives[1].tell('Error');
  VynPlatform.AD.showNativeByManual();
  expect({ calls: host.natives[1].calls, toasts: toasts() }).toEqual({
    calls: ['load', 'clicked a1'],
    toasts: ['稍后再试！'],
  });
});

// Taps the same button under two versions. At 1075 the banner is hidden but no portal is created;
// at 1076 the portal is created, and closing it brings a new banner.
test('the portal takes the place of the banner, where the host is new enough', async () => {
  start('OPPO');
  const home = await open('Home');
  host.qg.version = 1075;
  tap(home.find('GamePortalBtn', Box));
  expect({ portals: host.portals, banner: host.banners[0].calls }).toEqual({ portals: [], banner: ['show', 'hide'] });
  host.qg.version = 1076;
  tap(home.find('GamePortalBtn', Box));
  // The handlers stay on after an error, so a load that follows still shows the portal.
  for (const event of ['Error', 'Load', 'Close'] as const) await host.portals[0].tell(event);
  expect({ toasts: toasts(), portal: host.portals[0].calls, banner: host.banners[1].calls }).toEqual({
    toasts: ['稍后！'],
    portal: ['load', 'show'],
    banner: ['show'],
  });
  // Closing the portal checks the screens again, which must not add a second button to Home.
  expect(home.children.length).toBe(1);
});

// Each row gives the event that ends the video, the callbacks expected from it, the toasts, and
// whether the music plays afterwards. A video that can't be shown calls neither callback.
test.each<[string, (ad: ManualAd) => Promise<unknown>, string[], string[], boolean]>([
  ['watched', (ad) => ad.tell('Close', { isEnded: true }), ['paid'], ['观看完成，获得奖励!'], true],
  ['left', (ad) => ad.tell('Close', { isEnded: false }), ['closed'], ['观看完整广告才可以领取奖励!'], true],
  ['not shown', (ad) => ad.tell('Load').then(() => ad.answer('show', 'reject')), [], [], true],
  ['not loaded', (ad) => ad.tell('Error'), [], ['暂无广告，稍后再试!'], false],
])('a video that is %s', async (_, end, ends, told, hasMusic) => {
  start('OPPO');
  const heard: string[] = [];
  VynOPPO.AD?.showVideo(
    () => heard.push('paid'),
    () => heard.push('closed'),
  );
  // One millisecond short of the 5000 between two videos: the second request creates no ad and
  // doesn't replace the callbacks of the first.
  wait(4999);
  VynOPPO.AD?.showVideo(() => heard.push('too soon'));
  expect({ videos: host.videos.length, hasMusic: music.isOn }).toEqual({ videos: 1, hasMusic: false });
  await end(host.videos[0]);
  expect({ heard, toasts: toasts(), hasMusic: music.isOn }).toEqual({ heard: ends, toasts: told, hasMusic });
});

// The host returns the same object for both requests, so handlers left over from the first would
// show and pay twice. The second request comes after exactly 5000 ms, which is just enough.
test('one video object for all requests shows and pays once for each', async () => {
  const ad = new ManualAd({});
  host.qg.createRewardedVideoAd = () => ad;
  start('vivo');
  const pay = vi.fn();
  VynVIVO.AD?.showVideo(pay);
  await ad.tell('Error');
  wait(5000);
  VynVIVO.AD?.showVideo(pay);
  // The first close takes the handlers off, so the second pair of events leads to neither a show
  // nor a payment.
  for (const event of ['Load', 'Close', 'Load', 'Close'] as const) await ad.tell(event, { isEnded: true });
  expect({ calls: ad.calls, payments: pay.mock.calls.length }).toEqual({
    calls: ['load', 'load', 'show'],
    payments: 1,
  });
});

// Whichever way the interstitial ends, `insert.isShow` has to be reset, since the check for
// banners does nothing while it is set. In the second row the late answer to `show` must not set
// it again.
test.each<[string, (ad: ManualAd) => Promise<unknown>]>([
  ['is closed', (ad) => ad.answer('show').then(() => ad.tell('Close'))],
  ['is closed before its show is answered', (ad) => ad.tell('Close').then(() => ad.answer('show'))],
  ['does not load', (ad) => ad.tell('Error')],
  ['is not shown', (ad) => ad.answer('show', 'reject')],
])('vivo: the banner waits until an interstitial %s', async (_, end) => {
  start('vivo');
  await open('Home');
  await host.banners[0].answer('show');
  await close(await openOverlay('Pause'));
  expect(host.inserts).toMatchObject([{ options: { posId: 'insert place' }, calls: ['show'] }]);
  // The banner that was up is hidden, and no new one is made while the interstitial has not ended.
  expect(host.banners.map(({ calls }) => calls)).toEqual([['show', 'hide']]);
  await end(host.inserts[0]);
  expect({ insertShows: data.insert.isShow, banner: host.banners[1].calls }).toEqual({
    insertShows: false,
    banner: ['show'],
  });
});

// The question is asked on Run alone, the screen named in the shortcut data, so opening Home first
// adds none.
test('a missing shortcut is offered, and rewarded once', async () => {
  start('OPPO');
  await open('Home');
  const screen = await open('Run');
  const [question] = host.questions;
  // Neither a failed check nor an installed shortcut leads to a button; only the answer `false`
  // does.
  question.fail({});
  question.success(true);
  expect({ questions: host.questions.length, pictures: screen.children }).toEqual({ questions: 1, pictures: [] });
  // The repeated answer finds the button on the screen and adds no second one.
  question.success(false);
  question.success(false);
  // Three taps before any answer start three installs. The failed one leaves the button in place,
  // and of the two successes only the first pays.
  for (const _ of [1, 2, 3]) tap(screen.find('ShortcutInstalledBtn', Box));
  host.installs[0].fail({});
  expect(screen.children.length).toBe(1);
  host.installs[1].success({});
  host.installs[2].success({});
  expect({ pictures: screen.children, rewards: rewardCb.mock.calls.length }).toEqual({ pictures: [], rewards: 1 });
});

test('screenshots are asked for in pixels of the canvas', () => {
  const toTempFilePath = vi.fn();
  vi.stubGlobal('__canvas', { width: 720, height: 1280, toTempFilePath });
  const func = vi.fn();
  VynOPPO.File.screenShootByRatio(func);
  // The end ratios are positions, not sizes: x runs from 0.25 to 0.75 of 720, which gives a start
  // of 180 and a width of 540 - 180 = 360.
  VynOPPO.File.screenShootByRatio(func, 0.25, 0.5, 0.75, 1, 'jpg', 0.8);
  // Stage units are scaled by 1.25 here, so 8 becomes 10 and 80 becomes 100.
  VynOPPO.File.screenShoot(func, 8, 16, 80, 160);
  const shots = toTempFilePath.mock.calls.flat();
  expect(shots).toMatchObject([
    { x: 0, y: 0, width: 720, height: 1280, fileType: 'png', quality: 1 },
    { x: 180, y: 640, width: 360, height: 640, fileType: 'jpg', quality: 0.8 },
    { x: 10, y: 20, width: 100, height: 200 },
  ]);
  // A failure is only logged, so `func` hears of the second screenshot alone.
  shots[0].fail({ number: 1, errMsg: 'full' });
  shots[1].success({ tempFilePath: 'temp' });
  expect(func.mock.calls).toEqual([[{ tempFilePath: 'temp' }]]);
});

// The fake disk is a set of paths. `refused` names the operation that fails, and is read at each
// call, so the loop can change it between saves.
test('each saved picture of a name replaces the one before; a failure keeps the count', () => {
  const disk = new Set<string>();
  let refused = '';
  type Call = Answers & { path: string; filePath: string };
  const doing = (name: string, act: (path: string) => unknown) => (call: Call) =>
    refused !== name && act(call.path ?? call.filePath)
      ? call.success({ savedFilePath: call.filePath })
      : call.fail({});
  const manager = {
    access: doing('access', (path) => disk.has(path)),
    removeSavedFile: doing('remove', (path) => disk.delete(path)),
    saveFile: doing('save', (path) => disk.add(path)),
  };
  vi.stubGlobal('qg', { ...host.qg, getFileSystemManager: () => manager });
  storage.remove('photo');
  expect(VynOPPO.File.getStoragePic('photo')).toBeUndefined();
  const func = vi.fn();
  // Starting from count 1, the refused save leaves the count alone. The next two write
  // `2photo.png` and `3photo.png`, each removing its predecessor. In the last round the old file
  // can't be removed, so nothing is saved and picture 3 stays.
  for (refused of ['save', '', '', 'remove']) VynOPPO.File.picSave('temp', 'photo', func);
  expect(func.mock.calls.flat()).toEqual([{ savedFilePath: 'user/2photo.png' }, { savedFilePath: 'user/3photo.png' }]);
  expect([...disk]).toEqual(['user/3photo.png']);
  expect(VynOPPO.File.getStoragePic('photo')).toBe('user/3photo.png');
});
