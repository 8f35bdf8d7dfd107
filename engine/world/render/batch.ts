import { Mesh, Sphere } from 'three';
import type { RenderState } from '../assets/material';
import type { Mesh3D } from '../assets/mesh3d';
import type { Model } from '../nodes/model';
import type { BoneTexture } from './bones';
import { Instances } from './instances';
import type { SunLight } from './sunLight';
import { SHADOW, type Surfaces } from './surfaces';
import { view } from './view';

/** All live models of one shape and one look: a single draw call. */
export class Batch {
  readonly models: Model[] = [];
  readonly mesh: Mesh<Instances>;

  private readonly skinned: boolean;
  /** Where the batch stands among the others. */
  private readonly ball = new Sphere();
  /** How many are drawn, and how many of them cast a shadow. */
  private count = 0;
  private casting = 0;
  /** Whose places stand in the list of instances, and after how many of their moves. */
  private readonly written: Model[] = [];
  private readonly moves: number[] = [];

  constructor(
    readonly shape: Mesh3D,
    readonly look: RenderState,
    surfaces: Surfaces,
    private readonly bones: BoneTexture,
  ) {
    this.skinned = shape.bones.length > 0;
    const mesh = new Mesh(this.open(ROOM), surfaces.get(look, this.skinned));
    mesh.frustumCulled = false;
    mesh.renderOrder = turnOf(shape, look);
    mesh.customDepthMaterial = surfaces.get(SHADOW, this.skinned);
    mesh.onBeforeShadow = () => {
      mesh.geometry.instanceCount = this.casting;
    };
    mesh.onAfterShadow = () => {
      mesh.geometry.instanceCount = this.count;
    };
    mesh.visible = false;
    this.mesh = mesh;
  }

  add(model: Model): void {
    this.models.push(model);
    const { geometry } = this.mesh;
    if (this.models.length <= geometry.room) return;
    geometry.dispose();
    this.mesh.geometry = this.open(geometry.room * 2);
  }

  remove(model: Model): void {
    const at = this.models.indexOf(model);
    if (at < 0) return;
    this.models[at] = this.models[this.models.length - 1];
    this.models.pop();
    this.written.length = 0; // or it would be kept
  }

  fits({ mesh: shape, material }: Model): boolean {
    return shape === this.shape && material.renderState === this.look;
  }

  /** Takes the models that are in the picture. Those that cast a shadow come first: the shadow map draws only them. */
  fill(light: SunLight): void {
    if (!this.models.length && !this.count) return;
    if (this.look.transparent && this.models.length) this.order();
    let count = 0;
    let others = 0;
    for (let i = 0; i < this.models.length; i += 1) {
      const model = this.models[i];
      if (!model.visible) continue;
      const { worldMatrix: world } = model.transform;
      const spread = this.skinned ? model.skeleton.radius * 1.5 : 0; // by now they may have spread further
      if (!view.isInFrustum(world, this.shape.boundingSphere, spread)) continue;
      if (model.castsShadow && light.isInShadowRange(world)) this.write(model, count++);
      else waiting[others++] = model;
    }
    this.casting = count;
    for (let i = 0; i < others; i += 1) this.write(waiting[i], count++);
    this.count = this.mesh.geometry.instanceCount = count;
    this.mesh.visible = count > 0;
    this.mesh.castShadow = this.casting > 0;
  }

  dispose(): void {
    this.mesh.removeFromParent();
    this.mesh.geometry.dispose();
  }

  /** What can be seen through is drawn from far to near; the farthest stands for all among the other batches. */
  private order(): void {
    const { models } = this;
    for (let i = 1; i < models.length; i += 1) {
      const model = models[i];
      let at = i;
      for (; at > 0 && view.isNearer(models[at - 1].worldMatrix, model.worldMatrix); at -= 1)
        models[at] = models[at - 1];
      models[at] = model;
    }
    this.ball.center.setFromMatrixPosition(models[0].worldMatrix);
  }

  private write(model: Model, at: number): void {
    const { geometry } = this.mesh;
    if (this.skinned) geometry.carry(at, this.bones.add(model));
    else if (this.written[at] !== model || this.moves[at] !== model.transform.version || view.between < 1) {
      geometry.place(at, view.poseOf(model).elements);
      this.written[at] = model;
      this.moves[at] = view.between < 1 ? -1 : model.transform.version;
    }
    geometry.tint(at, model);
  }

  private open(room: number): Instances {
    this.written.length = 0;
    return Object.assign(new Instances(this.shape.geometry, room), { boundingSphere: this.ball });
  }
}

/** Small solid things first, then the ground, the land, the sky: what is hidden by then costs no pixels. */
function turnOf({ boundingSphere: ball }: Mesh3D, { fog, transparent: blended }: RenderState): number {
  if (!fog) return 1;
  return blended || ball.radius < 20 ? 0 : 1 - 1 / ball.radius;
}

/** For so many models a batch is made; when they get more, it is made anew, which is felt in a run. */
const ROOM = 32;

/** Models that come after those with a shadow; kept, so that no frame makes a new list. */
const waiting: Model[] = [];
