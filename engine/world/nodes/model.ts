import { Skeleton } from '../animation/skeleton';
import { batchChanges, Material } from '../assets/material';
import { Mesh3D } from '../assets/mesh3d';
import { Node3D } from '../node3d';
import type { Batch } from '../render/batch';
import { findHighlight, type Highlight } from './highlight';

/** A node that shows a mesh. Models with the same mesh and render state are instanced automatically. */
export class Model extends Node3D {
  /** Hides only this model; `active` switches off the node with its children. */
  visible = true;
  castsShadow = true;
  /** Whether the shadows of others fall on it. */
  receivesShadow = true;
  /** The distance from the camera beyond which the model isn't drawn: for small things in a wide view. */
  drawDistance = Number.POSITIVE_INFINITY;
  /** The batch that draws it, while it is live. */
  batch?: Batch;
  /** The `Highlight` that applies to it, while it is live. */
  highlight: Highlight | undefined = undefined;

  private currentMesh = EMPTY_MESH;
  private currentMaterial = DEFAULT_MATERIAL;
  private ownsMaterial = false;
  private cachedSkeleton?: Skeleton;

  get mesh(): Mesh3D {
    return this.currentMesh;
  }
  set mesh(mesh: Mesh3D) {
    this.currentMesh = mesh;
    batchChanges.count += 1;
  }

  /** Shared with other models; to change only this one, write to `ownMaterial`. */
  get material(): Material {
    return this.currentMaterial;
  }
  set material(material: Material) {
    this.currentMaterial = material;
    this.ownsMaterial = false;
    batchChanges.count += 1;
  }

  /** This model's own material: a copy of the shared one, made when first asked for. */
  get ownMaterial(): Material {
    if (!this.ownsMaterial) this.currentMaterial = this.currentMaterial.copy();
    this.ownsMaterial = true;
    return this.currentMaterial;
  }

  /** The joints of a skinned mesh. */
  get skeleton(): Skeleton {
    if (this.cachedSkeleton?.bones !== this.currentMesh.bones)
      this.cachedSkeleton = Skeleton.find(this, this.currentMesh.bones);
    return this.cachedSkeleton;
  }

  protected override copyFrom(other: this): void {
    this.visible = other.visible;
    this.castsShadow = other.castsShadow;
    this.receivesShadow = other.receivesShadow;
    this.drawDistance = other.drawDistance;
    this.currentMesh = other.currentMesh;
    this.currentMaterial = other.currentMaterial;
  }

  protected override wake(): void {
    if (!this.live) {
      this.cachedSkeleton = undefined; // it may be under another skeleton now
      this.highlight = findHighlight(this);
      this.scene?.renderer.add(this);
    }
    super.wake();
  }

  protected override sleep(): void {
    this.batch?.remove(this);
    this.batch = undefined;
    super.sleep();
  }
}

const EMPTY_MESH = new Mesh3D();
const DEFAULT_MATERIAL = new Material();
