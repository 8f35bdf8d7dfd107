import type { Bone } from '../assets/mesh3d';
import type { Node3D } from '../node3d';
import type { Transform } from '../transform';

/** The nodes that carry the points of skinned models. Models of one skin in one body share them. */
export class Skeleton {
  /** Where they stand in the table of this frame; see `draw/bones.ts`. */
  frame = -1;
  first = 0;
  /** How far they reach from the model, which is measured as they are drawn. */
  reach = Number.POSITIVE_INFINITY;

  private constructor(
    readonly bones: Bone[],
    readonly joints: Transform[],
  ) {}

  /** Finds the bones by name in the nearest body around a model. */
  static around(model: Node3D, bones: Bone[]): Skeleton {
    let body = model;
    while (body.parent3D && !body.search(bones[0].name)) body = body.parent3D;
    const known = bodies.get(body);
    if (known?.bones === bones) return known;
    const named = body.byNames();
    const skeleton = new Skeleton(
      bones,
      bones.map(({ name }) => (named.get(name) ?? model).transform),
    );
    bodies.set(body, skeleton);
    return skeleton;
  }
}

const bodies = new WeakMap<Node3D, Skeleton>();
