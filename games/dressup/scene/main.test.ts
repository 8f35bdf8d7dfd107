import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Animator, type Box, fingers, Model, Node3D, stage, storage } from '#engine';
import { openHall, runMs, runMsWithTimers, type TestHall, tap } from '#testing';
import { gSdk, SdkPlat } from '../ads/gSdk';
import { onHost } from '../ads/testHost';
import { EventManager } from '../core/eventManager';
import { GameConfig } from '../core/gameConfig';
import { GameManager } from '../core/gameManager';
import { gState } from '../core/gState';
import { LevelData } from '../core/levelData';
import { ModelManager } from '../core/modelManager';
import { screens } from '../core/screens';
import { UIManager } from '../core/uiManager';
import type { MainScene } from './MainScene';
import { soften } from './main/texels';
import { SignDialog } from './SignDialog';

/** The main scene with the real SDK and the hall's host behind it, played without its dialogs. */

let hall: TestHall;
let main: MainScene;
const manager = GameManager.getIns();
const events = EventManager.getIns();

beforeAll(async () => {
  vi.stubGlobal('innerWidth', 360);
  vi.stubGlobal('innerHeight', 640);
  hall = await openHall('dressup');
  GameConfig.init();
  gSdk.init();
  let isOpen = false;
  const open = () => screens.open(UIManager.MAIN, true, null, () => (isOpen = true));
  void ModelManager.getIns().preLoad(open, () => {});
  while (!isOpen) await runMsWithTimers(100);
  const scripts = stage.children.flatMap((screen) => screen.scripts);
  main = scripts.find((script) => 'painting' in script) as MainScene;
});

beforeEach(async () => {
  await hall.playAds();
  storage.clear();
  Object.assign(manager, { record: undefined, specialLevel: 0, isTrail: false });
  manager.gameInfo.popSignTime = Date.now();
  events.emit(EventManager.EVENT_INIT, 1);
  runMs(2500);
});

/** From the start screen to the first tiles. */
function begin(): void {
  events.emit(EventManager.EVENT_START);
  runMs(2000);
}

function pick(item: number): void {
  main.choosers.onChooseClick(main.choosers.chooseArr.indexOf(item));
}

function next(): void {
  tap(main.owner.btn_next);
  runMs(1000);
}

/** Skips the painting, which the bot tests. */
function dress({ modelId, colorId, patternId, jewelryId }: typeof JEWELRY_1): void {
  if (main.gameState === gState.CLOTH_CHOOSE) {
    pick(modelId);
    next();
  }
  pick(colorId);
  next();
  main.nextStep();
  runMs(1000);
  pick(patternId);
  next();
  main.nextStep();
  runMs(1000);
  pick(jewelryId);
  next();
}

const JEWELRY_1 = { modelId: 1, colorId: 2, patternId: 1, jewelryId: 1 };

test.each([
  ['the wanted garment, colour and pattern', 1, JEWELRY_1, 3],
  ['a wrong colour', 1, { ...JEWELRY_1, colorId: 1 }, 2],
  ['nothing that she wants', 1, { ...JEWELRY_1, modelId: 2, colorId: 1, patternId: 2 }, 0],
  ['also the accessory of level 60', 60, { ...LevelData[59], jewelryId: 3 }, 4],
])('%s is worth its stars', (_, level, outfit, score) => {
  events.emit(EventManager.EVENT_INIT, level);
  runMs(2500);
  begin();
  dress(outfit);
  expect([main.gameState, manager.score]).toEqual([gState.RESULT, score]);
  const worn = main.room.mm.children.filter(({ name, active }) => active && /^(renwu|sp)\d+$/.test(name));
  expect(worn.map(({ name }) => name)).toEqual([`renwu${outfit.modelId}`, `sp${outfit.jewelryId}`]);
  expect(Buffer.compare(main.room.wornTexture.pixels, soften(main.painting.endPixs))).toBe(0);
});

test('a custom level skips the garments and always ends with three points', () => {
  events.emit(EventManager.EVENT_SKIP_SPECIAL, 7);
  runMs(2000);
  expect([main.gameState, main.modelId, main.room.cloth?.name]).toEqual([gState.SPRAY_CHOOSE, 7, 'yifu7']);
  dress({ ...JEWELRY_1, colorId: 3, patternId: 3 });
  expect(manager.score).toBe(3);
});

