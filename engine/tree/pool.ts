import type { Node } from './node';

/** Nodes that have served wait here, by name, for their next turn. They come back as they were left. */
export const pool = {
  acquire<Kind extends Node>(name: string, create: () => Kind): Kind {
    const spare = waiting.get(name);
    let node = spare?.pop();
    while (node?.destroyed) node = spare?.pop();
    return (node as Kind) ?? create();
  },

  /** Takes the node off its parent. */
  release(name: string, node: Node): void {
    node.removeFromParent();
    const spare = waiting.get(name) ?? [];
    if (!spare.includes(node)) spare.push(node);
    waiting.set(name, spare);
  },
};

const waiting = new Map<string, Node[]>();
