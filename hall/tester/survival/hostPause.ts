import { expect } from 'vitest';
import type { Probe } from '../../../engine/debug/probe';
import type { Tester } from '../tester';
import type { Trial } from './trial';

/** At every stop the host pauses the game for two seconds. Its clock, screen and music have to stand still, and then go on. */
export const hostPause: Trial = async (tour, open) => {
  const tester = await open();
  const untilHeard = () => tester.untilTrue('the music', async () => (await look(tester)).audio === 'running');
  await tour.round(tester, async (stop) => {
    await untilHeard(); // after an ad, it takes a moment
    const before = await look(tester);
    tester.host.pause();
    await tester.step(120);
    expect.soft(await look(tester), `the paused game at "${stop}"`).toEqual({ ...before, audio: 'suspended' });
    tester.host.resume();
    await untilHeard();
    await tester.step(1);
    expect.soft((await look(tester)).time, `the time after the pause at "${stop}"`).toBeGreaterThan(before.time);
  });
  expect(tester.errors).toEqual([]);
};

function look({ page }: Tester) {
  return page.evaluate(() => {
    const probe = window.probe as Probe;
    return { time: probe.clock.now, audio: probe.sound.open()?.state, nodes: probe.list() };
  });
}
