/*
 * Drives the race HUD through whole situations. The screens are opened once and shared, so each
 * test sets up a race, overwrites the fields of the player that matter to it, shows `ui_fight`,
 * and moves time on with `_OnUpdate` or `runMsWithTimers` before it reads the layout's nodes.
 * Fields that a test changes on the shared player stay changed unless it or a later setup puts
 * them back.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Box, fingers, Node3D, stage, Vector3 } from '#engine';
import { runMsWithTimers, type TestHall } from '#testing';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { setUpRace } from '../gallery/madeUpRace';
import { openScreens, press } from './testScreens';

/* What is on the screen during a race, with made-up racers, the real SDK and the hall's host. */

let hall: TestHall;

beforeAll(async () => {
  hall = await openScreens();
}, 30_000);

beforeEach(() => hall.playAds());

afterEach(() => {
  const { ui_end, ui_fight } = GlobalUnit.uiRoot;
  ui_end.visible = ui_fight.visible = false;
  // Drops an end countdown that a test has left running, which could otherwise end the race of the
  // next one.
  ui_fight.ClearRace();
});

test('the name of a stretch gives way to the end countdown', () => {
  const { mainPlayer, roadManager, uiRoot } = GlobalUnit;
  setUpRace(true);
  const { ui_fight } = uiRoot;
  const { text_place } = ui_fight.owner;
  const reachStretch = () => {
    // Approaches the highlight in two updates: with one at 1000, the player stands at 900 and then
    // at 950.
    for (const distance of [100, 50]) {
      mainPlayer.moveDistance = roadManager.highlightDistance - distance;
      ui_fight._OnUpdate();
    }
    return text_place.visible;
  };
  ui_fight.visible = true;
  expect(reachStretch()).toBe(true);
  ui_fight.ShowEnd(5);
  // The properties are evaluated in order: the first reads the label as `ShowEnd` left it, before
  // `reachStretch` tries to bring it back.
  expect({ isStillShown: text_place.visible, isShownAgain: reachStretch() }).toEqual({
    isStillShown: false,
    isShownAgain: false,
  });
});

test('a leap is praised from the step in which the player lands', () => {
  const { mainPlayer, uiRoot } = GlobalUnit;
  setUpRace(true);
  uiRoot.ui_fight.visible = true;
  mainPlayer.isInRoad = false; // until the next step
  uiRoot.ui_fight.praiseLeap(3);
  uiRoot.ui_fight._OnUpdate();
  expect(uiRoot.ui_fight.owner.text_leap.visible).toBe(true);
});

test('the race ends six seconds after the first finish; an old countdown never ends the next one', async () => {
  const { gameManager, uiRoot } = GlobalUnit;
  // The stub keeps the race from really ending, so that only the calls are counted.
  const end = vi.spyOn(gameManager, 'EndGame').mockReturnValue();
  setUpRace(true);
  uiRoot.ui_fight.visible = true;
  uiRoot.ui_fight.ShowEnd(5);
  // The countdown from 5 shows 0 for its last second: at 5.9 s the race still runs, at 6.1 s it
  // has ended.
  await runMsWithTimers(5900);
  expect(end).not.toHaveBeenCalled();
  expect(uiRoot.ui_fight.owner.text_notice_time.value).toBe('0');
  await runMsWithTimers(200);
  expect(end).toHaveBeenCalledTimes(1);
  uiRoot.ui_fight.ShowEnd(5);
  uiRoot.ui_fight.ClearRace();
  await runMsWithTimers(7000);
  expect(end).toHaveBeenCalledTimes(1);
});

test('a boost needs a whole video, and lapses when the race is over by then', async () => {
  const { gameManager, mainPlayer, uiRoot } = GlobalUnit;
  // The stub sets nothing but the time left, which stays at 10 until the test itself puts it to 0.
  const speedUp = vi.spyOn(mainPlayer, 'SpeedUp').mockImplementation(() => {
    mainPlayer.curSpeedUpTime = 10;
  });
  setUpRace(true);
  Object.assign(mainPlayer, { isFinished: false, isSuperSpeedUp: false, curSpeedUpTime: 0 });
  uiRoot.ui_fight.visible = true;
  const { btn_speedup } = uiRoot.ui_fight.owner;
  const boosts: Record<string, number> = {};
  // The rewarded video comes last, because its boost has to be still running when the picture is
  // checked after the loop.
  for (const ending of ['unrewarded', 'late', 'rewarded'] as const) {
    speedUp.mockClear();
    hall.host.adEnding = ending;
    await press(btn_speedup);
    // Set between the press and the end of the video, so that the race is over by the time the
    // reward comes.
    gameManager.isEnd = ending === 'late';
    await hall.playAds();
    await runMsWithTimers(9000);
    gameManager.isEnd = false;
    boosts[ending] = speedUp.mock.calls.length;
  }
  expect(boosts).toEqual({ unrewarded: 0, late: 0, rewarded: 1 });
  expect(btn_speedup.picture).toBe('game/spurt_1.png');
  // Nobody tells the button that the boost has ended; it has to notice by itself within 200 ms.
  mainPlayer.curSpeedUpTime = 0;
  await runMsWithTimers(200);
  expect(btn_speedup.picture).toBe('game/spurt.png');
});

