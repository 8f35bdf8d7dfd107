import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Animator, FRAME, fingers, Node3D } from '#engine';
import { runFrames, runMs } from '#testing';
import { dice } from '#tools';
import { loadGame } from '../../bots/headless';
import { Player, SKILLS } from '../../bots/player';
import * as VynControl from '../../vyn/control';
import * as VynEvent from '../../vyn/event';
import * as Control3D from './control3D';
import * as GameData from './data/gameData';
import { GameEvent } from './events';
import { LevelMode, MoveForwardArgs, RoleState } from './gameEnum';
import { CloseShave } from './role/closeShave';
import { Role } from './role/role';
import { RoleScript } from './role/roleScript';
import { Bubble } from './role/states/bubble';
import { Defeated } from './role/states/defeat';
import { MoveForward } from './role/states/moveForward';
import { Effect3D } from './world/effect3D';
import { isWall } from './world/partNames';

/* Runs over the roads as they are delivered, with a finger on the stage, but without a picture. */

beforeAll(async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  await loadGame();
});

/** The events that the screens have received, by name. */
const heard = new Map<string, unknown[][]>();

beforeEach(() => {
  finger = 288;
  fingers.press(1, finger, 600);
  vi.spyOn(Math, 'random').mockImplementation(dice(1));
  heard.clear();
  for (const name of Object.values(GameEvent)) {
    VynEvent.register(name, heard, (...details) => heard.set(name, [...(heard.get(name) ?? []), details]));
  }
});

afterEach(() => {
  VynEvent.offAllCaller(heard);
  fingers.loseAll();
});

/** Starts a run on a road of these segments; 1 stands for 40 m of free road. */
function runOn(segments: number[], how?: MoveForwardArgs): void {
  const roadArr = segments.flatMap((ID) => (ID === 1 ? [998, 998] : [ID]));
  VynControl.Game.level = 1;
  Object.assign(GameData.Level.getObjByID(1) ?? {}, { roadArr, colour: [] });
  Control3D.showMainScene();
  Control3D.start(how);
}

/** Like `runMs`, but calls `act` before each frame. */
function runActing(milliseconds: number, act: () => void): void {
  for (let time = 0; time < milliseconds - 1; time += FRAME) {
    act();
    runFrames(1);
  }
}

/** The objects on the road. */
function pieces(): Node3D[] {
  return Role.ins.segments.flatMap(({ children }) => children as Node3D[]);
}

function heardLast(event: string): unknown[] | undefined {
  return heard.get(event)?.at(-1);
}

test.each([1, 2, 3, 4, 5, 6, 7, 8, 9, 10])('level %i can be won', (level) => {
  VynControl.Game.level = level;
  Control3D.showMainScene();
  Control3D.start();
  runActing(45_000, steerWell());
  expect(heard.get(GameEvent.victory)).toHaveLength(1);
  expect(heardLast(GameEvent.updateDiamond)?.[0]).toBeGreaterThan(10);
  expect(heardLast(GameEvent.updateLvSchedule)?.[0]).toBe(1);
});

test.each([
  ['no energy', 0, 30, 0],
  ['a little', 1, 38 + 8, 0],
  ['20', 20, 38 + 80, 27],
  ['half a step more than 14', 29, 38 + 120, 42],
  ['half a step less than all', 49, 303, 72],
  ['all', 50, 303, 72],
])('the stair with %s', (_, energy, distance, height) => {
  runOn([888, 1, 1, 999, 997]);
  Bubble.ins.rainbowEnergyNum = energy;
  const { worldPosition } = Role.ins.role;
  while (!Bubble.ins.isDestination) runFrames(1);
  const { z } = worldPosition;
  if (energy === 20) {
    expect(heardLast(GameEvent.reduceStorage)).toEqual([expect.closeTo(386.18), expect.closeTo(958.06)]);
  }
  runMs(9000);
  if (energy === 29) expect(Control3D.stepsToTop()).toBe(25 - (heardLast(GameEvent.updateDiamond)?.[0] as number));
  expect({ height: worldPosition.y, distance: worldPosition.z - z }).toEqual({
    height,
    distance: expect.closeTo(distance),
  });
  expect(heard.get(GameEvent.victory)).toHaveLength(1);
});

