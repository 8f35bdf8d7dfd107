/*
 * Runs the SDK in the hall against a host played by the test, on fake timers. `start` opens a
 * page, answers the SDK's requests for scripts after a delay and begins the SDK's start without
 * waiting for it; `asked` and `served` are shared between it and the tests. A test then moves time
 * on with `runMs`, speaks for the host through page functions such as `cpp_Calljs`, and looks at
 * the callbacks, the requests sent and the block over the game.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import settings from '#settings';
import { openPage, putOnPage, reconnect, requests } from '../testPage';
import type { SdkOptions } from './options';
import { type PageGlobals, page as pageGlobals } from './page';
import type { PlatformT } from './platformT';
import type { WebSubPlatform } from './webSubPlatform';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** The number of times that the host's scripts were asked for. */
let asked = 0;
/** The globals that the host's scripts put on the page; without them the scripts don't arrive. */
let served: Partial<PageGlobals> | undefined;

/** Starts the SDK in the hall. */
async function start(host?: Partial<PageGlobals>, options: SdkOptions = {}, deliveryMs = 50) {
  const page = await openPage();
  asked = 0;
  served = host;
  // Plays the browser's loading of a script. The globals are put on the page before `onload`, as a
  // real script would have run by then. `served` is read on delivery, not on request, so a test
  // can let the host appear later.
  const append = (script: { onload(): void; onerror(): void }) => {
    asked += 1;
    setTimeout(() => {
      putOnPage(served ?? {});
      if (served) script.onload();
      else script.onerror();
    }, deliveryMs);
  };
  vi.spyOn(console, 'error').mockReturnValue();
  vi.stubGlobal('document', { createElement: () => ({}), head: { append } });
  const started = vi.fn();
  // Not awaited: the scripts arrive by fake timers, which move only when the test advances them.
  // `started` records when the start has ended.
  void page.SdkManager.init({ isWebSub: true, ...options }).then(started);
  return { ...page, sdk: page.SdkManager, started };
}

/**
 * The value 40 shows in later checks that the online parameters have arrived; without them
 * `chanceVideo` stays 0.
 */
const PARAMETERS = '{"data":{"gameConfig":{"chanceVideo":40}}}';
const RUNTIME = { exec: () => {}, platformId: 'test', version: '1' };
const BANNER_CALLS = ['showBanner', 'hideBanner'];
/**
 * Each try to open the SDK sends one such report, so their number tells how often it was tried.
 */
const openAds = () => requests.filter(({ body }) => `${body}`.includes('open_ad')).length;

// The last column is the number of tries: the first and three more, or just one when the host
// never answers.
test.each<[string, Partial<PageGlobals> | undefined, number]>([
  ['no host', undefined, 4],
  ['a host that says nothing', { getLoginData: () => new Promise(() => {}) }, 1],
  ['a header that is not JSON', { getHeader: () => 'rubbish', getLoginData: (take) => take(PARAMETERS) }, 4],
  ['parameters that are not JSON', { getLoginData: (take) => take('rubbish') }, 4],
  ['an empty answer', { getLoginData: (take) => take('') }, 4],
])('%s: the start ends, and the host is asked again only after an answer, three times', async (_, host, tries) => {
  const { sdk, started, runMs } = await start(host);
  await runMs(40_000);
  expect(started).toHaveBeenCalledOnce();
  await runMs(60_000);
  expect(openAds()).toBe(tries);
  expect({ onlineData: sdk.onlineData, chanceVideo: sdk.chanceVideo, isShenhe: sdk.isShenhe() }).toEqual({
    onlineData: undefined,
    chanceVideo: 0,
    isShenhe: false,
  });
  // One load asks for two scripts. A host whose scripts arrived isn't loaded again (2); without
  // one, each of the four tries loads both anew (4 × 2 = 8).
  expect(asked).toBe(host ? 2 : 8);
});

