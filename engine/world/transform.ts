import { Euler, MathUtils, Matrix4, Quaternion } from 'three';
import { multiplyAffine } from './matrix';

/**
 * The local and world transform of a 3D node; the world matrix is computed on demand. Much of a frame goes into this,
 * so it is one monomorphic class with its values in one array and its own links through the tree.
 */
export class Transform {
  /**
   * Position, scale, Euler angles in degrees, quaternion. The last two are converted on demand; NaN in the first
   * element marks the stale one.
   */
  readonly values = [0, 0, 0, 1, 1, 1, 0, 0, 0, Number.NaN, 0, 0, 1];
  /** Grows each time the world matrix is recomputed. */
  version = 0;
  /** Writes `values` on demand, before they are used. */
  animator?: { pose(): void };

  private isDirty = true;
  private parent?: Transform;
  /** The children, as a linked list. */
  private firstChild?: Transform;
  private nextSibling?: Transform;
  private readonly matrix = new Matrix4();

  /** The matrix from local space to world space. */
  get worldMatrix(): Matrix4 {
    if (this.isDirty) this.updateMatrix();
    return this.matrix;
  }

  /** Call it after writing `values`: marks this transform and its descendants dirty. */
  invalidate(): void {
    if (this.isDirty) return; // then its descendants are, too
    this.isDirty = true;
    for (let child = this.firstChild; child; child = child.nextSibling) child.invalidate();
  }

  addChild(child: Transform): void {
    if (child.parent === this) return;
    child.parent = this;
    child.nextSibling = this.firstChild;
    this.firstChild = child;
    child.invalidate();
  }

  removeChild(child: Transform): void {
    let previous = this.firstChild;
    if (previous === child) this.firstChild = child.nextSibling;
    else {
      while (previous && previous.nextSibling !== child) previous = previous.nextSibling;
      if (previous) previous.nextSibling = child.nextSibling;
    }
    child.parent = child.nextSibling = undefined;
    child.invalidate();
  }

  /** Copies the local transform. */
  copy(other: Transform): void {
    for (let i = 0; i < other.values.length; i += 1) this.values[i] = other.values[i];
    this.invalidate();
  }

  /** Sets the rotation from x, y, z, w, which need not be normalized. */
  setQuaternion(rotation: ArrayLike<number>): void {
    const { values } = this;
    const length =
      Math.sqrt(
        rotation[0] * rotation[0] + rotation[1] * rotation[1] + rotation[2] * rotation[2] + rotation[3] * rotation[3],
      ) || 1;
    for (let i = 0; i < 4; i += 1) values[QUATERNION + i] = rotation[i] / length;
    values[EULER] = Number.NaN;
    this.invalidate();
  }

  /** The local rotation, with the animator's pose of this moment. */
  getRotation(out: Quaternion): Quaternion {
    this.animator?.pose();
    return out.fromArray(this.syncQuaternion(), QUATERNION);
  }

  /** The product of all rotations from the root down. Unlike the matrix, it is valid at a scale of 0. */
  getWorldRotation(out: Quaternion): Quaternion {
    this.getRotation(out);
    for (let ancestor = this.parent; ancestor; ancestor = ancestor.parent) {
      out.premultiply(ancestor.getRotation(quaternion));
    }
    return out;
  }

  /** `values`, with the Euler angles up to date. */
  syncEuler(): number[] {
    const { values } = this;
    if (Number.isNaN(values[EULER])) {
      euler.setFromQuaternion(quaternion.fromArray(values, QUATERNION));
      values[EULER] = MathUtils.radToDeg(euler.x);
      values[EULER + 1] = MathUtils.radToDeg(euler.y);
      values[EULER + 2] = MathUtils.radToDeg(euler.z);
    }
    return values;
  }

  /** `values`, with the quaternion up to date. */
  syncQuaternion(): number[] {
    const { values } = this;
    if (Number.isNaN(values[QUATERNION])) {
      const { degToRad } = MathUtils;
      euler.set(degToRad(values[EULER]), degToRad(values[EULER + 1]), degToRad(values[EULER + 2]));
      quaternion.setFromEuler(euler).toArray(values, QUATERNION);
    }
    return values;
  }

  private updateMatrix(): void {
    const parentMatrix = this.parent?.worldMatrix;
    this.animator?.pose();
    const { elements } = this.matrix;
    compose(this.syncQuaternion(), elements);
    if (parentMatrix) multiplyAffine(parentMatrix.elements, elements, elements);
    this.isDirty = false;
    this.version += 1;
  }
}

/** Offsets in `values`. */
export const POSITION = 0;
export const SCALE = 3;
export const EULER = 6;
export const QUATERNION = 9;

const euler = new Euler(0, 0, 0, 'YXZ');
const quaternion = new Quaternion();

/** Writes the matrix that scales, rotates and translates by `values`. */
function compose(values: number[], out: number[]): void {
  const x = values[QUATERNION];
  const y = values[QUATERNION + 1];
  const z = values[QUATERNION + 2];
  const w = values[QUATERNION + 3];
  out[0] = (1 - 2 * (y * y + z * z)) * values[SCALE];
  out[1] = 2 * (x * y + w * z) * values[SCALE];
  out[2] = 2 * (x * z - w * y) * values[SCALE];
  out[4] = 2 * (x * y - w * z) * values[SCALE + 1];
  out[5] = (1 - 2 * (x * x + z * z)) * values[SCALE + 1];
  out[6] = 2 * (y * z + w * x) * values[SCALE + 1];
  out[8] = 2 * (x * z + w * y) * values[SCALE + 2];
  out[9] = 2 * (y * z - w * x) * values[SCALE + 2];
  out[10] = (1 - 2 * (x * x + y * y)) * values[SCALE + 2];
  for (let i = 0; i < 3; i += 1) out[12 + i] = values[POSITION + i];
}
