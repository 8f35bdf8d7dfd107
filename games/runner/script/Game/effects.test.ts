/*
 * Plays the 2D effects and reward animations on a real stage, stepping the frames by hand. Tables
 * and currencies are set up once, while each test gets an empty screen. The particle tests collect
 * the pieces that appear on that screen and check that it is empty again afterwards.
 */
import { readFileSync } from 'node:fs';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Box, clock, files, Label, type Picture, stage } from '#engine';
import { runFrames } from '#testing';
import { path } from '#tools';
import type { Resource } from '../../vyn/preLoad';
import { VynCurrency, VynEff2D } from '../../vyn/vyn';
import * as GameData from './data/gameData';
import { GameAni2D } from './gameAni2D';
import { GameEff2D } from './gameEff2D';
import { ResType } from './gameEnum';
import { GameRes } from './resources';

let screen: Box;
const at = { x: 200, y: 200 };

beforeAll(() => {
  stage.fit(576, 360, 640, 2);
  for (const url of [...Object.values(VynEff2D.SkinUrl), 'Game/UI/img_icon_money_01.png']) files.put(url, null);
  for (const table of Object.values(GameRes.Json) as Resource[]) {
    table.dataArr = JSON.parse(readFileSync(path(`games/runner/assets/GameData/${table.url}.json`), 'utf8')).RECORDS;
  }
  // `getRewardAni` looks up its icon in the item table, so the tables have to exist.
  new GameData.Init();
  const counter = { appearScene: [] };
  new VynCurrency.Init({
    Gold: counter,
    Diamond: counter,
    Stamina: { ...counter, maxNum: 50, addNumByTime: 5, addOnceByTime: 300_000 },
  });
});

beforeEach(() => {
  // Takes leftover pieces of the previous test away, which would be counted otherwise. There is no
  // screen yet before the first test.
  screen?.destroy();
  screen = stage.add(new Box());
});

/** All pieces that a screen shows within a number of frames. */
function piecesSeen(frames: number): Picture[] {
  // A piece stays for many frames, and the set counts it once. Looking after every single frame
  // also catches those that come late or go early.
  const seen = new Set<Picture>();
  for (let frame = 0; frame < frames; frame += 1) {
    runFrames(1);
    for (const piece of screen.children) seen.add(piece as Picture);
  }
  return [...seen];
}

test.each<[string, () => void, pieces: number]>([
  ['a victory', () => GameEff2D.interfacePointJet(screen), 200],
  ['a ring of flowers', () => GameEff2D.circleFlowe(screen), 270],
  ['an explosion that waits', () => GameEff2D.circleExplode(screen, at, 1000), 40],
])('%s: all pieces come, and go again', (_, play, pieces) => {
  play();
  expect(piecesSeen(900)).toHaveLength(pieces);
  expect(screen.children).toHaveLength(0);
});

test('a chest bursts into dark, brown and grey splinters', () => {
  GameEff2D.oneFireworks2(screen, at);
  // One frame is enough here, because all 20 splinters (5 + 10 + 5) are there at once. Sorting
  // makes the order of their creation irrelevant.
  const colors = piecesSeen(1).map(({ addColor }) => addColor.toString(16));
  expect(colors.sort()).toEqual([...Array(5).fill('323232'), ...Array(10).fill('787878'), ...Array(5).fill('9c6337')]);
});

test('stars twinkle on both sides until their owner has enough', () => {
  const owner = {};
  GameEff2D.bothBlinkOnSprite1(screen, at, owner);
  const stars = piecesSeen(120);
  // The comparison gives true for stars on the left and false for the others, so a size of 2 means
  // that both sides have some.
  expect(new Set(stars.map(({ x }) => x < at.x)).size).toBe(2);
  // This only ends the supply of stars; those already on the screen get 600 frames to fade.
  clock.stopAll(owner);
  piecesSeen(600);
  expect(screen.children).toHaveLength(0);
});

// Of the 15 icons, 14 call `step` and the last one books the amount and calls `done`. An outfit
// has no counter to fly to, so the function returns at once and calls neither.
test.each<[string, ID: number, amount: number | undefined, steps: number, isDone: boolean, gain: number]>([
  ['diamonds fly and are paid', ResType.Diamond, 50, 14, true, 50],
  ['without an amount it is all show', ResType.Diamond, undefined, 14, true, 0],
  ['an outfit doesn’t fly', 201, 1, 0, false, 0],
])('%s', (_, ID, amount, steps, isDone, gain) => {
  // The balance carries over from one case to the next, so only the difference is checked.
  const before = VynCurrency.Diamond.num;
  const [step, done] = [vi.fn(), vi.fn()];
  GameAni2D.getRewardAni(ID, amount, step, done);
  runFrames(90);
  expect(step).toHaveBeenCalledTimes(steps);
  expect(done).toHaveBeenCalledTimes(isDone ? 1 : 0);
  expect(VynCurrency.Diamond.num - before).toBe(gain);
});

test('a typed text is appended to the old one', () => {
  const label = screen.add(new Label().set({ text: 'A' }));
  const done = vi.fn();
  // The letters are due at frames 0, 10 and 20: after 15 frames C is there but not D, and after 21
  // the last letter has also reported completion.
  GameAni2D.charactersEffect(label, 'BCD', done);
  runFrames(15);
  expect(label.text).toBe('ABC');
  runFrames(6);
  expect({ text: label.text, completions: done.mock.calls.length }).toEqual({ text: 'ABCD', completions: 1 });
});