test('after four tries, the return of the network and each tap on the retry overlay ask for the scripts again', async () => {
  const heard: string[] = [];
  const { sdk, started, runMs } = await start();
  const { fingers, needed } = await import('#engine');
  const { PlatformT } = await import('../index');
  sdk.showBanner();
  PlatformT.readHallSettings(({ music }) => heard.push(`music ${music}`));
  await runMs(60_000);
  const tapRetry = async () => {
    // The first load yields null, which brings up the retry overlay; the load after the tap yields
    // a picture, so the overlay can go.
    const answers = [null, 'a picture'];
    void needed(async () => answers.shift() as string | null);
    await runMs(100);
    fingers.press(1, 100, 100);
    fingers.lift(1, 100, 100);
    await runMs(20_000);
  };
  expect({ asked, openAds: openAds(), startedCalls: started.mock.calls.length }).toEqual({
    asked: 8,
    openAds: 4,
    startedCalls: 1,
  });
  // Starts another round of four tries with two scripts each: 8 + 8 = 16. The first tap without a
  // host adds 8 more.
  reconnect();
  await runMs(60_000);
  expect(asked).toBe(16);
  await tapRetry();
  expect(asked).toBe(24);
  served = {
    hostRuntime: RUNTIME,
    showBanner: () => heard.push('banner'),
    getStatusInfo: (take) => take('{"music":false,"sound":true,"vibrate":true}'),
    getLoginData: (take) => take(PARAMETERS),
  };
  await tapRetry();
  // The scripts arrive at the first try now, hence 24 + 2. The question for the settings has
  // waited for the host, but the early banner was dropped. The opening isn't repeated, so the
  // parameters aren't fetched any more.
  expect({ heard, asked, openAds: openAds(), chanceVideo: sdk.chanceVideo }).toEqual({
    heard: ['music false'],
    asked: 26,
    openAds: 4,
    chanceVideo: 0,
  });
});

test('the header tells who asks, and a late answer still counts', async () => {
  const { sdk, runMs } = await start({
    getHeader: async () => '{"umid":"q1","uuid":"u1"}',
    getLoginData: (take) => void setTimeout(take, 100, PARAMETERS),
  });
  await runMs(3000);
  expect({
    uuid: sdk.getOpenIdUuid(),
    platform: sdk.getPlatform(),
    gameId: sdk.getQGameId(),
    chanceVideo: sdk.chanceVideo,
  }).toEqual({ uuid: 'u1', platform: 4, gameId: '', chanceVideo: 40 });
});

test("a host that needs 12 s for each answer is asked once, and gives its parameters and the player's id", async () => {
  const after12s = <Answer>(answer: Answer) => new Promise<Answer>((resolve) => setTimeout(resolve, 12_000, answer));
  const { sdk, runMs } = await start({
    getHeader: () => after12s('{"uuid":"u1"}'),
    getLoginData: async (take) => take(await after12s(PARAMETERS)),
  });
  await runMs(60_000);
  // Slowness isn't taken for a failed answer: there is still a single report, though each answer
  // takes 12 s.
  expect({ openAds: openAds(), uuid: sdk.getOpenIdUuid(), chanceVideo: sdk.chanceVideo }).toEqual({
    openAds: 1,
    uuid: 'u1',
    chanceVideo: 40,
  });
});

test('scripts that come after 50 s hold up the start for 30 s, and the online parameters still count', async () => {
  const { sdk, started, runMs } = await start({ getLoginData: (take) => take(PARAMETERS) }, {}, 50_000);
  // The start is still held up at 29 s and has ended by 33 s. The scripts come at 50 s, and at 53
  // s their parameters are in force.
  await runMs(29_000);
  expect(started).not.toHaveBeenCalled();
  await runMs(4000);
  expect(started).toHaveBeenCalledOnce();
  await runMs(20_000);
  expect(sdk.chanceVideo).toBe(40);
});

test.each([
  ['that the settings name', settings.hostBridge.address, true],
  ['elsewhere', 'https://elsewhere.example/x.js', false],
  ['left empty', '', false],
])('only a script with a known digest runs: an address %s', async (_, address, runs) => {
  const { sdk, runMs } = await start({});
  await runMs(1000);
  const adapter = sdk.sdk as WebSubPlatform;
  const [heard, loaded] = [vi.fn(), vi.fn()];
  void adapter.loadRemoteScriptWithAsync(address).then(heard);
  void adapter.loadRemoteScript(address, loaded);
  await runMs(10_000);
  // The hall's own load accounts for 2 requests, and an accepted address adds one for each of the
  // two methods. A refused one isn't requested at all: the promise gives false, and the callback
  // stays silent.
  expect({ heard: heard.mock.calls, loadedCalls: loaded.mock.calls.length, asked }).toEqual({
    heard: [[runs]],
    loadedCalls: runs ? 1 : 0,
    asked: runs ? 4 : 2,
  });
});

