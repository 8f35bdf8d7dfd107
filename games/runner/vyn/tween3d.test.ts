/*
 * Tests the 3D tweens by running frames or milliseconds by hand and then reading the node's place
 * or angles. They cover tweens that run together, stopping, destroyed nodes and the chained swings
 * of `rock`.
 */
import { expect, test, vi } from 'vitest';
import { eases, Node3D } from '#engine';
import { runFrames, runMs } from '#testing';
import * as VynAni3D from './tween3d';

function place({ worldPosition: { x, y, z } }: Node3D): number[] {
  return [x, y, z].map((value) => Math.round(value * 10) / 10);
}

test('a jump: height and distance are moved side by side, whatever pushes the node meanwhile', () => {
  const girl = new Node3D();
  const landed = vi.fn();
  VynAni3D.moveToY(girl, 20, 150, null, eases.quadOut, () =>
    VynAni3D.moveToY(girl, 0, 500, null, eases.quadIn, landed),
  );
  VynAni3D.moveZ(girl, 70, 650);
  // Nine frames are 150 ms, the whole way up. The pushes along z are lost, since each step counts
  // from the start: 70 * 150 / 650 = 16.2.
  for (let frame = 0; frame < 9; frame += 1) {
    girl.translate(0, 0, 5);
    runFrames(1);
  }
  expect(place(girl)).toEqual([0, 20, 16.2]);
  runMs(500);
  expect(place(girl)).toEqual([0, 0, 70]);
  expect(landed).toHaveBeenCalledOnce();
});

test('a stopped node stands still, and its callbacks aren’t called', () => {
  const girl = new Node3D();
  const done = vi.fn();
  VynAni3D.moveX(girl, 10, 200, null, null, done);
  // Still in its delay when the tweens are cleared at 100 ms, so the node never turns, while the
  // move stops halfway at 5.
  VynAni3D.rotateTo(girl, { x: 0, y: 90, z: 0 }, 100, null, null, done, 150);
  runMs(100);
  VynAni3D.ClearTween(girl);
  runMs(300);
  expect(place(girl)).toEqual([5, 0, 0]);
  expect(girl.angles.y).toBe(0);
  expect(done).not.toHaveBeenCalled();
});

test('without a duration a node moves at once; a destroyed node still calls back', () => {
  const girl = new Node3D();
  const done = vi.fn();
  VynAni3D.moveTo(girl, { x: 1, y: 2, z: 3 }, 0, null, null, done);
  // No frame has run yet: a duration of 0 sets the end within the call.
  expect(place(girl)).toEqual([1, 2, 3]);
  VynAni3D.moveTo(girl, { x: 0, y: 0, z: 0 }, 100, null, null, done);
  girl.destroy();
  runMs(100);
  expect(done).toHaveBeenCalledTimes(2);
});

test('rocking goes to one side, to the other and back', () => {
  const sign = new Node3D();
  const done = vi.fn();
  VynAni3D.rock(sign, { x: 0, y: 10, z: 0 }, 400, null, done);
  const seen: number[] = [];
  // The swings take 200 + 400 + 200 ms, which is 48 frames; four more leave room for the changes
  // between them.
  for (let frame = 0; frame < 52; frame += 1) {
    runFrames(1);
    seen.push(Math.round(sign.angles.y));
  }
  expect({ most: Math.max(...seen), least: Math.min(...seen), end: seen.pop() }).toEqual({
    most: 10,
    least: -10,
    end: 0,
  });
  expect(done).toHaveBeenCalledOnce();
});
