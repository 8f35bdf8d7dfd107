import { Skeleton } from '../animation/skeleton';
import { changes, Material } from '../assets/material';
import { Mesh3D } from '../assets/mesh3d';
import { Node3D } from '../node3d';
import type { Batch } from '../render/batch';

/** A node that shows a shape. Equal ones are drawn together without the game's doing. */
export class Model extends Node3D {
  /** Only hides the model itself; `active` takes it out of life with all below it. */
  visible = true;
  castsShadow = true;
  /** Whether the shadows of others fall on it. */
  receivesShadow = true;
  /** With which others it is drawn, while it is live. */
  batch?: Batch;

  private form = NOTHING;
  private worn = STANDARD;
  private owned = false;
  private carriers?: Skeleton;

  get mesh(): Mesh3D {
    return this.form;
  }
  set mesh(shape: Mesh3D) {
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

  /** What carries the points of a skinned shape. */
  get skeleton(): Skeleton {
    if (this.carriers?.bones !== this.form.bones) this.carriers = Skeleton.around(this, this.form.bones);
    return this.carriers;
  }

  protected override copyFrom(other: this): void {
    this.visible = other.visible;
    this.castsShadow = other.castsShadow;
    this.receivesShadow = other.receivesShadow;
    this.form = other.form;
    this.worn = other.worn;
  }

  protected override wake(): void {
    if (!this.live) {
      this.carriers = undefined; // it may hang in another body now
      this.scene?.renderer.show(this);
    }
    super.wake();
  }

  protected override sleep(): void {
    this.batch?.remove(this);
    this.batch = undefined;
    super.sleep();
  }
}

const NOTHING = new Mesh3D();
const STANDARD = new Material();