// State 0 means watched and 1 closed early. The number 0 as a flag means closed, but the text '0'
// counts as watched. Codes other than 2200 bring no outcome.
test.each([
  [2200, 1, [0]],
  ['2200', '0', [0]],
  [2200, 0, [1]],
  [2300, 1, []],
  [1, 1, []],
])('the host calls back (%j, %j)', async (code, flag, outcome) => {
  const { sdk, runMs } = await start({ showReward: () => {} });
  await runMs(1000);
  const states: number[] = [];
  sdk.showVideo((state) => states.push(state));
  const { cpp_Calljs } = globalThis as PageGlobals;
  cpp_Calljs?.(code, flag);
  // The host repeats itself; the expected lists still hold one state at most.
  cpp_Calljs?.(code, flag);
  await runMs(100);
  expect(states).toEqual(outcome);
});

// The flags are the outcomes of the videos that arrive, in order. One watched video is enough for
// state 0; state 1 takes a close with no later video watched.
test.each([
  ['watches both videos', [1, 1], 0],
  ['closes the first and watches the second', [0, 1], 0],
  ['closes both', [0, 0], 1],
  ['gets only one, and closes it', [0], 1],
])('a player asks again for a late video and %s: his last request ends, once', async (_, flags, state) => {
  const { sdk, runMs } = await start({ showReward: () => {} });
  const [first, second] = [vi.fn(), vi.fn()];
  await runMs(3000);
  sdk.showVideo(first);
  // Longer than the 8 s for which the game stays blocked without a video, so the player can ask
  // again.
  await runMs(9000);
  sdk.showVideo(second);
  for (const flag of flags) {
    await runMs(1000);
    pageGlobals.cpp_Calljs?.(2300, 1);
    await runMs(15_000);
    pageGlobals.cpp_Calljs?.(2200, flag);
  }
  // Leaves time for the case with a single video: its close is reported once no second one
  // follows.
  await runMs(3000);
  expect({ first: first.mock.calls, second: second.mock.calls, isBlocked: sdk._block?.visible }).toEqual({
    first: [],
    second: [[state]],
    isBlocked: false,
  });
});

test('a video that is left over from an earlier request does not use up the next one', async () => {
  const { sdk, runMs } = await start({ showReward: () => {} });
  await runMs(3000);
  const play = async (flag: number) => {
    pageGlobals.cpp_Calljs?.(2300, 1);
    await runMs(15_000);
    pageGlobals.cpp_Calljs?.(2200, flag);
    await runMs(1000);
  };
  const [impatient, next] = [vi.fn(), vi.fn()];
  for (let taps = 0; taps < 2; taps += 1) {
    sdk.showVideo(impatient);
    await runMs(9000);
  }
  await play(1);
  sdk.showVideo(next);
  // Two requests went out and one video has been played, so the closed one is left over from them,
  // and the watched one belongs to `next`. If the first ended the request, `next` would hear 1
  // instead of 0.
  for (const flag of [0, 1]) await play(flag);
  expect({ impatient: impatient.mock.calls, next: next.mock.calls }).toEqual({ impatient: [[0]], next: [[0]] });
});

test('requests from before the host was there do not delay the end of a later video', async () => {
  const { sdk, runMs } = await start({ showReward: () => {} });
  const heard = vi.fn();
  for (let taps = 0; taps < 3; taps += 1) {
    sdk.showVideo(heard);
    // The scripts take 50 ms, so the first two requests are made without a host and only the third
    // reaches it. If the early ones counted as videos still to come, the close would be held back
    // beyond the 100 ms below.
    await runMs(taps ? 1000 : 0);
  }
  pageGlobals.cpp_Calljs?.(2200, 0);
  await runMs(100);
  expect(heard.mock.calls).toEqual([[1]]);
});

