import { type Box3, Vector3 } from 'three';
import type { Point } from '../../../../engine/screen/box';
import { Animator } from '../../../../engine/world/animator';
import type { Camera, StagePoint } from '../../../../engine/world/camera';
import { Model } from '../../../../engine/world/model';
import type { Node3D } from '../../../../engine/world/node3d';
import type { Point as Point3D } from '../../../../engine/world/vectors';
import { randomOneBySection, randomOneHalf } from './num';

/** Moves a node by a random way: on each axis as far as between the two corners, to either side. */
export function randomScopeByPosition(node: Node3D, [least, most]: [Triple, Triple]): void {
  const [x, y, z] = least.map((length, axis) => randomOneBySection(length, most[axis]));
  const { worldPosition } = node;
  worldPosition.set(worldPosition.x + signed(x), worldPosition.y + signed(y), worldPosition.z + signed(z));
}

/** Where a point of the world is seen on the stage. Who asks in every frame passes an object for the answer. */
export function getPosToScreen(position: Point3D, camera: Camera, into?: StagePoint): Point {
  return camera.toStage(position, into);
}

/** Plays a clip of a node that has an animator, and answers the animator. */
export function playAnimator(node: Node3D, clipName: string, speed = 1): Animator | undefined {
  const animator = node.script(Animator);
  if (!animator) {
    console.log(node.name, '没有动画组件');
    return undefined;
  }
  animator.speed = speed;
  if (!animator.play(clipName)) console.log(node.name, '没有动画组件', clipName);
  return animator;
}

export function setCastShadow(node: Node3D, flag: boolean): void {
  if (node instanceof Model) node.castsShadow = flag;
  for (const child of node.children) setCastShadow(child as Node3D, flag);
}

/** How far a model reaches along each axis of the world. */
export function getMeshSize(model: Model): Vector3 {
  const { geometry } = model.shape;
  geometry.computeBoundingBox();
  return (geometry.boundingBox as Box3).clone().applyMatrix4(model.world).getSize(new Vector3());
}

export function getTwoNodeDistance(a: Node3D, b: Node3D): number {
  return getTwoPositionDistance(a.worldPosition, b.worldPosition);
}

export function getTwoPositionDistance(a: Point3D, b: Point3D): number {
  return Math.hypot(a.x - b.x, a.y - b.y, a.z - b.z);
}

/** The way from b to a. */
export function getTwoSubV3(a: Point3D, b: Point3D, normalizing = false): Vector3 {
  const way = new Vector3(a.x - b.x, a.y - b.y, a.z - b.z);
  return normalizing ? way.normalize() : way;
}

export const getReverseV3 = getTwoSubV3;

/** Keeps a node within a distance of a point; answers where it is if that was needed. */
export function getMaximumDistanceLimit(origin: Point3D, node: Node3D, length: number): Point3D | undefined {
  const way = getTwoSubV3(node.worldPosition, origin);
  if (way.length() < length) return undefined;
  node.worldPosition.copy(way.setLength(length).add(origin));
  return node.worldPosition;
}

type Triple = [x: number, y: number, z: number];

function signed(length: number): number {
  return randomOneHalf() ? -length : length;
}
