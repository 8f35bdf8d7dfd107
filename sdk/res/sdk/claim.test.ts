import { afterEach, expect, test, vi } from 'vitest';
import { openPage } from '../../testPage';

afterEach(() => vi.useRealTimers());

test.each([
  ['video video take watched take video', ['video'], 1],
  ['video closed video watched', ['missed', 'video'], 2],
  ['video wait watched', ['video'], 1],
  ['video wait take watched', ['plain'], 1],
  ['video wait video watched watched', ['video'], 2],
  ['video wait lapse watched', [], 1],
  ['take take video', ['plain'], 0],
])('%s', async (steps, expected, videos) => {
  vi.useFakeTimers();
  const { SdkManager, runMs } = await openPage();
  const { Claim } = await import('./claim');
  const { VideoAdState } = await import('../../core/definitions');
  vi.spyOn(console, 'error').mockReturnValue();
  void SdkManager.init();
  const play = vi.spyOn(SdkManager.sdk, 'showRewardedVideoAd').mockReturnValue();
  const claim = new Claim();
  const heard: string[] = [];
  const note = (what: string) => () => heard.push(what);
  const actions: Record<string, () => unknown> = {
    video: () => claim.watchVideo(note('video'), note('missed')),
    take: () => claim.take(note('plain')),
    lapse: () => claim.lapse(),
    wait: () => runMs(9000).then(() => expect(claim.isVideoOut).toBe(true)),
    watched: () => SdkManager.sdk.videoResolver(VideoAdState.complete),
    closed: () => SdkManager.sdk.videoResolver(VideoAdState.uncomplete),
  };
  for (const step of steps.split(' ')) {
    await actions[step]();
    await runMs(100);
  }
  expect([heard, play.mock.calls.length, claim.isVideoOut]).toEqual([expected, videos, false]);
});
