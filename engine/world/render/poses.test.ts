import { expect, test } from 'vitest';
import { clock, step } from '../../frame';
import { pace } from '../../start';
import { Node3D } from '../node3d';
import { view } from './view';

/** Where a runner is drawn, frame by frame, from the second second on. */
function drawn(rate: number, run: (runner: Node3D) => void): number[] {
  const runner = new Node3D();
  clock.every(16, runner, () => run(runner));
  const places: number[] = [];
  for (let frame = 0; frame < rate * 3; frame += 1) {
    const length = pace.step(1000 / rate);
    if (length > 0) step(length);
    view.beginFrame();
    places.push(view.poseOf(runner).elements[14]);
  }
  clock.stopAll(runner);
  return places.slice(rate);
}

test.each([60, 90, 120])('who runs steadily is drawn so on a %s Hz screen', (rate) => {
  const places = drawn(rate, (runner) => runner.translate(0, 0, 0.82));
  const ways = places.slice(1).map((place, i) => place - places[i]);
  const even = (0.82 * 60) / rate;
  expect(Math.max(...ways.map((way) => Math.abs(way - even)))).toBeLessThan(even / 100);
});

test('who is put elsewhere is never seen in between', () => {
  const places = drawn(120, (runner) => {
    const isBack = runner.position.z > 50;
    runner.translate(0, 0, isBack ? -50 : 0.5);
  });
  const back = places.findIndex((place, i) => place < places[i - 1]);
  expect(places[back - 1] - places[back]).toBeGreaterThan(49);
});
