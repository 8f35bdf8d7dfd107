/*
 * Plays tutorials with simulated fingers on one large button and checks how steps complete, what
 * they block and how a tutorial ends. `teach` sets up and starts the steps, `slide` makes one
 * touch, and the results are read from the guide, the storage and the click filter. Button and
 * guide are new for each test, while storage is shared and therefore reset.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Box, files, fingers, stage, storage } from '#engine';
import { tap } from '#testing';
import { VynClick, VynGuide, VynScene } from './vyn';

const { EmClickType: Do } = VynGuide;

let button: Box;
let guide: VynGuide.GuideBase;

beforeAll(() => {
  stage.fit(576, 360, 640, 2);
  // The view needs just a `background`, the one child that `GuideBase` uses by name.
  files.put('Views/Base/Guide.json', { children: [{ name: 'background' }] });
  new VynScene.Init({ sceneScript: {} });
});

beforeEach(() => {
  fingers.loseAll();
  // A completed tutorial stays completed in storage. If the flag were left from an earlier test,
  // `Init` would return before it gave the guide its steps.
  storage.remove('Guide/guideCompelet');
  storage.remove('Guide/guideIndex');
  button = VynScene.sceneParent.add(new Box().set({ width: 400, height: 600 }));
  guide = new VynGuide.GuideBase();
});

afterEach(() => {
  guide.destroy();
  button.destroy();
});

/** Begins a tutorial of one step for the button, which `next` follows. */
function teach(
  type: VynGuide.EmClickType,
  more: Partial<VynGuide.GuideStep> = {},
  ...next: VynGuide.GuideStep[]
): void {
  // The step has index 1 because a guide that isn't stored begins there. `more` is spread last, so
  // a `click` in it replaces this one as a whole.
  const click = { type, targetArr: [button], filter: VynClick.EmfilterType.someBtnExcludeStage };
  new VynGuide.Init(guide, [{ index: 1, click, ...more }, ...next]);
  guide.guideStart();
}

function slide(x: number, y: number): void {
  fingers.press(1, 100, 500);
  fingers.move(1, x, y);
  fingers.lift(1, x, y);
}

// Distances count from the press at 100, 500 and are compared with the default slide of 50. An x
// of 40 is 60 to the left and passes; 80 is only 20. A y of 450 is exactly 50, which counts
// because the guide compares with `>=`.
test.each<[VynGuide.EmClickType, x: number, y: number, isDone: boolean]>([
  [Do.slide, 40, 500, true],
  [Do.slideL, 40, 500, true],
  [Do.slideLR, 40, 500, true],
  [Do.slideR, 40, 500, false],
  [Do.slideL, 80, 500, false],
  [Do.slideU, 100, 440, true],
  [Do.slideU, 100, 560, false],
  [Do.slideD, 100, 560, true],
  [Do.slideUD, 100, 450, true],
  [Do.slideUD, 40, 500, false],
  [Do.move, 101, 500, true],
  [Do.out, 500, 500, true],
  [Do.out, 40, 500, false],
  [Do.down, 100, 500, true],
  [Do.up, 100, 500, true],
  [Do.multiTouch, 40, 440, false],
])('a step that asks for "%s", and a finger that moves to %i, %i', (type, x, y, isDone) => {
  teach(type);
  slide(x, y);
  // The step has no `continue`, so the guide hides and waits at 2. If it went on, it would find no
  // step 2 and report -1.
  expect(guide).toMatchObject({ guideIndex: isDone ? 2 : 1, visible: !isDone });
});

test('during a step only its targets react; afterwards everything does, and the target keeps its own callbacks', () => {
  const other = VynScene.sceneParent.add(new Box().set({ x: 450, width: 100, height: 100 }));
  const pressed: string[] = [];
  VynClick.btnOnDown(other, other, () => pressed.push('other'));
  VynClick.btnOnUp(button, button, () => pressed.push('button'));
  teach(Do.down);
  // This tap leaves no entry, because the filter lets only the button through. The next one
  // completes the step on its press, which lifts the filter, and the button's own release callback
  // still runs because the guide removes only its own listeners.
  tap(other);
  tap(button);
  tap(other);
  tap(button);
  expect(pressed).toEqual(['button', 'other', 'button']);
  other.destroy();
});

