import { Matrix4, Quaternion, Vector3 } from 'three';
import type { Class, Constructor } from '../tree/classes';
import { checkClass, Node } from '../tree/node';
import type { Script } from '../tree/script';
import type { PoseHistory } from './render/poses';
import type { Scene3D } from './scene3d';
import { POSITION, SCALE, Transform } from './transform';
import { Angles, type Point3D, Vector, WorldPosition } from './vectors';

/**
 * A 3D node: a place in the world that holds other nodes. Models, cameras, particles and trails are nodes that also
 * show something.
 *
 * The world is right-handed with y up; a node looks along its own -z. `position`, `angles` (degrees, applied yaw, pitch,
 * roll) and `scale` are live: write their fields, tween them, read back exactly what was written.
 */
export class Node3D extends Node {
  readonly transform = new Transform();
  readonly position = new Vector(this.transform, POSITION);
  readonly angles = new Angles(this.transform);
  readonly scale = new Vector(this.transform, SCALE);

  /** Where it was drawn, on a fast screen. */
  poseHistory?: PoseHistory;

  private prefabScripts?: [Constructor, object | undefined][];
  private cachedWorldPosition?: WorldPosition;

  /** The 3D scene in which the node hangs, or null. */
  get scene(): Scene3D | null {
    let root: Node3D = this;
    while (root.parent instanceof Node3D) root = root.parent;
    return root.parent as Scene3D | null;
  }

  /** The 3D node above, or null below the scene itself. */
  get parent3D(): Node3D | null {
    return this.parent instanceof Node3D ? this.parent : null;
  }

  /** Where the node is in the world; as live as `position`. */
  get worldPosition(): WorldPosition {
    this.cachedWorldPosition ??= new WorldPosition(this);
    return this.cachedWorldPosition;
  }

  /** From the node's own space to the world's, as things stand now. */
  get worldMatrix(): Matrix4 {
    return this.transform.worldMatrix;
  }

  /** Where the node looks: its -z in the world. */
  get forward(): Vector3 {
    return this.axis(2).negate();
  }

  get right(): Vector3 {
    return this.axis(0);
  }

  get up(): Vector3 {
    return this.axis(1);
  }

  /** Turns the node's -z to a point of the world. */
  lookAt(target: Point3D, up: Point3D = UP): void {
    matrix.lookAt(eye.copy(this.worldPosition), point.copy(target), axis.copy(up));
    rotation.setFromRotationMatrix(matrix);
    if (this.parent3D) rotation.premultiply(worldRotationOf(this.parent3D).invert());
    this.transform.setQuaternion(rotation.toArray());
  }

  /** Moves along the axes of the world or, with `own`, along the node's own. */
  translate(x: number, y: number, z: number, local = false): void {
    point.set(x, y, z);
    if (local) point.transformDirection(this.worldMatrix).setLength(Math.hypot(x, y, z));
    const { x: fromX, y: fromY, z: fromZ } = this.worldPosition;
    this.worldPosition.set(fromX + point.x, fromY + point.y, fromZ + point.z);
  }

  /** The first node of that name anywhere below, bones included. A class is checked as in `find`. */
  search(name: string): Node3D | null;
  search<Kind extends Node3D>(name: string, kind: Class<Kind>): Kind | null;
  search(name: string, kind: Class<Node3D> = Node3D): Node3D | null {
    for (const child of this.children as Node3D[]) {
      const found = child.name === name ? child : child.search(name);
      if (found) return checkClass(found, kind);
    }
    return null;
  }

  /** What `search` would find for each name, for who has many to look up. */
  descendantsByName(found = new Map<string, Node3D>()): Map<string, Node3D> {
    for (const child of this.children as Node3D[]) {
      if (!found.has(child.name)) found.set(child.name, child);
      child.descendantsByName(found);
    }
    return found;
  }

  /** Attaches a script that copies of the node will have, too, with the same fields; it replaces one of the same class. */
  addPrefabScript<Kind extends Script<Node3D>>(type: Constructor<Kind>, fields?: Partial<Kind>): void {
    this.prefabScripts = (this.prefabScripts ?? []).filter(([other]) => other !== type).concat([[type, fields]]);
    this.getScript(type)?.destroy();
    this.addScript(type, fields);
  }

  /** A deep copy with all that prefabs say. It shares shapes and materials; scripts added by hand stay behind. */
  clone(): this {
    const copy = new (this.constructor as Constructor<this>)();
    copy.name = this.name;
    copy.active = this.active;
    copy.transform.copy(this.transform);
    copy.copyFrom(this);
    copy.prefabScripts = this.prefabScripts;
    for (const [type, fields] of this.prefabScripts ?? []) copy.addScript(type, fields);
    for (const child of this.children as Node3D[]) copy.add(child.clone());
    return copy;
  }

  /** Takes over what a kind of node has beyond its place. */
  protected copyFrom(_other: this): void {}

  protected override childAdded(child: Node): void {
    this.transform.addChild((child as Node3D).transform);
  }

  protected override childRemoved(child: Node): void {
    this.transform.removeChild((child as Node3D).transform);
  }

  private axis(column: number): Vector3 {
    return new Vector3().setFromMatrixColumn(this.worldMatrix, column).normalize();
  }
}

const UP = { x: 0, y: 1, z: 0 };

const matrix = new Matrix4();
const rotation = new Quaternion();
const eye = new Vector3();
const point = new Vector3();
const axis = new Vector3();

function worldRotationOf(node: Node3D): Quaternion {
  return new Quaternion().setFromRotationMatrix(matrix.extractRotation(node.worldMatrix));
}
