import type { Node3D } from '#engine';
import { Grump } from './grump';
import type { Landscape } from './themes';

/** Of nodes that are named for landscapes, shows only the one of this landscape. Returns it. */
export function showOnly(landscape: Landscape, { children }: Node3D): Node3D {
  for (const child of children) child.active = child.name === landscape;
  return children.find(({ active }) => active) as Node3D;
}

/** Gives an obstacle or a gate the look that it has in a landscape. */
export function dressFor(landscape: Landscape, part: Node3D): void {
  for (const looks of part.children as Node3D[]) {
    if (looks.name === 'arches') showOnly(landscape, looks);
    if (looks.name === 'obstacles') showOnly(landscape, looks).addScript(Grump);
  }
}