test('one finger steers, over the boosts too, until it is lifted or lost; another one presses those meanwhile', async () => {
  const { mainPlayer, uiRoot } = GlobalUnit;
  setUpRace(true);
  Object.assign(mainPlayer, { isFinished: false, isSuperSpeedUp: false });
  let turned = 0;
  vi.spyOn(mainPlayer, 'HandleTurn').mockImplementation((turn) => {
    turned += turn;
  });
  const steering = () => ({ turned, isPressed: mainPlayer.isPressed });
  uiRoot.ui_fight.visible = true;
  await runMsWithTimers(700);
  const { btn_speedup } = uiRoot.ui_fight.owner;
  const { x, y } = btn_speedup.toStage({ x: 10, y: btn_speedup.height / 2 });
  // A move before the press must not steer.
  fingers.move(1, 100, y);
  fingers.press(1, 0, y - 300);
  // Crosses the whole screen at the height of the boost button. The steps add up to one screen
  // width, a turn of 1.
  for (let moved = 0; moved <= stage.width; moved += 10) fingers.move(1, moved, y);
  expect(steering()).toEqual({ turned: expect.closeTo(1), isPressed: true });

  fingers.press(2, x, y);
  fingers.lift(2, x, y);
  expect(hall.host.isShowingAds).toBe(true);
  await hall.playAds();
  // The second finger drags 300 units over free space while the first is still down; the sum must
  // stay at 1.
  fingers.press(2, 200, 600);
  fingers.move(2, 500, 600);
  fingers.lift(2, 500, 600);
  expect(steering()).toEqual({ turned: expect.closeTo(1), isPressed: true });

  // A lost finger ends the steering as a lifted one does, and its later moves count for nothing.
  fingers.lose(1);
  fingers.move(1, 0, y);
  expect(steering()).toEqual({ turned: expect.closeTo(1), isPressed: false });
});

test('a finger that was set down during the countdown steers from GO on', () => {
  const { mainPlayer, uiRoot } = GlobalUnit;
  setUpRace(true);
  const turn = vi.spyOn(mainPlayer, 'HandleTurn').mockReturnValue();
  fingers.press(1, 150, 300);
  uiRoot.ui_fight.visible = true;
  uiRoot.ui_fight._OnUpdate();
  expect(mainPlayer.isPressed).toBe(true);
  fingers.press(2, 700, 1200); // it may slide off a button
  fingers.move(2, 600, 900);
  fingers.lift(2, 600, 900);
  // The first move only sets the point from which the turn is measured, and gives 0. The second
  // covers 226 - 151 = 75 units, which is 0.1 of a stage 750 wide.
  fingers.move(1, 151, 300);
  fingers.move(1, 226, 300);
  expect(turn.mock.calls).toEqual([[0], [0.1]]);
  fingers.lift(1, 226, 300);
  expect(mainPlayer.isPressed).toBe(false);
});

test('the steering guide goes with the first touch, comes once a day, and no lesson lies over it', () => {
  const { dataManager, mainPlayer, roadManager, uiRoot } = GlobalUnit;
  setUpRace(true);
  // NaN equals no time, so the guide is due today whatever the clock says.
  dataManager.lastOpenTime = Number.NaN;
  const { ui_fight } = uiRoot;
  const { flight, img_guide, leap } = ui_fight.owner;
  const lessons = () => {
    ui_fight._OnUpdate();
    return { steering: img_guide.visible, leaping: leap.visible, flying: flight.visible };
  };
  // Makes all three lessons due at once: the player is at a leap, and he has a way back to fly.
  roadManager.leaps = [{ distance: 300, side: 1 }];
  Object.assign(mainPlayer, { isInRoad: true, moveDistance: 300, wayBack: { heading: 0, position: new Vector3() } });
  // `isSliding` is a getter, so it is replaced by a spy on `get` and restored at the end for the
  // tests that share the player.
  const isSliding = vi.spyOn(mainPlayer, 'isSliding', 'get').mockReturnValue(true);
  ui_fight.visible = true;
  expect(lessons()).toEqual({ steering: true, leaping: false, flying: false });
  fingers.press(1, 300, 700);
  fingers.lift(1, 300, 700);
  expect(lessons()).toEqual({ steering: false, leaping: true, flying: true });
  mainPlayer.wayBack = null;
  isSliding.mockRestore();
  ui_fight.visible = false;
  ui_fight.visible = true; // after a revive
  expect(img_guide.visible).toBe(false);
});

