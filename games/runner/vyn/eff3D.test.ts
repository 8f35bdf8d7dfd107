import { expect, test, vi } from 'vitest';
import { step } from '../../../engine/frame';
import { FRAME } from '../../../engine/time/pace';
import { Node3D } from '../../../engine/world/node3d';
import { Particle } from './eff3D';

function pass(frames: number): void {
  for (let frame = 0; frame < frames; frame += 1) step(FRAME);
}

test('a spiral circles once a second while it rises, then fades', () => {
  const scene = new Node3D();
  const { box, mat } = Particle.spiral(scene, [5, 0, 0]);
  pass(15);
  expect(box?.position).toMatchObject({ x: expect.closeTo(5.5), y: expect.closeTo(0.3), z: expect.closeTo(0) });
  expect(mat.opacity).toBe(1);
  pass(75);
  expect(scene.children).toHaveLength(0);
});

test('each card stays flat and square, and removes itself', () => {
  const scene = new Node3D();
  Particle.explode(scene);
  const { box } = Particle.fade(scene, null, null, 10, 0.1, 0.05, null, null, [
    [1, 1, 1, 1],
    [1, 1, 1, 1],
  ]);
  pass(12);
  expect(box?.scale).toMatchObject({ x: 1.1, y: 1.1, z: 0 });
  Particle.starsShine(scene);
  pass(400);
  expect(scene.children).toHaveLength(0);
});

test('a change of phase takes effect in the same frame', () => {
  const caller = new Particle.Caller();
  caller.boxInit(new Node3D());
  const told: string[] = [];
  caller.appearFunc = () => caller.stateSwitch('m');
  caller.moveFunc = () => caller.stateSwitch('vinish');
  caller.vinishFunc = () => told.push('vinish');
  pass(2);
  expect(told).toEqual(['vinish', 'vinish']);
  expect(caller).toMatchObject({ appear: false, move: false, vinish: true, end: false });
});

test('a particle ends with its scene', () => {
  const scene = new Node3D();
  const caller = Particle.starsShine(scene);
  const appear = vi.fn();
  caller.appearFunc = appear;
  scene.destroy();
  pass(2);
  expect(appear).not.toHaveBeenCalled();
  const { time } = caller;
  pass(5);
  expect(caller.time).toBe(time);
});
