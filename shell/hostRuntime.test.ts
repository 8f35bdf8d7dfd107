import { afterEach, expect, test, vi } from 'vitest';
import { callHost } from './hostRuntime';

afterEach(() => vi.unstubAllGlobals());

test("a host's function that throws is logged, and does not reach the game", () => {
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const exec = () => {
    throw new Error('no activity');
  };
  vi.stubGlobal('window', { hostRuntime: { exec } });
  callHost('showReward');
  expect(error.mock.calls).toEqual([['Error: no activity']]);
});
