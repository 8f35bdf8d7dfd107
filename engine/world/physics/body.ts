import { Vector3 } from 'three';
import { TeleportDetector } from '../teleport';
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
  readonly center = new Vector3();
  readonly motion = new Vector3();
  /** From the middle to a side, along each edge. */
  readonly halfAxes = [new Vector3(), new Vector3(), new Vector3()];
  radius = 0;
  /** How long its way is. */
  distance = 0;
  /** From the middle to the farthest corner, or further. */
  boundingRadius = 0;

  private version = -1;
  private isAtRest = false;
  private readonly teleports = new TeleportDetector();

  constructor(
    private readonly transform: Transform,
    private readonly shape: ColliderShape,
  ) {}

  /** Goes where its node is now. */
  update(): void {
    const { worldMatrix: world, version } = this.transform;
    if (version === this.version) {
      if (!this.isAtRest) this.rest();
    } else {
      this.isAtRest = false;
      previous.copy(this.center);
      const { center: offset = NO_OFFSET, size = NO_SIZE, radius = 0 } = this.shape;
      this.center.set(offset[0], offset[1], offset[2]).applyMatrix4(world);
      for (let i = 0; i < 3; i += 1) this.halfAxes[i].setFromMatrixColumn(world, i).multiplyScalar(size[i] / 2);
      this.radius = radius * world.getMaxScaleOnAxis();
      this.boundingRadius =
        this.radius + this.halfAxes[0].length() + this.halfAxes[1].length() + this.halfAxes[2].length();
      this.motion.subVectors(this.center, previous);
      if (this.version < 0 || this.hasTeleported()) this.motion.set(0, 0, 0);
      this.distance = this.motion.length();
      this.version = version;
    }
  }

  private rest(): void {
    this.isAtRest = true;
    this.distance = 0;
    this.motion.set(0, 0, 0);
    this.teleports.isTeleport(this.motion);
  }

  /** Who sets out from rest may go a little way at once. */
  private hasTeleported(): boolean {
    return this.teleports.isTeleport(this.motion) && this.motion.length() > this.boundingRadius * 4;
  }
}

const previous = new Vector3();
const NO_OFFSET = [0, 0, 0];
const NO_SIZE = [0, 0, 0];
