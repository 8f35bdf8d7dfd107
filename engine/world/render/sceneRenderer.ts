import { type PerspectiveCamera, Scene, type WebGLRenderer } from 'three';
import { batchChanges } from '../assets/material';
import type { Mesh3D } from '../assets/mesh3d';
import { PaintTexture } from '../assets/paintTexture';
import type { Model } from '../nodes/model';
import type { Sun } from '../nodes/sun';
import type { Ambient, Fog } from '../scene3d';
import { Batch } from './batch';
import { BoneTexture } from './bones';
import { Effects } from './effects';
import { FadeOverlay } from './fadeOverlay';
import { Lighting } from './lighting';
import { MaterialCache } from './materialCache';
import { disposeMaterial } from './resources';
import { Sky } from './sky';
import { SunLight } from './sunLight';
import { view } from './view';

/** Draws one `Scene3D`. three.js sees only a flat list of batches, which are filled from the live nodes in every frame. */
export class SceneRenderer {
  readonly sky = new Sky();
  readonly effects = new Effects();
  readonly fade = new FadeOverlay();

  private readonly light = new SunLight();
  private readonly lighting = new Lighting(this.light);
  private readonly root = new Scene();
  private readonly bones = new BoneTexture();
  private readonly materials = new MaterialCache(this.bones, this.lighting);
  private readonly batches: Batch[] = [];
  private readonly batchesByMesh = new Map<Mesh3D, Batch[]>();
  private handledChanges = 0;

  constructor() {
    this.root.matrixWorldAutoUpdate = false;
    this.root.add(this.sky, this.effects, this.fade, this.light);
  }

  set ambient(ambient: Ambient) {
    this.lighting.ambient = ambient;
  }

  set fog(fog: Fog) {
    this.lighting.fog = fog;
    this.effects.fog = fog;
  }

  add(model: Model): void {
    model.batch = this.batchesByMesh.get(model.mesh)?.find((batch) => batch.accepts(model)) ?? this.createBatch(model);
    model.batch.add(model);
  }

  /** Draws into the renderer's current target. `height` is that of the viewport in CSS pixels. */
  draw(renderer: WebGLRenderer, camera: PerspectiveCamera, sun: Sun, height: number): void {
    view.setCamera(camera);
    this.light.update(sun, camera);
    this.lighting.update(camera, height);
    if (this.handledChanges !== batchChanges.count) this.rebatch();
    this.bones.begin();
    for (let i = this.batches.length - 1; i >= 0; i -= 1) this.updateBatch(this.batches[i], renderer);
    this.bones.upload(renderer);
    this.effects.update();
    renderer.render(this.root, camera);
  }

  dispose(): void {
    for (const batch of this.batches.splice(0)) batch.dispose();
    this.batchesByMesh.clear();
    this.materials.dispose();
    this.bones.dispose();
    this.light.dispose();
    this.effects.dispose();
    disposeMaterial(this.sky.material);
    disposeMaterial(this.fade.material);
  }

  private updateBatch(batch: Batch, renderer: WebGLRenderer): void {
    batch.update(this.light);
    const { texture } = batch.state;
    if (batch.isAbandoned) this.removeBatch(batch);
    else if (batch.object.visible && texture instanceof PaintTexture) texture.upload(renderer);
  }

  private createBatch({ mesh, material }: Model): Batch {
    const batch = new Batch(mesh, material.renderState, this.materials, this.bones);
    this.batches.push(batch);
    this.batchesByMesh.set(mesh, [...(this.batchesByMesh.get(mesh) ?? []), batch]);
    this.root.add(batch.object);
    return batch;
  }

  private removeBatch(batch: Batch): void {
    this.batches.splice(this.batches.indexOf(batch), 1);
    const siblings = this.batches.filter(({ mesh }) => mesh === batch.mesh);
    if (siblings.length) this.batchesByMesh.set(batch.mesh, siblings);
    else this.batchesByMesh.delete(batch.mesh);
    batch.dispose();
    if (!this.batches.some(({ state }) => state === batch.state)) this.materials.remove(batch.state);
  }

  /** Moves models whose mesh or render state has changed to the batch where they belong now. */
  private rebatch(): void {
    this.handledChanges = batchChanges.count;
    for (const batch of [...this.batches]) {
      for (const model of batch.models.filter((model) => !batch.accepts(model))) {
        batch.remove(model);
        this.add(model);
      }
    }
  }
}
