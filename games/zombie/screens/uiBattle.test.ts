import { beforeAll, beforeEach, expect, test } from 'vitest';
import { type Box, type Digits, fingers, Label, type Model, type Node3D } from '#engine';
import { runFrames, runMs } from '#testing';
import { battleClock } from '../battle/battleClock';
import { begin, fireAt, GIANT_TYPE, kill, openBattle, place, untilThereAre, untilType } from '../battle/testBattle';
import { GameData } from '../framework/gameData';
import { newGun } from '../framework/playerData';
import { plugins } from '../framework/plimsyCenter';
import { stage } from '../framework/stage';
import { reloadFrames } from '../framework/tables';
import type { uiBattle } from './uiBattle';

/* The battle screen, and aiming by fingers. */

const { game } = plugins;
let screen: uiBattle;

beforeAll(async () => {
  screen = await openBattle();
});

beforeEach(() => begin());

const lightOfArena = () => (GameData.docker.search('near') as Model).material;

test('a beginner is shown how to shoot until he drags, also while his taps hit, and all are warned of an arrival', () => {
  const { guide, danger } = screen._view;
  const [zombie] = untilThereAre(1);
  zombie.hp = 1e6;
  runFrames(40);
  for (let tap = 0; tap < 5; tap += 1) {
    fingers.press(1, 360, 700);
    fingers.move(1, 366, 700);
    fireAt(zombie, 'ZombieCollider', 5);
    fingers.lift(1, 366, 700);
    kill(untilThereAre(2)[1]);
    expect({ guide: guide.visible, danger: danger.visible }).toEqual({ guide: true, danger: false });
  }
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

test('a player who drags like the hand of the hint hits the head', () => {
  const { guide, hand, crosshair } = screen._view;
  const [zombie] = untilThereAre(1);
  battleClock.stopAll(game); // the zombie stands still, and no other comes
  const positions: number[][] = [];
  for (let frame = 0; frame < 150; frame += 1) {
    runFrames(1);
    if (guide.visible) positions.push([hand.x, hand.y]);
  }
  const [first, last] = [positions[0], positions[80]]; // the hand has arrived, and rests
  zombie.hp = 1e6;
  fingers.press(1, 360, 700);
  for (let fraction = 0.02; fraction <= 1; fraction += 0.02) {
    fingers.move(1, 360 + fraction * (last[0] - first[0]), 700 + fraction * (last[1] - first[1]));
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

test.each([true, false])('the crosshair is gone when a battle has ended, won: %s, until the next one', (won) => {
  const { crosshair } = screen._view;
  expect(crosshair.visible).toBe(true);
  if (won) game.end(true);
  else place(untilThereAre(1)[0], -2.9);
  runFrames(150);
  expect(crosshair.visible).toBe(false);
  begin();
  expect(crosshair.visible).toBe(true);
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
  const news = () =>
    (screen._view.numbers.children as Box[]).flatMap((box) => (box instanceof Label ? [box.text] : []));
  runMs(1500);
  expect(news()).toEqual([]);
  begin({ GunList: [newGun(1), { id: 2, level: [2, 2, 2] }] });
  runMs(1000);
  expect(news().map((text) => text.slice(0, 2))).toEqual(['伤害', '射速', '换弹']);
  expect(news()[0]).toBe(`伤害 ${GameData.getGunConfig(2).dmg}→${GameData.gunInfo.dmg}`);
  runMs(1500);
  expect(news()).toEqual([]); // nothing hangs over the battle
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

test('the mark over a zombie that is about to arrive covers no number of its hits', () => {
  const { children, alarm, numbers } = screen._view;
  expect(children.indexOf(alarm)).toBeLessThan(children.indexOf(numbers));
});

test('while a giant lives, a gloom lies over the arena and its health is shown; a restart ends that, too', () => {
  begin({ Level: 5 });
  const { color } = lightOfArena();
  const giant = untilType(GIANT_TYPE);
  runMs(1000);
  expect(screen._view.giant.visible).toBe(true);
  expect(lightOfArena().color).not.toBe(color);
  kill(giant);
  runMs(1000);
  expect(lightOfArena().color).toBe(color);
  expect(screen._view.giant.visible).toBe(false);
  game.restart();
  game.start();
  untilType(GIANT_TYPE);
  runMs(1000);
  game.restart();
  expect(lightOfArena().color).toBe(color);
});

test.each([
  ['the health of a giant', true],
  ['the hint on how to shoot', false],
])('the shout for a row of head shots never covers %s', (_, isAimed) => {
  const { giant, guide } = screen._view;
  const bar = isAimed ? giant : (guide.children as Box[])[2];
  const zombies = untilThereAre(6).slice(0, 6);
  let highest = stage.height;
  for (const zombie of zombies) {
    game.isAimed = isAimed;
    stage.emit('shootWithCross'); // ends the hint for a player who has aimed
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

test('a zombie that was hit has a health bar until it is dead', () => {
  const { bars } = screen._view;
  const [zombie] = untilThereAre(2);
  zombie.shootedFun(zombie.hp / 2, {}, false);
  runFrames(60);
  expect(bars.children.length).toBe(1);
  const full = bars.children[0] as Box;
  const rest = full.children[0] as Box;
  expect(rest.width / full.width).toBeCloseTo(0.5, 1);
  kill(zombie);
  runFrames(1);
  expect(bars.children.length).toBe(0);
});

const PLATES = ['levelBar', 'lifePlate', 'zombiePlate', 'time', 'bulletPlate'] as const;
test.each(PLATES)('a finger on %s aims, too', (name) => {
  runMs(2000); // until the level's sign is in its place
  const plate: Box = screen._view[name];
  const { x, y } = plate.toStage({ x: plate.width / 2, y: plate.height / 2 });
  fingers.press(1, x, y);
  expect(screen._MouseDown).toBe(true);
  fingers.loseAll();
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
