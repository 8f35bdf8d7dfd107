/*
 * Compares two snapshots of the page, one taken before the pause and one after 120 frames stepped
 * during it, then checks that music and clock move again after the resume. One function takes both
 * snapshots, so everything it gathers has to be unchanged, apart from the audio state.
 */
import { expect } from 'vitest';
import type { Probe } from '../../../engine/debug/probe';
import type { Node } from '../../../engine/tree/node';
import type { Node3D } from '../../../engine/world/node3d';
import type { Tester } from '../tester';
import type { Trial } from './trial';

/** The host pauses the game for two seconds at every stop: all has to stand still, and then go on. */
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
    // The wait above steps no frames if the music is already running, so this one gives the clock
    // a frame in which to advance.
    await tester.step(1);
    expect.soft((await look(tester)).time, `the time after the pause at "${stop}"`).toBeGreaterThan(before.time);
  });
  expect(tester.errors).toEqual([]);
};

function look({ page }: Tester) {
  return page.evaluate(() => {
    const probe = window.probe as Probe;
    // A node without a world position adds 0, but its children still count.
    const sumOfPositions = (node: Node): number => {
      const { x, y, z } = (node as Partial<Node3D>).worldPosition ?? { x: 0, y: 0, z: 0 };
      return node.children.reduce((sum, child) => sum + sumOfPositions(child), x + y + z);
    };
    return {
      time: probe.clock.now,
      audio: probe.sound.open()?.state,
      world: sumOfPositions(probe.stage),
      nodes: probe.list(),
    };
  });
}
