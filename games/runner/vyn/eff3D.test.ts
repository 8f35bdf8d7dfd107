/*
 * Checks the 3D particles by running frames by hand and looking at the scene. A particle removes
 * its box when it ends, so an empty `children` shows that it is gone.
 */
import { expect, test, vi } from 'vitest';
import { Node3D } from '#engine';
import { runFrames } from '#testing';
import { Particle } from './eff3D';

test('a spiral circles once a second while it rises, then fades', () => {
  const scene = new Node3D();
  const { box, mat } = Particle.spiral(scene, [5, 0, 0]);
  runFrames(15);
  // A quarter of the circle is done: x is a full radius of 0.5 off the centre, z is level with it,
  // and the box has risen by 0.02 a frame.
  expect(box?.position).toMatchObject({ x: expect.closeTo(5.5), y: expect.closeTo(0.3), z: expect.closeTo(0) });
  expect(mat.opacity).toBe(1);
  runFrames(75);
  expect(scene.children).toHaveLength(0);
});

test('each card stays flat and square, and removes itself', () => {
  const scene = new Node3D();
  Particle.explode(scene);
  // Two equal colours leave nothing to chance, so the drawn opacity is 1.
  const { box } = Particle.fade(scene, null, null, 10, 0.1, 0.05, null, null, [
    [1, 1, 1, 1],
    [1, 1, 1, 1],
  ]);
  runFrames(12);
  expect(box?.scale).toMatchObject({ x: 1.1, y: 1.1, z: 0 });
  Particle.starsShine(scene);
  runFrames(400);
  expect(scene.children).toHaveLength(0);
});

test('a change of phase takes effect in the same frame', () => {
  const caller = new Particle.Caller();
  caller.boxInit(new Node3D());
  const told: string[] = [];
  // The first letter of a phase is enough for `stateSwitch`.
  caller.appearFunc = () => caller.stateSwitch('m');
  caller.moveFunc = () => caller.stateSwitch('vinish');
  caller.vinishFunc = () => told.push('vinish');
  runFrames(2);
  // The first frame passes through all three phases and the second stays in `vinish`, which makes
  // two calls.
  expect(told).toEqual(['vinish', 'vinish']);
  expect(caller).toMatchObject({ appear: false, move: false, vinish: true, end: false });
});

test('a particle ends with its scene', () => {
  const scene = new Node3D();
  const caller = Particle.starsShine(scene);
  const appear = vi.fn();
  caller.appearFunc = appear;
  scene.destroy();
  runFrames(2);
  expect(appear).not.toHaveBeenCalled();
  // Read only now, because the tick that notices the destroyed box still counts itself before the
  // timer stops.
  const { time } = caller;
  runFrames(5);
  expect(caller.time).toBe(time);
});

// Equal bounds fix the random draws, and fractions such as 0.25 and 0.125 are exact in binary, so
// rounding can't shift the last frame.
test.each<[string, (scene: Node3D) => unknown, frames: number]>([
  // the frame in which a phase ends is the first of the next one
  ['a spiral', (scene) => Particle.spiral(scene, null, null, null, null, null, [1, 1], [0.25, 0.25]), 11],
  ['a splinter', (scene) => Particle.explode(scene, null, null, null, null, null, [1, 1], [0.125, 0.125]), 14],
  ['a card that is clear', (scene) => Particle.fade(scene, null, null, 0, 0, 0, null, null, [CLEAR, CLEAR]), 21],
  ['a star', (scene) => Particle.starsShine(scene, null, null, [0.5, 0.5], [2, 2], null, [0.25, 0.25]), 8],
])('%s lives its time', (_, emit, frames) => {
  const scene = new Node3D();
  emit(scene);
  runFrames(frames - 1);
  expect(scene.children).toHaveLength(1);
  runFrames(1);
  expect(scene.children).toHaveLength(0);
});

const CLEAR: [number, number, number, number] = [1, 1, 1, 0];

test('a step stops at its end and calls back from then on; an end of 0 is none', () => {
  const caller = new Particle.Caller();
  caller.boxInit(new Node3D(), null, null, null, null, [CLEAR, CLEAR]);
  const [faded, shrunk] = [vi.fn(), vi.fn()];
  // The opacity goes 0.3, 0.6, 0.8, 0.8 and calls back in the last two rounds. The scale passes 0
  // without stopping: 0.5, 0, -0.5, -1.
  for (let i = 0; i < 4; i += 1) {
    caller.fadeIn(0.3, 0.8, faded);
    caller.scaleX(-0.5, 0, shrunk);
  }
  expect({ opacity: caller.mat.opacity, fades: faded.mock.calls.length }).toEqual({ opacity: 0.8, fades: 2 });
  expect({ scale: caller.box?.scale.x, shrinks: shrunk.mock.calls.length }).toEqual({ scale: -1, shrinks: 0 });
});
