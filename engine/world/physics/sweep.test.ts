/*
 * Sweeps a sphere of radius 0.5 along z and checks the distance it travels, the point it touches
 * and the collider it picks. Only the last test runs steps, to check that sweeps and contacts
 * don't disturb each other.
 */
import { afterEach, expect, test } from 'vitest';
import { step } from '../../frame';
import { stage } from '../../screen/stage';
import { FRAME } from '../../time/pace';
import { Script } from '../../tree/script';
import { Node3D } from '../node3d';
import { Scene3D } from '../scene3d';
import type { ColliderShape } from './body';
import { Collider } from './collider';
import { sweepSphere } from './sweep';

afterEach(() => stage.destroyChildren());

const BOX: ColliderShape = { shape: 'box', size: [2, 2, 2] };
const BALL: ColliderShape = { shape: 'sphere', radius: 1 };

function add(scene: Scene3D, z: number, shape: ColliderShape, group = 'item'): Node3D {
  const node = scene.add(new Node3D());
  node.position.z = z;
  node.addScript(Collider, { shapes: [shape], group });
  return node;
}

function sweep(scene: Scene3D, x: number, fromZ: number, toZ: number) {
  return sweepSphere(scene, { x, y: 0, z: fromZ }, { x, y: 0, z: toZ }, 0.5, 'item');
}

// Each hit is the distance, then x and z of the contact. At x = 1.3 the centre is 0.3 beside the
// box's edge, so they touch √(0.25 - 0.09) = 0.4 before z = 9, at 8.6. For the ball the radii add
// up to 1.5, and √(2.25 - 0.81) = 1.2 gives 8.8. At x = 1.4 contact would come at 8.7, just after
// the sweep's end.
test.each<[string, ColliderShape, yaw: number, x: number, from: number, to: number, hit: number[] | null]>([
  ['the face of a box, far beyond it', BOX, 0, 0.5, 0, 500, [8.5, 0.5, 9]],
  ['the edge of a box', BOX, 0, 1.3, 0, 20, [8.6, 1, 9]],
  ['a turned box', BOX, 45, 0, 0, 20, [9.5 - Math.SQRT2, 0, 10 - Math.SQRT2]],
  ['a sphere off centre', BALL, 0, 0.9, 0, 20, [8.8, 0.6, 9.2]],
  ['a start inside', BOX, 0, 0, 10.2, 20, [0, 0, 10.2]],
  ['no motion, in touch', BALL, 0, 1.2, 10, 10, [0, 1, 10]],
  ['passing by', BOX, 0, 1.51, 0, 20, null],
  ['stopping short of the rounded corner', BOX, 0, 1.4, 0, 8.6, null],
  ['moving away', BOX, 0, 0, 11.6, 20, null],
])('a sweep: %s', (_, shape, yaw, x, from, to, expected) => {
  const scene = stage.add(new Scene3D());
  add(scene, 10, shape).angles.y = yaw;
  const hit = sweep(scene, x, from, to);
  expect(hit && [hit.distance, hit.point.x, hit.point.z]).toEqual(
    expected?.map((value) => expect.closeTo(value)) ?? null,
  );
});

test('a sweep finds the first collider of its group and scene, as things stand at this moment', () => {
  const scene = stage.add(new Scene3D());
  const [far, near] = [add(scene, 15, BOX), add(scene, 10, BALL)];
  add(scene, 5, BOX, 'road');
  add(stage.add(new Scene3D()), 5, BOX);
  expect(sweep(scene, 0, 0, 20)?.node).toBe(near);
  // No step follows, so the sweep has to notice the new position by itself.
  far.position.z = 7;
  expect(sweep(scene, 0, 0, 20)?.node).toBe(far);
  far.destroy();
  expect(sweep(scene, 0, 0, 20)?.node).toBe(near);
});

test('a sweep between two steps takes no motion away from the contacts', () => {
  const scene = stage.add(new Scene3D());
  const [mover, wall] = [add(scene, 0, BOX), add(scene, 5, BOX)];
  const entered: Node3D[] = [];
  mover.addScript(Script, { onTriggerEnter: (other) => entered.push(other) });
  step(FRAME);
  mover.position.z = 10;
  // `lastCenter` and `stepVersion` change only in `endStep`, so a pose synced between steps still
  // leaves the whole motion of 10 to the next one. That is below the teleport limit of 4 × 3 = 12,
  // and it carries the mover right through the wall.
  sweep(scene, 0, 0, 1);
  step(FRAME);
  expect(entered).toEqual([wall]);
});