// The lists give the seconds at which a video begins and at which the host resumes the game; the
// last number is when the block is gone. Without a video that is 8 s after the request, whatever
// the host resumes. After a video it is 8 s after the first resume: 20 + 8 = 28.
test.each([
  ['7 s after a request, without a video', [], [7], 8],
  ['every 5 s, without a video', [], [5, 10, 15], 8],
  ['every 5 s, after a video', [1], [20, 25, 30], 28],
])('a host that resumes the game %s', async (_, begins, resumes, seconds) => {
  const { sdk, runMs } = await start({ showReward: () => {} });
  await runMs(3000);
  sdk.showVideo();
  let second = 0;
  // Counts the seconds for which the block stays visible, playing the host's calls at their times.
  for (; sdk._block?.visible; second += 1) {
    if (begins.includes(second)) pageGlobals.cpp_Calljs?.(2300, 1);
    if (resumes.includes(second)) pageGlobals.Tamber_cpp_Calljs_setMusic?.(1);
    await runMs(1000);
  }
  expect(second).toBe(seconds);
});

test('a host that resumes the game but loses the video gives the game back after 8 s; a later outcome counts', async () => {
  const { sdk, runMs } = await start({ showReward: () => {} });
  await runMs(3000);
  const heard = vi.fn();
  sdk.showVideo(heard);
  pageGlobals.Tamber_cpp_Calljs_setMusic?.(0);
  pageGlobals.cpp_Calljs?.(2300, 1);
  await runMs(30_000);
  pageGlobals.Tamber_cpp_Calljs_setMusic?.(1);
  await runMs(7000);
  expect(sdk._block?.visible).toBe(true);
  await runMs(1500);
  expect(sdk._block?.visible).toBe(false);
  // Giving the game back didn't report any outcome: the one call that `heard` gets comes from this
  // late answer.
  pageGlobals.cpp_Calljs?.(2200, 1);
  await runMs(100);
  expect(heard.mock.calls).toEqual([[0]]);
});

type Sdk = Awaited<ReturnType<typeof start>>['sdk'];

test.each<[string, (sdk: Sdk) => unknown]>([
  ['a chance video', (sdk) => sdk.onGameStart('level', 1)],
  ['a video after a level', (sdk) => sdk.showAutoVideo(1)],
  ['a video in place of an interstitial', async () => (await import('./ad')).SdkAD.showSpotCarousel('v')],
])("%s doesn't take the answer for which a player waits, for a minute", async (_, playUnasked) => {
  const showReward = vi.fn();
  const { sdk, runMs } = await start({ showReward });
  const pay = vi.fn();
  await runMs(3000);
  // Sets the parameters for the unasked videos, so that their absence at first is due to the
  // waiting player. That they would play is shown by the last check.
  Object.assign(sdk, { chanceVideo: 30, strengthenMode: 2, autoVideoLevelConfig: { startLevel: 1, levelInterval: 1 } });
  sdk.showVideoAd(pay);
  // The block is gone by now, but the player's request is still open.
  await runMs(9000);
  await playUnasked(sdk);
  await runMs(1000);
  pageGlobals.cpp_Calljs?.(2200, 1);
  await runMs(1000);
  expect({ payCalls: pay.mock.calls.length, showRewardCalls: showReward.mock.calls.length }).toEqual({
    payCalls: 1,
    showRewardCalls: 1,
  });

  sdk.showVideoAd(pay); // this one is never answered
  await runMs(61_000);
  await playUnasked(sdk);
  await runMs(1000);
  // The player's two requests and one unasked video: after a minute without an answer, the open
  // request no longer holds others back.
  expect(showReward).toHaveBeenCalledTimes(3);
});

test('a video that starts and never ends does not keep the game for good', async () => {
  // The host reports the start from within `showReward`, before that call has returned.
  const { sdk, runMs } = await start({ showReward: () => pageGlobals.cpp_Calljs?.(2300, 1) });
  await runMs(3000);
  sdk.showVideo();
  await vi.advanceTimersByTimeAsync(120_000);
  expect(sdk._block?.visible).toBe(true);
  // The block holds at 2 minutes, as a long video may need, and has to be gone by 5.
  await vi.advanceTimersByTimeAsync(180_000);
  expect(sdk._block?.visible).toBe(false);
});

