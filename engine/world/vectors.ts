import { Euler, MathUtils, Matrix4, Quaternion, Vector3 } from 'three';
import type { Node3D } from './node3d';

export interface Point {
  x: number;
  y: number;
  z: number;
}

/** Three numbers of a node that can be written one by one, tweened, and read back exactly. */
export class Vector implements Point {
  private a = 0;
  private b = 0;
  private c = 0;

  constructor(
    private readonly node: Node3D,
    start: number,
  ) {
    this.a = this.b = this.c = start;
  }

  get x(): number {
    return this.a;
  }
  set x(x: number) {
    this.a = x;
    this.node.moved();
  }

  get y(): number {
    return this.b;
  }
  set y(y: number) {
    this.b = y;
    this.node.moved();
  }

  get z(): number {
    return this.c;
  }
  set z(z: number) {
    this.c = z;
    this.node.moved();
  }

  set(x: number, y: number, z: number): void {
    this.a = x;
    this.b = y;
    this.c = z;
    this.node.moved();
  }

  copy(point: Point): void {
    this.a = point.x;
    this.b = point.y;
    this.c = point.z;
    this.node.moved();
  }

  take(numbers: ArrayLike<number>): void {
    this.a = numbers[0];
    this.b = numbers[1];
    this.c = numbers[2];
    this.node.moved();
  }

  give(point: Vector3): Vector3 {
    point.x = this.a;
    point.y = this.b;
    point.z = this.c;
    return point;
  }
}

/**
 * How a node is turned, in degrees: yaw about y, then pitch about x, then roll about z. What was written is what is read,
 * 230 as well as -130; only after a clip or `lookAt` has turned the node are the angles worked out anew.
 */
export class Angles implements Point {
  private a = 0;
  private b = 0;
  private c = 0;
  private readonly turned = new Quaternion();
  private latest: 'both' | 'degrees' | 'quaternion' = 'both';

  constructor(private readonly node: Node3D) {}

  get x(): number {
    this.read();
    return this.a;
  }
  set x(x: number) {
    this.set(x, this.y, this.c);
  }

  get y(): number {
    this.read();
    return this.b;
  }
  set y(y: number) {
    this.set(this.x, y, this.c);
  }

  get z(): number {
    this.read();
    return this.c;
  }
  set z(z: number) {
    this.set(this.x, this.b, z);
  }

  set(x: number, y: number, z: number): void {
    this.a = x;
    this.b = y;
    this.c = z;
    this.latest = 'degrees';
    this.node.moved();
  }

  copy({ x, y, z }: Point): void {
    this.set(x, y, z);
  }

  /** The same as a quaternion, to read only. */
  get quaternion(): Quaternion {
    if (this.latest === 'degrees') {
      const { degToRad } = MathUtils;
      this.turned.setFromEuler(euler.set(degToRad(this.a), degToRad(this.b), degToRad(this.c), 'YXZ'));
      this.latest = 'both';
    }
    return this.turned;
  }

  /** Turns as a quaternion of any length says: x, y, z, w. */
  turn(numbers: ArrayLike<number>): void {
    this.turned.fromArray(numbers as number[]).normalize();
    this.latest = 'quaternion';
    this.node.moved();
  }

  /** Takes over degrees and quaternion as they are. */
  match(other: Angles): void {
    this.a = other.a;
    this.b = other.b;
    this.c = other.c;
    this.turned.copy(other.turned);
    this.latest = other.latest;
    this.node.moved();
  }

  private read(): void {
    if (this.latest !== 'quaternion') return;
    euler.setFromQuaternion(this.turned, 'YXZ');
    this.a = MathUtils.radToDeg(euler.x);
    this.b = MathUtils.radToDeg(euler.y);
    this.c = MathUtils.radToDeg(euler.z);
    this.latest = 'both';
  }
}

/** A node's place in the world, whatever its parents do. */
export class WorldPosition implements Point {
  constructor(private readonly node: Node3D) {}

  get x(): number {
    return this.node.world.elements[12];
  }
  set x(x: number) {
    this.set(x, this.y, this.z);
  }

  get y(): number {
    return this.node.world.elements[13];
  }
  set y(y: number) {
    this.set(this.x, y, this.z);
  }

  get z(): number {
    return this.node.world.elements[14];
  }
  set z(z: number) {
    this.set(this.x, this.y, z);
  }

  set(x: number, y: number, z: number): void {
    this.copy(place.set(x, y, z));
  }

  copy(point: Point): void {
    const around = this.node.above;
    place.copy(point);
    if (around) place.applyMatrix4(inverse.copy(around.world).invert());
    this.node.position.copy(place);
  }
}

const euler = new Euler();
const place = new Vector3();
const inverse = new Matrix4();
