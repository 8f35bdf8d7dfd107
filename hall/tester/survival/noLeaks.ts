import { expect } from 'vitest';
import { playTwentyRounds } from '../memory';
import type { Trial } from './trial';

/** Models that first appear late add some; a leak leaves at least one in each of the fifteen measured rounds. */
const GPU_SLACK = 14;

export const noLeaks: Trial = async (tour) => {
  const { warm, end, errors } = await playTwentyRounds(tour);
  expect(end.heap / warm.heap, 'the growth of the heap').toBeLessThan(1.05);
  expect(warm.gpu.Texture).toBeGreaterThan(0);
  for (const [kind, count] of Object.entries(end.gpu)) {
    expect(count - warm.gpu[kind], `new WebGL objects of the kind ${kind}`).toBeLessThanOrEqual(GPU_SLACK);
  }
  expect(errors).toEqual([]);
};
