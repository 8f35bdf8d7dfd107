/*
 * Runs `PlatformT.needPackages` against a stubbed `wx` whose loads can fail, and checks that its
 * promise stays pending until a retry succeeds.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Box, stage } from '#engine';
import { click } from '#testing';
import type { SubpackageOptions } from './page';
import { PlatformT } from './platformT';

afterEach(() => vi.unstubAllGlobals());

test('a part of the game that fails to load is loaded again when the player says so', async () => {
  let isOnline = false;
  const loadSubpackage = ({ name, success, fail }: SubpackageOptions) => {
    // `sound` loads even while offline, so one failed part of two is enough to bring up Retry.
    if (isOnline || name === 'sound') success({});
    else fail({});
    return undefined;
  };
  vi.stubGlobal('wx', { loadSubpackage });
  const start = vi.fn();
  const loading = PlatformT.needPackages('3D', 'sound').then(start);
  await vi.waitFor(() => expect(stage.find('Retry')).not.toBe(null));
  expect(start).not.toHaveBeenCalled();

  // Has to precede the click, which starts the loads again.
  isOnline = true;
  click(stage.find('Retry', Box));
  await loading;
  expect(start).toHaveBeenCalledOnce();
});
