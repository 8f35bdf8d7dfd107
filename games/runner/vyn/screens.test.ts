/*
 * Plays whole openings and closings on one stage that all tests share, and checks which screens
 * stand, whether the buttons answer and which hooks were called. The scripts below write their
 * calls into `heard`; a test starts an opening, lets time pass with `runMsAsync` and compares.
 * Screens are made once before all tests, and `Start` is brought back before each. A test that
 * leaves an overlay above `Start` must close it itself, because `open` does nothing while `Start`
 * is on a layer.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Box, files, fingers, stage, storage } from '#engine';
import { runMsAsync, tap } from '#testing';
import { useGameFiles } from '#tools';
import type { DialogCommonLayout } from '../layouts';
import { VynClick, VynCommon, VynCurrency, VynDialogue, VynEvent, VynPreLoad, VynScene } from './vyn';

/**
 * Replaced by a new array before each test. It also serves as the owner of listeners, by which
 * they are taken off again.
 */
let heard: string[] = [];

/** A screen that records the calls of its hooks. */
class Screen extends VynScene.SceneBase {
  /**
   * The hooks are fields with arrow functions, so each instance has its own, which hide the empty
   * methods of the base. `owner` is read when a hook is called, not when the script is made.
   */
  override vynOnAwake = () => this.record(`awakes with ${JSON.stringify(this.openData)}`);
  override vynEvent = () => this.record('listens');
  override vynOnStart = () => this.record('starts');
  override vynButton = () => this.record('has buttons');
  override vynOpenAniAfter = () => this.record('stands');
  override vynOnDisable = () => this.record('goes');

  private record(what: string): void {
    heard.push(`${this.owner.name} ${what}`);
  }
}

class Slow extends Screen {
  override vynOpenAni = () => 500;
  /**
   * Records the track while the screen wakes, which shows that its name is on the track by then.
   */
  override vynOnAwake = () => heard.push(`on the back stack: ${VynScene.openSceneTrack.at(-1)}`);
}

/** A dialog in the common frame, which records the same. */
class Question extends VynScene.CommonDialogBase {
  override vynOpenAniAfter = () => heard.push(`${this.owner.name} asks ${this.openData.what}`);
  override vynOnDisable = () => heard.push(`${this.owner.name} goes`);
}

class Transit extends VynPreLoad.PreLoadCutInBase {
  override vynOpenAniAfter = () => this.lodeStart();
  override lodeAllComplete = () => 800;
}

beforeAll(() => {
  const screens = [
    'Base/Start',
    'Base/GameManager',
    'Base/Guide',
    'Base/DialogHint',
    'Base/PreLoadCutIn',
    'Levels',
    'Skin',
    'CheckIn',
    'Slow',
  ];
  // The child named `background` gives `setBg` something to stretch and the opening transition
  // something to fade.
  for (const name of screens) files.put(`Views/${name}.json`, { children: [{ name: 'background' }] });
  stage.fit(576, 360, 780, 2);
  const [Start, Levels, Skin, CheckIn, DialogHint] = [Screen, Screen, Screen, Screen, Screen];
  // `Guide` is given a `Box`, which doesn't derive from `Script`: `isScript` drops it, and its
  // opening is refused.
  new VynScene.Init({
    sceneScript: {
      Start,
      Levels,
      Skin,
      CheckIn,
      DialogHint,
      Slow,
      GameManager: Screen,
      PreLoadCutIn: Transit,
      Guide: Box,
      Question,
    },
  });
  // `createView` makes no widget from a view without children, so the label is needed for the
  // diamonds to have a `view`.
  files.put('Views/Base/DiamondObj.json', { children: [{ type: 'Label', name: 'num' }] });
  const counter = { appearScene: ['Start'], maxNum: 0, addNumByTime: 0, addOnceByTime: 0 };
  new VynCurrency.Init({ Gold: counter, Diamond: counter, Stamina: counter });
  new VynCommon.Init({ ReturnBtn: { appearScene: [] } });
});

// Clearing the storage sets the opening counts back to 0. `heard` is emptied last, or the hooks
// called while `Start` opens would be in it.
beforeEach(async () => {
  storage.clear();
  await open('Start');
  heard = [];
});

async function open(name: string, from?: string): Promise<void> {
  // A second opening of a screen that is on a layer would be refused, so there is nothing to wait
  // for.
  if (VynScene.sceneControl[name]?.parent) return;
  VynScene.openScene(name, from);
  await runMsAsync(200);
}

/**
 * The order is that in which the names were first registered, not that on the stage; a later
 * opening of the same name keeps its place.
 */
function shown(): string[] {
  return VynScene.getCurShowSceneArr().map(({ name }) => name);
}

const buttonsAnswer = () => VynClick.Filter.value === VynClick.EmfilterType.all;

