/*
 * Checks how the reward check box decides which of two buttons a player sees, for nodes of a
 * game's own screen, for a prefab with its own buttons and for the SDK's widget. The views are
 * opened once under fake timers and shared, so facade settings and the controller's count carry
 * over from test to test. Each test therefore sets its own `adReceiveCheckBox` record, then shows
 * a box on new nodes or a new widget and reads positions and visibility.
 */
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { Box } from '#engine';
import { click } from '#testing';
import type { Facade } from '../../manager/facade';
import { openViews } from '../../res/testViews';
import { partOf } from '../../testPage';

let page: Awaited<ReturnType<typeof openViews>>;

beforeAll(async () => {
  vi.useFakeTimers();
  page = await openViews();
});
beforeEach(() => {
  // Undoes what a test may have changed, such as the review row below. `adReceiveCheckBox` isn't
  // reset here.
  Object.assign(page.SdkManager, { _isShenhe: false, strengthenMode: 2, adControlsShow: true });
});
afterAll(() => vi.useRealTimers());

const offered = { showBox: true, checkCount: 1, changeBtnCount: 0, adMarkType: -1 };

async function addNodes(): Promise<Box[]> {
  // New nodes for each call, since a trade of places changes `x`: reused ones would start the next
  // display already swapped.
  const { Box } = await import('#engine');
  return [100, 300, 0].map((x) => page.stage.add(new Box().set({ x })));
}

/** Shows the check box of a game's own screen. Returns what is seen, where, and what the screen heard. */
async function display(nodes: Box[]) {
  const { FastLinkAdReceiveCheckBox } = await import('./FastLinkAdReceiveCheckBox');
  const told = vi.fn();
  const [video, plain, tick] = nodes;
  FastLinkAdReceiveCheckBox.ins.showCheckBox(told, video, plain, tick);
  // The places and visibility are read in the same turn as the call, before a delayed tween can
  // run.
  return { told: told.mock.calls[0][0], places: [video.x, plain.x], shown: [video.visible, plain.visible] };
}

// The last pair is the visibility of the video button, then of the plain one. When nothing is
// offered, both stay visible, because the controller returns before it applies the tick.
test.each<[string, Partial<Facade>, boolean, [boolean, boolean]]>([
  ['ticked', { adReceiveCheckBox: offered }, true, [true, false]],
  ['never ticked', { adReceiveCheckBox: { ...offered, checkCount: 0 } }, true, [false, true]],
  ['by a record that says nothing of it', { adReceiveCheckBox: { checkCount: 1 } as never }, true, [true, false]],
  ['not when it is switched off', { adReceiveCheckBox: { ...offered, showBox: 0 as never } }, false, [true, true]],
  ['not during a review', { adReceiveCheckBox: offered, _isShenhe: true, strengthenMode: 1 }, false, [true, true]],
  ['not to players whom nobody promotes', { adReceiveCheckBox: offered, adControlsShow: 0 }, false, [true, true]],
])('a game offers it %s', async (_, settings, isOffered, shown) => {
  Object.assign(page.SdkManager, settings);
  expect(await display(await addNodes())).toEqual({ told: isOffered, places: [100, 300], shown });
});

test('every third time the buttons trade places', async () => {
  Object.assign(page.SdkManager, { adReceiveCheckBox: { ...offered, changeBtnCount: 3 } });
  const { FastLinkAdReceiveCheckBox } = await import('./FastLinkAdReceiveCheckBox');
  // Earlier displays have already raised the shared count. From 0, the six displays count 1 to 6,
  // and 3 and 6 are multiples of 3, so the video button stands at 300 in those two.
  FastLinkAdReceiveCheckBox.ins.showCount = 0;
  const places: number[] = [];
  for (let i = 0; i < 6; i += 1) places.push((await display(await addNodes())).places[0]);
  expect(places).toEqual([100, 100, 300, 100, 100, 300]);
});

test('a prefab with buttons of its own runs each handler once, however often the panel opens', async () => {
  Object.assign(page.SdkManager, { adReceiveCheckBox: offered });
  const { createWidget } = await import('../../core/widgets');
  const { FastCheckBox } = await import('./fastCheckBox');
  const widget = page.stage.add((await createWidget('sdkPref/fastModule/fastCheckBox.json')) as Box);
  const [watch, leave] = [vi.fn(), vi.fn()];
  // If each `init` added another listener, one click would call its handler twice.
  for (let i = 0; i < 2; i += 1) widget.getScript(FastCheckBox)?.init(watch, leave);
  const shown = () => ['btn_ad', 'btn_normal'].filter((name) => partOf(widget, name).visible);
  expect(shown()).toEqual(['btn_ad']);
  click(widget, 'btn_ad');
  click(widget, 'checkBox');
  expect(shown()).toEqual(['btn_normal']);
  click(widget, 'btn_normal');
  expect({ watchCalls: watch.mock.calls.length, leaveCalls: leave.mock.calls.length }).toEqual({
    watchCalls: 1,
    leaveCalls: 1,
  });
});

test.each(['video', 'plain'] as const)('a tick leaves the button that the game names: %s', async (ticked) => {
  Object.assign(page.SdkManager, { adReceiveCheckBox: offered });
  const { RewardCheckBox } = await import('../../res/sdk/rewardCheckBox');
  // The second call only supplies the check mark; its other two nodes go unused.
  const [[video, plain, checkBox], [checkMark]] = [await addNodes(), await addNodes()];
  checkBox.add(checkMark.set({ name: 'checkMark' }));
  const choice = new RewardCheckBox({ checkBox, video, plain }, ticked);
  const shown = () => ({ video: video.visible, plain: plain.visible });
  choice.show();
  expect(shown()).toEqual({ video: ticked === 'video', plain: ticked === 'plain' });
  click(checkBox);
  expect(shown()).toEqual({ video: ticked === 'plain', plain: ticked === 'video' });
  // With the offer gone, the plain button stays whichever button the tick stood for.
  Object.assign(page.SdkManager, { adControlsShow: 0 });
  choice.show();
  expect({ ...shown(), checkBox: checkBox.visible }).toEqual({ video: false, plain: true, checkBox: false });
});

test('the SDK’s own box moves the mark with the button for the video, and reports each tap', async () => {
  Object.assign(page.SdkManager, { adReceiveCheckBox: { ...offered, changeBtnCount: 1, adMarkType: 2 } });
  const { AdReceiveCheckBox } = await import('../../res/sdk/AdReceiveCheckBox');
  const [video, plain] = await addNodes();
  const widget = (await page.SdkManager.showAdReceiveCheckBox(
    page.stage,
    video,
    plain,
    '双倍',
    {},
    { x: 120, y: 9 },
  )) as Box;
  // With a change count of 1, the first display already trades places. The mark starts at 120, 20
  // to the right of the video button at 100, and keeps that distance: 300 + 20 = 320.
  expect({
    video: video.x,
    plain: plain.x,
    mark: partOf(widget, 'ad').x,
    tips: partOf(widget, 'checkBox/tips').text,
  }).toEqual({ video: 300, plain: 100, mark: 320, tips: '双倍' });
  const script = widget.getScript(AdReceiveCheckBox);
  const heard: boolean[] = [];
  // Set after the box is shown, so the first tick isn't heard: the two taps report false, then
  // true.
  Object.assign(script ?? {}, { onCheckFun: (isTicked: boolean) => heard.push(isTicked) });
  for (let i = 0; i < 2; i += 1) click(widget, 'checkBox');
  expect({ heard, adVisible: script?.adVisible }).toEqual({ heard: [false, true], adVisible: true });
});