test('a bridge that breaks does not break the game', async () => {
  const broken = () => {
    throw new Error('no runtime');
  };
  const { sdk, runMs } = await start({ showReward: broken, hideBanner: broken, vibrate: broken, h5back: broken });
  await runMs(3000);
  const heard = vi.fn();
  sdk.hideBanner();
  sdk.vibrateShort();
  sdk.h5back();
  sdk.showVideo(heard);
  await runMs(100);
  // A request that throws ends at once with state 2, distinct from watched (0) and closed (1), and
  // without leaving the game blocked.
  expect({ heard: heard.mock.calls, isBlocked: sdk._block?.visible }).toEqual({ heard: [[2]], isBlocked: false });
});

test.each([
  [true, 0],
  [false, 1],
])('a game that goes without the bridge vibrates; with the runtime: %s', async (hasRuntime, byBrowser) => {
  const [exec, vibrate, bridge] = [vi.fn(), vi.fn(), vi.fn()];
  const hostRuntime = hasRuntime ? { exec, platformId: 'test', version: '1' } : undefined;
  const { sdk, runMs } = await start({ hostRuntime, vibrate: bridge, h5back: bridge }, { withoutBridge: true });
  vi.stubGlobal('navigator', { vibrate });
  await runMs(1000);
  sdk.vibrateLong();
  sdk.h5back();
  // Drops the first three arguments and joins the action with its own: ['vibrate', [100]] becomes
  // 'vibrate,100', and the empty list of 'goBack' leaves a bare comma.
  expect(exec.mock.calls.map((call) => call.slice(3).join())).toEqual(hasRuntime ? ['vibrate,100', 'goBack,'] : []);
  expect({ vibrateCalls: vibrate.mock.calls.length, bridgeCalls: bridge.mock.calls.length }).toEqual({
    vibrateCalls: byBrowser,
    bridgeCalls: 0,
  });
  pageGlobals.vibrate?.(7); // the page's own functions have been replaced
  expect(exec.mock.calls.at(-1)?.slice(3)).toEqual(hasRuntime ? ['vibrate', [7]] : undefined);
  expect(bridge).not.toHaveBeenCalled();
});

test.each([
  ['{"music":false,"sound":true,"vibrate":true}', { music: false, sound: true, vibrate: true }],
  ['', undefined],
  ['off', undefined],
])('settings of the hall: %s', async (text, settings) => {
  const exec = () => {};
  const { sdk, runMs } = await start({
    hostRuntime: { exec, platformId: 'test', version: '1' },
    getStatusInfo: (take) => take(text),
  });
  const { PlatformT } = await import('../index');
  const heard = vi.fn();
  void PlatformT.geth5Data(heard);
  await runMs(1000);
  expect(heard).toHaveBeenLastCalledWith(undefined); // the host is not connected yet
  await PlatformT.geth5Data(heard);
  expect(heard).toHaveBeenLastCalledWith(settings);
  expect(sdk.h5RuntimeLoaded).toBe(true);
});

test('what the player switches while the hall is answering stays as he has set it', async () => {
  // Keeps the host's callback, so that the test can place the player's switch between question and
  // answer.
  let answer = (_text: string) => {};
  const { runMs } = await start({
    hostRuntime: RUNTIME,
    getStatusInfo: (take) => {
      answer = take;
    },
  });
  const { PlatformT } = await import('../index');
  await runMs(1000);
  const heard = vi.fn();
  PlatformT.readHallSettings(heard);
  PlatformT.updateH5Data(true, false, true);
  answer('{"music":false,"sound":true,"vibrate":true}');
  await runMs(100);
  expect(heard).toHaveBeenLastCalledWith({ music: true, sound: false, vibrate: true });
});