test('a step may start the next one; where there is none, the tutorial is over for good', () => {
  const told: string[] = [];
  const click = { type: Do.down, targetArr: [button], filter: VynClick.EmfilterType.all };
  const last = { index: 2, click, continue: true, stepReady: () => told.push('second begins') };
  teach(Do.down, { continue: true, stepComplete: () => told.push('first ends') }, last);
  slide(100, 500);
  // The second touch raises the index to 3. The step has `continue`, so `guideStart` looks for a
  // step 3, finds none and ends the tutorial.
  slide(100, 500);
  expect(told).toEqual(['first ends', 'second begins']);
  expect({ index: guide.guideIndex, parent: guide.parent, isOver: storage.get('Guide/guideCompelet') }).toEqual({
    index: -1,
    parent: null,
    isOver: 'true',
  });
  // The flag is read from storage and not from the view, so a new guide is over as well and isn't
  // added.
  const again = new VynGuide.GuideBase();
  new VynGuide.Init(again);
  expect(again.parent).toBeNull();
});

test('a view that ends its tutorial at once still binds its events', () => {
  const vynEvent = vi.fn();
  // Setting the flag here removes the view while it is still waking. `wake` has noted before that
  // this is the first time, so it calls `vynEvent` all the same.
  guide.vynOnAwake = () => (guide.guideCompelet = true);
  new VynGuide.Init(Object.assign(guide, { vynEvent }));
  expect({ parent: guide.parent, calls: vynEvent.mock.calls.length }).toEqual({ parent: null, calls: 1 });
});

test('a stored tutorial begins at 0', () => {
  // With storage on, the index comes from the stored number instead of the field that starts at 1,
  // so the first step must carry 0.
  const click = { type: Do.down, targetArr: [button], filter: VynClick.EmfilterType.all };
  new VynGuide.Init(guide, [{ index: 0, click }], true);
  guide.guideStart();
  slide(100, 500);
  expect(storage.get('Guide/guideIndex')).toBe('1');
});

test('a release counts although the filter blocks its target', () => {
  // `upClick` listens on the target directly and not through `VynClick`, which is why even `none`
  // doesn't stop it.
  teach(Do.up, { click: { type: Do.up, targetArr: [button], filter: VynClick.EmfilterType.none } });
  slide(100, 500);
  expect(guide.guideIndex).toBe(2);
});

test('a mask without holes dims everything and is logged', () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  // An empty list of holes still dims: the guide shows the background before it looks at the
  // holes.
  teach(Do.down, { mask: { type: VynGuide.EmMaskType.rec, rectData: [] } });
  expect({ isDim: guide.background.visible, mask: guide.background.mask }).toEqual({ isDim: true, mask: null });
  expect(log).toHaveBeenCalledWith('步骤：', 1, '遮罩数据不正确');
  log.mockRestore();
});

test('neither a tutorial that is broken off nor a step without targets locks the game', () => {
  teach(Do.down);
  guide.guideCompelet = true;
  expect(VynClick.Filter.value).toBe(VynClick.EmfilterType.all);
  // Without this, the guide would still be over, and `Init` would not take the new step.
  storage.remove('Guide/guideCompelet');
  // With no targets, `guideStart` leaves the filter alone; a filter for an empty list would block
  // the buttons with no step to lift it.
  teach(Do.down, { click: { type: Do.down, targetArr: [], filter: VynClick.EmfilterType.someBtnExcludeStage } });
  expect(VynClick.Filter.value).toBe(VynClick.EmfilterType.all);
});
