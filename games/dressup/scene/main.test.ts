import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Animator, Box, fingers, Model, Node3D, stage, storage, Touch } from '#engine';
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

function drag(x: number, y: number, dx: number, dy: number): void {
  fingers.press(1, x, y);
  fingers.move(1, x + dx, y + dy);
  fingers.lift(1, x + dx, y + dy);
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
  expect({ gameState: main.gameState, score: manager.score }).toEqual({ gameState: gState.RESULT, score });
  const worn = main.room.mm.children.filter(({ name, active }) => active && /^(renwu|sp)\d+$/.test(name));
  expect(worn.map(({ name }) => name)).toEqual([`renwu${outfit.modelId}`, `sp${outfit.jewelryId}`]);
  expect(Buffer.compare(main.room.wornTexture.pixels, main.painting.endPixs)).toBe(0);
});

test('a custom level skips the garments and always ends with three points', () => {
  events.emit(EventManager.EVENT_SKIP_SPECIAL, 7);
  runMs(2000);
  expect({ gameState: main.gameState, modelId: main.modelId, garment: main.room.cloth?.name }).toEqual({
    gameState: gState.SPRAY_CHOOSE,
    modelId: 7,
    garment: 'yifu7',
  });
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
    expect({
      gameState: main.gameState,
      realLevel: manager.realLevel,
      hangsGarment5: main.room.hanger.find('yifu5') !== null,
    }).toEqual({ gameState: state, realLevel, hangsGarment5: state === gState.SPRAY_CHOOSE });
    tap(main.owner.btnRestart);
    await hall.playAds();
    runMs(2500);
    const { isTrail, specialLevel } = manager;
    expect({ gameState: main.gameState, isTrail, specialLevel, caption: main.owner.txtLevel.text }).toEqual({
      gameState: gState.START,
      isTrail: false,
      specialLevel: 0,
      caption: '第 1 关',
    });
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
  expect({ colorId: main.colorId, color: manager.gameInfo.color, isNextShown: main.owner.btn_next.visible }).toEqual({
    colorId: -1,
    color: [1, 2, 3],
    isNextShown: false,
  });
  hall.host.adEnding = 'rewarded';
  pick(locked);
  await hall.playAds();
  const { color } = JSON.parse(storage.get('mmCloth_wnt') ?? '');
  expect({ colorId: main.colorId, color, score: manager.score }).toEqual({
    colorId: locked,
    color: [1, 2, 3, locked],
    score: 2,
  });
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
  expect({ colorId: main.colorId, gameState: main.gameState, score: manager.score }).toEqual({
    colorId: 2,
    gameState: gState.SPRAY,
    score: 2,
  });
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
  expect({ gameState: main.gameState, colorId: main.colorId }).toEqual({ gameState: gState.START, colorId: -1 });
});

