/*
 * Casts rays along -z at models with colliders and checks the points, normals, distances and uvs
 * of the hits, and which colliders are left out. No test runs a step: `castRay` works from the
 * nodes' current world matrices, so changes made after `addModel` count at once.
 */
import { BoxGeometry, CylinderGeometry, Ray, Vector3 } from 'three';
import { afterEach, expect, test } from 'vitest';
import { stage } from '../../screen/stage';
import { Mesh3D } from '../assets/mesh3d';
import { Model } from '../nodes/model';
import { Scene3D } from '../scene3d';
import type { ColliderShape } from './body';
import { Collider } from './collider';
import { castRay, type RayOptions } from './rays';

afterEach(() => stage.destroyChildren());

function addModel(scene: Scene3D, z: number, ...shapes: ColliderShape[]): Model {
  const model = new Model().set({ mesh: new Mesh3D(new BoxGeometry(2, 2, 6)) });
  model.position.z = z;
  model.addScript(Collider, { shapes });
  return scene.add(model);
}

const ahead = (x: number) => new Ray(new Vector3(x, 0, 0), new Vector3(0, 0, -1));
const near = (numbers: number[]) => numbers.map((number) => expect.closeTo(number));

// Scaled by 2 around z = -10, the front of the box is at -10 + 0.5 × 2 = -9, the disc at -10 + 1 ×
// 2 = -8 and the mesh, 6 deep, at -10 + 3 × 2 = -4. The sphere has radius 2, so at x = 1.2 it is
// met √(4 - 1.44) = 1.6 before its centre. All are 2 wide on either side, so x = 2.1 misses.
test.each<[ColliderShape, x: number, z: number, normal: number[]]>([
  [{ shape: 'box', size: [2, 2, 1] }, 1.5, -9, [0, 0, 1]],
  [{ shape: 'sphere', radius: 1 }, 1.2, -8.4, [0.6, 0, 0.8]],
  [{ shape: 'disc', radius: 1, center: [0, 0, 1] }, 1.5, -8, [0, 0, 1]],
  [{ shape: 'mesh' }, 1.5, -4, [0, 0, 1]],
])('a ray meets %o at twice its size, and one beside it does not', (shape, x, z, normal) => {
  const scene = stage.add(new Scene3D());
  addModel(scene, -10, shape).scale.set(2, 2, 2);
  const [hit] = castRay(scene, ahead(x));
  expect([...hit.point, ...hit.normal, hit.distance]).toEqual(near([x, 0, z, ...normal, -z]));
  expect(castRay(scene, ahead(2.1))).toEqual([]);
});

test('hits come by distance, one for each collider that is live, ahead and in the scene', () => {
  const [scene, other] = [stage.add(new Scene3D()), stage.add(new Scene3D())];
  const ball: ColliderShape = { shape: 'sphere', radius: 1 };
  addModel(scene, -20, ball, { ...ball, center: [0, 0, 3] });
  addModel(scene, -10, { shape: 'box', size: [6, 1, 1] }).angles.y = 90;
  addModel(scene, -5, ball).active = false;
  addModel(scene, 5, ball);
  addModel(other, -3, ball);
  // The turned box reaches 3 towards the ray, hence 7. The pair of balls gives one hit, on the
  // nearer ball at -17, hence 16.
  expect(castRay(scene, ahead(0)).map(({ distance }) => distance)).toEqual(near([7, 16]));
});

test('a ray can be limited in length and to a group', () => {
  const scene = stage.add(new Scene3D());
  const ball: ColliderShape = { shape: 'sphere', radius: 1 };
  addModel(scene, -5, ball);
  Object.assign(addModel(scene, -10, ball).getScript(Collider) as Collider, { group: 'ground' });
  const distances = (options: RayOptions) => castRay(scene, ahead(0), options).map(({ distance }) => distance);
  // The group is compared before any intersection, so the nearer ball doesn't hide the ground.
  expect([distances({ maxDistance: 8 }), distances({ group: 'ground' })]).toEqual([[4], [9]]);
});

test('the normal of a mesh turns smoothly across its faces, and a hit has its uv', () => {
  const scene = stage.add(new Scene3D());
  addModel(scene, -10, { shape: 'mesh' }).mesh = new Mesh3D(new CylinderGeometry(1, 1, 2, 8));
  // These x all meet the same flat face, which ends at sin 45° ≈ 0.71, so an uninterpolated normal
  // would have one azimuth for all three.
  for (const x of [0.1, 0.3, 0.5]) {
    const [{ point, normal, uv }] = castRay(scene, ahead(x));
    const azimuth = Math.atan2(point.x, point.z + 10);
    expect(Math.atan2(normal.x, normal.z)).toBeCloseTo(azimuth);
    expect([uv?.x, uv?.y]).toEqual(near([azimuth / (2 * Math.PI), 0.5]));
  }
});
