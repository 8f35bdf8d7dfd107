import {
  Box3,
  type BufferGeometry,
  DoubleSide,
  Matrix3,
  Matrix4,
  Plane,
  Ray,
  Sphere,
  type Vector2,
  Vector3,
} from 'three';
import { MeshBVH } from 'three-mesh-bvh';
import type { Node3D } from '../node3d';
import { Model } from '../nodes/model';
import type { Scene3D } from '../scene3d';
import type { ColliderShape } from './body';
import { type Collider, colliders } from './collider';

/** The point where a ray or a sweep hits a collider, in world space. */
export interface Hit {
  collider: Collider;
  /** The node that has the collider. */
  node: Node3D;
  point: Vector3;
  /** A unit vector on the side from which the ray comes. On a mesh it is interpolated from the vertex normals. */
  normal: Vector3;
  /** The distance from the start of the ray or sweep. */
  distance: number;
  /** The texture coordinates, on a mesh that has them. */
  uv?: Vector2;
}

export interface RayOptions {
  maxDistance?: number;
  /** Only colliders of this group are hit. */
  group?: string;
}

/**
 * Every live collider of a scene that a ray hits, each once, the nearest first. The ray's direction is a unit vector.
 *
 *     const hits = castRay(scene, camera.rayFromStage(x, y));
 *     const [floor] = castRay(scene, new Ray(feet, new Vector3(0, -1, 0)), { maxDistance: 2, group: 'ground' });
 */
export function castRay(scene: Scene3D, ray: Ray, { maxDistance = Infinity, group }: RayOptions = {}): Hit[] {
  const hits: Hit[] = [];
  colliders.each((collider) => {
    if (collider.scene !== scene || (group !== undefined && collider.group !== group)) return;
    const [nearest] = collider.shapes.flatMap((shape) => intersect(collider, shape, ray) ?? []).sort(byDistance);
    if (nearest && nearest.distance <= maxDistance) hits.push(nearest);
  });
  return hits.sort(byDistance);
}

/** Intersects in the shape's local space, and converts the result to world space. */
function intersect(collider: Collider, shape: ColliderShape, ray: Ray): Hit | null {
  const node = collider.owner as Node3D;
  toWorld.makeTranslation(...(shape.center ?? [0, 0, 0])).premultiply(node.worldMatrix);
  if (!toWorld.determinant()) return null; // scaled to nothing
  const local = INTERSECTORS[shape.shape](localRay.copy(ray).applyMatrix4(toLocal.copy(toWorld).invert()), shape, node);
  if (!local) return null;
  const point = local.point.applyMatrix4(toWorld);
  const normal = local.normal.applyNormalMatrix(normalMatrix.getNormalMatrix(toWorld));
  if (normal.dot(ray.direction) > 0) normal.negate();
  return { collider, node, point, normal, distance: point.distanceTo(ray.origin), uv: local.uv };
}

type Intersector = (ray: Ray, shape: ColliderShape, node: Node3D) => Pick<Hit, 'point' | 'normal' | 'uv'> | null;

const INTERSECTORS: Record<ColliderShape['shape'], Intersector> = {
  box(ray, { size = [0, 0, 0] }) {
    const point = ray.intersectBox(new Box3().setFromCenterAndSize(ORIGIN, new Vector3(...size)), new Vector3());
    if (!point) return null;
    const depths = size.map((length, axis) => length / 2 - Math.abs(point.getComponent(axis)));
    return { point, normal: new Vector3().setComponent(depths.indexOf(Math.min(...depths)), 1) };
  },

  sphere(ray, { radius = 0 }) {
    const point = ray.intersectSphere(new Sphere(ORIGIN, radius), new Vector3());
    return point && { point, normal: point.clone() };
  },

  disc(ray, { radius = 0 }) {
    const point = ray.intersectPlane(XY_PLANE, new Vector3());
    return point && point.length() <= radius ? { point, normal: XY_PLANE.normal.clone() } : null;
  },

  mesh(ray, _, node) {
    const hit = node instanceof Model ? bvhOf(node.mesh.geometry).raycastFirst(ray, DoubleSide) : null;
    return hit?.face ? { point: hit.point, normal: hit.normal ?? hit.face.normal, uv: hit.uv } : null;
  },
};

const bvhs = new WeakMap<BufferGeometry, MeshBVH>();

/** The geometry's search tree, built for the first ray. `indirect` leaves the order of the drawn triangles alone. */
function bvhOf(geometry: BufferGeometry): MeshBVH {
  const bvh = bvhs.get(geometry) ?? new MeshBVH(geometry, { indirect: true });
  bvhs.set(geometry, bvh);
  return bvh;
}

function byDistance(a: Hit, b: Hit): number {
  return a.distance - b.distance;
}

const ORIGIN = new Vector3();
const XY_PLANE = new Plane(new Vector3(0, 0, 1));
const toWorld = new Matrix4();
const toLocal = new Matrix4();
const normalMatrix = new Matrix3();
const localRay = new Ray();
