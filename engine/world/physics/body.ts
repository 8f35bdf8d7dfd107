import { Vector3 } from 'three';
import { Stride } from '../teleport';
import type { Transform } from '../transform';

/** A part of a node that can be touched. Contacts feel boxes and balls; discs and meshes are there for rays. */
export interface ColliderShape {
  shape: 'box' | 'sphere' | 'disc' | 'mesh';
  /** Width, height and depth of a box. */
  size?: [number, number, number];
  /** Of a ball, or of a disc, which faces along z. */
  radius?: number;
  /** The middle, from the node. */
  center?: [number, number, number];
}

/** A solid in the world and the way it has gone in the last step: a box with a round coat. A ball is nothing but coat. */
export class Body {
  readonly middle = new Vector3();
  readonly way = new Vector3();
  /** From the middle to a side, along each edge. */
  readonly edges = [new Vector3(), new Vector3(), new Vector3()];
  radius = 0;
  /** How long its way is. */
  stride = 0;
  /** From the middle to the farthest corner, or further. */
  reach = 0;

  private moves = -1;
  private rests = false;
  private readonly strides = new Stride();

  constructor(
    private readonly placing: Transform,
    private readonly solid: ColliderShape,
  ) {}

  /** Goes where its node is now. */
  follow(): void {
    const { worldMatrix: world, moves } = this.placing;
    if (moves === this.moves) {
      if (!this.rests) this.rest();
    } else {
      this.rests = false;
      before.copy(this.middle);
      const { center: at = CENTER, size = POINT, radius = 0 } = this.solid;
      this.middle.set(at[0], at[1], at[2]).applyMatrix4(world);
      for (let i = 0; i < 3; i += 1) this.edges[i].setFromMatrixColumn(world, i).multiplyScalar(size[i] / 2);
      this.radius = radius * world.getMaxScaleOnAxis();
      this.reach = this.radius + this.edges[0].length() + this.edges[1].length() + this.edges[2].length();
      this.way.subVectors(this.middle, before);
      if (this.moves < 0 || this.jumped()) this.way.set(0, 0, 0);
      this.stride = this.way.length();
      this.moves = moves;
    }
  }

  private rest(): void {
    this.rests = true;
    this.stride = 0;
    this.way.set(0, 0, 0);
    this.strides.isJump(this.way);
  }

  /** Who sets out from rest may go a little way at once. */
  private jumped(): boolean {
    return this.strides.isJump(this.way) && this.way.length() > this.reach * 4;
  }
}

const before = new Vector3();
const CENTER = [0, 0, 0];
const POINT = [0, 0, 0];
