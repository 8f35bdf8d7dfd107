import { expect } from 'vitest';
import { playTwentyRounds } from '../memory';
import type { Trial } from './trial';

export const noLeaks: Trial = async (tour) => {
  const { warm, end, gpu, errors } = await playTwentyRounds(tour);
  expect(end.heap / warm.heap, 'the growth of the heap').toBeLessThan(1.05);
  expect(warm.gpu.Texture).toBeGreaterThan(0);
  for (const [kind, count] of Object.entries(end.gpu)) {
    const counts = gpu.map((objects) => objects[kind]);
    const growths = counts.filter((now, round) => now > counts[round - 1]).length;
    const isSteady = growths > counts.length / 2;
    expect(isSteady ? count - warm.gpu[kind] : 0, `${kind}s of WebGL: ${counts}`).toBeLessThanOrEqual(GPU_SLACK);
  }
  expect(errors).toEqual([]);
};

/** A leak leaves at least one in each of the fifteen measured rounds. Models that first appear late add many, but once. */
const GPU_SLACK = 14;
