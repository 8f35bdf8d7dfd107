import { readdirSync, readFileSync } from 'node:fs';
import { vi } from 'vitest';
import type { PageGlobals } from '../core/page';
import type { Facade } from '../manager/facade';
import { openPage } from '../testPage';

const ASSETS = new URL('../assets/', import.meta.url);

/**
 * For unit tests of views: a page on which the SDK runs, with everything switched on, and with the real prefabs. Pictures
 * are left out.
 */
export async function openViews(settings: Partial<Facade> = {}, globals: Partial<PageGlobals> = {}) {
  const page = await openPage(globals);
  vi.spyOn(console, 'error').mockReturnValue();
  const { files } = await import('#engine');
  const bytes = files.bytes.bind(files);
  vi.spyOn(files, 'bytes').mockImplementation(async (path) => (path.endsWith('.png') ? new Uint8Array() : bytes(path)));
  files.reader('.png', async () => null);
  for (const name of [...prefabs, 'sdkRes/sdk/chest/anim/baoxiang.sk'])
    files.put(name, JSON.parse(readFileSync(new URL(name, ASSETS), 'utf8')));
  page.SdkManager.init();
  await page.runMs(2000);
  Object.assign(page.SdkManager, { _isShenhe: false, pushDelayDisplay: 0 }, settings);
  return page;
}

/** All prefabs of the SDK, by path. */
export const prefabs = readdirSync(ASSETS, { recursive: true, encoding: 'utf8' }).filter((name) =>
  name.endsWith('.json'),
);
