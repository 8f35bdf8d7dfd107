import { Matrix4, Quaternion, Vector3 } from 'three';
import type { Class, Constructor } from '../tree/classes';
import { checkClass, Node } from '../tree/node';
import type { Script } from '../tree/script';
import type { PoseHistory } from './render/poses';
import type { Scene3D } from './scene3d';
import { POSITION, SCALE, Transform } from './transform';
import { Angles, anglesFromQuaternion, type Point3D, quaternionFromAngles, Vector, WorldPosition } from './vectors';

/**
 * A node of a 3D scene: a transform with children. Models, cameras, particles and trails are its subclasses.
 *
 * The world is right-handed with y up; a node looks along its own -z. `position`, `angles` (degrees, applied yaw,
 * pitch, roll) and `scale` are local and live: write their fields, tween them, read back exactly what was written.
 */
export class Node3D extends Node {
  readonly transform = new Transform();
  readonly position = new Vector(this.transform, POSITION);
  readonly angles = new Angles(this.transform);
  readonly scale = new Vector(this.transform, SCALE);

  /** Its last two poses, for interpolation on a fast screen. */
  poseHistory?: PoseHistory;

  private prefabScripts?: [Constructor, object | undefined][];
  private cachedWorldPosition?: WorldPosition;

  /** The scene that the node is in, or null. */
  get scene(): Scene3D | null {
    let root: Node3D = this;
    while (root.parent instanceof Node3D) root = root.parent;
    return root.parent as Scene3D | null;
  }

  /** The parent, or null for a child of the scene itself. */
  get parent3D(): Node3D | null {
    return this.parent instanceof Node3D ? this.parent : null;
  }

  /** The position in the world; as live as `position`. */
  get worldPosition(): WorldPosition {
    this.cachedWorldPosition ??= new WorldPosition(this);
    return this.cachedWorldPosition;
  }

  /** The local rotation. Reading gives a copy, so assign to change it; `transform.getRotation(out)` allocates nothing. */
  get rotation(): Quaternion {
    return this.transform.getRotation(new Quaternion());
  }
  set rotation(rotation: Quaternion) {
    this.transform.setQuaternion(rotation.toArray(components));
  }

  /** The rotation in world space, a copy like `rotation`: `effect.worldRotation = item.worldRotation`. */
  get worldRotation(): Quaternion {
    return this.transform.getWorldRotation(new Quaternion());
  }
  set worldRotation(rotation: Quaternion) {
    const parentRotation = this.parent3D?.transform.getWorldRotation(otherQuaternion) ?? otherQuaternion.identity();
    this.rotation = parentRotation.invert().multiply(rotation);
  }

  /** `worldRotation` as Euler angles in degrees within ±180, also a copy: `node.worldAngles = { x: 0, y: yaw, z: 0 }`. */
  get worldAngles(): Point3D {
    return anglesFromQuaternion(this.transform.getWorldRotation(quaternion));
  }
  set worldAngles(angles: Point3D) {
    this.worldRotation = quaternionFromAngles(angles, quaternion);
  }

  /** The matrix from local space to world space; always up to date. */
  get worldMatrix(): Matrix4 {
    return this.transform.worldMatrix;
  }

  /** The direction in which the node looks: its -z in the world. */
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
    this.worldRotation = quaternion.setFromRotationMatrix(matrix);
  }

  /** Rotates further about the node's own axes, by Euler angles in degrees. */
  rotate(x: number, y: number, z: number): void {
    this.rotation = this.transform
      .getRotation(otherQuaternion)
      .multiply(quaternionFromAngles(point.set(x, y, z), quaternion));
  }

  /** Takes the world position and rotation of another node. The scale stays. */
  copyWorldPose(other: Node3D): void {
    this.worldPosition.copy(other.worldPosition);
    this.worldRotation = other.transform.getWorldRotation(quaternion);
  }

  /**
   * Moves the node under another parent and keeps its world position, rotation and scale. Within one scene it stays live:
   * no hook runs, and its animators, particles and trails go on.
   */
  reparent(parent: Node3D | Scene3D): void {
    if (this.destroyed || parent.destroyed) return;
    const local = this.worldMatrix.clone();
    if (parent instanceof Node3D) local.premultiply(matrix.copy(parent.worldMatrix).invert());
    const scene = parent instanceof Node3D ? parent.scene : parent;
    if (this.live && parent.live && scene === this.scene) this.relink(parent);
    else parent.add(this);
    local.decompose(point, quaternion, axis);
    this.position.copy(point);
    this.rotation = quaternion;
    this.scale.copy(axis);
  }

  /** Converts a point from the node's local space to world space. */
  toWorld(local: Point3D, out = new Vector3()): Vector3 {
    return out.copy(local).applyMatrix4(this.worldMatrix);
  }

  /** Converts a point from world space to the node's local space. */
  toLocal(world: Point3D, out = new Vector3()): Vector3 {
    return out.copy(world).applyMatrix4(matrix.copy(this.worldMatrix).invert());
  }

  /** Moves along the axes of the world or, with `local`, along its own. */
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
    return searchBelow(this, name, kind);
  }

  /** The node itself and everything below it, as far as it is of a class: `for (const model of arena.all(Model)) …`. */
  all<Kind extends Node3D>(kind: Class<Kind>): Kind[] {
    const below = (this.children as Node3D[]).flatMap((child) => child.all(kind));
    return this instanceof kind ? [this, ...below] : below;
  }

  /** The nodes that `search` would find, by name: for many look-ups at once. */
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

  /**
   * A deep copy with everything that prefabs define. It shares meshes and materials; scripts added by `addScript` are
   * not copied.
   */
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

  /** Copies the fields of a subclass. */
  protected copyFrom(_other: this): void {}

  protected override childAdded(child: Node): void {
    this.transform.addChild((child as Node3D).transform);
  }

  protected override childRemoved(child: Node): void {
    this.transform.removeChild((child as Node3D).transform);
  }

  private relink(parent: Node): void {
    this.parent?.children.splice(this.parent.children.indexOf(this), 1);
    this.parent3D?.transform.removeChild(this.transform);
    parent.children.push(this);
    this.parent = parent;
    this.parent3D?.transform.addChild(this.transform);
  }

  private axis(column: number): Vector3 {
    return new Vector3().setFromMatrixColumn(this.worldMatrix, column).normalize();
  }
}

/** The first node of that name anywhere below a node or a scene, depth first. */
export function searchBelow<Kind extends Node3D>(parent: Node, name: string, kind: Class<Kind>): Kind | null {
  for (const child of parent.children as Node3D[]) {
    const found = child.name === name ? child : child.search(name);
    if (found) return checkClass(found, kind);
  }
  return null;
}

const UP = { x: 0, y: 1, z: 0 };

const matrix = new Matrix4();
const quaternion = new Quaternion();
const otherQuaternion = new Quaternion();
const components = [0, 0, 0, 1];
const eye = new Vector3();
const point = new Vector3();
const axis = new Vector3();