test('a climb between two bubbles of the stair is paid for both', () => {
  runOn([888, 1, 1, 999, 997]);
  Bubble.ins.rainbowEnergyNum = 50;
  runActing(9000, () => {
    Role.ins.role.worldPosition.x = 3.7;
  });
  expect(Bubble.ins.diamondSumNum).toBe(50);
});

test('the camera moves to where the winner stands', () => {
  runOn([888, 1, 1, 999, 997]);
  const { role, cameraPoint } = Role.ins;
  runActing(9000, () => {
    role.worldPosition.x = 8;
  });
  expect(heard.get(GameEvent.victory)).toHaveLength(1);
  expect(cameraPoint.worldPosition.x).toBeCloseTo(8);
});

test('a wall ends a run without energy; after a revive she is safe for a while', () => {
  runOn([888, 1, 40, 40, 40, 1, 1, 1, 1, 1, 1]);
  const { fov } = Role.ins.camera;
  runMs(4000);
  expect(heard.get(GameEvent.Resurgence)).toEqual([[undefined]]);
  const { camera, cameraPoint } = Role.ins;
  expect(camera.fov).toBeLessThan(fov); // it has closed in on her
  Role.ins.setState(RoleState.Resurgence, [undefined]);
  expect(camera).toMatchObject({ fov, shift: 0, position: { x: 0 } });
  expect(cameraPoint.position.x).toBe(0);
  runMs(2900);
  expect(heard.get(GameEvent.Resurgence)).toHaveLength(1);
  expect(Bubble.ins.rainbowEnergyNum).toBe(0);
});

test('a wall stops the steering until she runs again; then the first move only takes hold, and the next wall is harmless', () => {
  runOn([888, 1, 40, 40, 1, 1, 1]);
  const { worldPosition } = Role.ins.role;
  Bubble.ins.rainbowEnergyNum = 50;
  while (Bubble.ins.rainbowEnergyNum === 50) runFrames(1);
  runActing(1600, () => drag(-10));
  expect(worldPosition.x).toBe(0);
  const { z } = worldPosition;
  while (worldPosition.z === z) runFrames(1);
  const figures = pieces().find(isWall)?.getChild('obstacles', Node3D).children as Node3D[];
  expect(figures.find(({ active }) => active)?.worldPosition.y).toBeLessThan(-8); // it has made way
  expect(MoveForward.ins.speed).toBeGreaterThan(0);
  const places = [1, 2].map(() => {
    drag(-10);
    return worldPosition.x;
  });
  expect(places).toEqual([0, expect.closeTo(0.6)]);
  runMs(1300);
  expect(Bubble.ins.rainbowEnergyNum).toBe(40);
});

test('nothing that she touches after her defeat sets her running again', () => {
  runOn([888, 1, 40, 102, 1, 1, 1, 1]);
  runMs(4000);
  const { worldPosition } = Role.ins.role;
  const gate = pieces().find(({ name }) => name.startsWith('ZhangaiBian_03')) as Node3D;
  const { z } = worldPosition;
  Role.ins.skin.find('box')?.getScript(RoleScript)?.onTriggerEnter(gate);
  runMs(1000);
  expect({ z: worldPosition.z, color: Role.ins.colorIndex }).toEqual({ z, color: 1 });
});

