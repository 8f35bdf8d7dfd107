import type { Point } from '../../../../engine/screen/box';
import { Animator } from '../../../../engine/world/animator';
import type { Camera, StagePoint } from '../../../../engine/world/camera';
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

type Triple = [x: number, y: number, z: number];

function signed(length: number): number {
  return randomOneHalf() ? -length : length;
}
