/*
 * Tests the counters of diamonds and stamina on a stage with small made-up layouts: where they
 * show, how they take taps, how stamina grows back and when a flying reward is paid. Screens and
 * counters are made once and live on through all tests, so a test may find what the one before it
 * left. Before each test the storage is emptied and Start is opened, unless it is still there.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Box, files, stage, storage } from '#engine';
import { runMsAsync, tap } from '#testing';
import { VynClick, VynCurrency, VynScene } from './vyn';

class Screen extends VynScene.SceneBase {}

const counter = {
  width: 162,
  height: 40,
  children: [
    { type: 'Label', name: 'num' },
    { name: 'icon', x: 20, y: 20 },
  ],
};
const stamina = {
  ...counter,
  children: [...counter.children, { name: 'boxCountHint' }, { type: 'Label', name: 'countDown' }],
};

beforeAll(() => {
  const names = ['Base/Start', 'Levels', 'Skin', 'CheckIn'];
  for (const name of names) files.put(`Views/${name}.json`, { children: [{ name: 'background' }] });
  files.put('Views/Base/DiamondObj.json', counter);
  files.put('Views/Base/StaminaObj.json', stamina);
  stage.fit(576, 360, 780, 2);
  new VynScene.Init({ sceneScript: { Start: Screen, Levels: Screen, Skin: Screen, CheckIn: Screen } });
  // Gold has no layout above, which works because it appears on no screen. Stamina gains 5 every
  // 300,000 ms, or 5 minutes, up to 50; the stamina cases below rely on that.
  new VynCurrency.Init({
    Gold: { appearScene: [] },
    Diamond: { appearScene: ['Start', 'Skin'] },
    Stamina: { appearScene: ['Start'], initialNum: 50, maxNum: 50, addNumByTime: 5, addOnceByTime: 300_000 },
  });
});

beforeEach(async () => {
  storage.clear();
  await open('Start');
});

async function open(name: string): Promise<void> {
  if (VynScene.sceneControl[name]?.parent) return;
  VynScene.openScene(name);
  await runMsAsync(200);
}

test('counters show on their screens and come back when an overlay closes', async () => {
  const { Diamond, Stamina } = VynCurrency;
  const seen = () => ({ diamonds: Diamond.view?.visible, stamina: Stamina.view?.visible, x: Diamond.view?.x });
  expect(seen()).toEqual({ diamonds: true, stamina: true, x: 110 });
  VynScene.openOverlayScene('CheckIn');
  await runMsAsync(200);
  expect(seen()).toEqual({ diamonds: false, stamina: false, x: 110 });
  VynScene.closeOverlayScene(VynScene.sceneControl.CheckIn);
  await runMsAsync(400);
  expect(seen()).toEqual({ diamonds: true, stamina: true, x: 110 });
  await open('Skin');
  expect(seen()).toEqual({ diamonds: true, stamina: false, x: 30 });
  VynScene.openOverlayScene('CheckIn');
  await runMsAsync(200);
  VynScene.closeOverlayScene(VynScene.sceneControl.CheckIn);
  await runMsAsync(400);
  expect(seen()).toEqual({ diamonds: true, stamina: false, x: 110 });
});

test('without a name, the latest opening is forgotten; with none left the counter hides', () => {
  const { Diamond } = VynCurrency;
  Diamond.showRrackArray = [];
  Diamond.showInSceneCheck('Start');
  Diamond.showInSceneCheck('Levels');
  // The first call drops Levels and leaves Start, so the counter stays; the second drops Start and
  // hides it; the third finds the list empty and changes nothing.
  const seen = [0, 1, 2].map(() => {
    Diamond.hideInSceneCheck();
    return Diamond.view?.visible;
  });
  expect(seen).toEqual([true, false, false]);
  // Start is still open, so the next open('Start') returns early and wouldn't bring the counter
  // back.
  Diamond.showInSceneCheck('Start');
});

test('a counter blocks taps on nodes below it, unless the filter blocks the counter', () => {
  const { all, none } = VynClick.EmfilterType;
  const { Diamond } = VynCurrency;
  const heard: string[] = [];
  Diamond.show();
  for (const type of ['down', 'up'] as const) stage.on(type, heard, () => heard.push(type));
  // `all` must come first, because it leaves `heard` empty; the entries that `none` adds would
  // spoil its comparison.
  for (const filter of [all, none]) {
    VynClick.Filter.setValue(filter);
    tap(Diamond.view as Box);
    expect(heard).toEqual(filter === all ? [] : ['down', 'up']);
  }
  stage.offAll(heard);
  VynClick.Filter.setValue(all);
});

test('an overlay that closes below a newer one leaves the counters to that one', async () => {
  const isSeen = async (change: () => void) => {
    change();
    await runMsAsync(500);
    return VynCurrency.Diamond.view?.visible;
  };
  await open('Levels');
  const seen = [
    await isSeen(() => VynScene.openOverlayScene('CheckIn')),
    await isSeen(() => VynScene.openOverlayScene('Skin')),
    await isSeen(() => VynScene.closeOverlayScene(VynScene.sceneControl.CheckIn)),
    await isSeen(() => VynScene.closeOverlayScene(VynScene.sceneControl.Skin)),
  ];
  expect(seen).toEqual([false, true, true, false]);
});

test('an overlay that closes during its opening doesn’t change the counters', async () => {
  // The detour by Levels makes Start open afresh, since open() skips a screen that is present.
  await open('Levels');
  await open('Start');
  VynScene.openOverlayScene('CheckIn');
  await runMsAsync(50);
  VynScene.closeOverlayScene(VynScene.sceneControl.CheckIn);
  await runMsAsync(400);
  expect(VynCurrency.Diamond.view?.visible).toBe(true);
  expect(VynScene.getCurShowSceneArr()).toHaveLength(1);
  expect(VynClick.Filter.value).toBe(VynClick.EmfilterType.all);
});

// 12 minutes are 2.4 intervals, rounded to 2, so 30 + 10 = 40; 13 are 2.6, rounded to 3, so 45.
// 100 minutes would add 100, but 50 is the cap, and full stamina shows 00:00. 90 seconds are less
// than an interval and add nothing. A negative time counts as 0.
test.each([
  ['12 minutes ago', 30, 12, 40, '04:59'],
  ['13 minutes ago', 30, 13, 45, '04:59'],
  ['long ago', 45, 100, 50, '00:00'],
  ['a minute and a half ago', 30, 1.5, 30, '03:29'],
  ['in the future, by a clock set back', 30, -60, 30, '04:59'],
])('stamina: the last regeneration was %s', async (_, amount, minutes, after, countDown) => {
  const { Stamina } = VynCurrency;
  Stamina.num = amount;
  Stamina.lastAddTime = Date.now() - minutes * 60_000;
  // More than one frame must run: the one that adds stamina shows 00:00, and the next counts from
  // the new time, hence 04:59.
  await runMsAsync(50);
  expect({ stamina: Stamina.num, countDown: Stamina.view?.countDown.text }).toEqual({ stamina: after, countDown });
});

test('a reward that flies to its counter is booked although its screen has closed', async () => {
  const { Diamond } = VynCurrency;
  VynScene.openOverlayScene('CheckIn');
  await runMsAsync(200);
  const { CheckIn } = VynScene.sceneControl;
  const arrived = vi.fn();
  // 14 of the 15 icons call `arrived`, and the last one books the 50. That takes at most 200 + 300
  // + 300 + 400 + 200 = 1400 ms, within the wait below.
  Diamond.playGetHeapAni(CheckIn, 15, null, '', null, null, arrived, () => Diamond.addNumDisPlayNode('50'));
  CheckIn.destroy();
  await runMsAsync(1500);
  expect({ diamonds: Diamond.num, arrivals: arrived.mock.calls.length }).toEqual({ diamonds: 50, arrivals: 14 });
});
