import { expect, test } from 'vitest';
import { clock, step } from '../../frame';
import { pace } from '../../start';
import { Node3D } from '../node3d';
import { view } from './view';

/** The positions at which a runner is drawn, frame by frame, after the first second. */
function drawn(rate: number, run: (runner: Node3D) => void): number[] {
  const runner = new Node3D();
  clock.every(16, runner, () => run(runner));
  const positions: number[] = [];
  for (let frame = 0; frame < rate * 3; frame += 1) {
    const length = pace.step(1000 / rate);
    if (length > 0) step(length);
    view.beginFrame();
    positions.push(view.poseOf(runner).elements[14]);
  }
  clock.stopAll(runner);
  return positions.slice(rate);
}

test.each([
  [48, 0, 0],
  [50, 0, 0],
  [60, 0, 0],
  [72, 0, 0],
  [75, 0, 0],
  [90, 0, 0],
  [120, 0, 0],
  [120, 0, 100],
  [120, 100, 0],
])('steady motion is drawn evenly on a %s Hz screen, turning by %s and %s degrees a step', (rate, roll, spin) => {
  const positions = drawn(rate, (runner) => {
    runner.rotate(roll, 0, spin);
    runner.translate(0, 0, 0.82);
  });
  const moves = positions.slice(1).map((position, i) => position - positions[i]);
  const even = (0.82 * 60) / rate;
  expect(Math.max(...moves.map((move) => Math.abs(move - even)))).toBeLessThan(even / 100);
});

test('a node that suddenly faces another way is drawn at its latest position', () => {
  const positions = drawn(120, (runner) => {
    runner.rotate(0, 100, 0);
    runner.translate(0, 0, 1);
  });
  expect(positions.filter((position) => Math.abs(position - Math.round(position)) > 0.001)).toEqual([]);
});

test('a teleport is not interpolated', () => {
  const positions = drawn(120, (runner) => {
    const isBack = runner.position.z > 50;
    runner.translate(0, 0, isBack ? -50 : 0.5);
  });
  const back = positions.findIndex((position, i) => position < positions[i - 1]);
  expect(positions[back - 1] - positions[back]).toBeGreaterThan(49);
});
