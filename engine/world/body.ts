import { Vector3 } from 'three';
import type { Node3D } from './node3d';

/** A part of a node that can be touched. Contacts feel boxes and balls; discs and meshes are there for rays. */
export interface Solid {
  shape: 'box' | 'ball' | 'disc' | 'mesh';
  /** Width, height and depth of a box. */
  size?: [number, number, number];
  /** Of a ball, or of a disc, which faces along z. */
  radius?: number;
  /** The middle, from the node. */
  at?: [number, number, number];
}

/** A solid in the world and the way it has gone in the last step: a box with a round coat. A ball is nothing but coat. */
export class Body {
  readonly middle = new Vector3();
  readonly way = new Vector3();
  /** From the middle to a side, along each edge. */
  readonly edges = [new Vector3(), new Vector3(), new Vector3()];
  coat = 0;

  private moves = -1;
  private pace = 0;

  constructor(
    private readonly node: Node3D,
    private readonly solid: Solid,
  ) {}

  /** Goes where its node is now. */
  follow(): void {
    const { world, moves } = this.node;
    if (moves === this.moves) this.rest();
    else {
      before.copy(this.middle);
      const { at = CENTER, size = POINT, radius = 0 } = this.solid;
      this.middle.set(at[0], at[1], at[2]).applyMatrix4(world);
      for (let i = 0; i < 3; i += 1) this.edges[i].setFromMatrixColumn(world, i).multiplyScalar(size[i] / 2);
      this.coat = radius * world.getMaxScaleOnAxis();
      this.way.subVectors(this.middle, before);
      if (this.moves < 0 || this.jumped()) this.way.set(0, 0, 0);
      this.moves = moves;
    }
  }

  /** Begins anew, without a way. */
  reset(): void {
    this.moves = -1;
    this.rest();
  }

  private rest(): void {
    this.pace = 0;
    this.way.set(0, 0, 0);
  }

  /** Nothing lies between two places when a thing is put elsewhere: then it goes far and much faster than before. */
  private jumped(): boolean {
    const length = this.way.length();
    const size = this.coat + this.edges[0].length() + this.edges[1].length() + this.edges[2].length();
    const jumped = length > size * 4 && length > this.pace * 16;
    this.pace = jumped ? 0 : length;
    return jumped;
  }
}

const before = new Vector3();
const CENTER = [0, 0, 0];
const POINT = [0, 0, 0];
