/*
 * Runs every adapter against simulated runtimes on fake time and compares what each host calls,
 * shows and reports. `startOn` starts the SDK with chosen faults and a launch query, and `runMs`
 * then moves time on. The first test records the intended differences between hosts in one table.
 * The others check rules that they share: requests are answered once, failures end in time, late
 * answers still count, and login secrets stay out of logs and plain HTTP.
 */
import { expect, test, vi } from 'vitest';
import { type Fault, LOGIN_CODE, OPEN_ID, RUNTIME_HOSTS, type RuntimeChoice, type RuntimeHost } from '#runtimes';
import { requests } from '../testPage';
import { startOn } from './testHosts';

/**
 * The states that a `showVideo` callback receives, named here so that the tables can be read.
 */
const [COMPLETE, UNCOMPLETE, ERROR, NO_PARAMETERS] = [0, 1, 2, 4];

/** The answers of each host to the same requests. */
const DIFFERENCES: Record<RuntimeHost, object> = {
  oppo: {
    openid: '',
    video: 'load show',
    videoEvents: 'request show show playEnd',
    emptyClose: COMPLETE,
    spot: 'show load',
    afterClosedBanner: ['banner bid-2'],
    afterHiddenBanner: [],
  },
  vivo: {
    openid: '',
    video: 'show load',
    videoEvents: 'request show show',
    emptyClose: UNCOMPLETE,
    spot: 'destroy destroy show',
    afterClosedBanner: ['banner bid-2'],
    afterHiddenBanner: [],
  },
  huawei: {
    openid: '',
    video: 'show load',
    videoEvents: 'request show show playEnd',
    emptyClose: COMPLETE,
    spot: 'show load',
    afterClosedBanner: [],
    afterHiddenBanner: [],
  },
  tt: {
    openid: OPEN_ID,
    video: 'load show',
    videoEvents: 'request show show playEnd',
    emptyClose: COMPLETE,
    spot: 'destroy destroy load show',
    afterClosedBanner: [],
    afterHiddenBanner: [],
  },
  kuaishou: {
    openid: OPEN_ID,
    video: 'show',
    videoEvents: 'request show show',
    emptyClose: UNCOMPLETE,
    spot: 'show',
    afterClosedBanner: [],
    afterHiddenBanner: ['banner bid-2'],
  },
  qq: {
    openid: '',
    video: '',
    videoEvents: '',
    emptyClose: NO_PARAMETERS,
    spot: '',
    afterClosedBanner: [],
    afterHiddenBanner: [],
  },
  wx: {
    openid: OPEN_ID,
    video: 'load show',
    videoEvents: 'request show show playEnd',
    emptyClose: COMPLETE,
    spot: 'show destroy',
    afterClosedBanner: [],
    afterHiddenBanner: [],
  },
};

test.each(RUNTIME_HOSTS)('%s differs from the other hosts as the table says', async (host) => {
  const { sdk, runMs, called, shown, close, events } = await startOn({ host, faults: { 'video.close': 'empty' } });
  // Keeps the names of one kind and cuts off the kind and its separator: for 'video', the names
  // 'video.load' and 'video.show' become 'load show'.
  const of = (kind: string, names: string[]) =>
    names.flatMap((name) => (name.startsWith(kind) ? name.slice(kind.length + 1) : [])).join(' ');
  // Shows a banner, ends it in the given way and reports what is up 61 seconds later, which tells
  // whether the host brings a banner back by itself.
  const afterBanner = async (end: () => void) => {
    sdk.showBanner();
    await runMs(1000);
    end();
    await runMs(61_000);
    return shown();
  };
  // Long enough for Kuaishou too, whose first banner is held back after the launch.
  await runMs(31_000);
  // Discards the calls of the start, as the next line does with its events, so that the lists
  // below hold only what the video causes.
  called();
  events.length = 0;
  const heard = vi.fn();
  sdk.showVideo(heard);
  await runMs(2000);
  const [video, videoEvents] = [of('video', called()), of('video', events)];
  void sdk.showSysSpot();
  await runMs(2000);
  // On wx this gives 'show destroy': the adapter never calls `load` but waits for the event, and
  // it destroys the ad when it ends.
  const spot = of('interstitial', called());
  const afterHiddenBanner = await afterBanner(() => sdk.hideBanner());
  // Starts the second banner run from the same count as the first. Otherwise the ad units would
  // have moved on and the two results couldn't be compared.
  sdk.sdk.bannerCount = 0;
  const afterClosedBanner = await afterBanner(() => close('banner'));
  const found = { video, videoEvents, spot, afterHiddenBanner, afterClosedBanner };
  expect({ ptName: sdk.getPtName(), platform: sdk.getPlatform(), heardCalls: heard.mock.calls.length }).toEqual({
    ptName: host,
    platform: 1,
    heardCalls: 1,
  });
  // The video closed without any detail, so the state heard here is each host's reading of an
  // empty close: complete on some, uncomplete on others.
  expect({ ...found, openid: sdk.getOpenid(), emptyClose: heard.mock.calls[0][0] }).toEqual(DIFFERENCES[host]);
});

