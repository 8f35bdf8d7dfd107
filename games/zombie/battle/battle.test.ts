import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Camera, clock, FRAME, files, fingers, Node3D, Prefab, step } from '#engine';
import { runFrames, runMs } from '#testing';
import { GameData } from '../framework/gameData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import type { uiBattle } from '../screens/uiBattle';
import { begin, fireAt, GIANT_TYPE, kill, openBattle, place, untilThereAre, untilType } from './testBattle';
import { setWeather } from './weather';

/* The rules of a battle. */

const { game } = plugins;
let screen: uiBattle;
let ends: boolean[];

beforeAll(async () => {
  screen = await openBattle();
  stage.on('GameOver', null, (won: boolean) => ends.push(won));
});

beforeEach(() => {
  ends = [];
  begin();
});

test('a body hit costs the damage, a head hit three times as much, and each a bullet', () => {
  const [zombie] = untilThereAre(1);
  const { dmg, bullets } = GameData.gunInfo;
  zombie.hp = 1e6;
  const before = zombie.hp;
  fireAt(zombie, 'ZombieCollider', 2);
  expect(zombie.hp).toBe(before - dmg);
  runMs(1000);
  fireAt(zombie, 'HeadCollider', 2);
  expect(zombie.hp).toBe(before - 4 * dmg);
  expect(game.BulletNumber).toBe(bullets - 2);
});

test('the gun fires again once it has cooled down, and at nothing but zombies', () => {
  const [zombie] = untilThereAre(1);
  zombie.hp = 1e6;
  game.shoot(20, 20);
  expect(game.BulletNumber).toBe(GameData.gunInfo.bullets);
  const shots: number[] = [];
  stage.on('shootWithCross', shots, () => shots.push(clock.now));
  fireAt(zombie, 'ZombieCollider', 200);
  stage.offAll(shots);
  const gap = shots[1] - shots[0];
  expect(gap / 1000).toBeGreaterThan(GameData.gunInfo.cd);
  expect(gap / 1000).toBeLessThan(GameData.gunInfo.cd + 1.1 / 60);
});

test.each([
  ['a zombie', 1, 1],
  ['a giant', 5, GIANT_TYPE],
])('%s stands at its spawn point for 100 ms, then walks straight at the player', (_, level, type) => {
  begin({ Level: level });
  const { owner, speed } = untilType(type);
  const { x, z } = owner.position;
  expect(GameData.zombiePos.some((point) => point.x === x && point.z === z)).toBe(true);
  runFrames(5);
  expect(owner.position).toMatchObject({ x, y: 0, z });
  runFrames(60);
  expect(owner.position.x / owner.position.z).toBeCloseTo(x / z);
  expect(Math.hypot(x, z) - Math.hypot(owner.position.x, owner.position.z)).toBeCloseTo(0.6 * speed, 1);
});

test.each([
  ['won', true],
  ['lost', false],
])('a battle that is %s takes as long at 20 frames a second as at 60, and as many shots', (_, fires) => {
  const aim = vi.spyOn(game, 'rotate').mockImplementation((_x, _y, crosshair) => {
    const target = game.nextArrival;
    if (target) crosshair.set(GameData.camera.toStage(target.face));
  });
  const [fast, slow] = [FRAME, 3 * FRAME].map((frameMs) => {
    begin({ Level: 30, GunNum: 5, GunList: [{ id: 5, level: [5, 45, 50] }] });
    const { now } = clock;
    if (fires) fingers.press(1, 360, 700);
    for (ends = []; !ends.length && clock.now < now + 60_000; ) step(frameMs);
    expect(ends).toEqual([fires]);
    return { seconds: (clock.now - now) / 1000, shots: game.shots };
  });
  aim.mockRestore();
  expect(Math.abs(slow.seconds - fast.seconds)).toBeLessThan(0.05 * fast.seconds);
  expect(Math.abs(slow.shots - fast.shots)).toBeLessThanOrEqual(0.1 * fast.shots);
});

test('steady fire holds a zombie up as much at 20 frames a second as at 60', () => {
  const [fast, slow] = [FRAME, 3 * FRAME].map((frameMs) => {
    begin({ Level: 30, GunNum: 5, GunList: [{ id: 5, level: [1, 50, 50] }] });
    const [zombie] = untilThereAre(1);
    zombie.hp = 1e9;
    place(zombie, -30);
    const aim = vi.spyOn(game, 'rotate').mockImplementation((_x, _y, crosshair) => {
      crosshair.set(GameData.camera.toStage(zombie.face));
    });
    const end = clock.now + 3000;
    fingers.press(1, 360, 700);
    while (clock.now < end) {
      game.BulletNumber = 20;
      step(frameMs);
    }
    aim.mockRestore();
    return 30 - zombie.distance;
  });
  expect(slow / fast).toBeCloseTo(1, 1);
  expect(fast).toBeGreaterThan(1); // it walks on between the hits
});