test('a revive after a fall puts her behind the hole', () => {
  runOn([888, 1, 64, 1, 1, 1, 1, 1]);
  const { role, skin, camera } = Role.ins;
  runMs(4000);
  expect(heard.get(GameEvent.Resurgence)).toEqual([['drop']]);
  const { x, y, z } = role.worldPosition;
  expect({ x, y, skinY: skin.worldPosition.y, skinZ: skin.worldPosition.z, pitch: camera.angles.x }).toEqual({
    x: 0,
    y: -30,
    skinY: -30,
    skinZ: z,
    pitch: -25,
  });
  Role.ins.setState(RoleState.Resurgence, ['drop']);
  expect([role.worldPosition.y, role.worldPosition.z - z]).toEqual([0, expect.closeTo(20)]);
});

test('a revive behind a gate gives her its colour', () => {
  runOn([888, 1, 102, 64, 206, 1, 1, 1, 1]);
  runMs(5000);
  expect(Role.ins.colorIndex).toBe(3);
  Role.ins.setState(RoleState.Resurgence, ['drop']);
  expect(Role.ins.colorIndex).toBe(1);
});

test('a revive after a fall just before the stair puts her before it, and she climbs it', () => {
  runOn([888, 1, 1, 64, 999, 997]);
  runMs(5000);
  Role.ins.setState(RoleState.Resurgence, ['drop']);
  runMs(8000);
  expect(heard.get(GameEvent.victory)).toHaveLength(1);
});

test('a wall that she has just missed is no reason for praise once the next one has hit her', () => {
  runOn([888, 1, 40, 1, 1]);
  runMs(2000);
  const { role, skin } = Role.ins;
  const passed = new Node3D().set({ name: 'zhangai01' });
  passed.worldPosition.z = role.worldPosition.z - 1;
  const praise = () => skin.getChild('aura', Node3D).getScript(CloseShave)?.onTriggerExit(passed);
  Role.ins.setState(RoleState.Run);
  praise();
  expect(heard.get(GameEvent.closeShave)).toHaveLength(1);
  Role.ins.setState(RoleState.Defeated);
  praise();
  expect(heard.get(GameEvent.closeShave)).toHaveLength(1);
});

test('an effect is gone after three seconds', () => {
  runOn([888, 1, 1]);
  const effect = Effect3D.ins.play_Right(Role.ins.role.worldPosition);
  runMs(2900);
  expect(effect.parent?.name).toBe('effParent');
  runMs(200);
  expect(effect.destroyed).toBe(true);
});

test('ten right bubbles in a row are praised; a loss restarts the count', () => {
  runOn([888, 100, 11, 11, 11, 1, 1]);
  let isLost = false;
  runActing(6000, () => {
    if (isLost || Bubble.ins.rainbowEnergyNum < 7) return;
    isLost = true;
    Bubble.ins.rainbowEnergyNum -= 1;
  });
  expect(heard.get(GameEvent.streak)).toEqual([[10]]);
});

test('an obstacle that she has passed no longer stands between her and the camera', () => {
  runOn([888, 1, 41, 1, 1, 1]);
  const figure = () => Role.ins.scene.getChild('roadParent', Node3D).search('obstacles');
  const heights: number[] = [];
  runActing(3000, () => {
    const look = figure()?.children.find(({ active }) => active) as Node3D | undefined;
    const distance = look ? Role.ins.role.worldPosition.z - look.worldPosition.z : 0;
    if (look && distance > 9 && distance < 30) heights.push(look.worldPosition.y);
  });
  expect(heights.length).toBeGreaterThan(10);
  expect(Math.max(...heights)).toBeLessThan(-7);
});

test.each([
  ['runs past a spring board', 0, 0],
  ['takes it', 8, 3],
])('bubbles in the air are only reached by a jump: she %s', (_, x, count) => {
  runOn([888, 1, 62, 1, 1, 1, 1]);
  const { role } = Role.ins;
  const above = () =>
    pieces().filter(({ name, scale, worldPosition }) => name.startsWith('paopao') && scale.x && worldPosition.y > 8);
  runActing(1500, () => {
    role.worldPosition.x = x;
  });
  expect(above()).toHaveLength(3);
  const energy = Bubble.ins.rainbowEnergyNum;
  runMs(1200);
  expect(Bubble.ins.rainbowEnergyNum - energy).toBeGreaterThanOrEqual(count);
  if (!x) expect(above()).toHaveLength(0);
});

