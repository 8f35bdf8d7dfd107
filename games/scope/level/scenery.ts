import { Model, type Node3D, Ray, type Scene3D, Vector3 } from '#engine';
import { childrenOf } from '../core/mathTools';

/** What a ray meets first of all that is seen but no target. */
export interface Surface {
  node: Model;
  /** In the world. */
  point: Vector3;
  normal: Vector3;
  /** Linear red, green and blue. */
  color: Vector3;
}

/** Neither what belongs to the player, nor people, nor the horizon. */
const NO_SCENERY = /^(CameraRoot|Sniping_Point|perch|npcs|jianzhu|backdrop|Mole_Object|shade|mark|person\d+)$/;

/**
 * The nearest point of the scenery on a ray, or of some parts of it only. Its models have no colliders, so all their triangles
 * near the ray are tested.
 */
export function seenScenery(scene: Scene3D, ray: Ray, parts = childrenOf(scene)): Surface | null {
  let nearest: Surface | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const model of parts.flatMap(modelsIn)) {
    const hit = intersect(model, ray);
    if (!hit || hit.point.distanceTo(ray.origin) >= least) continue;
    least = hit.point.distanceTo(ray.origin);
    nearest = hit;
  }
  return nearest;
}

function modelsIn(node: Node3D): Model[] {
  if (!node.active || NO_SCENERY.test(node.name)) return [];
  const isRigid = node instanceof Model && node.visible && !node.mesh.bones.length;
  return [...(isRigid ? [node] : []), ...childrenOf(node).flatMap(modelsIn)];
}

function intersect(model: Model, ray: Ray): Surface | null {
  const { geometry, boundingSphere } = model.mesh;
  const toLocal = model.worldMatrix.clone().invert();
  const local = new Ray().copy(ray).applyMatrix4(toLocal);
  const { index } = geometry;
  if (!index || !local.intersectsSphere(boundingSphere)) return null;
  const { position: points, color: paints } = geometry.attributes;
  let least = Number.POSITIVE_INFINITY;
  for (let i = 0; i < index.count; i += 3) {
    a.fromBufferAttribute(points, index.getX(i));
    b.fromBufferAttribute(points, index.getX(i + 1));
    c.fromBufferAttribute(points, index.getX(i + 2));
    if (!local.intersectTriangle(a, b, c, true, hit) || hit.distanceToSquared(local.origin) >= least) continue;
    least = hit.distanceToSquared(local.origin);
    point.copy(hit);
    normal.copy(b).sub(a).cross(c.sub(a));
    paint.fromBufferAttribute(paints, index.getX(i));
  }
  if (least === Number.POSITIVE_INFINITY) return null;
  const { worldMatrix, material } = model;
  const { r, g, b: blue } = material.linearColor;
  return {
    node: model,
    point: point.clone().applyMatrix4(worldMatrix),
    normal: normal.clone().transformDirection(worldMatrix),
    color: paint.clone().multiply(new Vector3(r, g, blue)),
  };
}

const [a, b, c, hit, point, normal, paint] = Array.from({ length: 7 }, () => new Vector3());