/**
 * The adapter of qq shows no ads in these tests, so it has no banner or video to check.
 */
const BANNER_HOSTS = RUNTIME_HOSTS.filter((host) => host !== 'qq');

test.each(BANNER_HOSTS)(
  '%s: a banner that was hidden before it came stays away; two requests bring one',
  async (host) => {
    const { sdk, runMs, shown, close, session } = await startOn({ host });
    await runMs(31_000);
    sdk.showBanner();
    // Hides the banner before any time has passed, while its request is still open; the late ad
    // must not appear.
    sdk.hideBanner();
    await runMs(1000);
    const afterHide = shown();
    sdk.showBanner();
    sdk.showBanner();
    await runMs(1000);
    expect({ afterHide, shown: shown().length }).toEqual({ afterHide: [], shown: 1 });
    // Only ads that were really shown count, and the last of them is the one on screen.
    const asked = session.ads.filter(({ calls }) => calls.includes('show'));
    asked[asked.length - 1].emit('Error'); // its refresh has failed; it is still up
    // The error must not make the adapter forget the banner, or this call would leave it on
    // screen.
    sdk.hideBanner();
    expect(shown()).toEqual([]);
    sdk.showBanner();
    await runMs(1000);
    close('banner');
    // Some hosts bring a closed banner back after a while. Hiding after the close must cancel
    // that, which the 61 seconds below give time to see.
    sdk.hideBanner();
    await runMs(61_000);
    expect(shown()).toEqual([]);
  },
);

/**
 * The ways in which a simulated function can misbehave. 'silent' is the hardest to end, as no
 * answer ever comes and only a time limit helps.
 */
const FAULTS: Fault[] = ['missing', 'throws', 'fails', 'silent', 'empty'];

test.each(RUNTIME_HOSTS.flatMap((host) => FAULTS.map((fault) => [host, fault] as const)))(
  '%s, with every function %s: the start ends, every request is answered once, and nothing throws',
  async (host, fault) => {
    // The star puts the fault on every function. On wx the later key makes an exception:
    // `getSystemInfoSync` gives an empty answer whatever the fault.
    const faults: RuntimeChoice['faults'] = { '*': fault, ...(host === 'wx' && { getSystemInfoSync: 'empty' }) };
    // The query asks for launch videos, so that Kuaishou's videos before the login meet the faults
    // as well.
    const { sdk, runMs, started, stage } = await startOn({ host, faults, query: 'from=dsp&launchVideo=1000' });
    await runMs(host === 'huawei' && fault === 'silent' ? 182_000 : 80_000); // its login is a form
    expect({ ptName: sdk.getPtName(), startedCalls: started.mock.calls.length }).toEqual({
      ptName: host,
      startedCalls: 1,
    });
    const { Box } = await import('#engine');
    const node = stage.add(new Box());
    const adapter = sdk.sdk;
    const videos = [vi.fn(), vi.fn()];
    // The second request comes while the first is still open, and each callback must be called
    // exactly once.
    for (const video of videos) sdk.showVideo(video);
    const answered = vi.fn();
    // `answered` is called only if every promise here resolves: a single one that rejects or stays
    // open leaves its count at 0. The clipboard may reject, so its error is caught. Off tt the
    // last entry is just false, which counts as resolved.
    void Promise.all([
      ...[adapter.showSysSpot(), adapter.showSysSpot(), adapter.showTemplateSpot(), adapter.showNativeSpot()],
      ...[adapter.showMoreGameBanner(node), adapter.showMoreGameSpot(), adapter.showMoreGameSide()],
      ...[adapter.showMoreGameBtn(node), sdk.installShortcut(true), sdk.installCommonUse(), sdk.shareAppMessage()],
      ...[sdk.checkSliderBarIsAvaliable(), adapter.jumpApp({}), sdk.setClipboardData('text').catch(() => {})],
      host === 'tt' && new Promise((resolve) => sdk.shareLuPing(resolve)),
    ]).then(answered);
    // These calls give nothing to wait for. The test needs only that none of them throws, even
    // when banners are requested twice and then hidden.
    const plain = ['showBanner', 'showBanner', 'hideBanner', 'hideSpot', 'vibrateShort', 'vibrateLong'] as const;
    for (const call of [...plain, 'startLuPing', 'stopLuPing', 'jumpSliderBar', 'showModal', 'quitGame'] as const)
      sdk[call]();
    sdk.showToast('text');
    sdk.showForum(node);
    sdk.setRankingData('score', 1);
    await vi.advanceTimersByTimeAsync(301_000);
    const counts = [answered, ...videos].map(({ mock }) => mock.calls.length);
    // The blocking layer must exist and be down again; one left up would keep the player from
    // tapping.
    expect({ counts, isBlocked: sdk._block?.visible }).toEqual({ counts: [1, 1, 1], isBlocked: false });
  },
);