test('a point ahead of a camera is projected to the middle of the stage, with its depth from the near to the far plane', () => {
  const camera = new Camera();
  const [near, far] = [camera.near, camera.far].map((metres) =>
    PlimsyTools.worldToScreenPoint(camera, { x: 0, y: 0, z: -metres }),
  );
  const middle = { x: stage.width / 2, y: stage.height / 2 };
  expect([near, far]).toEqual([0, 1].map((z) => ({ ...middle, z: expect.closeTo(z) })));
});

test('weather that was still loading comes when the arena is next built', () => {
  const snow = new Node3D().set({ name: 'TestSnow' });
  const file = vi.spyOn(files, 'get').mockReturnValue(null);
  setWeather('Snow', new Node3D());
  file.mockReturnValue(new Prefab(snow));
  setWeather('Snow', new Node3D());
  file.mockRestore();
  expect(GameData.scene?.children.filter(({ name }) => name === 'TestSnow').length).toBe(1);
});

test('a new zombie costs no more in a level far beyond the last table row', () => {
  const look = vi.spyOn(GameData, 'getLevelConfig');
  begin({ Level: 1e6 });
  untilThereAre(1);
  expect(look.mock.calls.length).toBeLessThan(100);
  look.mockRestore();
});

test('of two zombies under the crosshair the nearer is hit, also when it is a corpse, which costs the shot', () => {
  const [near, far] = untilThereAre(2);
  place(near, -8);
  place(far, -14);
  const hp = far.hp;
  kill(near);
  const { x, y } = GameData.camera.toClient(near.owner.search('ZombieCollider') as Node3D);
  game.shoot(x, y);
  expect({ bullets: game.BulletNumber, hp: far.hp }).toEqual({ bullets: GameData.gunInfo.bullets - 1, hp });
  expect(game.fire?.active).toBe(true);
});

test('the dead stay dead, whatever tells them to move', () => {
  const [zombie] = untilThereAre(1);
  zombie.shootedFun(1, {}, false);
  kill(zombie);
  const { z } = zombie.owner.position;
  zombie.startRun();
  zombie.stopRunFun();
  runFrames(30);
  expect({ z: zombie.owner.position.z, stopRun: zombie.stopRun }).toEqual({ z, stopRun: true });
  expect(GameData.killZombie).toBe(1);
});

test.each([0, 40, 100])('with %i frames between the last two deaths, the last corpse wins the battle, once', (gap) => {
  const total = GameData.zombieCount;
  for (let killed = 0; killed < total - 2; killed += 1) kill(untilThereAre(killed + 1)[killed]);
  const [secondLast, last] = untilThereAre(total).slice(-2);
  runFrames(71);
  kill(secondLast);
  runFrames(gap);
  kill(last);
  runFrames(69);
  expect(ends).toEqual([]);
  runFrames(200);
  expect(ends).toEqual([true]);
});

test('one bullet is one shot, and the camera turns with nothing but the aim', () => {
  const [zombie] = untilThereAre(1);
  const { fov } = GameData.camera;
  const sounds = vi.spyOn(PlimsyTools, 'playShootSound');
  GameData.zombieCount = 1;
  zombie.hp = 1;
  place(zombie, -12);
  zombie.owner.position.x = 4;
  fireAt(zombie, 'ZombieCollider', 30);
  expect(zombie.hp).toBeLessThanOrEqual(0);
  expect(sounds).toHaveBeenCalledTimes(1);
  expect(GameData.camera.fov).toBe(fov);
  expect(GameData.camera.angles).toMatchObject(GameData.cameraRotate);
  sounds.mockRestore();
});

test('a zombie that arrives takes the only life, stops the gun, and loses the battle 100 frames later', () => {
  const [zombie] = untilThereAre(1);
  runFrames(10);
  expect(screen._view.lives.text).toBe('1');
  place(zombie, -2.9);
  runFrames(2);
  expect(screen._view.lives.text).toBe('0');
  const before = zombie.hp;
  fireAt(zombie, 'ZombieCollider', 90);
  expect({ hp: zombie.hp, ends }).toEqual({ hp: before, ends: [] });
  runFrames(20);
  expect(ends).toEqual([false]);
});

test('a pause holds zombies, spawning and clock; a restart doubles none of them', () => {
  const [zombie] = untilThereAre(1);
  runMs(500);
  game.pause();
  const look = () => ({
    z: zombie.owner.position.z,
    clock: GameData.SurviveTime,
    zombies: game.zombieControlList.length,
  });
  const before = look();
  runMs(20_000);
  expect(look()).toEqual(before);

  game.restart();
  game.start();
  screen.onShow();
  runMs(9000);
  expect(GameData.SurviveTime).toBeCloseTo(9000, -2);
  const due = game.LevelConfig.reduce((sum, { count, time }) => sum + Math.min(count, Math.floor(9 / time)), 0);
  expect(game.zombieControlList.length).toBe(due);
});

test('a move of the finger that would pass a limit is ignored, not clamped; the other axis still turns', () => {
  const gun = game.gunObject as Node3D;
  const { x } = gun.angles;
  game.rotate(-10, 1000, screen._view.crosshair);
  expect(gun.angles.y).toBe(0);
  expect(gun.angles.x).toBeCloseTo(x - 0.8);
});
