import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { PageGlobals } from '../core/page';
import { openPage } from '../testPage';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

const shell = (system: string) => ({
  PlatformClass: { createClass: () => ({ call: () => '', callWithBack: () => {} }) },
  PlatformSystem: { getOS: () => system },
});

test.each<[string, Partial<PageGlobals>, boolean, string, boolean, number]>([
  ['the hall', {}, true, 'WebSubPlatform', false, 0],
  ['a plain page', {}, false, 'PlatformBase', false, 1],
  ['the shell for iOS', shell('iOS'), true, 'IOSPlatform', false, 0],
  ['the shell for Android', shell('Android'), true, 'AndroidPlatform', false, 0],
  ['another shell', shell('Windows'), true, 'PlatformBase', true, 1],
  ['a chat app whose adapter is there', { qq: {} }, true, 'Chat', false, 0],
  ['an empty runtime', { ks: undefined }, true, 'WebSubPlatform', false, 0],
])('%s', async (_, globals, isWebSub, adapter, isPure, isTestMode) => {
  const { SdkManager: sdk } = await openPage(globals);
  const { adapters } = await import('./hosts');
  const { PlatformBase } = await import('../core/platformBase');
  class Chat extends PlatformBase {
    override ptName = 'qq';
    override login = () => new Promise(() => {});
  }
  Object.assign(adapters, { qq: Chat, kuaishou: Chat });
  vi.spyOn(console, 'error').mockReturnValue();
  vi.stubGlobal('document', { createElement: () => ({}), head: { append: () => {} } });
  void sdk.init({ isWebSub });
  expect([sdk.sdk.constructor.name, sdk.isPure, sdk.isTestMode]).toEqual([adapter, isPure, isTestMode]);
  vi.unstubAllGlobals();
});

test('everything can be used as soon as the first call returns; a second one changes nothing', async () => {
  const { SdkManager: sdk, stage, runMs } = await openPage();
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const done = sdk.init();
  expect(VessikSdk).toBe(sdk);
  expect([sdk.isWeb, sdk.newPlayer, sdk.isPlatform(1 | 128), sdk.gameScale]).toEqual([true, true, true, 1]);
  const adapter = sdk.sdk;
  await sdk.init({ isWebSub: true });
  expect(error).toHaveBeenCalledExactlyOnceWith('SDK 已经初始化过了');
  await runMs(2000);
  await done;
  expect(sdk.sdk).toBe(adapter);
  expect(stage.children.filter((child) => child.name === 'sdkRoot').length).toBe(1);
});

test('a toast lets touches through, and stands still with the game', async () => {
  const { SdkManager: sdk, stage, clock, runMs } = await openPage();
  const { boxAt } = await import('#engine');
  sdk.init();
  sdk.showToast('你好');
  await runMs(1000);
  expect(stage.children.length).toBe(2);
  expect(boxAt(360, 34)).toBe(stage);
  clock.pause();
  await runMs(5000);
  expect(stage.children.length).toBe(2);
  clock.resume();
  await runMs(2000);
  expect(stage.children.length).toBe(1);
});

test('the blocking layer keeps a tap from the game, but a finger from before is heard when it is lifted', async () => {
  const { SdkManager: sdk, stage, runMs } = await openPage();
  const { fingers } = await import('#engine');
  const heard: string[] = [];
  for (const type of ['down', 'move', 'up', 'click'] as const) stage.on(type, heard, () => heard.push(type));
  void sdk.init();
  await runMs(2000);
  fingers.press(1, 100, 100);
  sdk.showBlockNode();
  fingers.press(2, 200, 200);
  fingers.move(2, 210, 200);
  fingers.lift(2, 210, 200);
  expect(heard).toEqual(['down']);
  fingers.lift(1, 100, 100);
  expect(heard).toContain('up');
});
