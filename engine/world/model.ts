import type { Picture } from './draw/picture';
import { changes, Material } from './material';
import { Node3D } from './node3d';
import { Shape } from './shape';

/** A node that shows a shape. Equal ones are drawn together without the game's doing. */
export class Model extends Node3D {
  /** Only hides the model itself; `active` takes it out of life with all below it. */
  visible = true;
  castsShadow = true;

  private form = NOTHING;
  private worn = STANDARD;
  private owned = false;
  private skeleton: Node3D[] = [];
  private picture?: Picture;

  get shape(): Shape {
    return this.form;
  }
  set shape(shape: Shape) {
    this.form = shape;
    changes.count += 1;
  }

  /** Shared with other models; to change only this one, write to `ownMaterial`. */
  get material(): Material {
    return this.worn;
  }
  set material(material: Material) {
    this.worn = material;
    this.owned = false;
    changes.count += 1;
  }

  /** This model's own material: a copy of the shared one, made when first asked for. */
  get ownMaterial(): Material {
    if (!this.owned) this.worn = this.worn.copy();
    this.owned = true;
    return this.worn;
  }

  /** The nodes that carry the points of a skinned shape, found by name in the nearest skeleton around the model. */
  get bones(): Node3D[] {
    if (this.skeleton.length !== this.form.bones.length) this.skeleton = this.findBones();
    return this.skeleton;
  }

  protected override become(other: this): void {
    this.visible = other.visible;
    this.castsShadow = other.castsShadow;
    this.form = other.form;
    this.worn = other.worn;
  }

  protected override wake(): void {
    if (!this.live) this.picture = this.scene?.picture;
    if (!this.live) this.picture?.show(this);
    super.wake();
  }

  protected override sleep(): void {
    if (this.live) this.picture?.hide(this);
    super.sleep();
  }

  private findBones(): Node3D[] {
    const { bones } = this.form;
    let root: Node3D = this;
    while (root.above && !root.search(bones[0].name)) root = root.above;
    const named = new Map<string, Node3D>();
    walk(root, (node) => named.has(node.name) || named.set(node.name, node));
    return bones.map(({ name }) => named.get(name) ?? this);
  }
}

/** Calls `see` with a node and all below it. */
function walk(node: Node3D, see: (node: Node3D) => void): void {
  see(node);
  for (const child of node.children) walk(child as Node3D, see);
}

const NOTHING = new Shape();
const STANDARD = new Material();
