import { PerspectiveCamera } from 'three';
import { afterEach, expect, test } from 'vitest';
import { step } from '../../frame';
import { stage } from '../../screen/stage';
import type { Quads } from '../render/quads';
import { view } from '../render/view';
import { Scene3D } from '../scene3d';
import { Particles } from './particles';
import { Trail } from './trail';

afterEach(() => stage.destroyChildren());

/** How many quads and how long a band the scene draws after so many steps. */
function seen(scene: Scene3D, steps: number): { quads: number; band: number } {
  for (let i = 0; i < steps; i += 1) step(100);
  const { effects } = scene.renderer;
  view.setCamera(new PerspectiveCamera());
  effects.fill();
  const quads = effects.children.filter((child): child is Quads => child !== effects.ribbons) as Quads[];
  const band = effects.ribbons.visible ? effects.ribbons.geometry.drawRange.count / 6 : 0;
  return { quads: quads.reduce((sum, { geometry }) => sum + geometry.instanceCount, 0), band };
}

test('particles come at once and as a stream, live their time, and begin anew with their node', () => {
  const scene = stage.add(new Scene3D());
  const data = { burst: 5, rate: 20, seconds: 0.45, life: 0.95, size: 1 };
  const node = scene.add(new Particles().set({ data }));
  expect(seen(scene, 0).quads).toBe(5);
  expect(seen(scene, 9).quads).toBe(15);
  expect(seen(scene, 1).quads).toBe(10);
  expect(seen(scene, 9).quads).toBe(0);
  node.active = false;
  node.active = true;
  expect(seen(scene, 0).quads).toBe(5);
});

test('a trail reaches as far back as its time, and never leads over a jump', () => {
  const scene = stage.add(new Scene3D());
  const trail = scene.add(new Trail().set({ data: { seconds: 0.5, width: 1 } }));
  const run = (steps: number) => {
    for (let i = 0; i < steps; i += 1) {
      trail.position.z += 1;
      step(100);
    }
    return seen(scene, 0).band;
  };
  expect(run(3)).toBe(3);
  expect(run(10)).toBe(run(1));
  trail.position.z += 50;
  expect(run(1)).toBe(0);
  expect(run(2)).toBe(3);
});
