import type { Bone } from '../assets/mesh3d';
import type { Node3D } from '../node3d';
import type { Transform } from '../transform';

/** The nodes that carry the points of skinned models. Models of one skin in one body share them. */
export class Skeleton {
  /** Where they stand in the table of this frame; see `draw/bones.ts`. */
  frame = -1;
  firstBone = 0;
  /** How far they reach from the model, which is measured as they are drawn. */
  radius = Number.POSITIVE_INFINITY;

  private constructor(
    readonly bones: Bone[],
    readonly joints: Transform[],
  ) {}

  /** Finds the bones by name in the nearest body around a model. */
  static find(model: Node3D, bones: Bone[]): Skeleton {
    let root = model;
    while (root.parent3D && !root.search(bones[0].name)) root = root.parent3D;
    const cached = skeletons.get(root);
    if (cached?.bones === bones) return cached;
    const named = root.descendantsByName();
    const skeleton = new Skeleton(
      bones,
      bones.map(({ name }) => (named.get(name) ?? model).transform),
    );
    skeletons.set(root, skeleton);
    return skeleton;
  }
}

const skeletons = new WeakMap<Node3D, Skeleton>();
