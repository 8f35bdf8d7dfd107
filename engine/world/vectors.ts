import { Matrix4, Vector3 } from 'three';
import type { Node3D } from './node3d';
import { DEGREES, type Transform, TURN } from './transform';

export interface Point3D {
  x: number;
  y: number;
  z: number;
}

/** Three numbers of a node that can be written one by one, tweened, and read back exactly. */
export class Vector implements Point3D {
  constructor(
    private readonly placing: Transform,
    private readonly at: number,
  ) {}

  get x(): number {
    return this.placing.numbers[this.at];
  }
  set x(x: number) {
    this.placing.numbers[this.at] = x;
    this.placing.moved();
  }

  get y(): number {
    return this.placing.numbers[this.at + 1];
  }
  set y(y: number) {
    this.placing.numbers[this.at + 1] = y;
    this.placing.moved();
  }

  get z(): number {
    return this.placing.numbers[this.at + 2];
  }
  set z(z: number) {
    this.placing.numbers[this.at + 2] = z;
    this.placing.moved();
  }

  set(x: number, y: number, z: number): void {
    const { placing, at } = this;
    placing.numbers[at] = x;
    placing.numbers[at + 1] = y;
    placing.numbers[at + 2] = z;
    placing.moved();
  }

  copy({ x, y, z }: Point3D): void {
    this.set(x, y, z);
  }
}

/**
 * How a node is turned, in degrees: yaw about y, then pitch about x, then roll about z. What was written is what is read,
 * 230 as well as -130; only after a clip or `lookAt` has turned the node are the angles worked out anew.
 */
export class Angles implements Point3D {
  constructor(private readonly placing: Transform) {}

  get x(): number {
    return this.placing.withDegrees()[DEGREES];
  }
  set x(x: number) {
    this.set(x, this.y, this.z);
  }

  get y(): number {
    return this.placing.withDegrees()[DEGREES + 1];
  }
  set y(y: number) {
    this.set(this.x, y, this.z);
  }

  get z(): number {
    return this.placing.withDegrees()[DEGREES + 2];
  }
  set z(z: number) {
    this.set(this.x, this.y, z);
  }

  set(x: number, y: number, z: number): void {
    const { numbers } = this.placing;
    numbers[DEGREES] = x;
    numbers[DEGREES + 1] = y;
    numbers[DEGREES + 2] = z;
    numbers[TURN] = Number.NaN;
    this.placing.moved();
  }

  copy({ x, y, z }: Point3D): void {
    this.set(x, y, z);
  }
}

/** A node's place in the world, whatever its parents do. */
export class WorldPosition implements Point3D {
  private readonly placing: Transform;

  constructor(private readonly node: Node3D) {
    this.placing = node.transform;
  }

  get x(): number {
    return this.placing.worldMatrix.elements[12];
  }
  set x(x: number) {
    this.set(x, this.y, this.z);
  }

  get y(): number {
    return this.placing.worldMatrix.elements[13];
  }
  set y(y: number) {
    this.set(this.x, y, this.z);
  }

  get z(): number {
    return this.placing.worldMatrix.elements[14];
  }
  set z(z: number) {
    this.set(this.x, this.y, z);
  }

  set(x: number, y: number, z: number): void {
    this.copy(place.set(x, y, z));
  }

  copy(point: Point3D): void {
    const around = this.node.parent3D;
    place.copy(point);
    if (around) place.applyMatrix4(inverse.copy(around.worldMatrix).invert());
    this.node.position.copy(place);
  }
}

const place = new Vector3();
const inverse = new Matrix4();