// Each row breaks one step of a video and names the state that its callback must get. A missing
// create function gives a state of its own, since no ad exists that could fail.
test.each<[RuntimeHost, RuntimeChoice['faults'], number]>([
  ['wx', { 'video.load': 'fails' }, ERROR],
  ['tt', { 'video.show': 'fails' }, ERROR],
  ['kuaishou', { createRewardedVideoAd: 'missing' }, NO_PARAMETERS],
  ['huawei', { 'video.load': 'fails' }, ERROR],
  ['vivo', { 'video.load': 'fails' }, ERROR],
])('%s with %j ends a video as %i while its blocking layer is up', async (host, faults, state) => {
  const { sdk, runMs, called } = await startOn({ host, faults });
  await runMs(2000);
  const heard = vi.fn();
  sdk.showVideo(heard);
  await runMs(7750);
  expect(heard.mock.calls).toEqual([[state]]);
  // Also bounds the retries: a load that keeps failing may be tried at most four times in this
  // period.
  expect(called().filter((name) => name === 'video.load').length).toBeLessThan(5);
});

// The first state depends on whether a video was loaded ahead. Hosts that show before they load
// still have one to play, so they complete; the others load on request and fail at once.
test.each<[RuntimeHost, first: number]>([
  ['oppo', ERROR],
  ['vivo', COMPLETE],
  ['huawei', COMPLETE],
  ['tt', ERROR],
  ['kuaishou', COMPLETE],
  ['wx', ERROR],
])('%s: videos that stop loading end as %i and then as errors, and come back with the network', async (host, first) => {
  // The same object is kept and changed during the test, which lets loading break and recover
  // while the SDK runs.
  const faults: RuntimeChoice['faults'] = {};
  const { sdk, runMs, called } = await startOn({ host, faults });
  await runMs(2000);
  const states: number[] = [];
  const watch = async () => {
    sdk.showVideo((state) => states.push(state));
    await runMs(3000);
  };
  faults['video.load'] = 'fails';
  await watch();
  await watch();
  called();
  await runMs(150_000);
  // Counts calls of every kind over 150 seconds: the adapter may go on trying, but not in a tight
  // loop.
  expect(called().length).toBeLessThan(8); // tries to load it
  delete faults['video.load'];
  await watch();
  await watch();
  // In order: the first video after the failure, one with nothing loaded, and two after loading
  // works again.
  expect(states).toEqual([first, ERROR, COMPLETE, COMPLETE]);
});

test.each(BANNER_HOSTS)('%s plays and pays a video that takes 20 seconds to load', async (host) => {
  const faults: RuntimeChoice['faults'] = {};
  const { sdk, runMs } = await startOn({ host, faults });
  await runMs(2000);
  // Set only after the start, so a host that loads ahead may already hold a video. The second
  // round then has to wait for a slow load on those hosts too.
  faults['video.load'] = 'slow';
  const states: number[] = [];
  for (const _ of ['maybe loaded ahead', 'not loaded']) {
    sdk.showVideo((state) => states.push(state));
    await runMs(45_000);
  }
  expect(states).toEqual([COMPLETE, COMPLETE]);
});

test.each<[RuntimeHost, slow: string]>([
  ['oppo', 'getNetworkType'],
  ['vivo', 'getNetworkType'],
  ['tt', 'getNetworkType'],
  ['tt', 'login'],
  ['kuaishou', 'login'],
  ['wx', 'login'],
  ['wx', 'request'],
])("%s: the start doesn't wait for a slow %s, which still counts", async (host, slow) => {
  const { sdk, runMs, started } = await startOn({ host, faults: { [slow]: 'slow' } });
  // After 14 seconds the start has ended but the slow answer is still out, so the value is an
  // empty string. Ten seconds later it must have been taken over.
  await runMs(14_000);
  const known = () => (slow === 'getNetworkType' ? sdk.sdk.getSystemInfoSync().networkType : sdk.getOpenid());
  expect({ startedCalls: started.mock.calls.length, known: known() }).toEqual({ startedCalls: 1, known: '' });
  await runMs(10_000);
  expect(known()).toBe(slow === 'getNetworkType' ? 'wifi' : OPEN_ID);
});

