/*
 * Checks the colour helpers by the `addColor` that a picture shows after a given number of frames.
 */
import { expect, test, vi } from 'vitest';
import { Picture } from '#engine';
import { runFrames } from '#testing';
import * as VynColor from './color';

test('colours are written as texts and read from numbers', () => {
  expect(VynColor.RGBToHexString(255, 128, 0)).toBe('#ff8000');
  expect(VynColor.RGBToHexString(10, 11, 12)).toBe('#0a0b0c');
  expect(VynColor.hexStringToRGB(0xff8000)).toEqual([255, 128, 0]);
  // The "#" makes `Number` return NaN, which the bit operations turn into 0.
  expect(VynColor.hexStringToRGB('#ff8000')).toEqual([0, 0, 0]);
});

test('a colour vanishes after its time, unless another one has taken its place', () => {
  const star = new Picture();
  VynColor.colour(star, [255, 0, 0, 1], 500);
  runFrames(20);
  VynColor.colour(star, [0, 0, 255, 1], 500);
  runFrames(20);
  expect(star.addColor).toBe(0x0000ff);
  runFrames(20);
  expect(star.addColor).toBe(0);
});

test('a flash rises, falls and calls back', () => {
  const star = new Picture();
  const done = vi.fn();
  VynColor.changeOnce(star, [255, 0, 102], 10, done);
  runFrames(5);
  // Five of ten steps: red is 5 × 25.5 = 127.5, rounded to 0x80, and blue is 5 × 10.2 = 51, or
  // 0x33.
  expect(star.addColor).toBe(0x800033);
  runFrames(5);
  expect(star.addColor).toBe(0xff0066);
  runFrames(9);
  expect(done).not.toHaveBeenCalled();
  runFrames(1);
  expect(done).toHaveBeenCalledOnce();
  expect(star.addColor).toBe(0);
});

test('a second drift starts from where the first one was', () => {
  const star = new Picture();
  // Equal limits leave the random target no choice, so the steps can be foretold.
  VynColor.changeConstant(star, [100, 0, 0], [100, 0, 0], 10);
  VynColor.colour(star, [0, 0, 0]);
  VynColor.changeConstant(star, [100, 200, 0], [100, 200, 0], 10);
  runFrames(5);
  expect(star.addColor).toBe(0x326400);
  // The drift stands at 50, 100, 0, so five frames to black take 10 and 20 off per frame: 40, 80,
  // 0 comes next.
  VynColor.changeConstant(star, [0, 0, 0], [0, 0, 0], 5);
  runFrames(1);
  expect(star.addColor).toBe(0x285000);
  runFrames(20);
  expect(star.addColor).toBe(0);
});