test.each<[string, Partial<PageGlobals>, string[]]>([
  ['before they are there is dropped', {}, ['showBanner', 'hideBanner']],
  ['on a page that has them already goes out at once', { hostRuntime: RUNTIME }, [...BANNER_CALLS, ...BANNER_CALLS]],
])("a request for a banner that needs the host's functions %s", async (_, runtime, expected) => {
  const heard: string[] = [];
  const bridge = { showBanner: () => heard.push('showBanner'), hideBanner: () => heard.push('hideBanner') };
  const { sdk, runMs } = await start({ hostRuntime: RUNTIME, ...bridge });
  // Puts the functions on the page before the scripts arrive, which `start` delivers only after 50
  // ms.
  if (runtime.hostRuntime) putOnPage({ ...runtime, ...bridge });
  // The first round comes before the scripts, the second a second later. So a dropped first round
  // leaves one pair of calls, and an accepted one makes two.
  for (let i = 0; i < 2; i += 1) {
    sdk.showBanner();
    sdk.hideBanner();
    await runMs(1000);
  }
  expect(heard).toEqual(expected);
});

/**
 * The numbers are the time before the game reads the settings and the time that the host takes to
 * answer, in ms.
 */
const SLOW = [
  ['before the host is there', 0, 0],
  ['before the host is there, which takes 12 s to answer', 0, 12_000],
  ['while the host takes 12 s to answer', 1000, 12_000],
] as const;
/**
 * Expected entries name what is on. The game starts with sound only, the hall with music only.
 * Reporting vibration too changes just that one against the game's own settings, so the hall's
 * music stays: 'music,vibrate'. Music switched on and off counts as switched, so it stays off, and
 * nothing is left on.
 */
const SWITCHES: [string, (hall: typeof PlatformT) => void, string[]][] = [
  ['nothing', () => {}, ['apply music']],
  ['nothing, and the game reports it', (hall) => hall.updateH5Data(false, true, false), ['apply music', 'tell music']],
  ['vibration', (hall) => hall.updateH5Data(false, true, true), ['apply music,vibrate', 'tell music,vibrate']],
  [
    'music on and off again',
    (hall) => {
      hall.updateH5Data(true, true, false);
      hall.updateH5Data(false, true, false);
    },
    ['apply ', 'tell '],
  ],
];

test.each([
  ...SLOW.flatMap(([when, ...times]) =>
    SWITCHES.map(([what, ...rest]) => [`${what}, ${when}`, ...times, ...rest] as const),
  ),
  ['vibration, and a late host never answers', 0, Infinity, SWITCHES[2][1], ['tell sound,vibrate']] as const,
  ['vibration, and the host never answers', 1000, Infinity, SWITCHES[2][1], ['tell sound,vibrate']] as const,
  [
    'vibration, and the host takes 25 s to answer',
    1000,
    25_000,
    SWITCHES[2][1],
    ['tell sound,vibrate', 'apply music,vibrate', 'tell music,vibrate'],
  ] as const,
])('the hall keeps all but what the player switches: %s', async (_, readAfterMs, answerMs, act, expected) => {
  const heard: string[] = [];
  const hear = (what: string, settings: object) =>
    heard.push(`${what} ${Object.entries(settings).flatMap(([name, isOn]) => (isOn ? name : []))}`);
  const { runMs } = await start({ hostRuntime: RUNTIME });
  // The functions are there at once, but the runtime comes only with the scripts. A call made in
  // between is noted as 'lose', which no expected list contains.
  putOnPage({
    updateStatusInfo: (text) => hear(pageGlobals.hostRuntime ? 'tell' : 'lose', JSON.parse(text)),
    getStatusInfo: (take) => {
      if (answerMs < Infinity) setTimeout(take, answerMs, '{"music":true,"sound":false,"vibrate":false}');
    },
  });
  const { PlatformT } = await import('../index');
  await runMs(readAfterMs);
  const own = { music: false, sound: true, vibrate: false };
  PlatformT.readHallSettings((settings) => hear('apply', settings), own);
  act(PlatformT);
  await runMs(30_000);
  expect(heard).toEqual(expected);
});

test('each early question for the settings asks the host as soon as its runtime is there', async () => {
  const getStatusInfo = vi.fn();
  const { sdk, runMs } = await start({ hostRuntime: RUNTIME, getStatusInfo });
  // Both calls return before there is a host, but the questions aren't merged: each one reaches it
  // later.
  expect([sdk.getStatusInfo(), sdk.getStatusInfo()]).toEqual([undefined, undefined]);
  await runMs(1000);
  expect(getStatusInfo).toHaveBeenCalledTimes(2);
});