test('the hooks of a screen are called in order, and it replaces the one before', async () => {
  VynEvent.registerOnce('openSceneAniAfter', heard, (name, count) => heard.push(`${name} opened ${count} times`));
  VynScene.openScene('Levels', 'Start', { level: 3 });
  expect(buttonsAnswer()).toBe(false);
  await runMsAsync(200);
  // `Start` goes before `Levels` has buttons, because the old screen is removed before the steps
  // that follow the transition. The event comes last, after `vynOpenAniAfter`.
  expect(heard).toEqual([
    'Levels awakes with {"level":3}',
    'Levels listens',
    'Levels starts',
    'Start goes',
    'Levels has buttons',
    'Levels stands',
    'Levels opened 1 times',
  ]);
  expect({ screens: shown(), buttonsAnswer: buttonsAnswer(), openNum: storage.get('Levels/openNum') }).toEqual({
    screens: ['Levels'],
    buttonsAnswer: true,
    openNum: '1',
  });
});

test('a new screen closes everything else, dialogs above the counters included', async () => {
  VynScene.openOverlayScene('CheckIn');
  void VynDialogue.openDialogHint({});
  await runMsAsync(200);
  expect(shown().sort()).toEqual(['CheckIn', 'DialogHint', 'Start']);
  await open('Levels', 'Start');
  expect(shown()).toEqual(['Levels']);
});

test('an overlay closes once, however often `closeScene` is called; a screen doesn’t', async () => {
  VynScene.openOverlayScene('CheckIn');
  await runMsAsync(200);
  const { CheckIn, Start } = VynScene.sceneControl;
  VynScene.closeOverlayScene(Start);
  VynScene.closeOverlayScene(CheckIn);
  // The fade takes 300 ms. The second call comes after 200, and 120 more make 320, enough for the
  // first fade; one restarted at 200 would last until 500.
  await runMsAsync(200);
  VynScene.closeOverlayScene(CheckIn);
  expect(buttonsAnswer()).toBe(false);
  await runMsAsync(120);
  expect({ screens: shown(), buttonsAnswer: buttonsAnswer() }).toEqual({ screens: ['Start'], buttonsAnswer: true });
});

test.each([
  ['a second one of its name', 'Start'],
  ['one without a script', 'Base/GoldObj'],
  ['one whose class is a view', 'Guide'],
])('an opening that fails leaves the game as it was: %s', async (_, name) => {
  files.put('Views/Base/GoldObj.json', {});
  // A copy, because the track is changed in place and would otherwise be compared with itself.
  const track = [...VynScene.openSceneTrack];
  VynScene.openScene(name, 'Start');
  // Lets time pass in steps of 50 ms until the refusal has unblocked the buttons, for 5 seconds at
  // most.
  await vi.waitFor(async () => {
    await runMsAsync(50);
    expect(buttonsAnswer()).toBe(true);
  }, 5000);
  expect({ screens: shown(), heard, track: VynScene.openSceneTrack }).toEqual({ screens: ['Start'], heard: [], track });
});

test('a screen may take its own time to open', async () => {
  VynScene.openScene('Slow', 'Start');
  // `Slow` asks for 500 ms. After 450 both screens are still on their layer and the buttons
  // blocked; after 550 the old one is gone.
  await runMsAsync(450);
  expect(heard[0]).toBe('on the back stack: Slow');
  expect({ screens: shown().length, buttonsAnswer: buttonsAnswer() }).toEqual({ screens: 2, buttonsAnswer: false });
  await runMsAsync(100);
  expect({ screens: shown(), buttonsAnswer: buttonsAnswer() }).toEqual({ screens: ['Slow'], buttonsAnswer: true });
});

test('by way of the transit screen, which swallows all taps, the target gets its data', async () => {
  VynScene.openSceneAndPreLoad('Skin', 'Start', false, { whereFrom: 'Start' });
  await runMsAsync(300);
  // The stage hears a touch that no node swallows. The listener is there for this one tap and is
  // taken off right after it.
  stage.on('down', heard, () => heard.push('a tap fell through'));
  tap(VynScene.sceneControl.PreLoadCutIn);
  stage.offAll(heard);
  await runMsAsync(1000);
  expect(shown()).toEqual(['Skin']);
  expect(heard).toContain('Skin awakes with {"whereFrom":"Start"}');
  expect(heard).not.toContain('a tap fell through');
});

test('a transit to a screen that is open already leaves the game as it was', async () => {
  VynScene.openSceneAndPreLoad('Start', 'Start', false);
  await runMsAsync(3000);
  // The counters hide on the transit screen, which isn't in their list, so the diamonds must have
  // come back.
  expect({
    screens: shown(),
    showsDiamonds: VynCurrency.Diamond.view?.visible,
    buttonsAnswer: buttonsAnswer(),
  }).toEqual({ screens: ['Start'], showsDiamonds: true, buttonsAnswer: true });
});