test('a video that starts late is paid', async () => {
  const { sdk, runMs, terms } = await startOn({ host: 'wx' });
  await runMs(2000);
  // The change applies to the next ad, whose start then comes late; the payment must follow
  // exactly once all the same.
  terms.adEnding = 'late';
  const pay = vi.fn();
  sdk.showVideoAd(pay);
  await runMs(12_000);
  expect(pay).toHaveBeenCalledOnce();
});

// The oppo rows show how a count is read: 1.5 plays 2 videos, 0 plays 1, 1000 plays 10, and a word
// plays none. On Kuaishou the count matters only for a launch from 'dsp', so a search launch with
// 2 plays none.
test.each<[RuntimeHost, string, number, boolean]>([
  ['oppo', 'launchVideo=1.5', 2, false],
  ['oppo', 'launchVideo=0&l=1&a=1', 1, true],
  ['oppo', 'launchVideo=1000&b=1', 10, true],
  ['oppo', 'launchVideo=many&isAduser=0', 0, false],
  ['vivo', 'launchVideo=2&campaign=1', 0, true],
  ['vivo', 'campaign=2', 0, false],
  ['huawei', 'launchVideo=2&isAduser=1', 0, false],
  ['tt', 'scene=021036&launchVideo=2', 0, true],
  ['tt', 'scene=999999', 0, false],
  ['kuaishou', 'from=dsp&launchVideo=2', 2, true],
  ['kuaishou', 'from=search&launchVideo=2', 0, false],
  ['kuaishou', 'from=search&local=1', 0, true],
])('%s launched with "%s" plays %i videos before its login; promoted: %s', async (host, query, videos, isPromoted) => {
  const PromoteUserParam = { spots: 'tnat', vivoAdUserParam: { key: 'campaign', value: 1 } };
  const { sdk, runMs, called } = await startOn({ host, query }, { PromoteUserParam });
  await runMs(15_000);
  const names = called().filter((name) => /video.show|login|NetworkType/i.test(name));
  // The index checks number and order together. Two videos and then a login give index 1 and so 2,
  // while a video after the login would push the result past the expected number. Without a video,
  // -1 becomes 0.
  expect({ videos: names.lastIndexOf('video.show') + 1, spots: sdk.spots }).toEqual({
    videos,
    spots: isPromoted ? ['tnat'] : [],
  });
});

test.each(['tt', 'kuaishou', 'wx'] as const)('%s keeps its login code and openid out of the log', async (host) => {
  const { sdk, runMs } = await startOn({ host });
  await vi.advanceTimersByTimeAsync(4000); // the first exchange times out
  await runMs(4000);
  // Clears the mark of a running login, so that a second one can start and get the openid.
  Object.assign(sdk.sdk, { isLoging: false });
  sdk.login();
  await runMs(2000);
  expect(sdk.getOpenid()).toBe(OPEN_ID);
  const log = JSON.stringify([console.log, console.error].map((write) => vi.mocked(write).mock.calls));
  // The code is also looked for in its URL-encoded form, in which a logged address would contain
  // it.
  for (const secret of [LOGIN_CODE, encodeURIComponent(LOGIN_CODE), OPEN_ID]) expect(log).not.toContain(secret);
});

test.each(['tt', 'kuaishou', 'wx'] as const)('%s sends neither over plain HTTP', async (host) => {
  vi.stubGlobal('location', new URL('http://games.example/'));
  const { sdk, runMs, started, called } = await startOn({ host });
  // Gives the SDK an openid to leak, since no login can supply one here; the success report below
  // must leave it out.
  (await import('../core/utils')).SdkUtils.setOpenid(OPEN_ID);
  await runMs(3000);
  sdk.onGameSuccess();
  expect({
    starts: started.mock.calls.length,
    hasTriedAgain: requests.length > 1,
    usesRuntime: called().includes('wx.request'),
  }).toEqual({ starts: 1, hasTriedAgain: true, usesRuntime: false });
  expect(JSON.stringify(requests)).not.toMatch(new RegExp(`secret|${OPEN_ID}`));
});
