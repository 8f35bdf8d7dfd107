import { Node3D } from '#engine';
import { SceneWorld } from '../core/sceneWorld';

/** Covers a person's face with a dazed one. */
export function showDazedFace(person: Node3D): void {
  const head = person.search('headCheck');
  const face = SceneWorld.models?.find('dazed', Node3D)?.clone();
  if (!face || !head?.parent3D) return;
  face.position.copy(head.position);
  face.rotation = head.rotation;
  head.parent3D.add(face);
  if (person.search(MASK_NODE)) face.find('mouth')?.destroy();
}

/** Places the stars that circle over a dazed head. */
export function placeStars(stars: Node3D | null, head: Node3D): void {
  const { x, y, z } = head.worldPosition;
  stars?.position.set(x, y + ABOVE_HEAD_METRES, z);
}

/** The part of a figure that covers its mouth. */
const MASK_NODE = 'ninja';
const ABOVE_HEAD_METRES = 0.42;
