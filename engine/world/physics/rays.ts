import { Box3, type BufferGeometry, DoubleSide, Matrix3, Matrix4, Plane, Ray, Sphere, Vector3 } from 'three';
import { MeshBVH } from 'three-mesh-bvh';
import type { Node3D } from '../node3d';
import { Model } from '../nodes/model';
import type { Scene3D } from '../scene3d';
import type { ColliderShape } from './body';
import { type Collider, colliders } from './collider';

/** Where a ray meets a collider, in the world. */
export interface Hit {
  collider: Collider;
  point: Vector3;
  /** Of length 1, on the side from which the ray comes. */
  normal: Vector3;
  distance: number;
}

/** Every live collider of a scene that lies along a ray, each once, the nearest first. */
export function castRay(scene: Scene3D, ray: Ray): Hit[] {
  const hits: Hit[] = [];
  colliders.each((collider) => {
    if (collider.scene !== scene) return;
    const [nearest] = collider.shapes.flatMap((solid) => hitOn(collider, solid, ray) ?? []).sort(byDistance);
    if (nearest) hits.push(nearest);
  });
  return hits.sort(byDistance);
}

/** The ray goes into the solid's own space, and what it meets comes back into the world. */
function hitOn(collider: Collider, solid: ColliderShape, ray: Ray): Hit | null {
  const node = collider.owner as Node3D;
  place.makeTranslation(...(solid.center ?? [0, 0, 0])).premultiply(node.worldMatrix);
  if (!place.determinant()) return null; // scaled to nothing
  const spot = SPOTS[solid.shape](own.copy(ray).applyMatrix4(back.copy(place).invert()), solid, node);
  if (!spot) return null;
  const point = spot.point.applyMatrix4(place);
  const normal = spot.normal.applyNormalMatrix(turn.getNormalMatrix(place));
  if (normal.dot(ray.direction) > 0) normal.negate();
  return { collider, point, normal, distance: point.distanceTo(ray.origin) };
}

type Spot = Pick<Hit, 'point' | 'normal'> | null;

const SPOTS: Record<ColliderShape['shape'], (ray: Ray, solid: ColliderShape, node: Node3D) => Spot> = {
  box(ray, { size = [0, 0, 0] }) {
    const point = ray.intersectBox(new Box3().setFromCenterAndSize(MIDDLE, new Vector3(...size)), new Vector3());
    if (!point) return null;
    const depths = size.map((length, axis) => length / 2 - Math.abs(point.getComponent(axis)));
    return { point, normal: new Vector3().setComponent(depths.indexOf(Math.min(...depths)), 1) };
  },

  sphere(ray, { radius = 0 }) {
    const point = ray.intersectSphere(new Sphere(MIDDLE, radius), new Vector3());
    return point && { point, normal: point.clone() };
  },

  disc(ray, { radius = 0 }) {
    const point = ray.intersectPlane(FRONT, new Vector3());
    return point && point.length() <= radius ? { point, normal: FRONT.normal.clone() } : null;
  },

  mesh(ray, _, node) {
    const met = node instanceof Model ? treeOf(node.mesh.geometry).raycastFirst(ray, DoubleSide) : null;
    return met?.face ? { point: met.point, normal: met.face.normal } : null;
  },
};

const trees = new WeakMap<BufferGeometry, MeshBVH>();

function treeOf(geometry: BufferGeometry): MeshBVH {
  const tree = trees.get(geometry) ?? new MeshBVH(geometry, { indirect: true }); // leaves the drawn triangles in their order
  trees.set(geometry, tree);
  return tree;
}

function byDistance(a: Hit, b: Hit): number {
  return a.distance - b.distance;
}

const MIDDLE = new Vector3();
const FRONT = new Plane(new Vector3(0, 0, 1));
const place = new Matrix4();
const back = new Matrix4();
const turn = new Matrix3();
const own = new Ray();
