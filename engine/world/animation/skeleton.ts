import type { Bone } from '../assets/mesh3d';
import type { Node3D } from '../node3d';
import type { Transform } from '../transform';

/** The joints of skinned models. Models with the same skin under the same root share one. */
export class Skeleton {
  /** The frame in which its matrices were last written into the `BoneTexture`, and the index of the first there. */
  frame = -1;
  firstBone = 0;
  /** The distance of the farthest joint from the model, when it was last drawn. */
  radius = Number.POSITIVE_INFINITY;

  private constructor(
    readonly bones: Bone[],
    readonly joints: Transform[],
  ) {}

  /** Finds the joints by name, under the nearest ancestor of the model that has them. */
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
