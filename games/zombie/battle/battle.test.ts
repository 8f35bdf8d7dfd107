import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { type Box, clock, type Digits, files, fingers, Label, type Model, Node3D, Prefab } from '#engine';
import { runFrames, runMs } from '#testing';
import { loadGame } from '../bots/headless';
import { GameData } from '../framework/gameData';
import { newGun, PlayerData } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { PlimsyTools } from '../framework/plimsyTools';
import { stage } from '../framework/stage';
import { reloadFrames } from '../framework/tables';
import type { uiBattle } from '../screens/uiBattle';
import { setWeather } from './weather';
import type { ZombieScript } from './zombieScript';

/** The rules of a battle, on the game's own models and tables. */

const GIANT = 12;

let screen: uiBattle;
let ends: boolean[];
const { game } = plugins;

beforeAll(async () => {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(plugins.ui, 'uiOpenGameEnd').mockReturnValue(); // there is no end screen here
  screen = await loadGame();
  stage.on('GameOver', null, (won: boolean) => ends.push(won));
});

beforeEach(() => {
  fingers.loseAll();
  ends = [];
  Object.assign(PlayerData, { Level: 1, GunNum: 2, GunList: [newGun(1), newGun(2)] });
  begin();
});

function begin(): void {
  game.restart();
  game.changeGun();
  game.start();
  screen.onShow();
}

/** Lets time pass until `count` zombies have come. */
function untilThereAre(count: number): ZombieScript[] {
  for (let frame = 0; game.zombieControlList.length < count; frame += 1) {
    if (frame > 3000) throw new Error('They never come.');
    runFrames(1);
  }
  return game.zombieControlList;
}

/** Lets time pass until a zombie of that type comes. The others die at once. */
function untilType(type: number): ZombieScript {
  for (let frame = 0; frame < 3000; frame += 1) {
    const found = game.zombieControlList.find(({ zombieType }) => zombieType === type);
    if (found) return found;
    game.zombieControlList.forEach(kill);
    runFrames(1);
  }
  throw new Error('It never comes.');
}

function place({ owner }: ZombieScript, z: number): void {
  owner.position.set(0, 0, z);
}

const kill = (zombie: ZombieScript) => zombie.shootedFun(1e6, {}, false);

const lightOfArena = () => (GameData.docker.search('near') as Model).material;

/** Holds a finger still for some frames, with the crosshair on a part of a zombie. */
function fireAt({ owner }: ZombieScript, part: string, frames: number): void {
  for (let frame = 0; frame < frames; frame += 1) {
    const { x, y } = GameData.camera.toClient(owner.search(part) as Node3D);
    game.shoot(x, y);
    runFrames(1);
  }
}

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
  ['a giant', 5, GIANT],
])('%s stands at its spawn point for 100 ms, then walks straight at the player', (_, level, type) => {
  PlayerData.Level = level;
  begin();
  const { owner, speed } = untilType(type);
  const { x, z } = owner.position;
  expect(GameData.zombiePos.some((place) => place.x === x && place.z === z)).toBe(true);
  runFrames(5);
  expect(owner.position).toMatchObject({ x, y: 0, z });
  runFrames(60);
  expect(owner.position.x / owner.position.z).toBeCloseTo(x / z);
  expect(Math.hypot(x, z) - Math.hypot(owner.position.x, owner.position.z)).toBeCloseTo(0.6 * speed, 1);
});

test('a beginner is shown how to shoot until he aims, and everybody is warned of an arrival', () => {
  const { guide, danger } = screen._view;
  const [zombie] = untilThereAre(1);
  zombie.hp = 1e6;
  runFrames(40);
  expect({ guide: guide.visible, danger: danger.visible }).toEqual({ guide: true, danger: false });
  fingers.press(1, 360, 700);
  fingers.move(1, 300, 700);
  runFrames(1);
  expect(guide.visible).toBe(false);
  fingers.loseAll();
  place(zombie, -5);
  runFrames(1);
  expect(danger.visible).toBe(true);
  kill(zombie);
  runFrames(1);
  expect(danger.visible).toBe(false);
});

test('who drags like the hand of the hint hits the head', () => {
  const { guide, hand, crosshair } = screen._view;
  const [zombie] = untilThereAre(1);
  clock.stopAll(game); // it stands still, and no other comes
  const places: number[][] = [];
  for (let frame = 0; frame < 150; frame += 1) {
    runFrames(1);
    if (guide.visible) places.push([hand.x, hand.y]);
  }
  const [first, last] = [places[0], places[80]]; // it has arrived, and rests
  zombie.hp = 1e6;
  fingers.press(1, 360, 700);
  for (let part = 0.02; part <= 1; part += 0.02) {
    fingers.move(1, 360 + part * (last[0] - first[0]), 700 + part * (last[1] - first[1]));
    runFrames(1);
  }
  runFrames(1); // the crosshair is a frame late
  const head = GameData.camera.toStage(zombie.owner.search('HeadCollider') as Node3D);
  expect(Math.hypot(head.x - crosshair.x, head.y - crosshair.y)).toBeLessThan(15);
  const before = zombie.hp;
  runFrames(60);
  fingers.loseAll();
  expect(zombie.hp).toBeLessThanOrEqual(before - 3 * GameData.gunInfo.dmg);
});

test('a ring at the crosshair fills while the gun is reloaded', () => {
  const { reload } = screen._view.crosshair;
  const frames = reloadFrames(GameData.gunInfo);
  game.BulletNumber = 0;
  game.reloadBullets();
  runFrames(Math.round(frames / 2));
  expect(reload.visible).toBe(true);
  expect(game.reloaded).toBeCloseTo(0.5, 1);
  runFrames(frames);
  expect(reload.visible).toBe(false);
  expect(game.BulletNumber).toBe(GameData.gunInfo.bullets);
});

