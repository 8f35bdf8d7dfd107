import type { Node } from '#engine';

/** Finds a node by its path: the names down to it, with "/" between them. */
export const NodeOp = {
  find<Kind extends Node = Node>(path: string, node: Node): Kind | null {
    let found = node;
    for (const name of path.split('/')) {
      const child = found.find(name);
      if (!child) {
        console.log('can not find node:', name);
        return null;
      }
      found = child;
    }
    return found as Kind;
  },
};