test.each([
  [EventManager.EVENT_SKIP_LEVEL, 40, gState.CLOTH_CHOOSE, 39],
  [EventManager.EVENT_SKIP_SPECIAL, 5, gState.SPRAY_CHOOSE, 0],
] as const)(
  'a trial (%s) starts twice in a frame and shows one chooser; restarting it leads back',
  async (event, level, state, realLevel) => {
    manager.isTrail = true;
    events.emit(event, level);
    events.emit(EventManager.EVENT_START);
    runMs(2500);
    expect([main.gameState, manager.realLevel, main.room.hanger.find('yifu5') !== null]).toEqual([
      state,
      realLevel,
      state === gState.SPRAY_CHOOSE,
    ]);
    tap(main.owner.btnRestart);
    await hall.playAds();
    runMs(2500);
    const { isTrail, specialLevel } = manager;
    expect([main.gameState, isTrail, specialLevel, main.owner.txtLevel.text]).toEqual([
      gState.START,
      false,
      0,
      '第 1 关',
    ]);
  },
);

test('a locked tile costs a video, which unlocks it for good, picks it and adds a point', async () => {
  begin();
  pick(1);
  next();
  const locked = main.choosers.chooseArr[5];
  hall.host.adEnding = 'unrewarded';
  pick(locked);
  await hall.playAds();
  expect([main.colorId, manager.gameInfo.color, main.owner.btn_next.visible]).toEqual([-1, [1, 2, 3], false]);
  hall.host.adEnding = 'rewarded';
  pick(locked);
  await hall.playAds();
  const { color } = JSON.parse(storage.get('mmCloth_wnt') ?? '');
  expect([main.colorId, color, manager.score]).toEqual([locked, [1, 2, 3, locked], 2]);
});

test('a video that ends after its tiles have gone still unlocks, but picks nothing', async () => {
  begin();
  pick(1);
  next();
  const locked = main.choosers.chooseArr[5];
  hall.host.adEnding = 'late';
  pick(locked);
  await runMsWithTimers(9000); // the SDK gives up waiting
  pick(2);
  next();
  await hall.playAds();
  hall.host.adEnding = 'rewarded';
  expect([main.colorId, main.gameState, manager.score]).toEqual([2, gState.SPRAY, 2]);
  expect(manager.gameInfo.color).toContain(locked);
});

test('a restart that comes while the hanger turns back leads to the start screen', async () => {
  begin();
  pick(1);
  next();
  pick(2);
  next();
  hall.host.adEnding = 'late';
  tap(main.owner.btnRestart);
  await runMsWithTimers(9000);
  main.nextStep();
  await hall.playAds();
  hall.host.adEnding = 'rewarded';
  runMs(2500);
  expect([main.gameState, main.colorId]).toEqual([gState.START, -1]);
});

test.each([
  [200, 1, false],
  [201, 2, true],
  [-250, 4, true],
])('a swipe by %i shows head %i', (way, head, costsVideo) => {
  fingers.press(1, 360, 900);
  fingers.move(1, 360 + way, 900);
  fingers.lift(1, 360 + way, 900);
  runMs(4500);
  expect([main.heads.curRenwuTou, main.owner.vocStart.visible, main.owner.spThink.visible]).toEqual([
    head,
    costsVideo,
    true,
  ]);
});

test.each([
  ['begins on her thought', 150, 500],
  ['crosses it', 360, 20],
])('a swipe that %s changes her head and opens no shop', async (_, from, to) => {
  const { y } = main.owner.spThink;
  fingers.press(1, from, y);
  for (let step = 1; step <= 8; step += 1) fingers.move(1, from + ((to - from) * step) / 8, y);
  fingers.lift(1, to, y);
  await runMsWithTimers(4500);
  expect([main.heads.curRenwuTou === 1, screens.isOpen(UIManager.SHOP)]).toEqual([false, false]);
});

test('a swipe counts also after the system has taken the finger of the last one away', () => {
  fingers.press(12, 150, main.owner.spThink.y);
  fingers.lose(12);
  fingers.press(13, 360, 900);
  fingers.move(13, 100, 900);
  fingers.lift(13, 100, 900);
  runMs(4500);
  expect(main.heads.curRenwuTou).not.toBe(1);
});

