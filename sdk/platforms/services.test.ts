/*
 * Checks the ad, login, sharing and shortcut behaviour that differs between hosts, by running the
 * SDK against simulated runtimes. `startOn` takes the host with its faults, by which a function
 * `fails` or stays `silent`, and then the online parameters. The tests call the SDK, let `runMs`
 * pass the time that timers and answers need, and compare what is on screen or which host
 * functions were called. Promises are mostly left pending until that time has run, because
 * awaiting one earlier could hang the test.
 */
import { expect, test, vi } from 'vitest';
import { VideoAdState } from '../core/definitions';
import { page } from '../core/page';
import type { KuaishouPlatform } from './KuaishouPlatform';
import { startOn } from './testHosts';

/* What only one or two hosts can do. */

test('OPPO shows a template ad after an interstitial error, sized by the online parameters', async () => {
  // The scale of 0.5 halves a width of 360 to 180, and centring leaves (360 - 180) / 2 = 90 on the
  // left.
  const { sdk, runMs, session, views } = await startOn(
    { host: 'oppo' },
    { opSpotNew: { tempADScale: 0.5, tempADTop: -1 } },
  );
  await runMs(2000);
  // The error comes before the spot is asked for, so `showSysSpot` has to know already that this
  // interstitial is of no use.
  session.ads.find(({ options }) => options.adUnitId === 'spoid-1')?.emit('Error');
  void sdk.showSysSpot();
  await runMs(1000);
  expect([...views]).toMatchObject([
    { text: 'template template-1', style: { width: 180, left: 90, top: 780 - 153.28125 } },
  ]);
});

// The box alone is expected first, since `presentBoxBanner` hides the banner once the box is up.
// Destroying the node must then bring back a banner, which is a new one with the second id.
test.each(['oppo', 'vivo'] as const)("%s: a banner box takes the banner's place while its node lives", async (host) => {
  const { sdk, runMs, shown, stage } = await startOn({ host });
  const node = stage.add(new (await import('#engine')).Box());
  await runMs(2000);
  sdk.showBanner();
  void sdk.showMoreGameBanner(node);
  await runMs(1000);
  expect(shown()).toEqual(['box boxBanner-1']);
  node.destroy();
  await runMs(1000);
  expect(shown()).toEqual(['banner bid-2']);
});

test("vivo's portal comes back when the player closes it, but not after it was hidden", async () => {
  const { sdk, runMs, shown, close, stage } = await startOn({ host: 'vivo' });
  await runMs(2000);
  void sdk.showMoreGameBtn(stage);
  await runMs(1000);
  close('icon');
  await runMs(1000);
  void sdk.showMoreGameBtn(stage);
  // Checked before any time passes: the second call has removed the first portal at once, and its
  // own isn't up yet.
  expect(shown()).toEqual([]);
  await runMs(1000);
  close('icon');
  await runMs(1000);
  // Exactly one icon, with the second id: the portal that was closed has returned, and the one
  // that was replaced has not.
  expect(shown()).toEqual(['icon boxPort-2']);
});

test('Huawei starts after a failed login, answers an interstitial by its show, and confirms a modal once', async () => {
  const faults = { gameLoginWithReal: 'fails', 'interstitial.show': 'fails' } as const;
  const { sdk, runMs, shown, views, started } = await startOn({ host: 'huawei', faults });
  await runMs(1000);
  expect({ startedCalls: started.mock.calls.length, shown: shown() }).toEqual({
    startedCalls: 1,
    shown: ['需要成功登录才能进入游戏\n请检查网络与登录状态后点击重试'],
  });
  // The spot's promise is kept in an array, not awaited, so that the modal can open and the time
  // can run before its answer is read.
  const [spot, confirm] = [sdk.showSysSpot(), vi.fn()];
  sdk.showModal({ confirm });
  await runMs(3000);
  [...views][0].buttons?.确定();
  await runMs(1000);
  // `[[]]` stands for one call without arguments; a second confirmation would add another entry.
  expect({ isShown: await spot, confirm: confirm.mock.calls }).toEqual({ isShown: false, confirm: [[]] });
});

// The checks fall at 170 and 185 seconds, on either side of the 180 seconds of `TIMEOUTS_MS.form`.
// The empty `shown` proves that running out of time opens no failure dialog, unlike a login that
// fails.
test("Huawei's login leaves time to type a name and a number, and is not said to have failed when it runs out", async () => {
  const { runMs, shown, started } = await startOn({ host: 'huawei', faults: { gameLoginWithReal: 'silent' } });
  await runMs(170_000);
  expect(started).not.toHaveBeenCalled();
  await runMs(15_000);
  expect({ startedCalls: started.mock.calls.length, shown: shown() }).toEqual({ startedCalls: 1, shown: [] });
});

