import { Euler, MathUtils, Matrix4, Quaternion } from 'three';
import { multiplyAffine } from './matrix';

/**
 * Where a 3D node stands, worked out only when somebody looks. Much of a frame goes into this, so it is one class for all
 * kinds of nodes, with its numbers side by side and its own short ways through the tree.
 */
export class Transform {
  /** Of turn and degrees, the one that has not followed the other yet begins with NaN. */
  readonly numbers = [0, 0, 0, 1, 1, 1, 0, 0, 0, Number.NaN, 0, 0, 1];
  /** Counts how often it has come to stand elsewhere. */
  moves = 0;
  /** Writes its numbers, once somebody looks. */
  mover?: { pose(): void };

  private isStale = true;
  private above?: Transform;
  /** The first of those below it, and the next below the same one. */
  private first?: Transform;
  private next?: Transform;
  private readonly matrix = new Matrix4();

  /** From its own space to the world's. */
  get worldMatrix(): Matrix4 {
    if (this.isStale) this.settle();
    return this.matrix;
  }

  /** Whoever writes its numbers says so here: it and all below it stand elsewhere now. */
  moved(): void {
    if (this.isStale) return; // then all below are, too
    this.isStale = true;
    for (let below = this.first; below; below = below.next) below.moved();
  }

  carry(below: Transform): void {
    if (below.above === this) return;
    below.above = this;
    below.next = this.first;
    this.first = below;
    below.moved();
  }

  drop(below: Transform): void {
    let before = this.first;
    if (before === below) this.first = below.next;
    else {
      while (before && before.next !== below) before = before.next;
      if (before) before.next = below.next;
    }
    below.above = below.next = undefined;
    below.moved();
  }

  /** Stands in its parent like another, exactly. */
  copy(other: Transform): void {
    for (let i = 0; i < other.numbers.length; i += 1) this.numbers[i] = other.numbers[i];
    this.moved();
  }

  /** Turns as a quaternion of any length says: x, y, z, w. */
  turn(turn: ArrayLike<number>): void {
    const { numbers } = this;
    const length = Math.sqrt(turn[0] * turn[0] + turn[1] * turn[1] + turn[2] * turn[2] + turn[3] * turn[3]) || 1;
    for (let i = 0; i < 4; i += 1) numbers[TURN + i] = turn[i] / length;
    numbers[DEGREES] = Number.NaN;
    this.moved();
  }

  /** The numbers, with the degrees up to date. */
  withDegrees(): number[] {
    const { numbers } = this;
    if (Number.isNaN(numbers[DEGREES])) {
      euler.setFromQuaternion(quaternion.fromArray(numbers, TURN));
      numbers[DEGREES] = MathUtils.radToDeg(euler.x);
      numbers[DEGREES + 1] = MathUtils.radToDeg(euler.y);
      numbers[DEGREES + 2] = MathUtils.radToDeg(euler.z);
    }
    return numbers;
  }

  /** The numbers, with the turn up to date. */
  withTurn(): number[] {
    const { numbers } = this;
    if (Number.isNaN(numbers[TURN])) {
      const { degToRad } = MathUtils;
      euler.set(degToRad(numbers[DEGREES]), degToRad(numbers[DEGREES + 1]), degToRad(numbers[DEGREES + 2]));
      quaternion.setFromEuler(euler).toArray(numbers, TURN);
    }
    return numbers;
  }

  private settle(): void {
    const around = this.above?.worldMatrix;
    this.mover?.pose();
    const { elements } = this.matrix;
    compose(this.withTurn(), elements);
    if (around) multiplyAffine(around.elements, elements, elements);
    this.isStale = false;
    this.moves += 1;
  }
}

/** Where each begins among the numbers. */
export const POSITION = 0;
export const SCALE = 3;
export const DEGREES = 6;
export const TURN = 9;

const euler = new Euler(0, 0, 0, 'YXZ');
const quaternion = new Quaternion();

/** Writes the matrix that stretches, turns and places as the numbers say. */
function compose(numbers: number[], into: number[]): void {
  const x = numbers[TURN];
  const y = numbers[TURN + 1];
  const z = numbers[TURN + 2];
  const w = numbers[TURN + 3];
  into[0] = (1 - 2 * (y * y + z * z)) * numbers[SCALE];
  into[1] = 2 * (x * y + w * z) * numbers[SCALE];
  into[2] = 2 * (x * z - w * y) * numbers[SCALE];
  into[4] = 2 * (x * y - w * z) * numbers[SCALE + 1];
  into[5] = (1 - 2 * (x * x + z * z)) * numbers[SCALE + 1];
  into[6] = 2 * (y * z + w * x) * numbers[SCALE + 1];
  into[8] = 2 * (x * z + w * y) * numbers[SCALE + 2];
  into[9] = 2 * (y * z - w * x) * numbers[SCALE + 2];
  into[10] = (1 - 2 * (x * x + y * y)) * numbers[SCALE + 2];
  for (let i = 0; i < 3; i += 1) into[12 + i] = numbers[POSITION + i];
}