test.each([
  ['while she walks in', 0, 500, true],
  ['after she has come back with another head, which costs a video', 300, 2500, true],
  ['before its price can be seen', 300, 500, false],
])('a tap on the start button %s is not lost', async (_, swipe, wait, counts) => {
  if (swipe) {
    fingers.press(1, 360, 900);
    fingers.move(1, 360 + swipe, 900);
    fingers.lift(1, 360 + swipe, 900);
  } else events.emit(EventManager.EVENT_INIT, 1);
  runMs(wait);
  const { x, y } = main.owner.btnStart;
  fingers.press(1, x, y);
  fingers.lift(1, x, y);
  await runMsWithTimers(4500);
  await hall.playAds();
  await runMsWithTimers(500);
  expect(screens.isOpen(UIManager.TRYUSE)).toBe(counts);
  screens.close(UIManager.TRYUSE);
  await runMsWithTimers(500);
});

test.each([
  ['btnShop', UIManager.SHOP],
  ['btnSign', UIManager.SIGN],
] as const)('a tap on %s while she walks in counts when she has arrived', async (name, url) => {
  events.emit(EventManager.EVENT_INIT, 1);
  runMs(1200);
  const button = main.owner[name];
  const { x, y } = button.toStage({ x: button.width / 2, y: button.height / 2 });
  fingers.press(1, x, y);
  fingers.lift(1, x, y);
  await runMsWithTimers(300);
  expect(screens.isOpen(url)).toBe(false);
  await runMsWithTimers(1500);
  expect(screens.isOpen(url)).toBe(true);
  screens.close(url);
  await runMsWithTimers(500);
});

test.each([
  ['made while she walks changes nothing', 1000, 200, 1],
  ['made when she has arrived counts', 1700, 200, 2],
  ['that is still being made when she is ready counts', 2000, 600, 2],
])('a swipe %s', (_, wait, duration, head) => {
  events.emit(EventManager.EVENT_INIT, 1);
  runMs(wait);
  fingers.press(1, 200, 900);
  runMs(duration / 2);
  fingers.move(1, 350, 900);
  runMs(duration / 2);
  fingers.move(1, 500, 900);
  fingers.lift(1, 500, 900);
  runMs(6000);
  expect(main.heads.curRenwuTou).toBe(head);
});

test('a finger that is lifted when enough is painted sees the next button, whenever that was last measured', () => {
  begin();
  pick(1);
  next();
  pick(2);
  next();
  fingers.press(1, 300, 700);
  main.painting.changeObj.count = 512 * 340 * 0.8;
  expect(main.owner.btn_next.visible).toBe(false);
  fingers.lift(1, 300, 700);
  expect(main.owner.btn_next.visible).toBe(true);
});

test('who rubs the garment with a chosen colour paints at once', () => {
  begin();
  pick(1);
  next();
  fingers.press(1, 300, 700);
  fingers.move(1, 300, 800);
  fingers.lift(1, 300, 800);
  expect(main.gameState).toBe(gState.SPRAY_CHOOSE); // no colour yet
  pick(2);
  fingers.press(1, 300, 700);
  fingers.move(1, 300, 720);
  expect(main.gameState).toBe(gState.SPRAY_CHOOSE);
  fingers.move(1, 300, 760);
  runMs(1500);
  expect(main.gameState).toBe(gState.SPRAY);
  expect(main.painting.changeObj.count).toBeGreaterThan(0);
  fingers.lift(1, 300, 760);
});

test('each level has its own place behind the window and its own guest, also when one comes back to the first', async () => {
  const salon = main.room.mScene.getChild('beijin/salon', Node3D);
  const seen = [];
  for (const level of [1, 2, 1]) {
    events.emit(EventManager.EVENT_INIT, level);
    await runMsWithTimers(3000);
    const guests = salon.children.filter(({ name }) => name === 'guest');
    seen.push({ place: salon.getChild('view', Model).material.texture, guests: guests.length });
  }
  expect(seen.map(({ guests }) => guests)).toEqual([1, 1, 1]);
  expect([seen[1].place === seen[0].place, seen[2].place === seen[0].place]).toEqual([false, true]);
});

test.each([
  [1, ['dui1', 'ye1']],
  [3, ['dui', 'ye']],
])('how she takes %i of three stars', (score, states) => {
  manager.score = score;
  main.goBackToModel();
  runMs(1300);
  expect(states).toContain(main.room.mm.getScript(Animator)?.state);
});

