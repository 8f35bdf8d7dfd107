import type { Node } from './node';

/** An object pool of nodes, by name. A reused node is in the state in which it was released. */
export const pool = {
  acquire<Kind extends Node>(name: string, create: () => Kind): Kind {
    const spare = idle.get(name);
    let node = spare?.pop();
    while (node?.destroyed) node = spare?.pop();
    return (node as Kind) ?? create();
  },

  /** Removes the node from its parent and keeps it for reuse. */
  release(name: string, node: Node): void {
    node.removeFromParent();
    const spare = idle.get(name) ?? [];
    if (!spare.includes(node)) spare.push(node);
    idle.set(name, spare);
  },
};

const idle = new Map<string, Node[]>();
