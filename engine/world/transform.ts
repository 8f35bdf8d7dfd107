import { Euler, MathUtils, Matrix4, Quaternion } from 'three';
import { multiplyAffine } from './matrix';

/**
 * Where a 3D node stands, worked out only when somebody looks. Much of a frame goes into this, so it is one class for all
 * kinds of nodes, with its numbers side by side and its own short ways through the tree.
 */
export class Transform {
  /** Of turn and degrees, the one that has not followed the other yet begins with NaN. */
  readonly values = [0, 0, 0, 1, 1, 1, 0, 0, 0, Number.NaN, 0, 0, 1];
  /** Counts how often it has come to stand elsewhere. */
  version = 0;
  /** Writes its numbers, once somebody looks. */
  animator?: { pose(): void };

  private isDirty = true;
  private parent?: Transform;
  /** The first of those below it, and the next below the same one. */
  private firstChild?: Transform;
  private nextSibling?: Transform;
  private readonly matrix = new Matrix4();

  /** From its own space to the world's. */
  get worldMatrix(): Matrix4 {
    if (this.isDirty) this.updateMatrix();
    return this.matrix;
  }

  /** Whoever writes its numbers says so here: it and all below it stand elsewhere now. */
  invalidate(): void {
    if (this.isDirty) return; // then all below are, too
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

  /** Stands in its parent like another, exactly. */
  copy(other: Transform): void {
    for (let i = 0; i < other.values.length; i += 1) this.values[i] = other.values[i];
    this.invalidate();
  }

  /** Turns as a quaternion of any length says: x, y, z, w. */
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

  /** The numbers, with the degrees up to date. */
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

  /** The numbers, with the turn up to date. */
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

/** Where each begins among the numbers. */
export const POSITION = 0;
export const SCALE = 3;
export const EULER = 6;
export const QUATERNION = 9;

const euler = new Euler(0, 0, 0, 'YXZ');
const quaternion = new Quaternion();

/** Writes the matrix that stretches, turns and places as the numbers say. */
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