test('Toutiao shares a recording that is long enough, once', async () => {
  const { sdk, runMs } = await startOn({ host: 'tt' });
  const results: number[] = [];
  const share = async () => {
    sdk.shareLuPing((result) => results.push(result));
    await runMs(1000);
  };
  // Each recording is shared by the callback of `stopLuPing`: the one of 1 second gives result 1,
  // the one of 4 seconds gives 0. The further `share` after the loop gives 2, because the good
  // recording was already used.
  for (const seconds of [1, 4]) {
    sdk.startLuPing();
    await runMs(seconds * 1000);
    sdk.stopLuPing(share);
    await runMs(1000);
  }
  await share();
  expect({ results, isBlocked: sdk._block?.visible }).toEqual({ results: [1, 0, 2], isBlocked: false });
});

// The columns are the online parameter, the number of favourite guides expected, and the answer
// expected from `hasShortcutInstalled`.
test.each([
  [undefined, 1, false],
  [{ installShortcut: '1' }, 0, true],
])('Toutiao with the prompts %j', async (installShortcut, guides, hasShortcut) => {
  const { sdk, runMs, called } = await startOn({ host: 'tt' }, { installShortcut });
  await runMs(2000);
  // Both `installCommonUse` calls start before either is answered, and the first row still allows
  // only one guide.
  const answers = Promise.all([sdk.hasShortcutInstalled(), sdk.installCommonUse(), sdk.installCommonUse()]);
  await runMs(1000);
  const shown = called().filter((name) => name === 'tt.showFavoriteGuide');
  expect({ guides: shown.length, answer: (await answers)[0] }).toEqual({ guides, answer: hasShortcut });
});

// A round lasts 2.75 seconds, so the first request comes at 2.5 seconds, inside the start window
// of 4, and the second at 5.25, after it. The prompts then alternate until the shortcut was asked
// for twice and the common use once; the last two rounds stay empty. Both functions fail here, so
// failed prompts count too.
test('Kuaishou makes its two prompts in turn, after the start window and within their counts', async () => {
  const installShortcut = {
    installShortcut: 1,
    addCommonUse: 1,
    installShortcutNum: 2,
    addCommonUseNum: 1,
    startTime: 4,
  };
  const faults = { addShortcut: 'fails', addCommonUse: 'fails' } as const;
  const { sdk, runMs, called } = await startOn({ host: 'kuaishou', faults }, { installShortcut });
  const prompts: string[] = [];
  for (let i = 0; i < 6; i += 1) {
    await runMs(2500);
    void sdk.installShortcut(true);
    await runMs(250);
    // Relies on `called()` giving only the calls since it was last read; otherwise `find` would
    // return the first prompt in every later round.
    prompts.push(called().find((name) => name.startsWith('ks.add')) ?? '');
  }
  expect(prompts).toEqual(['', 'ks.addShortcut', 'ks.addCommonUse', 'ks.addShortcut', '', '']);
});

test('Kuaishou classes the player anew at each return, reports to attribution, and compares versions by number', async () => {
  const PromoteUserParam = { spots: 'tnat', spotPostVideo: 1 };
  const { sdk, runMs, session } = await startOn(
    { host: 'kuaishou', query: 'from=dsp' },
    { spots: 'nat', PromoteUserParam },
  );
  const adapter = sdk.sdk as KuaishouPlatform;
  const reportAd = vi.fn();
  // Both globals have to exist before `initBrxSdk` runs, since the reports are expected to reach
  // this `reportAd`.
  vi.stubGlobal('BRX_APP_KEY', 'key');
  vi.stubGlobal(
    'BrxSdk',
    vi.fn(() => ({ reportAd })),
  );
  adapter.initBrxSdk();
  await runMs(2000);
  void sdk.showSysSpot(); // a promoted player gets a video after it
  await runMs(3000);
  const multiton = vi.fn();
  void adapter.showMultitonVideoAd(multiton);
  await runMs(2000);
  session.emit('show', { from: 'search' });
  // The launch with `from=dsp` made the player a promoted one; the return from a search must put
  // `spots` back to the ordinary `nat`.
  expect({ spots: sdk.spots, multiton: multiton.mock.calls }).toEqual({ spots: ['nat'], multiton: [[true]] });
  // Two equal reports: one for the video after the interstitial, one for the multiton video.
  expect(reportAd.mock.calls).toEqual(Array(2).fill([{ adUnitId: 'awardid-1', isEnded: true, count: 1 }]));
  Object.assign(page.ks ?? {}, { getSystemInfoSync: () => ({ version: '12.9.5' }) });
  // Against host version 12.9.5, 12.10.30 is too new because 9 < 10, though a comparison as text
  // would say otherwise. An equal version passes, and 11.11.40 passes because 12 > 11 already
  // decides.
  const minimums = ['12.10.30', '12.9.5', '11.11.40'];
  expect(minimums.map((version) => adapter.checkVersion(version))).toEqual([false, true, true]);
  expect(adapter.checkVersion(['1', '1'], 'Windows')).toBe(false);
});

