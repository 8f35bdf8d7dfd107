import { Matrix4, Quaternion, Vector3 } from 'three';
import type { Constructor } from '../tree/classes';
import { Node } from '../tree/node';
import type { Script } from '../tree/script';
import { chain } from './chain';
import type { Poses } from './draw/poses';
import type { Scene3D } from './scene3d';
import { Angles, type Point, Vector, WorldPosition } from './vectors';

/**
 * A 3D node: a place in the world that holds other nodes. Models, cameras, particles and trails are nodes that also
 * show something.
 *
 * The world is right-handed with y up; a node looks along its own -z. `position`, `angles` (degrees, applied yaw, pitch,
 * roll) and `scale` are live: write their fields, tween them, read back exactly what was written.
 */
export class Node3D extends Node {
  readonly position = new Vector(this, 0);
  readonly angles = new Angles(this);
  readonly scale = new Vector(this, 1);

  /** Plays the clips that move this node, if any do. */
  mover?: Mover;

  /** Counts how often the node has come to stand elsewhere. */
  moves = 0;
  /** Where it was drawn, on a fast screen. */
  poses?: Poses;

  private equipment?: [Constructor, object | undefined][];
  private readonly matrix = new Matrix4();
  private stale = true;
  private inWorld?: WorldPosition;

  /** The 3D scene in which the node hangs, or null. */
  get scene(): Scene3D | null {
    let root: Node3D = this;
    while (root.parent instanceof Node3D) root = root.parent;
    return root.parent as Scene3D | null;
  }

  /** The 3D node above, or null below the scene itself. */
  get above(): Node3D | null {
    return this.parent instanceof Node3D ? this.parent : null;
  }

  /** Where the node is in the world; as live as `position`. */
  get worldPosition(): WorldPosition {
    this.inWorld ??= new WorldPosition(this);
    return this.inWorld;
  }

  /** From the node's own space to the world's, as things stand now. */
  get world(): Matrix4 {
    if (this.stale) this.settle();
    return this.matrix;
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
  lookAt(target: Point, up: Point = UP): void {
    matrix.lookAt(eye.copy(this.worldPosition), point.copy(target), axis.copy(up));
    turn.setFromRotationMatrix(matrix);
    if (this.above) turn.premultiply(turnOf(this.above).invert());
    this.angles.turn(turn.toArray());
  }

  /** Moves along the axes of the world or, with `own`, along the node's own. */
  translate(x: number, y: number, z: number, own = false): void {
    point.set(x, y, z);
    if (own) point.transformDirection(this.world).setLength(Math.hypot(x, y, z));
    const { x: fromX, y: fromY, z: fromZ } = this.worldPosition;
    this.worldPosition.set(fromX + point.x, fromY + point.y, fromZ + point.z);
  }

  /** The first node of that name anywhere below, bones included. */
  // biome-ignore lint/suspicious/noExplicitAny: the caller knows the kind of the node it has named
  search<Kind extends Node3D = any>(name: string): Kind | null {
    for (const child of this.children as Node3D[]) {
      const found = child.name === name ? child : child.search(name);
      if (found) return found as Kind;
    }
    return null;
  }

  /** What `search` would find for each name, for who has many to look up. */
  byNames(found = new Map<string, Node3D>()): Map<string, Node3D> {
    for (const child of this.children as Node3D[]) {
      if (!found.has(child.name)) found.set(child.name, child);
      child.byNames(found);
    }
    return found;
  }

  /** Attaches a script that copies of the node will have, too, with the same fields; it replaces one of the same class. */
  equip<Kind extends Script<Node3D>>(type: Constructor<Kind>, fields?: Partial<Kind>): void {
    this.equipment = (this.equipment ?? []).filter(([known]) => known !== type).concat([[type, fields]]);
    this.script(type)?.destroy();
    this.addScript(type, fields);
  }

  /** A deep copy with all that prefabs say. It shares shapes and materials; scripts added by hand stay behind. */
  clone(): this {
    const copy = new (this.constructor as Constructor<this>)();
    copy.name = this.name;
    copy.active = this.active;
    copy.position.copy(this.position);
    copy.angles.match(this.angles);
    copy.scale.copy(this.scale);
    copy.become(this);
    copy.equipment = this.equipment;
    for (const [type, fields] of this.equipment ?? []) copy.addScript(type, fields);
    for (const child of this.children as Node3D[]) copy.add(child.clone());
    return copy;
  }

  /** Whoever writes a node's place says so here: it and all below it stand elsewhere now. */
  moved(): void {
    if (this.stale) return; // then all below are, too
    this.stale = true;
    const children = this.children as Node3D[];
    for (let i = 0; i < children.length; i += 1) children[i].moved();
  }

  /** Takes over what a kind of node has beyond its place. */
  protected become(_other: this): void {}

  protected override childAdded(child: Node): void {
    (child as Node3D).moved();
  }

  protected override childLeft(child: Node): void {
    (child as Node3D).moved();
  }

  private settle(): void {
    const around = this.above?.world;
    this.mover?.pose();
    this.matrix.compose(this.position.give(place), this.angles.quaternion, this.scale.give(size));
    if (around) chain(around.elements, this.matrix.elements, this.matrix.elements);
    this.stale = false;
    this.moves += 1;
  }

  private axis(number: number): Vector3 {
    return new Vector3().setFromMatrixColumn(this.world, number).normalize();
  }
}

/** Writes the places of the nodes that it moves, once somebody looks. */
export interface Mover {
  pose(): void;
}

const UP = { x: 0, y: 1, z: 0 };

const matrix = new Matrix4();
const turn = new Quaternion();
const eye = new Vector3();
const point = new Vector3();
const axis = new Vector3();
/** Only for `settle`, which may run in the middle of anything else. */
const place = new Vector3();
const size = new Vector3();

function turnOf(node: Node3D): Quaternion {
  return new Quaternion().setFromRotationMatrix(matrix.extractRotation(node.world));
}
