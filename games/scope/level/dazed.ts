import { Node3D } from '#engine';
import { placeOf } from '../core/mathTools';
import { SceneWorld } from '../core/sceneWorld';

const ABOVE_HEAD = 0.42;

/** Puts a dazed face over that of the head whose hit box is given. */
export function showDazedFace(head: Node3D): Node3D | null {
  const face = SceneWorld.models?.find('dazed', Node3D)?.clone();
  if (!face || !head.parent3D) return null;
  face.position.copy(head.position);
  face.rotation = head.rotation;
  return head.parent3D.add(face);
}

/** Keeps the stars of somebody who sees some over his head. */
export function placeStars(stars: Node3D | null, head: Node3D): void {
  const { x, y, z } = placeOf(head);
  stars?.position.set(x, y + ABOVE_HEAD, z);
}