test('a leap is announced with its side; the hand begins its swipe where the flick succeeds', async () => {
  const { mainPlayer, roadManager, uiRoot } = GlobalUnit;
  setUpRace(true);
  // Side -1 is the right, as the expected words say. At 270, which is 30 before the leap, there
  // are only words; the hand comes once the player is past 300.
  roadManager.leaps = [{ distance: 300, side: -1 }];
  Object.assign(mainPlayer, { isInRoad: true, moveDistance: 270 });
  const isSliding = vi.spyOn(mainPlayer, 'isSliding', 'get').mockReturnValue(true);
  uiRoot.ui_fight.visible = true;
  const { hand_leap, leap, text_lesson } = uiRoot.ui_fight.owner;
  await runMsWithTimers(400);
  expect({ words: text_lesson.text, isHandShown: hand_leap.visible }).toEqual({
    words: '右前方有“飞”牌，准备好！',
    isHandShown: false,
  });
  mainPlayer.moveDistance = 301;
  await runMsWithTimers(17);
  expect(hand_leap.visible).toBe(true);
  expect(hand_leap.x).toBeLessThan(0); // on its way from the left to the right
  // The order matters: being thrown off keeps the lesson, while the leap that follows completes it
  // and hides it.
  for (const isThrown of [true, false]) {
    Object.assign(mainPlayer, { isInRoad: false, isThrown });
    await runMsWithTimers(17);
    mainPlayer.isInRoad = true;
    await runMsWithTimers(17);
    expect(leap.visible).toBe(isThrown); // who was thrown off still has to learn it
  }
  isSliding.mockRestore();
});

test('the hand makes the swipe that turns the flyer to his target', async () => {
  const { mainPlayer, uiRoot } = GlobalUnit;
  setUpRace(true);
  const wayBack = { heading: 15, position: new Vector3() };
  Object.assign(mainPlayer, { isInRoad: false, isOnCourse: false, flyDegree: 0, wayBack });
  uiRoot.ui_fight.visible = true;
  const positions: number[] = [];
  // About one second of frames, enough to see the hand at both ends of its swipe.
  for (let frame = 0; frame < 60; frame += 1) {
    await runMsWithTimers(17);
    positions.push(uiRoot.ui_fight.owner.hand_flight.x);
  }
  // Turns the hand's path back into degrees: its share of the screen width times `dragFlyDegree`
  // must give the heading of 15, to within half a degree.
  const swipe = (Math.max(...positions) - Math.min(...positions)) / stage.width;
  expect(swipe * GameConst.dragFlyDegree).toBeCloseTo(15, 0);
  const { text_flight } = uiRoot.ui_fight.owner;
  const words = [stage.width / 2, 10].map((x) => {
    fingers.press(1, x, 700);
    uiRoot.ui_fight._OnUpdate();
    fingers.lift(1, x, 700);
    return text_flight.text;
  });
  expect(words).toEqual(['向左轻轻滑一点', '抬起手指，再向左滑']); // at the edge there is no room for the swipe
  Object.assign(mainPlayer, { isInRoad: true, wayBack: null });
});

test('tags stand over everybody within two places, smaller with the distance, until the home screen', () => {
  const { followCamera, gameManager, mainPlayer, uiRoot } = GlobalUnit;
  setUpRace(true, 5);
  const { ui_name } = uiRoot;
  const racers = gameManager.allPlayers.filter((racer) => racer !== mainPlayer);
  const { x, y, z } = mainPlayer.owner.worldPosition;
  // The direction in which the camera looks. The racers stand along it at steps of 10 from the
  // player, so that distance alone changes the size of their tags.
  const ahead = new Vector3(0, 0, -1).applyQuaternion(followCamera.camera.worldRotation);
  racers.forEach((racer, i) => {
    racer.owner = new Node3D();
    GlobalUnit.s3d.add(racer.owner);
    racer.owner.worldPosition.set(x + ahead.x * 10 * i, y + ahead.y * 10 * i, z + ahead.z * 10 * i);
    racer.isFinished = false;
    ui_name.GenNewName(racer);
  });
  ui_name.visible = true;
  ui_name.UpdateAllUIPos();
  const tags = racers.map(({ head_text }) => head_text?.owner as Box);
  // The player is fifth, so the others hold the places 1 to 4 and 6 to 12. Those within two places
  // are 3, 4, 6 and 7, at the indexes 2 to 5.
  expect(tags.map(({ visible }) => visible)).toEqual([false, false, ...Array(4).fill(true), ...Array(5).fill(false)]);
  // The farthest visible tag, 50 units ahead of the player.
  expect(tags[5].scaleX).toBeCloseTo(0.5);
  uiRoot.ui_dead.visible = true;
  uiRoot.ui_end.ShowEnd(true);
  expect(ui_name.owner).toMatchObject({ visible: true, alpha: 1 });
  // `afterEach` doesn't hide the tags, so the test does it.
  ui_name.visible = false;
});
