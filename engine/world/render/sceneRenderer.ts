import { Scene, type WebGLRenderer } from 'three';
import { batchChanges } from '../assets/material';
import type { Mesh3D } from '../assets/mesh3d';
import type { Camera } from '../nodes/camera';
import type { Model } from '../nodes/model';
import type { Sun } from '../nodes/sun';
import type { Ambient, Fog } from '../scene3d';
import { Batch } from './batch';
import { BoneTexture } from './bones';
import { Effects } from './effects';
import { FadeOverlay } from './fadeOverlay';
import { Lighting } from './lighting';
import { Sky } from './sky';
import { SunLight } from './sunLight';
import { Surfaces } from './surfaces';
import { view } from './view';

/** What three.js draws of a 3D scene: few objects side by side, filled anew from the live nodes in every frame. */
export class SceneRenderer {
  readonly sky = new Sky();
  readonly effects = new Effects();

  private readonly light = new SunLight();
  private readonly lighting = new Lighting(this.light);
  private readonly veil = new FadeOverlay();
  private readonly root = new Scene();
  private readonly bones = new BoneTexture();
  private readonly surfaces = new Surfaces(this.bones, this.lighting);
  private readonly batches: Batch[] = [];
  private readonly ofShape = new Map<Mesh3D, Batch[]>();
  private sorted = 0;

  constructor() {
    this.root.matrixWorldAutoUpdate = false;
    this.root.add(this.sky, this.effects, this.veil, this.light);
  }

  set ambient(ambient: Ambient) {
    this.lighting.ambient = ambient;
  }

  set fog(fog: Fog) {
    this.lighting.fog = fog;
    this.effects.fog = fog;
  }

  show(model: Model): void {
    model.batch = this.ofShape.get(model.mesh)?.find((known) => known.fits(model)) ?? this.open(model);
    model.batch.add(model);
  }

  /** `alpha` is how much of the scene is to be seen over what lies behind it. */
  draw(world: WebGLRenderer, camera: Camera, sun: Sun, alpha: number): void {
    this.veil.prepare(world, alpha);
    view.beginFrame();
    const lens = camera.project(view.poseOf(camera));
    view.setCamera(lens);
    this.light.update(sun, lens);
    this.lighting.follow(lens);
    if (this.sorted !== batchChanges.count) this.sort();
    this.bones.begin();
    for (let i = 0; i < this.batches.length; i += 1) this.batches[i].fill(this.light);
    this.bones.upload(world);
    this.effects.fill();
    world.render(this.root, lens);
  }

  dispose(): void {
    for (const batch of this.batches) batch.dispose();
    this.surfaces.dispose();
    this.bones.dispose();
    this.light.dispose();
    this.effects.dispose();
  }

  private open({ mesh: shape, material }: Model): Batch {
    const batch = new Batch(shape, material.renderState, this.surfaces, this.bones);
    this.batches.push(batch);
    this.ofShape.set(shape, [...(this.ofShape.get(shape) ?? []), batch]);
    this.root.add(batch.mesh);
    return batch;
  }

  /** Moves models whose shape or material has changed to the batch where they belong now. */
  private sort(): void {
    this.sorted = batchChanges.count;
    for (const batch of [...this.batches]) {
      for (const model of batch.models.filter((model) => !batch.fits(model))) {
        batch.remove(model);
        this.show(model);
      }
    }
  }
}
