/*
 * Drives the drawn interstitial through the real entry point, `SdkAD.Native`, and checks its
 * pictures, its texts and its reaction to fingers. `show` replaces the picture loader, applies the
 * online parameters, opens the view and fills it, then lets the loads finish before the test
 * looks. The returned `press` sends real stage coordinates through the engine's fingers, so the
 * hit areas are tested too.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Box, Label, Picture } from '#engine';
import { openViews } from '../testViews';
import type { NativeSpotData } from './NativeSpot';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => vi.useRealTimers());

/** Shows an ad whose pictures all are 200 x 100, or can't be loaded when they are named "lost". */
async function show(ad: Partial<NativeSpotData>, gameConfig = {}) {
  const { SdkManager: sdk, runMs } = await openViews();
  const { SdkAD } = await import('../../core/ad');
  const { Texture, Rectangle } = await import('pixi.js');
  const { fingers } = await import('#engine');
  const orig = new Rectangle(0, 0, 200, 100);
  // The texture carries its address as the label, by which the tests recognise which picture a
  // node shows.
  sdk.loadUrl = async (label) => (label === 'lost' ? null : (new Texture({ label, orig }) as never));
  // The parameters must be set before `init`, which picks the event for taps by the trigger mode.
  sdk.setOnlineDataGameConfig(gameConfig);
  const touchCallBack = vi.fn();
  const spot = await SdkAD.Native?.getSpot();
  const view = spot?.owner as Box;
  spot?.init({ imgUrlList: [], iconUrlList: [], advertId: 'unit', touchCallBack, closeCallBack: () => {}, ...ad });
  await runMs(100);
  const part = <Kind extends Box>(name: string) => view.find(`frame/${name}`) as Kind;
  const press = (name: string) => {
    const { x, y } = part(name).toStage({ x: 20, y: 20 });
    fingers.press(1, x, y);
    // The finger stays down until the test calls the returned function, which separates the touch
    // from the click.
    return () => fingers.lift(1, x, y);
  };
  return { sdk, view, part, press, touchCallBack };
}

// A large picture wins over the icon. The choice goes by the list alone, so a large picture that
// fails to load leaves both nodes empty.
test.each([
  [['large'], ['large', undefined]],
  [[], [undefined, 'small']],
  [['lost'], [undefined, undefined]],
])('an ad with an icon and the pictures %j', async (imgUrlList, shown) => {
  const { part } = await show({ imgUrlList, iconUrlList: ['small'], title: '新游戏' });
  expect(['image', 'icon'].map((name) => (part<Picture>(name).picture as { label?: string })?.label)).toEqual(shown);
  expect(['titleLabel', 'click/text'].map((name) => part<Label>(name).text)).toEqual(['新游戏', '点击查看']);
});

test('a logo takes the place of the title', async () => {
  const title = (await show({ title: '新游戏', logoUrl: 'logo' })).part<Label>('titleLabel');
  // The 200 x 100 logo is scaled by 0.63 to fit the label, which makes it 126 wide and 63 high.
  expect({ text: title.text, width: (title.children[0] as Box).width }).toEqual({ text: '', width: 126 });
});

test.each([0, 1])('in trigger mode %s a tap is reported once; the close button acts at the touch', async (mode) => {
  const { sdk, view, press, touchCallBack } = await show({}, { native_trigger_mode: mode });
  const report = vi.spyOn(sdk, 'adTrackPust');
  const lift = press('click');
  // Mode 0 waits for the click, so nothing is called yet; mode 1 has already called once at the
  // touch.
  expect(touchCallBack).toHaveBeenCalledTimes(mode);
  lift();
  expect(touchCallBack).toHaveBeenCalledOnce();
  expect(report).toHaveBeenCalledExactlyOnceWith('onclick', 'native_spot', 'unit');
  press('close');
  expect(view.destroyed).toBe(true);
});
