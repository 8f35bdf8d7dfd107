import { afterEach, expect, test, vi } from 'vitest';
import { openPage } from '../../testPage';

afterEach(() => vi.useRealTimers());

async function open() {
  vi.useFakeTimers();
  const page = await openPage();
  const { VideoAdState } = await import('../../core/definitions');
  vi.spyOn(console, 'error').mockReturnValue();
  void page.SdkManager.init();
  const play = vi.spyOn(page.SdkManager.sdk, 'showRewardedVideoAd').mockReturnValue();
  const end = (state: 'complete' | 'uncomplete') => page.SdkManager.sdk.videoResolver(VideoAdState[state]);
  return { runMs: page.runMs, play, end };
}

test.each([
  ['video video take watched take video', ['video'], 1],
  ['video closed video watched', ['missed', 'video'], 2],
  ['video wait watched', ['video'], 1],
  ['video wait take watched', ['plain'], 1],
  ['video wait video watched watched', ['video'], 2],
  ['video wait lapse watched', [], 1],
  ['video setClockBack video watched', ['video'], 2],
  ['take take video', ['plain'], 0],
])('%s', async (steps, expected, videos) => {
  const { runMs, play, end } = await open();
  const { Claim } = await import('./claim');
  const claim = new Claim();
  const heard: string[] = [];
  const note = (what: string) => () => heard.push(what);
  const actions: Record<string, () => unknown> = {
    video: () => claim.watchVideo(note('video'), note('missed')),
    take: () => claim.take(note('plain')),
    lapse: () => claim.lapse(),
    wait: () => runMs(9000).then(() => expect(claim.isVideoOut).toBe(true)),
    setClockBack: () => void vi.setSystemTime(Date.now() - 3_600_000),
    watched: () => end('complete'),
    closed: () => end('uncomplete'),
  };
  for (const step of steps.split(' ')) {
    await actions[step]();
    await runMs(100);
  }
  expect({ heard, playCalls: play.mock.calls.length, isVideoOut: claim.isVideoOut }).toEqual({
    heard: expected,
    playCalls: videos,
    isVideoOut: false,
  });
});

test('a repeatable claim pays once for each video, except for one that has lapsed', async () => {
  const { runMs, play, end } = await open();
  const { RepeatableClaim } = await import('./claim');
  const claim = new RepeatableClaim();
  const pay = vi.fn();
  for (const isLapsed of [false, false, true, false]) {
    for (let taps = 0; taps < 2; taps += 1) claim.watchVideo(pay);
    await runMs(100);
    if (isLapsed) claim.lapse();
    end('complete');
    await runMs(100);
  }
  expect({ videos: play.mock.calls.length, paid: pay.mock.calls.length }).toEqual({ videos: 4, paid: 3 });
});
