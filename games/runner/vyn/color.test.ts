import { expect, test, vi } from 'vitest';
import { FRAME, Picture, step } from '#engine';
import * as VynColor from './color';

function pass(frames: number): void {
  for (let frame = 0; frame < frames; frame += 1) step(FRAME);
}

test('colours are written as texts and read from numbers', () => {
  expect([VynColor.RGBToHexString(255, 128, 0), VynColor.RGBToHexString(10, 11, 12)]).toEqual(['#ff8000', '#0a0b0c']);
  expect(VynColor.hexStringToRGB(0xff8000)).toEqual([255, 128, 0]);
  expect(VynColor.hexStringToRGB('#ff8000')).toEqual([0, 0, 0]);
});

test('a colour vanishes after its time, unless another one has taken its place', () => {
  const star = new Picture();
  VynColor.colour(star, [255, 0, 0, 1], 500);
  pass(20);
  VynColor.colour(star, [0, 0, 255, 1], 500);
  pass(20);
  expect(star.addColor).toBe(0x0000ff);
  pass(20);
  expect(star.addColor).toBe(0);
});

test('a flash rises, falls and tells', () => {
  const star = new Picture();
  const done = vi.fn();
  VynColor.changeOnce(star, [255, 0, 102], 10, done);
  pass(5);
  expect(star.addColor).toBe(0x800033);
  pass(5);
  expect(star.addColor).toBe(0xff0066);
  pass(9);
  expect(done).not.toHaveBeenCalled();
  pass(1);
  expect(done).toHaveBeenCalledOnce();
  expect(star.addColor).toBe(0);
});

test('a second drift starts from where the first one was', () => {
  const star = new Picture();
  VynColor.changeConstant(star, [100, 0, 0], [100, 0, 0], 10);
  VynColor.colour(star, [0, 0, 0]);
  VynColor.changeConstant(star, [100, 200, 0], [100, 200, 0], 10);
  pass(5);
  expect(star.addColor).toBe(0x326400);
  VynColor.changeConstant(star, [0, 0, 0], [0, 0, 0], 5);
  pass(1);
  expect(star.addColor).toBe(0x285000);
  pass(20);
  expect(star.addColor).toBe(0);
});