test.each([
  ['a pit in one lane', 67, { across: 2, along: 6 }],
  ['a pit that widens to two lanes', 74, { across: 4, along: 6 }],
  ['a gap over the whole road', 5, { across: 6, along: 8 }],
])('walls stand around %s, and none inside it', (_, segment, walls) => {
  runOn([888, segment, 1, 1]);
  const trim = Role.ins.segments[1].find('trim')?.children as Node3D[];
  const turns = trim.filter(({ name }) => name === 'brink').map(({ angles }) => Math.abs(Math.round(angles.y)));
  const along = turns.filter((turn) => turn === 90).length;
  expect({ across: turns.length - along, along }).toEqual(walls);
});

test('a spring board carries her over a gap without any road', () => {
  runOn([888, 1, 5, 1, 1, 1, 1]);
  runMs(3500);
  expect(heard.has(GameEvent.Resurgence)).toBe(false);
  expect(Role.ins.role.worldPosition.z).toBeGreaterThan(130);
});

test('in a sprint nothing stops her and every bubble is right; then she has the colour of the last gate', () => {
  runOn([888, 1, 40, 102, 64, 11, 11, ...Array(20).fill(1)], MoveForwardArgs.sprint);
  runMs(6900);
  expect({
    isSprint: MoveForward.ins.isSprint,
    color: Role.ins.colorIndex,
    energy: Bubble.ins.rainbowEnergyNum,
  }).toEqual({ isSprint: true, color: 4, energy: 13 });
  while (MoveForward.ins.isSprint) runFrames(1);
  expect(Role.ins.colorIndex).toBe(3);
});

test('she stays down when she is struck while a sprint fades', () => {
  runOn([888, 1, ...Array(20).fill(1), 40, 1, 1, 1], MoveForwardArgs.sprint);
  runMs(1500);
  while (MoveForward.ins.isSprint) runFrames(1);
  Bubble.ins.rainbowEnergyNum = 50;
  Role.ins.setState(RoleState.Wall);
  runMs(600);
  expect(Role.ins.skin.getScript(Animator)?.state).toBe('fall');
});

test('an abandoned run has no effect on the home screen', () => {
  runOn([888, 1, 11, 11, 40, 1, 1, 1]);
  runMs(2000);
  Role.ins.setState(RoleState.Defeated);
  expect(Defeated.ins.isDefeated).toBe(true); // the offer to go on would come a second later
  Control3D.showMainScene();
  runMs(5000);
  expect(Role.ins.role.worldPosition.z).toBe(0);
  expect(heard.has(GameEvent.Resurgence)).toBe(false);
});

test('an endless run doesn’t end, and gets faster', () => {
  const faults = vi.spyOn(console, 'log');
  GameData.Level.mode = LevelMode.endless;
  Control3D.showEndLess();
  Control3D.start();
  VynEvent.register(GameEvent.Resurgence, heard, (reason) => Role.ins.setState(RoleState.Resurgence, [reason]));
  runActing(90_000, steerWell());
  GameData.Level.mode = LevelMode.common;
  const [segments] = heardLast(GameEvent.roadIndex) as number[];
  expect(segments).toBeGreaterThan(30);
  expect(MoveForward.ins.speedBase).toBeCloseTo(0.82 + (segments - 3) * 0.03);
  expect(faults).not.toHaveBeenCalledWith(expect.stringMatching(/Road_/), expect.anything());
});

/** Returns a function by which the bot steers. */
function steerWell(): () => void {
  const player = new Player(SKILLS.perfect, Role.ins);
  return () => {
    if (!Bubble.ins.isDestination) drag(player.move());
  };
}

function drag(offset: number): void {
  finger += offset;
  fingers.move(1, finger, 600);
}

let finger = 288;
