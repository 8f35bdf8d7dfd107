/*
 * Runs emitters and trails through frame steps, then counts or measures the geometry that their
 * scene would draw. Nodes go live in a scene on the shared stage, steps advance them, and `drawn`
 * makes the scene's effects update their quads and ribbons before it reads them. The stage is
 * emptied after each test, so no scene carries over into the next.
 */
import { PerspectiveCamera, Vector3 } from 'three';
import { afterEach, expect, test } from 'vitest';
import { step } from '../../frame';
import { stage } from '../../screen/stage';
import type { Quads } from '../render/quads';
import { view } from '../render/view';
import { Scene3D } from '../scene3d';
import { Particles } from './particles';
import { Trail } from './trail';

afterEach(() => stage.destroyChildren());

/** The numbers of quads and ribbon segments that the scene draws after so many steps. */
function drawn(scene: Scene3D, steps: number): { quads: number; segments: number } {
  for (let i = 0; i < steps; i += 1) step(100);
  const { effects } = scene.renderer;
  view.setCamera(new PerspectiveCamera());
  effects.update();
  const quads = effects.children.filter((child): child is Quads => child !== effects.ribbons) as Quads[];
  // A segment is two triangles, thus six indices. A hidden ribbon mesh counts as none, whatever
  // its draw range holds.
  const segments = effects.ribbons.visible ? effects.ribbons.geometry.drawRange.count / 6 : 0;
  return { quads: quads.reduce((sum, { geometry }) => sum + geometry.instanceCount, 0), segments };
}

test('particles come at once and as a stream, live their time, and begin anew with their node', () => {
  const scene = stage.add(new Scene3D());
  const data = { burst: 5, rate: 20, seconds: 0.45, life: 0.95, size: 1 };
  const node = scene.add(new Particles().set({ data }));
  expect(drawn(scene, 0).quads).toBe(5);
  // Two particles join per step. The time left is checked before it is reduced, so 0.45 s gives
  // five emitting steps: 5 + 5 * 2 = 15. The burst is now 0.9 s old and dies in the next step.
  expect(drawn(scene, 9).quads).toBe(15);
  expect(drawn(scene, 1).quads).toBe(10);
  expect(drawn(scene, 9).quads).toBe(0);
  node.active = false;
  node.active = true;
  expect(drawn(scene, 0).quads).toBe(5);
});

test('a trail reaches as far back as its time, and never leads over a jump', () => {
  const scene = stage.add(new Scene3D());
  const trail = scene.add(new Trail().set({ data: { seconds: 0.5, width: 1 } }));
  const run = (steps: number) => {
    for (let i = 0; i < steps; i += 1) {
      trail.position.z += 1;
      step(100);
    }
    return drawn(scene, 0).segments;
  };
  const [young, grown] = [run(3), run(10)];
  expect(young).toBeLessThan(grown);
  expect(run(1)).toBe(grown);
  trail.position.z += 50;
  // This single step covers 51 units. The trail starts over there, so two more steps make it as
  // long as the first three did.
  expect(run(1)).toBe(0);
  expect(run(2)).toBe(young);
});

test('a change of lanes within one step leaves no kink in a trail', () => {
  const scene = stage.add(new Scene3D());
  const trail = scene.add(new Trail().set({ data: { seconds: 2, width: 1 } }));
  for (let i = 0; i < 20; i += 1) {
    trail.position.set(i < 12 ? 0 : 5, i, -20);
    step(16);
  }
  const { segments } = drawn(scene, 0);
  const { position } = scene.renderer.effects.ribbons.geometry.attributes;
  const vertex = (index: number) => new Vector3().fromBufferAttribute(position, index);
  // Vertices come in pairs, one on each edge of the ribbon, so their midpoint lies on its centre
  // line.
  const center = (i: number) => vertex(i * 2).lerp(vertex(i * 2 + 1), 0.5);
  const direction = (i: number) => center(i + 1).sub(center(i));
  const bends = Array.from({ length: segments - 3 }, (_, i) => direction(i).angleTo(direction(i + 1)));
  expect((Math.max(...bends) * 180) / Math.PI).toBeLessThan(12); // the path itself bends by 79 degrees
});
