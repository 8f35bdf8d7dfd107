/*
 * Plays the main scene from the home screen to the stars, with real touches or with the events
 * that other screens raise. The helpers of testMain act on one shared scene: begin starts the
 * level, pick and next go through its steps, dress plays it to the end. Changes of state are
 * animated, so each test lets enough time run before it looks at main, manager or the nodes. The
 * awaited runs are for what also depends on timers, such as screens that open.
 */
import { expect, test, vi } from 'vitest';
import { Animator, type Box, fingers, Model, Node3D, stage } from '#engine';
import { runMs, runMsWithTimers, tap } from '#testing';
import { gSdk, SdkPlat } from '../ads/gSdk';
import { onHost } from '../ads/testHost';
import { EventManager } from '../core/eventManager';
import { gState } from '../core/gState';
import { LevelData } from '../core/levelData';
import { screens } from '../core/screens';
import { UIManager } from '../core/uiManager';
import {
  begin,
  drag,
  dress,
  events,
  FIRST_OUTFIT,
  hall,
  main,
  manager,
  next,
  pick,
  useMainScene,
} from './main/testMain';

// Tests may rely on a scene that stands at level 1 with head 1, ready for a touch: several call
// begin or drag at once.
useMainScene();

// Garment, colour and pattern are worth a star each, so one wrong colour leaves 2. Level 60 also
// asks for an accessory, which makes 4 possible. LevelData counts from 0, hence entry 59.
test.each([
  ['the wanted garment, colour and pattern', 1, FIRST_OUTFIT, 3],
  ['a wrong colour', 1, { ...FIRST_OUTFIT, colorId: 1 }, 2],
  ['nothing that she wants', 1, { ...FIRST_OUTFIT, modelId: 2, colorId: 1, patternId: 2 }, 0],
  ['also the accessory of level 60', 60, { ...LevelData[59], jewelryId: 3 }, 4],
])('%s is worth its stars', (_, level, outfit, score) => {
  events.emit(EventManager.EVENT_INIT, level);
  runMs(2500);
  begin();
  dress(outfit);
  expect({ gameState: main.gameState, score: manager.score }).toEqual({ gameState: gState.RESULT, score });
  // The pattern takes names that end in a number right after renwu or sp, so heads such as
  // renwu_tou2 are left out. Exactly one garment and one accessory may be active.
  const worn = main.room.mm.children.filter(({ name, active }) => active && /^(renwu|sp)\d+$/.test(name));
  expect(worn.map(({ name }) => name)).toEqual([`renwu${outfit.modelId}`, `sp${outfit.jewelryId}`]);
  // Compares byte by byte; 0 means that she wears the very picture that was painted on the hanger.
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
  dress({ ...FIRST_OUTFIT, colorId: 3, patternId: 3 });
  expect(manager.score).toBe(3);
});

// The last column is realLevel, which counts from 0: trying level 40 sets 39, while a custom level
// leaves it at 0.
test.each([
  [EventManager.EVENT_SKIP_LEVEL, 40, gState.CLOTH_CHOOSE, 39],
  [EventManager.EVENT_SKIP_SPECIAL, 5, gState.SPRAY_CHOOSE, 0],
] as const)(
  'a trial (%s) starts twice in a frame and shows one chooser; restarting it leads back',
  async (event, level, state, realLevel) => {
    manager.isTrail = true;
    events.emit(event, level);
    // TryUseUI does the same: it raises the skip event and then closes, which raises START. The
    // second event must not start the level again, or two choosers would lie on top of each other.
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
    // The trial leaves no trace: the caption is back at the player's own first level, not at 40 or
    // 5.
    expect({ gameState: main.gameState, isTrail, specialLevel, caption: main.owner.txtLevel.text }).toEqual({
      gameState: gState.START,
      isTrail: false,
      specialLevel: 0,
      caption: '第 1 关',
    });
  },
);

test('a restart that comes while the hanger turns back leads to the home screen', async () => {
  begin();
  pick(1);
  next();
  pick(2);
  next();
  hall.host.adEnding = 'late';
  tap(main.owner.btnRestart);
  await runMsWithTimers(9000);
  // The step moves on although a restart was asked for, and the advertisement is played out after
  // that. The restart still has to win, and to drop the colour that was picked: colorId is -1
  // again.
  main.nextStep();
  await hall.playAds();
  hall.host.adEnding = 'rewarded';
  runMs(2500);
  expect({ gameState: main.gameState, colorId: main.colorId }).toEqual({ gameState: gState.START, colorId: -1 });
});

// A swipe must be longer than 200 units: 200 changes nothing, 201 does. To the right comes head 2,
// to the left head 4, round the end of the row. Heads 2 and 4 cost a video, so the start button
// shows its video sign.
test.each([
  [200, 1, false],
  [201, 2, true],
  [-250, 4, true],
])('a swipe by %i shows head %i', (distance, head, costsVideo) => {
  drag(360, 900, distance, 0);
  runMs(4500);
  expect({
    head: main.heads.curRenwuTou,
    costsVideo: main.owner.vocStart.visible,
    isWishShown: main.owner.spThink.visible,
  }).toEqual({ head, costsVideo, isWishShown: true });
});