test.each([
  [200, 1, false],
  [201, 2, true],
  [-250, 4, true],
])('a swipe by %i shows head %i', (way, head, costsVideo) => {
  drag(360, 900, way, 0);
  runMs(4500);
  expect({
    head: main.heads.curRenwuTou,
    costsVideo: main.owner.vocStart.visible,
    isWishShown: main.owner.spThink.visible,
  }).toEqual({ head, costsVideo, isWishShown: true });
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

test('while she walks in, touches do nothing, not even later', async () => {
  events.emit(EventManager.EVENT_INIT, 1);
  runMs(500);
  const { x, y } = main.owner.btnStart;
  fingers.press(1, x, y);
  fingers.lift(1, x, y);
  fingers.press(1, 100, 900);
  runMs(2500);
  fingers.move(1, 500, 900);
  fingers.lift(1, 500, 900);
  await runMsWithTimers(4500);
  expect({ isOfferOpen: screens.isOpen(UIManager.TRYUSE), head: main.heads.curRenwuTou }).toEqual({
    isOfferOpen: false,
    head: 1,
  });
});

test('only the next button ends the choice of a colour', () => {
  begin();
  pick(1);
  next();
  pick(2);
  drag(300, 700, 0, 100);
  expect(main.gameState).toBe(gState.SPRAY_CHOOSE);
  next();
  expect(main.gameState).toBe(gState.SPRAY);
});

test('the frame of a choice stays, pale until something is picked; a tile counts in its own step only', () => {
  begin();
  const [garment, item] = [main.choosers.dealtTiles[1], main.owner.item4];
  item.emit('click', new Touch(1));
  pick(main.choosers.chooseArr[1]);
  const { modelId } = main;
  next();
  garment.emit('click', new Touch(1));
  const [row, items] = [main.owner.boxBtn1.content, main.owner.boxBtn2].map((panel) => panel.getChild('box_xz', Box));
  expect({ modelId: main.modelId, colorId: main.colorId, rowX: row.x, isRowShown: row.visible }).toEqual({
    modelId,
    colorId: -1,
    rowX: 159,
    isRowShown: true,
  });
  pick(main.choosers.chooseArr[6]);
  expect({ x: items.x, y: items.y, isPale: items.alpha < 1 }).toEqual({ x: 135, y: 104, isPale: true }); // its video is still to be watched
  pick(main.choosers.chooseArr[2]);
  expect({ x: items.x, y: items.y, alpha: items.alpha }).toEqual({ x: 278, y: -6, alpha: 1 });
});

test('a head that was paid for stays for the level that starts, also for a trial', async () => {
  drag(360, 900, 300, 0);
  runMs(4500);
  expect(main.heads.curRenwuTou).toBe(2);
  manager.isTrail = true;
  events.emit(EventManager.EVENT_SKIP_LEVEL, 4);
  events.emit(EventManager.EVENT_START);
  runMs(2500);
  expect(main.room.mm.find('renwu_tou2')?.active).toBe(true);
  await runMsWithTimers(100);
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
  expect({
    isSecondTheFirst: seen[1].place === seen[0].place,
    isThirdTheFirst: seen[2].place === seen[0].place,
  }).toEqual({ isSecondTheFirst: false, isThirdTheFirst: true });
});

test.each([
  [0, ['cuo', 'duojiao']],
  [1, ['dui', 'ye']],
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
  expect({ x: spray.position.x, isPlaying: spray.isPlaying }).toEqual({ x: expect.closeTo(x - 0.1), isPlaying: true });
  fingers.press(2, 600, 700);
  fingers.move(1, 100, 700);
  expect(spray.position.x).toBeCloseTo(x - 0.1);
  fingers.lift(2, 600, 700);
  main.nextStep();
  runMs(500);
  expect({ isMouseDown: manager.isMouseDown, isPlaying: spray.isPlaying, gameState: main.gameState }).toEqual({
    isMouseDown: false,
    isPlaying: false,
    gameState: gState.BRUSH_CHOOSE,
  });
  fingers.lift(1, 100, 700);
});

test('the tool moves with the finger alone, wherever that is, and paints nothing beside the garment', () => {
  begin();
  pick(1);
  next();
  pick(2);
  next();
  const { spray, hanger } = main.room;
  const { x, y } = spray.position;
  const angle = hanger.angles.y;
  runMs(5000);
  expect({ x: spray.position.x, y: spray.position.y, angle: hanger.angles.y }).toEqual({ x, y, angle });
  fingers.press(1, 100, 600);
  fingers.move(1, 600, 700);
  runMs(1000);
  expect({ x: spray.position.x, y: spray.position.y }).toEqual({
    x: expect.closeTo(x + 0.5),
    y: expect.closeTo(y - 0.1),
  });
  expect({ hasTurned: hanger.angles.y !== angle, paintedTexels: main.painting.changeObj.count }).toEqual({
    hasTurned: true,
    paintedTexels: 0,
  });
  fingers.lift(1, 600, 700);
});

test('enough paint, measured at every fifth move, shows the next button and does no more', () => {
  begin();
  pick(1);
  next();
  pick(2);
  next();
  const { painting, owner } = main;
  painting.completeCount = 0;
  painting.changeObj.count = 512 * 340 * 0.71;
  const before = painting.currentPixs.slice();
  fingers.press(1, 300, 700);
  for (let move = 1; move <= 4; move += 1) fingers.move(1, 300 + move, 700);
  expect(owner.btn_next.visible).toBe(false);
  fingers.move(1, 305, 700);
  expect(owner.btn_next.visible).toBe(true);
  fingers.lift(1, 305, 700);
  runMs(1000);
  expect(Buffer.compare(painting.currentPixs, before)).toBe(0);
});

test('the row of garments is dragged to its last tile, and stands at its first again in the next level', () => {
  begin();
  const { boxBtn1 } = main.owner;
  const lastTile = () => main.choosers.dealtTiles[11].toStage({ x: 78, y: 78 }).x;
  const { x, y } = main.choosers.dealtTiles[2].toStage({ x: 78, y: 78 });
  fingers.press(1, x, y);
  for (let way = 0; way <= 1500; way += 50) fingers.move(1, x - way, y);
  fingers.lift(1, x - 1500, y);
  runMs(1500);
  expect({ isLastTileShown: lastTile() < 720, modelId: main.modelId }).toEqual({ isLastTileShown: true, modelId: -1 });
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
  expect({ atStart, inLevel: shown() }).toEqual({
    atStart: [true, true, true, false, false],
    inLevel: [false, false, false, true, true],
  });
});

test('on Toutiao, a custom level taken as a trial starts one recording', () => {
  const adapter = onHost(SdkPlat.TT);
  const startRecord = vi.spyOn(adapter, 'startRecord');
  const hideBanner = vi.spyOn(adapter, 'hideBanner');
  events.emit(EventManager.EVENT_SKIP_SPECIAL, 5);
  expect({ bannersHidden: hideBanner.mock.calls.length, recordings: startRecord.mock.calls.length }).toEqual({
    bannersHidden: 1,
    recordings: 0,
  });
  begin();
  expect(startRecord).toHaveBeenCalledOnce();
  gSdk.init();
});