test('the sign-in opens by itself once a day, but not at the launch', async () => {
  const signs = () => stage.children.filter(({ name }) => name === 'Sign').length;
  const prepare = async (isFirst: boolean, popSignTime: number) => {
    Object.assign(manager, { isFirst });
    manager.gameInfo.popSignTime = popSignTime;
    main.gameInit();
    await runMsWithTimers(500);
    const shown = signs();
    screens.close(UIManager.SIGN);
    await runMsWithTimers(500);
    return shown;
  };
  const day = 86_400_000;
  const results = [await prepare(true, 0), await prepare(false, 0), await prepare(false, Date.now())];
  expect([...results, await prepare(false, Date.now() + day)]).toEqual([0, 1, 0, 1]);
  Object.assign(SignDialog, { isSigned: true });
  expect(await prepare(false, 0)).toBe(0); // there is nothing left to get today
  Object.assign(SignDialog, { isSigned: false });
});

test('a stroke ends when the step does, and a second finger moves nothing', () => {
  begin();
  pick(1);
  next();
  pick(2);
  next();
  const { spray } = main.room;
  fingers.press(1, 300, 700);
  runMs(50);
  const { x } = spray.position;
  fingers.move(1, 200, 700);
  expect([spray.position.x, spray.isPlaying]).toEqual([expect.closeTo(x - 0.1), true]);
  fingers.press(2, 600, 700);
  fingers.move(1, 100, 700);
  expect(spray.position.x).toBeCloseTo(x - 0.1);
  fingers.lift(2, 600, 700);
  main.nextStep();
  runMs(500);
  expect([manager.isMouseDown, spray.isPlaying, main.gameState]).toEqual([false, false, gState.BRUSH_CHOOSE]);
  fingers.lift(1, 100, 700);
});

test('a finger that rubs beside the tool paints the garment, which completes itself when the bar is full', () => {
  begin();
  pick(1);
  next();
  pick(2);
  next();
  fingers.press(1, 250, 560);
  for (let frame = 0; frame < 900 && !main.owner.btn_next.visible; frame += 1) {
    fingers.move(1, 250 + (frame % 200), 560 + 400 * Math.abs(1 - ((frame / 20) % 2)));
    runMs(16);
  }
  runMs(600);
  fingers.lift(1, 250, 560);
  runMs(400);
  expect(main.room.hanger.angles.y).toBeCloseTo(0); // its front is what she will wear
  expect(main.owner.btn_next.visible).toBe(true);
  expect(Buffer.compare(main.painting.currentPixs, main.painting.purposePixs)).toBe(0);
});

test('the row of garments is dragged to its last tile, and stands at its first again in the next level', () => {
  begin();
  const { boxBtn1 } = main.owner;
  const lastTile = () => main.choosers.tileAt(11).toStage({ x: 78, y: 78 }).x;
  const { x, y } = main.choosers.tileAt(2).toStage({ x: 78, y: 78 });
  fingers.press(1, x, y);
  for (let way = 0; way <= 1500; way += 50) fingers.move(1, x - way, y);
  fingers.lift(1, x - 1500, y);
  runMs(1500);
  expect([lastTile() < 720, main.modelId]).toEqual([true, -1]);
  events.emit(EventManager.EVENT_INIT, 2);
  runMs(2500);
  begin();
  expect(boxBtn1.position).toBe(0);
});

test('boxes of the start screen are gone while she is dressed, and back afterwards', () => {
  const { btnStart, spGold, btnRestart, spPurpose, fastWebSubReturnBtn } = main.owner;
  const shown = () => [btnStart, spGold, fastWebSubReturnBtn, btnRestart, spPurpose].map((box: Box) => box.visible);
  const atStart = shown();
  begin();
  expect([atStart, shown()]).toEqual([
    [true, true, true, false, false],
    [false, false, false, true, true],
  ]);
});

test('on Toutiao, a custom level taken as a trial starts one recording', () => {
  const adapter = onHost(SdkPlat.TT);
  const startRecord = vi.spyOn(adapter, 'startRecord');
  const hideBanner = vi.spyOn(adapter, 'hideBanner');
  events.emit(EventManager.EVENT_SKIP_SPECIAL, 5);
  expect([hideBanner.mock.calls.length, startRecord.mock.calls.length]).toEqual([1, 0]);
  begin();
  expect(startRecord).toHaveBeenCalledOnce();
  gSdk.init();
});