// Where the finger goes down decides. The first way is long enough, but begins on the bubble. The
// second goes 350 down and just 1 to the right, and still gives head 2: the whole length is
// measured, and x merely tells the direction. The button under its end must not take it for a tap.
test.each([
  ['begins on the thought bubble', { x: 150, y: 500 }, { x: 500, y: 700 }, 1],
  ['ends on the start button', { x: 360, y: 750 }, { x: 361, y: 1100 }, 2],
])('the play area alone measures a swipe: one that %s', async (_, from, to, head) => {
  fingers.press(1, from.x, from.y);
  fingers.move(1, to.x, to.y);
  fingers.lift(1, to.x, to.y);
  await runMsWithTimers(4500);
  const opened = [UIManager.SHOP, UIManager.TRYUSE].filter((url) => screens.isOpen(url));
  expect({ head: main.heads.curRenwuTou, opened }).toEqual({ head, opened: [] });
});

test('a swipe counts also after the system has taken the finger of the last one away', () => {
  fingers.press(12, 150, main.owner.spThink.y);
  // This finger never lifts. If it still counted as held, the next one, with another id, would be
  // ignored, though its way of 260 is long enough.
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
  // This press falls into her walk, but the finger moves 400 units after she has arrived. A touch
  // that began too early stays without effect to its end.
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

test('a head that was paid for stays for the level that starts, also for a trial', async () => {
  drag(360, 900, 300, 0);
  runMs(4500);
  expect(main.heads.curRenwuTou).toBe(2);
  manager.isTrail = true;
  // A trial changes the level under the chosen head. Setting up level 4 must not put head 1 back,
  // as the player has paid for this one.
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
    // A guest who wasn't removed at the change of level would make this 2 on the second round.
    const guests = salon.children.filter(({ name }) => name === 'guest');
    seen.push({ place: salon.getChild('view', Model).material.texture, guests: guests.length });
  }
  expect(seen.map(({ guests }) => guests)).toEqual([1, 1, 1]);
  // Textures are compared by identity, so coming back to level 1 has to give the same object as
  // before.
  expect({
    isSecondTheFirst: seen[1].place === seen[0].place,
    isThirdTheFirst: seen[2].place === seen[0].place,
  }).toEqual({ isSecondTheFirst: false, isThirdTheFirst: true });
});

// Each row lists two states because either may be played for that score. One star is enough for
// the good ones.
test.each([
  [0, ['cuo', 'duojiao']],
  [1, ['dui', 'ye']],
  [3, ['dui', 'ye']],
])('her reaction to %i of three stars', (score, states) => {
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
    // Closed again, so that the next call doesn't count the screen of this one.
    screens.close(UIManager.SIGN);
    await runMsWithTimers(500);
    return shown;
  };
  const day = 86_400_000;
  // In turn: the launch, a date long past, today. The date added below lies a day ahead and opens
  // the sign-in too, so any day other than today counts as a new one.
  const results = [await prepare(true, 0), await prepare(false, 0), await prepare(false, Date.now())];
  expect([...results, await prepare(false, Date.now() + day)]).toEqual([0, 1, 0, 1]);
});

test('boxes of the home screen are gone while she is dressed, and back afterwards', () => {
  const { btnStart, spGold, btnRestart, spPurpose, fastWebSubReturnBtn } = main.owner;
  const shown = () => [btnStart, spGold, fastWebSubReturnBtn, btnRestart, spPurpose].map((box: Box) => box.visible);
  const atStart = shown();
  begin();
  expect({ atStart, inLevel: shown() }).toEqual({
    atStart: [true, true, true, false, false],
    inLevel: [false, false, false, true, true],
  });
});

test('the scene holds three blocks for promoted games, and shows none', () => {
  const { exitBtn, 'elect-list-name': strip, exportgames } = main.owner;
  // A lookup that fails would give undefined here; the blocks must exist even while they are
  // hidden.
  expect([exitBtn.btn_exit, strip.adList, exportgames.adList]).not.toContain(undefined);
  expect([exitBtn.visible, strip.visible, exportgames.visible]).toEqual([false, false, false]);
});

test('on Toutiao, a custom level taken as a trial starts one recording', () => {
  const adapter = onHost(SdkPlat.TT);
  const startRecord = vi.spyOn(adapter, 'startRecord');
  const hideBanner = vi.spyOn(adapter, 'hideBanner');
  events.emit(EventManager.EVENT_SKIP_SPECIAL, 5);
  // Taking the level hides the banner but records nothing yet. The recording starts with begin,
  // and just once, though two events lead into the level.
  expect({ bannersHidden: hideBanner.mock.calls.length, recordings: startRecord.mock.calls.length }).toEqual({
    bannersHidden: 1,
    recordings: 0,
  });
  begin();
  expect(startRecord).toHaveBeenCalledOnce();
  // Gives up the host of this test, as gSdk is shared.
  gSdk.init();
});
