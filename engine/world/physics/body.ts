import { Vector3 } from 'three';
import { TeleportDetector } from '../teleport';
import type { Transform } from '../transform';

/** One shape of a collider, in the node's local space. Contacts and sweeps are for boxes and spheres; rays hit all four. */
export interface ColliderShape {
  /** A "mesh" is the node's own, if it is a `Model`. */
  shape: 'box' | 'sphere' | 'disc' | 'mesh';
  /** Width, height and depth of a box. */
  size?: [number, number, number];
  /** The radius of a sphere, or of a disc, which faces along z. */
  radius?: number;
  center?: [number, number, number];
  /** The `group` of the node's collider; only in a prefab file. */
  group?: string;
}

/** A collider shape in world space, with its motion in the last step. It is a box with a radius: a sphere has no box. */
export class Body {
  readonly center = new Vector3();
  /** The vectors from the centre to the middle of a face, for each axis of the box. */
  readonly halfAxes = [new Vector3(), new Vector3(), new Vector3()];
  radius = 0;
  boundingRadius = 0;
  readonly motion = new Vector3();
  /** The length of `motion`. */
  distance = 0;

  private readonly lastCenter = new Vector3();
  /** The versions of the transform at the last `syncPose` and at the last `endStep`. */
  private poseVersion = -1;
  private stepVersion = -1;
  private isAtRest = false;
  private readonly teleports = new TeleportDetector();

  constructor(
    private readonly transform: Transform,
    readonly shape: ColliderShape,
  ) {}

  /** Brings centre, axes and radii up to date with the node. */
  syncPose(): void {
    const { worldMatrix, version } = this.transform;
    if (version === this.poseVersion) return;
    this.poseVersion = version;
    const { center = ZERO, size = ZERO, radius = 0 } = this.shape;
    const { halfAxes } = this;
    this.center.fromArray(center).applyMatrix4(worldMatrix);
    for (let i = 0; i < 3; i += 1) halfAxes[i].setFromMatrixColumn(worldMatrix, i).multiplyScalar(size[i] / 2);
    this.radius = radius * worldMatrix.getMaxScaleOnAxis();
    this.boundingRadius = this.radius + halfAxes[0].length() + halfAxes[1].length() + halfAxes[2].length();
  }

  /** Takes the pose at the end of a step, and the motion since the step before. */
  endStep(): void {
    this.syncPose();
    const hasMoved = this.poseVersion !== this.stepVersion;
    if (!hasMoved && this.isAtRest) return;
    this.isAtRest = !hasMoved;
    this.motion.subVectors(this.center, this.lastCenter);
    if (this.stepVersion < 0 || this.hasTeleported()) this.motion.set(0, 0, 0);
    this.distance = this.motion.length();
    this.lastCenter.copy(this.center);
    this.stepVersion = this.poseVersion;
  }

  /** Whether it has teleported; a short move from rest doesn't count. */
  private hasTeleported(): boolean {
    return this.teleports.isTeleport(this.motion) && this.motion.length() > this.boundingRadius * 4;
  }
}

const ZERO = [0, 0, 0];
