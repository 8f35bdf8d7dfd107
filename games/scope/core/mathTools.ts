import { MathUtils, Node3D, type Scene3D, type Vector3 } from '#engine';

/** Finds nodes of a level by name, and calculates with vectors and scales. A level's nodes keep the order of its file. */
export const MathTools = {
  /** The root itself or the first node below it of that name, depth first. */
  getNodeByName(root: Node3D | Scene3D | null | undefined, name: string): Node3D | null {
    if (root?.name === name && root instanceof Node3D) return root;
    for (const child of childrenOf(root)) {
      const found = MathTools.getNodeByName(child, name);
      if (found) return found;
    }
    return null;
  },

  /** All nodes below the root whose names contain a text or, with `exact`, equal it. */
  getAllNodeByName(root: Node3D | Scene3D, text: string, exact = false): Node3D[] {
    return childrenOf(root).flatMap((child) => {
      const matches = exact ? child.name === text : child.name.includes(text);
      return [...(matches ? [child] : []), ...MathTools.getAllNodeByName(child, text, exact)];
    });
  },

  /** The nearest ancestor of that name. */
  getNodeParentByName(node: Node3D, name: string): Node3D | null {
    let parent = node.parent3D;
    while (parent && parent.name !== name) parent = parent.parent3D;
    return parent;
  },

  /** The angle between two vectors in radians; 0 when one of them has no length. */
  getAngleVector(a: Vector3, b: Vector3): number {
    return Math.acos(MathUtils.clamp(a.dot(b) / (a.length() * b.length()), -1, 1)) || 0;
  },

  /** The position of a value in a range: 0 at `min` and 1 at `max`, or 0 if all three are equal. */
  linear_scale(min: number, max: number, value: number): number {
    return (value - min) / (max - min) || 0;
  },
};

export function childrenOf(node: Node3D | Scene3D | null | undefined): Node3D[] {
  return (node?.children ?? []).filter((child) => child instanceof Node3D);
}
