import { Euler, MathUtils, Matrix4, Quaternion, Vector3 } from 'three';
import type { Node3D } from './node3d';
import { EULER, QUATERNION, type Transform } from './transform';

export interface Point3D {
  x: number;
  y: number;
  z: number;
}

/** A node's live position or scale. For arithmetic, copy it into a `Vector3`: `new Vector3().copy(node.position)`. */
export class Vector implements Point3D {
  constructor(
    private readonly transform: Transform,
    private readonly offset: number,
  ) {}

  get x(): number {
    return this.transform.values[this.offset];
  }
  set x(x: number) {
    this.transform.values[this.offset] = x;
    this.transform.invalidate();
  }

  get y(): number {
    return this.transform.values[this.offset + 1];
  }
  set y(y: number) {
    this.transform.values[this.offset + 1] = y;
    this.transform.invalidate();
  }

  get z(): number {
    return this.transform.values[this.offset + 2];
  }
  set z(z: number) {
    this.transform.values[this.offset + 2] = z;
    this.transform.invalidate();
  }

  set(x: number, y: number, z: number): void {
    const { transform, offset } = this;
    transform.values[offset] = x;
    transform.values[offset + 1] = y;
    transform.values[offset + 2] = z;
    transform.invalidate();
  }

  copy({ x, y, z }: Point3D): void {
    this.set(x, y, z);
  }
}

/**
 * A node's local Euler angles in degrees: yaw about y, then pitch about x, then roll about z. They read back as
 * written, 230 as well as -130; after a clip, `lookAt` or a quaternion has rotated the node, they lie within ±180.
 */
export class Angles implements Point3D {
  constructor(private readonly transform: Transform) {}

  get x(): number {
    return this.transform.syncEuler()[EULER];
  }
  set x(x: number) {
    this.set(x, this.y, this.z);
  }

  get y(): number {
    return this.transform.syncEuler()[EULER + 1];
  }
  set y(y: number) {
    this.set(this.x, y, this.z);
  }

  get z(): number {
    return this.transform.syncEuler()[EULER + 2];
  }
  set z(z: number) {
    this.set(this.x, this.y, z);
  }

  set(x: number, y: number, z: number): void {
    const { values } = this.transform;
    values[EULER] = x;
    values[EULER + 1] = y;
    values[EULER + 2] = z;
    values[QUATERNION] = Number.NaN;
    this.transform.invalidate();
  }

  copy({ x, y, z }: Point3D): void {
    this.set(x, y, z);
  }
}

/** A node's live position in world space. */
export class WorldPosition implements Point3D {
  private readonly transform: Transform;

  constructor(private readonly node: Node3D) {
    this.transform = node.transform;
  }

  get x(): number {
    return this.transform.worldMatrix.elements[12];
  }
  set x(x: number) {
    this.set(x, this.y, this.z);
  }

  get y(): number {
    return this.transform.worldMatrix.elements[13];
  }
  set y(y: number) {
    this.set(this.x, y, this.z);
  }

  get z(): number {
    return this.transform.worldMatrix.elements[14];
  }
  set z(z: number) {
    this.set(this.x, this.y, z);
  }

  set(x: number, y: number, z: number): void {
    this.copy(local.set(x, y, z));
  }

  copy(point: Point3D): void {
    const parent = this.node.parent3D;
    local.copy(point);
    if (parent) local.applyMatrix4(inverse.copy(parent.worldMatrix).invert());
    this.node.position.copy(local);
  }

  /** A copy for arithmetic. */
  toVector3(): Vector3 {
    return new Vector3().copy(this);
  }
}

/** The rotation that Euler angles in degrees stand for, in the order of `Node3D.angles`. */
export function quaternionFromAngles({ x, y, z }: Point3D, out = new Quaternion()): Quaternion {
  const { degToRad } = MathUtils;
  return out.setFromEuler(euler.set(degToRad(x), degToRad(y), degToRad(z)));
}

/** The Euler angles of a rotation, in degrees: pitch (x) within ±90, yaw (y) and roll (z) within ±180. */
export function anglesFromQuaternion(rotation: Quaternion, out = new Vector3()): Vector3 {
  return out.setFromEuler(euler.setFromQuaternion(rotation)).multiplyScalar(MathUtils.RAD2DEG);
}

const euler = new Euler(0, 0, 0, 'YXZ');
const local = new Vector3();
const inverse = new Matrix4();
