import { beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { Animator, FRAME, fingers, Model, Node3D, type Point, stage, step, Vector3 } from '#engine';
import { click, runFrames, runMs, runMsAsync, type TestHall } from '#testing';
import { enterLevel, openLevel } from '../bots/headless';
import { Player, SKILLS } from '../bots/player';
import { ConfigData } from '../core/configData';
import { childrenOf, MathTools } from '../core/mathTools';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { TaskType } from '../core/tasks';
import type { InfoTipsUIUI } from '../core/tipDialogs';
import { UserDataStore } from '../core/userDataStore';
import { hudLayout, openScreens } from '../panels/testScreens';
import { raiseDust } from './dust';
import type { LevelManager } from './levelManager';
import { LOOKS, levelOf } from './looks/looks';
import { NpcComponent } from './npcComponent';
import { BulletCameraState, EndState, LevelState, ScopeState } from './states';
import { surfaceBelow } from './surface';

const SCENES_WITH_PEOPLE = [1, 2, 3, 4, 6, 7, 8, 9, 11, 12, 13, 14];

let hall: TestHall;

beforeAll(async () => {
  hall = await openScreens();
});

beforeEach(() => {
  fingers.loseAll();
  UserDataStore.userData = {};
});

function rounded({ x, y, z }: Vector3): number[] {
  return [x, y, z].map((value) => Math.round(value * 1000) + 0); // no -0
}

/** Shoots the nearest target. */
function fire(level: LevelManager): void {
  const bot = new Player({ ...SKILLS.perfect, reaction: 0 }, level, { stage, fingers });
  const { zdNum } = level.playerComponent as NonNullable<typeof level.playerComponent>;
  for (let frame = 0; frame < 900 && level.playerComponent?.zdNum === zdNum; frame += 1) {
    bot.move();
    step(FRAME);
  }
}

/** Shoots the nearest target, and goes on until the scope has closed again or the bullet camera has started. */
function shoot(level: LevelManager): void {
  fire(level);
  while (level.theScopeState === ScopeState.fired && !level.camearState) step(FRAME);
}

test.each([
  [700, 1],
  [600, 48],
  [12.5, 1],
])('a frame of %i ms counts as %i ticks', async (ms, ticks) => {
  await openLevel(1);
  step(ms);
  expect(UserDataStore.frameOffsetValue).toBeCloseTo(ticks);
});

test('the level waits for the first touch, even if that comes before its set-up', async () => {
  const waiting = await openLevel(1);
  runFrames(2);
  expect(waiting.actionState).toBe(LevelState.waiting);
  waiting.pushEnd();
  runFrames(4);
  expect(waiting.actionState).toBe(LevelState.play);

  const hurried = await openLevel(1);
  hurried.pushEnd();
  runFrames(8);
  expect(hurried).toMatchObject({ actionState: LevelState.play, npcArray: { length: 3 } });
});

test('for developers, each person has a label with his id', async () => {
  UserDataStore.deBugTips = true;
  await openLevel(1);
  runFrames(1);
  UserDataStore.deBugTips = false;
  const labels = hudLayout().uiShowRoot.children as InfoTipsUIUI[];
  expect(labels.map(({ infoLabel }) => infoLabel.text)).toEqual(['id:npc1', 'id:npc2', 'id:npc3']);
});

describe('the gesture', () => {
  const CENTER = { x: 360, y: 1100 };

  async function press(): Promise<LevelManager> {
    const level = await enterLevel(1);
    const button = PanelManager.gameUI?.owner.fireBut;
    Object.assign(CENTER, button?.toStage({ x: button.width / 2, y: button.height / 2 }));
    fingers.press(1, CENTER.x, CENTER.y);
    return level;
  }

  test('press, drag, lift is a shot; the view turns by a degree for 17 stage units and returns', async () => {
    const level = await press();
    runFrames(12);
    const { x: pitch, y: yaw } = SceneWorld.mainCameraTranslate.angles;
    fingers.move(1, CENTER.x + 34, CENTER.y + 17);
    const { x, y } = SceneWorld.mainCameraTranslate.angles;
    expect({ down: x - pitch, left: y - yaw }).toEqual({ down: expect.closeTo(1), left: expect.closeTo(-2) });
    fingers.move(1, CENTER.x + 5000, CENTER.y);
    expect(SceneWorld.mainCameraTranslate.angles.y).toBe(SceneWorld.Angle_limitation_right.angles.y);
    fingers.lift(1, CENTER.x, CENTER.y);
    expect(level.playerComponent?.zdNum).toBe(4);
    runMs(1400);
    expect(level.theScopeState).toBe(ScopeState.closed);
    expect(SceneWorld.mainCamera.fov).toBeCloseTo(50);
    expect(SceneWorld.mainCameraTranslate.angles.y).toBeCloseTo(yaw);
  });

  test('a drag while the scope closes does not turn the view afterwards', async () => {
    const level = await press();
    runFrames(12);
    fingers.lift(1, CENTER.x, CENTER.y);
    fingers.press(2, 300, 700);
    fingers.move(2, 100, 700);
    runMs(1400);
    expect(level.theScopeState).toBe(ScopeState.closed);
    const { y: yaw } = SceneWorld.mainCameraTranslate.angles;
    fingers.move(2, 101, 700);
    expect(Math.abs(SceneWorld.mainCameraTranslate.angles.y - yaw)).toBeLessThan(0.5);
  });

  test.each<[string, () => unknown]>([
    ['a finger lifted while the scope still opens', () => fingers.lift(1, CENTER.x, CENTER.y)],
    ['a finger that the phone takes away', () => [runFrames(12), fingers.lose(1)]],
    ['a second finger', () => [runFrames(12), fingers.press(2, 100, 700), fingers.lift(2, 100, 700)]],
  ])('%s fires nothing; the scope stays open, and the next press and lift fire', async (_, end) => {
    const level = await press();
    end();
    expect(level.playerComponent?.zdNum).toBe(5);
    fingers.loseAll();
    runFrames(15);
    expect(level.theScopeState).toBe(ScopeState.aimed);
    expect(hudLayout().readyTips.visible).toBe(false);
    fingers.press(3, 300, 700);
    fingers.lift(3, 300, 700);
    expect(level.playerComponent?.zdNum).toBe(4);
  });

  test('the first open scope of the first level says how to shoot, with or without a finger', async () => {
    await press();
    fingers.lift(1, CENTER.x, CENTER.y);
    runFrames(15);
    expect(hudLayout().readyTips2.visible).toBe(true);
    runMs(3000);
    expect(hudLayout().readyTips2.visible).toBe(false);
  });

  test('the open scope moves and hides nothing around it', async () => {
    const positions = () => {
      const { levelSign, npcShowRoot, adgetBtn, goldRoot, shopButton, taskButton, signBtn, setBtn, goldButton } =
        hudLayout();
      const nodes = [levelSign, npcShowRoot, adgetBtn, goldRoot, shopButton, taskButton, signBtn, setBtn, goldButton];
      return nodes.map((node) => [
        node.name,
        node.visible && node.parent === hudLayout(),
        node.toStage({ x: 0, y: 0 }),
      ]);
    };
    await enterLevel(1);
    const before = positions();
    await press();
    runFrames(12);
    expect(positions()).toEqual(before);
  });

  test('a player who looks around without the scope opens it there', async () => {
    await enterLevel(1);
    const { angles } = SceneWorld.mainCameraTranslate;
    const yaw = angles.y;
    fingers.press(1, 100, 700);
    fingers.move(1, 170, 700);
    fingers.lift(1, 170, 700);
    runMs(1000);
    expect(angles.y - yaw).toBeCloseTo(-10);
  });
});

test.each(SCENES_WITH_PEOPLE)(
  'whoever is the last one of scene %i lies in the picture, off a roof, too',
  async (number) => {
    const { length } = (await enterLevel(number)).npcArray;
    for (let i = 0; i < length; i += 1) {
      const level = await enterLevel(number);
      const last = level.npcArray[i];
      level.npcSurvivalArray = [last];
      runMs(2000); // some have turned a corner
      shoot(level);
      runMs(1800 + 1200);
      const body = (last.search('hips') as Node3D).worldPosition.toVector3();
      const head = (last.search('headCheck') as Node3D).worldPosition.toVector3();
      expect.soft(SceneWorld.mainCamera.worldPosition.toVector3().distanceTo(body), last.name).toBeLessThan(13);
      for (const [part, reach] of [
        [body, 0.35],
        [head, 0.42],
      ] as const) {
        const { x, y } = level.scenePosToScreenPos(part);
        expect.soft(Math.abs(x / stage.width - 0.5), last.name).toBeLessThan(reach);
        expect.soft(Math.abs(y / stage.height - 0.5), last.name).toBeLessThan(0.4);
      }
    }
  },
);

test('the last bullet covers the head that it is going to hit, well before it does', async () => {
  const level = await enterLevel(6);
  const [last] = level.npcArray;
  const point = (last.search('headCheck') as Node3D).worldPosition.toVector3();
  const info = {
    headHit: true,
    point,
    isLast: true,
    ZDPos: (level.firePos as Node3D).worldPosition.toVector3(),
    lastNpc: last,
  };
  level.cameraTrackingState(info);
  runMs(1450);
  const bullet = level.scenePosToScreenPos((level.roleZD as Node3D).worldPosition);
  const head = level.scenePosToScreenPos(point);
  expect(Math.hypot(head.x - bullet.x, head.y - bullet.y) / stage.height).toBeLessThan(0.04);
});

/** The height of a body above the ground or the water below it. */
function heightOf(body: Node3D): number {
  const position = body.worldPosition.toVector3();
  return position.y - (surfaceBelow(body.scene, position)?.point.y ?? Number.NaN);
}

test.each([3, 4, 7, 8, 9, 13])('in level %i everyone comes to rest on ground or in water', async (number) => {
  const level = await enterLevel(number);
  for (const body of [...level.npcArray]) {
    if (level.npcSurvivalArray.length === 1) break; // the last one falls at the end of the level
    body.getScript(NpcComponent)?.Hit({ headHit: false, point: body.worldPosition.toVector3(), isLast: true });
  }
  runMs(4500);
  for (const body of level.npcArray) {
    expect.soft(Math.abs(heightOf(body)), body.name).toBeLessThan(0.25);
  }
});

test.each([false, true])(
  "the crane's load presses its man for a moment only; he is the last one: %s",
  async (isLast) => {
    const level = await enterLevel(6);
    const person = level.npcArray.find((node) => node.getScript(NpcComponent)?.tadiao) as Node3D;
    const planks = person.search('panels') as Node3D;
    const figure = person.find('npc', Node3D) as Node3D;
    const stature = figure.scale.y;
    person.getScript(NpcComponent)?.Hit({ headHit: false, point: person.worldPosition.toVector3(), isLast });
    runMs(400);
    expect(figure.scale.y).toBeLessThan(stature / 2);
    for (let frame = 0; frame < 120; frame += 1) {
      const { y } = figure.scale;
      step(FRAME);
      expect(figure.scale.y - y).toBeLessThan(stature / 5); // he rises, and doesn't jump
    }
    expect(planks.worldPosition.y).toBeCloseTo(0);
    expect(figure.scale.y).toBeCloseTo(stature);
  },
);

test('a hit crosses out the last icon of the living, no matter which person was hit', async () => {
  const level = await enterLevel(1);
  const icons = () => level.npcShowUiArray.map(({ a, b, isShow }) => ({ living: a.visible, hit: b.visible, isShow }));
  level.removeNpcSurvivalArray(level.npcArray[0]);
  expect(icons()).toEqual([
    { living: true, hit: false, isShow: true },
    { living: true, hit: false, isShow: true },
    { living: false, hit: true, isShow: false },
  ]);
});

/** The name, clip and position of every node. */
function snapshot(level: LevelManager): unknown[] {
  const describeNode = (node: Node3D): unknown[] => {
    const { x, y, z } = node.position;
    const look = [node.name, node.active, node.getScript(Animator)?.state, x, y, z];
    return [look, ...childrenOf(node).flatMap(describeNode)];
  };
  return childrenOf(level.owner)
    .filter(({ name }) => !['CameraRoot', 'Sniping_Point'].includes(name))
    .flatMap(describeNode);
}

test('a shot that hits no target costs its bullet, counts as fired, and changes nothing else', async () => {
  const level = await enterLevel(1);
  const fired = () =>
    UserDataStore.getUserData('taskData').find(({ taskType }) => taskType === TaskType.shots)?.taskNow;
  const before = snapshot(level);
  level.playerComponent?.roleFire({ point: { x: stage.width / 2, y: 5 } });
  expect(snapshot(level)).toEqual(before);
  expect({ bullets: level.playerComponent?.zdNum, fired: fired() }).toEqual({ bullets: 4, fired: 1 });
});

test('a piggy bank is gone when it is shot, and pays; nobody is hurt', async () => {
  const level = await enterLevel(3);
  const pig = level.owner.search('piggy_bank') as Node3D;
  const { x, y, z } = (pig.search('level5Check') as Node3D).worldPosition;
  level.playerComponent?.roleFire({ point: level.scenePosToScreenPos({ x, y, z }) });
  expect(pig.active).toBe(false);
  expect(UserDataStore.getUserData('gold')).toBe(10);
  expect(level.npcSurvivalArray).toHaveLength(3);
});

test('a shot into the ground raises a burst and dust there, one into a wall no dust, and nobody reacts', async () => {
  const level = await enterLevel(1);
  const clips = () => level.npcArray.map((person) => person.find('npc', Node3D)?.getScript(Animator)?.state);
  const before = clips();
  const hitAt = (point: Point) => {
    level.playerComponent?.roleFire({ point });
    const effects = ['E1', 'thud'].map((name) => level.owner.search(name)?.worldPosition.y);
    runMs(3000);
    return effects;
  };
  const [burst, dust] = hitAt(level.scenePosToScreenPos({ x: 0, y: 0, z: 5 }));
  expect(burst).toBeCloseTo(0, 1);
  expect(dust).toBeCloseTo(0, 1);
  const onWall = hitAt({ x: 360, y: 600 });
  expect(onWall[0]).toBeGreaterThan(1);
  expect(onWall[1]).toBeUndefined();
  expect(clips()).toEqual(before);
});

test.each([
  ['on a beach', 9, new Vector3(-2, 0, 0), 1.5],
  ['on the tiles beside a pool', 7, new Vector3(0, 0, -2.7), 1.1],
])('dust has the colour of its ground %s', async (_, number, point, redness) => {
  const level = await enterLevel(number);
  runFrames(6);
  raiseDust(point, 1);
  const { r, b } = (level.owner.search('thud') as Node3D).all(Model)[0].material.linearColor;
  expect(r / b).toBeGreaterThan(redness);
});

test.each(SCENES_WITH_PEOPLE)(
  'in scene %i only those with a road move, and all play the clip of the table, in each look',
  async (scene) => {
    for (let look = 0; look <= LOOKS; look += 1) {
      SceneWorld.lastRandomLevel = scene;
      SceneWorld.isSetBack = true;
      const level = await enterLevel(levelOf(look));
      const positions = () => level.npcArray.map(({ position }) => [position.x, position.y, position.z]);
      const before = positions();
      runMs(2500);
      const after = positions();
      for (const [i, person] of level.npcArray.entries()) {
        const { selfId } = person.getScript(NpcComponent) as NpcComponent;
        const who = `${selfId} in look ${look}`;
        const isWalking = person.search('roadData') !== null;
        expect.soft(after[i].join() !== before[i].join(), who).toBe(isWalking);
        const clip = MathTools.getNodeByName(person, 'npc')?.getScript(Animator)?.state;
        expect.soft(clip, who).toBe(ConfigData.leveActionData[`level${scene}`][selfId].Ani1);
      }
    }
  },
);

test('the last bullet is followed; its hit counts when it arrives and wins, and the camera stays there', async () => {
  const level = await enterLevel(1);
  const view = () => [SceneWorld.mainCamera.worldPosition.toVector3(), SceneWorld.mainCamera.forward].map(rounded);
  const kills = () =>
    UserDataStore.getUserData('taskData').find(({ taskType }) => taskType === TaskType.kills)?.taskNow;
  shoot(level);
  shoot(level);
  expect(level.npcShowUiArray.map(({ isShow }) => isShow)).toEqual([true, false, false]);
  shoot(level);
  expect(kills()).toBe(2);
  expect(level).toMatchObject({ camearState: BulletCameraState.starting, leveEndState: EndState.none });
  runMs(1800);
  expect(kills()).toBe(3);
  expect(level.leveEndState).toBe(EndState.countingDown);
  await runMsAsync(1400);
  expect(stage.find('Box')).not.toBeNull();
  runMs(1600); // the end of the clip
  const end = view();
  runMs(1000);
  expect(view()).toEqual(end);
  await hall.playAds(); // with the chests
});

test.each([5, 10, 15])('range %i pays for every hit and is won with the fifth bullet', async (number) => {
  const level = await enterLevel(number);
  const gold = [0];
  for (let shot = 1; shot <= 5; shot += 1) {
    expect(level.leveEndState).toBe(EndState.none);
    shoot(level);
    gold.push(UserDataStore.getUserData('gold'));
    expect(gold[shot]).toBeGreaterThan(gold[shot - 1]);
  }
  expect(UserDataStore.getUserData('taskData')[3]).toMatchObject({ taskType: TaskType.gold, taskNow: gold[5] });
  runFrames(2);
  expect(level.leveEndState).not.toBe(EndState.none);
});

test('a range is celebrated even if all bullets missed', async () => {
  const level = await enterLevel(5);
  for (let shot = 1; shot <= 5; shot += 1) level.playerComponent?.roleFire({ point: { x: 5, y: 5 } });
  level.isWinEndState();
  const names = ['win_confetti', 'win_stars'];
  for (const holder of names.map((name) => SceneWorld.mainCameraEffectRoot.getChild(name, Node3D))) {
    expect(holder.live).toBe(true);
  }
  for (const name of names) {
    const copies = MathTools.getAllNodeByName(SceneWorld.mainCameraEffectRoot as Node3D, name, true);
    expect(copies.map(({ live }) => live)).toEqual([true, true]); // its holder and the effect
  }
});

test('a late radar video shows the living of its own level only, and no other is offered there', async () => {
  const shown = (level: LevelManager) =>
    Object.values(level.npcIdList).map(({ npcComponent: { Stickmanmiao } }) => Stickmanmiao?.active);
  const watch = async (level: number) => {
    const opened = await openLevel(level);
    hall.host.adEnding = 'late';
    click(PanelManager.gameUI?.owner.adgetBtn);
    return opened;
  };
  const first = await watch(1);
  runFrames(4);
  await hall.playAds();
  expect(shown(first)).toEqual([true, true, true]);
  expect(hudLayout().adgetBtn.visible).toBe(false);
  await watch(1);
  const next = await openLevel(2);
  runFrames(4);
  await hall.playAds();
  expect(shown(next)).not.toContain(true);
  expect(hudLayout().adgetBtn.visible).toBe(true);
});
