import type { Node, Node3D } from '#engine';
import { Part } from '../gameEnum';

/** Shows one outfit of a part (dress, hair or wings) and hides the others. Returns its node. */
export function wear(skin: Node3D, part: Part, name: string): Node3D | undefined {
  const things = thingsOf(skin, part);
  for (const thing of things) thing.active = thing.name === name;
  if (part === Part.hair) for (const wings of thingsOf(skin, Part.wing)) layOver(wings as Node3D, name);
  return things.find((thing) => thing.active) as Node3D | undefined;
}

function thingsOf(skin: Node3D, part: Part): Node[] {
  if (part === Part.dress) return skin.children.filter(({ name }) => name.startsWith('Dress'));
  return skin.search(part === Part.hair ? 'HeadTop_End' : 'WingPoint')?.children ?? [];
}

/** Moves wings onto hair that falls over her back, which would hide small ones from all sides. */
function layOver({ position }: Node3D, hair: string): void {
  position.z = hair === FALLING_HAIR ? -HAIR_DEPTH : 0;
}

const FALLING_HAIR = 'hair003';
/** The distance of the hair from her back, in the units of her body. */
const HAIR_DEPTH = 0.2;