test('a transit goes when its target has meanwhile been opened as an overlay', async () => {
  VynScene.openSceneAndPreLoad('Skin', 'Start', false);
  await runMsAsync(300);
  VynScene.openOverlayScene('Skin');
  await runMsAsync(1500);
  expect({ screens: shown(), buttonsAnswer: buttonsAnswer() }).toEqual({
    screens: ['Start', 'Skin'],
    buttonsAnswer: true,
  });
  // `Skin` has to go here, since the next `open('Start')` would return at once. Its closing takes
  // its entry off the counters' track, and that of `Start` decides again.
  VynScene.closeAllExceptSelf('Start');
  expect(VynCurrency.Diamond.view?.visible).toBe(true);
});

test('nodes are adapted from where they are, and from their first position when the stage is resized', () => {
  const node = new Box().set({ y: 640 });
  const seen: number[] = [];
  class Adapted extends VynScene.SceneBase {
    override vynOnAwake = () => this.vynAdaptive();
    override vynAdaptive = () => {
      this.adaptiveHeight([node]);
      seen.push(node.y);
    };
  }
  const { height } = stage;
  const screen = stage.add(new Box());
  // The script wakes here and adapts twice: once from `vynOnAwake`, and once when `onStageResize`
  // first calls back.
  screen.addScript(Adapted);
  stage.fit(576, 360, 640, 2);
  // With a height of 1248, 640 becomes 624 and then, from where it is, 608.4. After the resize to
  // 1024 it starts from the first position again: 640 × 1024 / 1280 = 512.
  expect(seen).toEqual([height / 2, (height / 2) * (height / 1280), 512].map((y) => expect.closeTo(y)));
  screen.destroy();
  stage.fit(576, 360, 780, 2);
});

test('the return button leads back to the home screen and no further', async () => {
  // Filled in place, so that the framework goes on with the same array. With `Start` on top, the
  // first return must not lead to `PreLoad`.
  VynScene.openSceneTrack.splice(0, 99, 'PreLoad', 'Start');
  VynScene.returnToPreviousScene();
  await open('Skin', 'Start');
  VynScene.returnToPreviousScene();
  await runMsAsync(200);
  expect({ screens: shown(), track: VynScene.openSceneTrack }).toEqual({ screens: ['Start'], track: ['Start'] });
});

test('a dialog in the common frame grows around its content, and closes by its own animation', async () => {
  await useGameFiles('runner');
  files.put('Views/Question.json', { width: 300, height: 200 });
  VynScene.openCommonDialog('Question', { what: 'twice' });
  await runMsAsync(500);
  // After 500 ms the opening animation is still running, so the dialog hasn't asked yet.
  expect({ heard, buttonsAnswer: buttonsAnswer() }).toEqual({ heard: [], buttonsAnswer: false });
  await runMsAsync(150);
  const { content, ViewBox, BtnClose } = VynScene.sceneControl.CommonDialog as DialogCommonLayout;
  // The content of 300 × 200 keeps its size, and the frame is 40 wider and 200 higher. The screen
  // is registered as `CommonDialog`, not as `Question`.
  const sizes = [content, ViewBox, ViewBox.children[0] as Box].map(({ width, height }) => [width, height]);
  expect(sizes).toEqual([
    [340, 400],
    [300, 200],
    [300, 200],
  ]);
  tap(BtnClose);
  await runMsAsync(500);
  expect({ heard, screens: shown(), buttonsAnswer: buttonsAnswer() }).toEqual({
    heard: ['CommonDialog asks twice', 'CommonDialog goes'],
    screens: ['Start'],
    buttonsAnswer: true,
  });
});

test('the developers’ button opens their screen above the widgets, once', async () => {
  files.put('Views/Base/GameManagerBtnObj.json', { width: 80, height: 80, children: [{}] });
  VynCommon._GameManagerBtn.ins.show();
  for (let taps = 0; taps < 2; taps += 1) {
    fingers.press(1, stage.width - 50, stage.height - 50);
    fingers.lift(1, stage.width - 50, stage.height - 50);
  }
  await runMsAsync(200);
  expect(VynScene.commonViewParent.children.map(({ name }) => name)).toEqual(['GameManager']);
  expect(buttonsAnswer()).toBe(true);
  // The return button has an empty list, and hiding a widget that was never shown creates no view.
  expect(VynCommon._BtnReturn.ins.view).toBeUndefined();
  VynCommon._GameManagerBtn.ins.hide();
  VynScene.closeAllExceptSelf('Start');
});

test('a button that needs no video is bound once: the next press neither grows nor calls', () => {
  // Placed high above the screens, so that the press at its middle, 25, 25, reaches it.
  const button = stage.add(new Box().set({ width: 50, height: 50, zOrder: 1000 }));
  const screen = VynScene.sceneControl.Start.getScript(Screen) as Screen;
  screen.btnOnceUpADByCondition(button, false, () => heard.push('taken'));
  // The scale is read while the finger is down: 1.1 at the first press, and 1 at the second, when
  // nothing is bound any more.
  const sizes = [0, 1].map(() => {
    fingers.press(1, 25, 25);
    const { scaleX } = button;
    fingers.lift(1, 25, 25);
    return scaleX;
  });
  button.destroy();
  expect({ sizes, heard }).toEqual({ sizes: [1.1, 1], heard: ['taken'] });
});