test.each([
  ['tt', 'ttgame'],
  ['qq', 'qqgame'],
  ['wx', 'wxgame'],
] as const)('%s stores a score under "%s"', async (host, member) => {
  const { sdk, calls, runMs } = await startOn({ host });
  await runMs(1000);
  sdk.setRankingData('best', 5, { level: 3 });
  // The text must match exactly, so the host's member has to come before `level`, and the clock
  // must not move between the call and this line.
  const value = JSON.stringify({ [member]: { score: 5, update_time: Date.now() }, level: 3 });
  expect(calls.pop()?.args).toEqual([{ KVDataList: [{ key: 'best', value }] }]);
});

test("QQ shares the game's texts from the host's menu, and takes over the host's other functions", async () => {
  const { sdk, session, runMs } = await startOn({ host: 'qq' });
  await runMs(1000);
  // Emitting `share` plays the host's menu and returns what the registered listeners give as
  // content.
  expect(session.emit('share')).toMatchObject([{ title: sdk.sdk.ptAdConfig.qqShareTitle }]);
  expect(sdk.sdk).toHaveProperty('addColorSign');
});

test('WeChat falls back to its prepared template spot, and places banners by the window', async () => {
  const { sdk, runMs, views, shown } = await startOn({ host: 'wx', faults: { 'interstitial.load': 'fails' } });
  await runMs(2000);
  sdk.showBanner();
  sdk.sdk.showTemplateBanner('right');
  // This second call must change nothing: only one template banner is expected below, still at the
  // right with `left` 288.
  sdk.sdk.showTemplateBanner({ x: 0, y: 0 });
  const spot = sdk.showSysSpot();
  await runMs(1000);
  expect([await spot, ...views]).toMatchObject([
    true,
    { text: 'banner bid-1', style: { top: 780 - 56 } },
    { text: 'template custom3-1', style: { left: 288, top: 185 } },
    { text: 'template custom1-1', style: { left: 0, top: 174, width: 360 } },
  ]);
  sdk.hideSpot();
  sdk.sdk.hideTemplateBanner();
  expect(shown()).toEqual(['banner bid-1']);
});

test('an interstitial that is hidden while it loads answers at once, and on WeChat brings no template spot', async () => {
  const { sdk, runMs, shown } = await startOn({ host: 'wx', faults: { 'interstitial.load': 'silent' } });
  await runMs(2000);
  const answered = vi.fn();
  void sdk.sdk.showSysSpot().then(answered);
  // Hidden in the same turn, while the load is still pending. The answer has to be false within a
  // second, far sooner than `AD_TIMEOUT_MS`, and the load that ends this way must not trigger the
  // template fallback.
  sdk.sdk.hideSpot();
  await runMs(1000);
  expect({ answered: answered.mock.calls, shown: shown() }).toEqual({ answered: [[false]], shown: [] });
});

test("Huawei ends a video with an error that turns out not to be the next video's", async () => {
  const { sdk, runMs, session } = await startOn({ host: 'huawei', faults: { 'video.show': 'silent' } });
  await runMs(2000);
  const heard = vi.fn();
  sdk.showVideo(heard);
  // With `show` silent, this event is the only sign of failure. It must reach the callback within
  // 500 ms, and once.
  session.ads.find(({ options }) => options.adUnitId === 'awardid-1')?.emit('Error');
  await runMs(500);
  expect(heard.mock.calls).toEqual([[VideoAdState.error]]);
});

test.each([
  ['oppo', 'showMoreGameBanner', 'box'],
  ['vivo', 'showMoreGameBtn', 'icon'],
] as const)('%s: an error event answers %s at once, though the show hangs', async (host, show, kind) => {
  const { sdk, runMs, session, stage } = await startOn({ host, faults: { [`${kind}.show`]: 'silent' } });
  await runMs(2000);
  const answered = vi.fn();
  void sdk.sdk[show](stage)?.then(answered);
  // Takes the newest ad, so the call above must have created its box synchronously, before its
  // first wait.
  session.ads[session.ads.length - 1].emit('Error');
  await runMs(250);
  expect(answered.mock.calls).toEqual([[false]]);
});
