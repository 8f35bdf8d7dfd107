import { Mesh, Sphere } from 'three';
import { clock } from '../../frame';
import type { RenderState } from '../assets/material';
import type { Mesh3D } from '../assets/mesh3d';
import type { Highlight } from '../nodes/highlight';
import type { Model } from '../nodes/model';
import type { BoneTexture } from './bones';
import { Instances } from './instances';
import type { MaterialCache } from './materialCache';
import { Outlines } from './outlines';
import type { SunLight } from './sunLight';
import { view } from './view';

/** All live models of a scene with the same mesh and render state: one instanced draw call. */
export class Batch {
  readonly models: Model[] = [];
  /** The object that three.js draws. */
  readonly object: Mesh<Instances>;

  private readonly skinned: boolean;
  /** Its centre is what three.js sorts transparent batches by. */
  private readonly sortSphere = new Sphere();
  private outlines?: Outlines;
  private visibleCount = 0;
  private casterCount = 0;
  /** The engine time when the last model left the batch. */
  private emptySince = 0;
  /** The model whose matrix each instance holds, and the version of its transform then. */
  private readonly written: Model[] = [];
  private readonly versions: number[] = [];

  constructor(
    readonly mesh: Mesh3D,
    readonly state: RenderState,
    private readonly materials: MaterialCache,
    private readonly bones: BoneTexture,
  ) {
    this.skinned = mesh.bones.length > 0;
    const object = new Mesh(this.createInstances(FIRST_MODEL_CAPACITY), materials.surface(state, this.skinned));
    object.frustumCulled = false;
    object.renderOrder = renderOrderOf(mesh, state);
    object.customDepthMaterial = materials.shadow(this.skinned);
    object.onBeforeShadow = () => {
      object.geometry.instanceCount = this.casterCount;
    };
    object.onAfterShadow = () => {
      object.geometry.instanceCount = this.visibleCount;
    };
    object.visible = false;
    if (state.inFront) drawInFront(object);
    this.object = object;
  }

  /** Whether it has been empty for so long that it should be freed. */
  get isAbandoned(): boolean {
    return this.models.length === 0 && clock.now - this.emptySince > KEEP_EMPTY_MS;
  }

  add(model: Model): void {
    this.models.push(model);
    const { geometry } = this.object;
    if (this.models.length <= geometry.capacity) return;
    this.object.geometry = this.createInstances(geometry.capacity * 2);
    geometry.dispose();
    this.disposeOutlines();
  }

  remove(model: Model): void {
    const index = this.models.indexOf(model);
    if (index < 0) return;
    this.models[index] = this.models[this.models.length - 1];
    this.models.pop();
    this.written.length = 0; // so that the model can be collected
    if (!this.models.length) this.emptySince = clock.now;
  }

  accepts({ mesh, material }: Model): boolean {
    return mesh === this.mesh && material.renderState === this.state;
  }

  /** Writes the instances of the models in view. Shadow casters come first: the shadow pass draws only those. */
  update(light: SunLight): void {
    if (!this.models.length && !this.visibleCount) return;
    if (this.state.transparent && this.models.length) this.sortFarToNear();
    this.outlines?.begin();
    let count = 0;
    let deferredCount = 0;
    for (let i = 0; i < this.models.length; i += 1) {
      const model = this.models[i];
      if (!model.visible) continue;
      const { worldMatrix } = model.transform;
      if (!view.isWithin(worldMatrix, model.drawDistance)) continue;
      const margin = this.skinned ? model.skeleton.radius * 1.5 : 0; // the radius is that of the last drawn pose
      if (!view.isInFrustum(worldMatrix, this.mesh.boundingSphere, margin)) continue;
      if (model.castsShadow && !this.state.xray && light.isInShadowRange(worldMatrix)) this.write(model, count++);
      else deferred[deferredCount++] = model;
    }
    this.casterCount = count;
    for (let i = 0; i < deferredCount; i += 1) this.write(deferred[i] as Model, count++);
    deferred.fill(undefined, 0, deferredCount);
    this.visibleCount = this.object.geometry.instanceCount = count;
    this.object.visible = count > 0;
    this.object.castShadow = this.casterCount > 0;
  }

  dispose(): void {
    this.disposeOutlines();
    this.object.removeFromParent();
    this.object.geometry.dispose();
  }

  /** Sorts by insertion, since the order changes little between frames. The farthest model places the whole batch. */
  private sortFarToNear(): void {
    const { models } = this;
    for (let i = 1; i < models.length; i += 1) {
      const model = models[i];
      let slot = i;
      for (; slot > 0 && view.isNearer(models[slot - 1].worldMatrix, model.worldMatrix); slot -= 1)
        models[slot] = models[slot - 1];
      models[slot] = model;
    }
    this.sortSphere.center.setFromMatrixPosition(models[0].worldMatrix);
  }

  private write(model: Model, index: number): void {
    const { geometry } = this.object;
    const { transform, highlight } = model;
    if (this.skinned) geometry.setFirstBone(index, this.bones.add(model));
    else if (this.written[index] !== model || this.versions[index] !== transform.version || view.between < 1) {
      geometry.setMatrix(index, view.poseOf(model).elements);
      this.written[index] = model;
      this.versions[index] = view.between < 1 ? -1 : transform.version;
    }
    geometry.setSurface(index, model);
    if (highlight && highlight.outline > 0 && !this.state.transparent) this.writeOutline(model, highlight);
  }

  private writeOutline(model: Model, highlight: Highlight): void {
    if (!this.outlines) {
      this.outlines = new Outlines(this.mesh, this.object.geometry.capacity, this.materials);
      if (this.state.inFront) drawInFront(this.outlines);
      this.object.add(this.outlines);
    }
    this.outlines.append(model, highlight);
  }

  private disposeOutlines(): void {
    this.outlines?.dispose();
    this.outlines = undefined;
  }

  private createInstances(capacity: number): Instances {
    this.written.length = 0;
    return Object.assign(new Instances(this.mesh.geometry, capacity), { boundingSphere: this.sortSphere });
  }
}

/**
 * The place in the drawing order. Small opaque models come first, then ground, landscape and sky by size, so that the depth
 * test saves their hidden pixels. Transparent models come after all opaque ones, and are sorted by the distance of their
 * origins. That says nothing about a large one, such as a river, so those are drawn before whatever is on them.
 */
function renderOrderOf({ boundingSphere: { radius } }: Mesh3D, { fog, transparent, xray }: RenderState): number {
  if (xray) return OVER_EFFECTS;
  if (!fog) return 1;
  if (radius < SMALL_RADIUS_METRES) return 0;
  return transparent ? -1 : 1 - 1 / radius;
}

const SMALL_RADIUS_METRES = 20;
const OVER_EFFECTS = 2.5;

/** Draws an object into the nearest part of the depth buffer, where nothing else is, so that only its like can hide it. */
function drawInFront(object: Mesh): void {
  object.onBeforeRender = (renderer) => renderer.getContext().depthRange(0, FRONT_DEPTH);
  object.onAfterRender = (renderer) => renderer.getContext().depthRange(0, 1);
}

/** The depth, from 0 to 1, up to which the buffer is kept for what is in front. */
const FRONT_DEPTH = 0.1;

/** Generous, since growing allocates new buffers in the middle of a level. */
const FIRST_MODEL_CAPACITY = 32;

/** Effects and pieces of a level come back within this time, and find their buffers ready. */
const KEEP_EMPTY_MS = 30_000;

/** Scratch list of the models that are written after the shadow casters. */
const deferred: (Model | undefined)[] = [];
