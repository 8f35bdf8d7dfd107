import { Node3D } from '#engine';
import { MathTools, placeOf } from '../core/mathTools';
import { SceneWorld } from '../core/sceneWorld';

const ABOVE_HEAD = 0.42;

/** Who has a cloth over his mouth that fits like skin. */
const MASKED = 'ninja';

/** Puts a dazed face over somebody's own. */
export function showDazedFace(person: Node3D): Node3D | null {
  const face = putOnHead(person, 'dazed');
  if (MathTools.getNodeByName(person, MASKED)) face?.find('mouth')?.destroy();
  return face;
}

/** Puts a model of the library over somebody's head. */
export function putOnHead(person: Node3D, name: string): Node3D | null {
  const head = MathTools.getNodeByName(person, 'headCheck');
  const cover = SceneWorld.models?.find(name, Node3D)?.clone();
  if (!cover || !head?.parent3D) return null;
  cover.position.copy(head.position);
  cover.rotation = head.rotation;
  return head.parent3D.add(cover);
}

/** Keeps the stars of somebody who sees some over his head. */
export function placeStars(stars: Node3D | null, head: Node3D): void {
  const { x, y, z } = placeOf(head);
  stars?.position.set(x, y + ABOVE_HEAD, z);
}
