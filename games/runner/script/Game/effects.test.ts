import { readFileSync } from 'node:fs';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Box, clock, files, Label, stage } from '#engine';
import { runFrames } from '#testing';
import { path } from '#tools';
import type { Resource } from '../../vyn/preLoad';
import { VynCurrency, VynEff2D } from '../../vyn/vyn';
import * as GameData from './data/gameData';
import { ResType } from './enums';
import { GameAni2D } from './gameAni2D';
import { GameEff2D } from './gameEff2D';
import { GameRes } from './resources';

let screen: Box;
const at = { x: 200, y: 200 };

beforeAll(() => {
  stage.fit(576, 360, 640, 2);
  for (const url of [...Object.values(VynEff2D.SkinUrl), 'Game/UI/img_icon_money_01.png']) files.put(url, null);
  for (const table of Object.values(GameRes.Json) as Resource[]) {
    table.dataArr = JSON.parse(readFileSync(path(`games/runner/assets/GameData/${table.url}.json`), 'utf8')).RECORDS;
  }
  new GameData.Init();
  const counter = { appearScene: [] };
  new VynCurrency.Init({
    Gold: counter,
    Diamond: counter,
    Stamina: { ...counter, maxNum: 50, addNumByTime: 5, addOnceByTime: 300_000 },
  });
});

beforeEach(() => {
  screen?.destroy();
  screen = stage.add(new Box());
});

test.each<[string, () => void, frames: number, pieces: number]>([
  ['ten bursts of confetti', () => GameEff2D.interfacePointJet(screen), 100, 200],
  ['the first burst', () => GameEff2D.interfacePointJet(screen), 7, 20],
  ['a ring of flowers', () => GameEff2D.circleFlowe(screen), 1, 270],
  ['an opened chest', () => GameEff2D.oneFireworks2(screen, at), 1, 20],
  ['an explosion that waits', () => GameEff2D.circleExplode(screen, at, 1000), 50, 0],
])('%s', (_, play, frames, pieces) => {
  const add = vi.spyOn(screen, 'add');
  play();
  runFrames(frames);
  expect(add).toHaveBeenCalledTimes(pieces);
});

test('two victories throw twice as much', () => {
  const add = vi.spyOn(screen, 'add');
  GameEff2D.interfacePointJet(screen);
  GameEff2D.interfacePointJet(screen);
  runFrames(7);
  expect(add).toHaveBeenCalledTimes(40);
});

test('stars twinkle until their owner has enough', () => {
  const add = vi.spyOn(screen, 'add');
  const owner = {};
  GameEff2D.bothBlinkOnSprite1(screen, at, owner);
  expect(add).toHaveBeenCalledTimes(2);
  runFrames(50);
  clock.stopAll(owner);
  const stars = add.mock.calls.length;
  expect(stars).toBeGreaterThanOrEqual(4);
  runFrames(100);
  expect(add).toHaveBeenCalledTimes(stars);
});

test.each<[string, ID: number, amount: number | undefined, steps: number, isDone: boolean, gain: number]>([
  ['diamonds fly and are paid', ResType.Diamond, 50, 14, true, 50],
  ['without an amount it is all show', ResType.Diamond, undefined, 14, true, 0],
  ['an outfit doesn’t fly', 201, 1, 0, false, 0],
])('%s', (_, ID, amount, steps, isDone, gain) => {
  const before = VynCurrency.Diamond.num;
  const [step, done] = [vi.fn(), vi.fn()];
  GameAni2D.getRewardAni(ID, amount, step, done);
  runFrames(90);
  expect(step).toHaveBeenCalledTimes(steps);
  expect(done).toHaveBeenCalledTimes(isDone ? 1 : 0);
  expect(VynCurrency.Diamond.num - before).toBe(gain);
});

test('a text is typed behind what is there', () => {
  const label = screen.add(new Label().set({ text: 'A' }));
  const done = vi.fn();
  GameAni2D.charactersEffect(label, 'BCD', done);
  runFrames(15);
  expect(label.text).toBe('ABC');
  runFrames(6);
  expect([label.text, done.mock.calls.length]).toEqual(['ABCD', 1]);
});
