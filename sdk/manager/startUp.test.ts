/*
 * Checks the start of the SDK and what a game can use right after it: the choice of adapter, the
 * guard against a second `init`, toasts, events and the blocking layer. Each test opens its own
 * page under fake timers, and time passes only through `runMs`, so animations and delays can be
 * checked at exact moments.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Box } from '#engine';
import type { PageGlobals } from '../core/page';
import { openPage, putOnPage } from '../testPage';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

const shell = (system: string) => ({
  PlatformClass: { createClass: () => ({ call: () => '', callWithBack: () => {} }) },
  PlatformSystem: { getOS: () => system },
});

// The columns are the name, the page's globals, `isWebSub`, and then the expected adapter class,
// `isPure` and `isTestMode`. Falling back to `PlatformBase` turns the test mode on; only inside a
// shell does it also set `isPure`.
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
    /**
     * A login that never settles holds `init` at its first await, so the later steps don't run in
     * this case.
     */
    override login = () => new Promise(() => {});
  }
  // `kuaishou` gets the same class, so the case with an undefined `ks` would show `Chat` if that
  // adapter were chosen.
  Object.assign(adapters, { qq: Chat, kuaishou: Chat });
  vi.spyOn(console, 'error').mockReturnValue();
  putOnPage({ document: { createElement: () => ({}), head: { append: () => {} } } } as object);
  // Not awaited: the adapter and both flags are set before the first await in `init`.
  void sdk.init({ isWebSub });
  expect({ adapter: sdk.sdk.constructor.name, isPure: sdk.isPure, isTestMode: sdk.isTestMode }).toEqual({
    adapter,
    isPure,
    isTestMode,
  });
});

test('everything can be used as soon as the first call returns; a second one changes nothing', async () => {
  const { SdkManager: sdk, stage, runMs } = await openPage();
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const done = sdk.init();
  expect(VessikSdk).toBe(sdk);
  expect({
    isWeb: sdk.isWeb,
    newPlayer: sdk.newPlayer,
    isOnWeb: sdk.isPlatform(1 | 128),
    gameScale: sdk.gameScale,
  }).toEqual({ isWeb: true, newPlayer: true, isOnWeb: true, gameScale: 1 });
  const adapter = sdk.sdk;
  // The second call returns before it merges its options, so `isWebSub` has no effect and no
  // second root is added.
  await sdk.init({ isWebSub: true });
  expect(error).toHaveBeenCalledExactlyOnceWith('SDK 已经初始化过了');
  await runMs(2000);
  await done;
  expect(sdk.sdk).toBe(adapter);
  expect(stage.children.filter((child) => child.name === 'sdkRoot').length).toBe(1);
});

test('a toast comes down to the upper edge in half a second, lets touches through, and goes two seconds later', async () => {
  const { SdkManager: sdk, stage, clock, runMs } = await openPage();
  const { boxAt } = await import('#engine');
  sdk.init();
  sdk.showToast('你好');
  const toast = stage.find('toast') as Box;
  const text = toast.children.at(-1) as Box;
  expect({ x: toast.x, y: toast.y, alpha: toast.alpha }).toEqual({
    x: stage.width / 2,
    y: stage.height / 2 - 200,
    alpha: 0,
  });
  expect({ width: toast.width, height: toast.height, scaleX: toast.scaleX }).toEqual({
    width: text.width + 50,
    height: 50,
    scaleX: 1,
  });
  await runMs(250);
  // Halfway through the half second, both values are halfway too. On a stage 1280 high, y would go
  // from 440 to 100 and be 270 here.
  expect({ y: toast.y, alpha: toast.alpha }).toEqual({ y: (stage.height / 2 - 200 + 100) / 2, alpha: 0.5 });
  await runMs(300);
  expect({ y: toast.y, alpha: toast.alpha }).toEqual({ y: 100, alpha: 1 });
  // The toast lies at this height, yet the hit test finds the stage behind it.
  expect(boxAt(360, 100)).toBe(stage);
  // Five seconds pass while the clock stands still, and they must not shorten the toast's life.
  clock.pause();
  await runMs(5000);
  clock.resume();
  // Counted time is now 250 + 300 + 1900 = 2450 ms, just short of 500 + 2000; the next 100 ms go
  // past it.
  await runMs(1900);
  expect(toast.destroyed).toBe(false);
  await runMs(100);
  expect(toast.destroyed).toBe(true);
});

test('events hand their values to the listeners, also to those on the stage', async () => {
  const { SdkManager: sdk, stage } = await openPage();
  const heard: unknown[] = [];
  const { Event } = sdk as unknown as { Event: Record<'on' | 'emit', (type: string, ...rest: unknown[]) => void> };
  Event.on('won', (...values: unknown[]) => heard.push(values));
  (stage as { on(type: string, owner: null, handler: (coins: number) => void): void }).on('won', null, (coins) =>
    heard.push(coins),
  );
  Event.emit('won', 5, 'coins');
  // The listener on `Event` collects all values in an array, while the one on the stage takes just
  // its first argument, 5.
  expect(heard).toEqual([[5, 'coins'], 5]);
});

test('the blocking layer keeps a tap from the game, but a finger from before is heard when it is lifted', async () => {
  const { SdkManager: sdk, stage, runMs } = await openPage();
  const { fingers } = await import('#engine');
  const heard: string[] = [];
  for (const type of ['down', 'move', 'up', 'click'] as const) stage.on(type, heard, () => heard.push(type));
  void sdk.init();
  // The blocking layer is created only after the login and the wait for the first screen, so the
  // start needs this time.
  await runMs(2000);
  fingers.press(1, 100, 100);
  sdk.showBlockNode();
  fingers.press(2, 200, 200);
  fingers.move(2, 210, 200);
  fingers.lift(2, 210, 200);
  // The one `down` is from finger 1, before the layer was shown; nothing of finger 2 gets through.
  expect(heard).toEqual(['down']);
  // The layer never saw this finger go down, so it lets the release pass; otherwise the game would
  // think it was still held.
  fingers.lift(1, 100, 100);
  expect(heard).toContain('up');
});
