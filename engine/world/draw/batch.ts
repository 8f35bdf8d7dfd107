import { DynamicDrawUsage, InstancedMesh, Sphere } from 'three';
import type { Look } from '../material';
import type { Model } from '../model';
import type { Shape } from '../shape';
import type { Bones } from './bones';
import type { SunLight } from './sun-light';
import type { Surfaces } from './surfaces';
import { Tinted } from './tinted';
import { view } from './view';

/** All live models of one shape and one look: a single draw call. */
export class Batch {
  readonly models: Model[] = [];
  mesh: InstancedMesh;

  private geometry: Tinted;
  private readonly skinned: boolean;
  private room = 4;
  private casting = 0;

  constructor(
    readonly shape: Shape,
    readonly look: Look,
    private readonly receivesShadow: boolean,
    private readonly surfaces: Surfaces,
    private readonly bones: Bones,
  ) {
    this.skinned = shape.bones.length > 0;
    this.geometry = new Tinted(shape.geometry, this.room, this.skinned);
    this.mesh = this.open();
  }

  add(model: Model): void {
    this.models.push(model);
    if (this.models.length > this.room) this.widen();
  }

  /** Answers whether the model was here. */
  remove(model: Model): boolean {
    const at = this.models.indexOf(model);
    if (at < 0) return false;
    this.models[at] = this.models[this.models.length - 1];
    this.models.pop();
    return true;
  }

  fits({ shape, material, receivesShadow }: Model): boolean {
    return shape === this.shape && material.look === this.look && receivesShadow === this.receivesShadow;
  }

  /** Takes the models that are in the picture. Those that cast a shadow come first: the shadow map draws only them. */
  fill(light: SunLight): void {
    if (this.look.blended && this.models.length) this.order();
    let count = 0;
    let others = 0;
    for (const model of this.models) {
      if (!model.visible || !this.sees(model)) continue;
      if (model.castsShadow && light.shades(model.world)) this.write(model, count++);
      else waiting[others++] = model;
    }
    this.casting = count;
    for (let i = 0; i < others; i += 1) this.write(waiting[i], count++);
    this.mesh.count = count;
    this.mesh.visible = count > 0;
    this.mesh.castShadow = this.casting > 0;
    if (!count) return;
    this.mesh.instanceMatrix.needsUpdate = true;
    this.geometry.tints.needsUpdate = true;
    if (this.geometry.firstBones) this.geometry.firstBones.needsUpdate = true;
  }

  dispose(): void {
    this.mesh.removeFromParent();
    this.mesh.dispose();
    this.geometry.dispose();
  }

  /** What can be seen through is drawn from far to near; the farthest stands for all among the other batches. */
  private order(): void {
    const { models } = this;
    for (let i = 1; i < models.length; i += 1) {
      const model = models[i];
      let at = i;
      for (; at > 0 && view.isNearer(models[at - 1].world, model.world); at -= 1) models[at] = models[at - 1];
      models[at] = model;
    }
    this.mesh.boundingSphere?.center.setFromMatrixPosition(models[0].world);
  }

  private sees(model: Model): boolean {
    const spread = this.skinned ? model.skeleton.reach * 1.5 : 0; // by now they may have spread further
    return view.sees(model.world, this.shape.ball, spread);
  }

  /** The bones of a skinned model lead into the world by themselves. */
  private write(model: Model, at: number): void {
    if (this.geometry.firstBones) this.geometry.firstBones.array[at] = this.bones.add(model);
    else view.placeOf(model).toArray(this.mesh.instanceMatrix.array, at * 16);
    this.geometry.tint(at, model.material);
  }

  private widen(): void {
    const { parent } = this.mesh;
    this.dispose();
    this.room *= 2;
    this.geometry = new Tinted(this.shape.geometry, this.room, this.skinned);
    this.mesh = this.open();
    parent?.add(this.mesh);
  }

  private open(): InstancedMesh {
    const mesh = new InstancedMesh(this.geometry, this.surfaces.get(this.look, this.skinned), this.room);
    mesh.instanceMatrix.setUsage(DynamicDrawUsage);
    mesh.frustumCulled = false;
    mesh.boundingSphere = new Sphere();
    mesh.receiveShadow = this.receivesShadow;
    mesh.renderOrder = this.look.fog ? 0 : 1; // the sky, where nothing else is
    mesh.customDepthMaterial = this.surfaces.shadowOf(this.skinned);
    let all = 0;
    mesh.onBeforeShadow = () => {
      all = mesh.count;
      mesh.count = this.casting;
    };
    mesh.onAfterShadow = () => {
      mesh.count = all;
    };
    return mesh;
  }
}

/** Models that come after those with a shadow; kept, so that no frame makes a new list. */
const waiting: Model[] = [];
