import type { Node, Node3D } from '#engine';
import { findChild3D } from '../../../vyn/tools/node';
import { Part } from '../enums';

/** Shows one outfit of a part (dress, hair or wings) and hides the others. Returns its node. */
export function wear(skin: Node3D, part: Part, name: string): Node3D | undefined {
  const things = thingsOf(skin, part);
  for (const thing of things) thing.active = thing.name === name;
  return things.find((thing) => thing.active) as Node3D | undefined;
}

function thingsOf(skin: Node3D, part: Part): Node[] {
  if (part === Part.dress) return skin.children.filter(({ name }) => name.startsWith('Dress'));
  return findChild3D(skin, part === Part.hair ? 'HeadTop_End' : 'WingPoint')?.children ?? [];
}