test('a battle begins with what upgrades have changed since the last one', () => {
  const told = () =>
    (screen._view.numbers.children as Box[]).flatMap((box) => (box instanceof Label ? [box.text] : []));
  runMs(1500);
  expect(told()).toEqual([]);
  PlayerData.GunList[1].level = [2, 2, 2];
  begin();
  runMs(1000);
  expect(told().map((text) => text.slice(0, 2))).toEqual(['伤害', '射速', '换弹']);
  expect(told()[0]).toBe(`伤害 ${GameData.getGunConfig(2).dmg}→${GameData.gunInfo.dmg}`);
  runMs(1500);
  expect(told()).toEqual([]); // nothing hangs over the battle
});

test('each hit shows its damage: from the body it rises, from the head it also grows, and both leave', () => {
  const [zombie] = untilThereAre(1);
  zombie.hp = 1e6;
  zombie.shootedFun(13, {}, false);
  zombie.shootedFun(13, {}, true);
  const [body, head] = screen._view.numbers.children as Box[];
  const damageOf = ({ children }: Box) => (children[0] as Digits).value;
  expect({ body: damageOf(body), head: damageOf(head) }).toEqual({ body: '-13', head: '-39' });
  const { y } = body;
  runMs(300);
  expect({ body: y - body.y, head: y - head.y }).toEqual({ body: expect.closeTo(30, 0), head: expect.closeTo(30, 0) });
  expect(head.scaleX).toBeCloseTo(2);
  runMs(450);
  expect({ body: body.destroyed, head: head.destroyed }).toEqual({ body: true, head: true });
});

test('weather that was still loading comes with the next look at the same place', () => {
  const snow = new Node3D().set({ name: 'TestSnow' });
  const file = vi.spyOn(files, 'get').mockReturnValue(null);
  setWeather('Snow', new Node3D());
  file.mockReturnValue(new Prefab(snow));
  setWeather('Snow', new Node3D());
  file.mockRestore();
  expect(GameData.scene?.children.filter(({ name }) => name === 'TestSnow').length).toBe(1);
});

test('while a giant lives, dusk has fallen and its health is shown; a restart ends that, too', () => {
  PlayerData.Level = 5;
  begin();
  const { color } = lightOfArena();
  const giant = untilType(GIANT);
  runMs(1000);
  expect(screen._view.giant.visible).toBe(true);
  expect(lightOfArena().color).not.toBe(color);
  kill(giant);
  runMs(1000);
  expect(lightOfArena().color).toBe(color);
  expect(screen._view.giant.visible).toBe(false);
  game.restart();
  game.start();
  untilType(GIANT);
  runMs(1000);
  game.restart();
  expect(lightOfArena().color).toBe(color);
});

test('the shout for a row of head shots never covers the health of a giant', () => {
  const bar = screen._view.giant;
  const zombies = untilThereAre(6);
  let highest = stage.height;
  for (const zombie of zombies) {
    zombie.shootedFun(1e6, {}, true);
    for (let frame = 0; frame < 70; frame += 1) {
      runFrames(1);
      const shout = (screen._view.numbers.children as Box[]).find(({ children }) => children.length > 1);
      const word = shout?.children[0] as Box | undefined;
      if (shout && word && frame > 10) highest = Math.min(highest, shout.y - (shout.scaleY * word.height) / 2);
    }
  }
  expect(highest).toBeLessThan(stage.height);
  expect(highest).toBeGreaterThan(bar.y + bar.height / 2);
});

test('a new zombie costs no more in a level far beyond the last table row', () => {
  PlayerData.Level = 1e6;
  const look = vi.spyOn(GameData, 'getLevelConfig');
  begin();
  untilThereAre(1);
  expect(look.mock.calls.length).toBeLessThan(100);
  look.mockRestore();
});

test('a hit zombie shows what it can still take, until it is dead', () => {
  const { bars } = screen._view;
  const [zombie] = untilThereAre(2);
  zombie.shootedFun(zombie.hp / 2, {}, false);
  runFrames(60);
  expect(bars.children.length).toBe(1);
  const [full, rest] = [bars.children[0] as Box, bars.children[0].children[0] as Box];
  expect(rest.width / full.width).toBeCloseTo(0.5, 1);
  kill(zombie);
  runFrames(1);
  expect(bars.children.length).toBe(0);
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

test('the last corpse wins the battle when it is removed, once', () => {
  const total = GameData.zombieCount;
  for (let killed = 0; killed < total - 1; killed += 1) kill(untilThereAre(killed + 1)[killed]);
  const last = untilThereAre(total)[total - 1];
  runFrames(71);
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
  plugins.game.pause();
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

test('a step of the finger beyond the limits is left out whole, the other axis still moves', () => {
  const gun = game.gunObject as Node3D;
  const { x } = gun.angles;
  game.rotate(-10, 1000, screen._view.crosshair);
  expect(gun.angles.y).toBe(0);
  expect(gun.angles.x).toBeCloseTo(x - 0.8);
});

test('a finger that slides onto a button keeps its aim, and a second one changes nothing', () => {
  const gun = game.gunObject as Node3D;
  fingers.press(1, 360, 700);
  runFrames(1);
  fingers.press(2, 100, 700);
  fingers.move(2, 300, 700);
  runFrames(1);
  expect(gun.angles.y).toBe(0);
  fingers.move(1, 66, 112);
  runFrames(1);
  expect(gun.angles.y).toBeCloseTo(0.12 * 294 * stage.clientScale);
  fingers.lift(1, 66, 112);
  fingers.loseAll();
  expect(GameData.gamePause).toBe(false);
});
