/*
 * Checks when a reward is booked by the order in which the caller, the booking and the coins are
 * heard.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { PendingReward } from './pendingReward';

afterEach(() => vi.unstubAllGlobals());

test.each([
  ['on a visible page waits for its coins to arrive', false, ['caller goes on', 'coins arrive', 'booked']],
  ['behind an ad is booked at once, and only once', true, ['caller goes on', 'booked', 'coins arrive']],
])('a reward %s', async (_, hidden, expected) => {
  vi.stubGlobal('document', { hidden });
  const heard: string[] = [];
  const reward = new PendingReward(() => heard.push('booked'));
  heard.push('caller goes on');
  // Lets the microtask run that the constructor queues on a hidden page.
  await Promise.resolve();
  heard.push('coins arrive');
  reward.settle();
  expect(heard).toEqual(expected);
});
