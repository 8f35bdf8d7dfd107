import { Script } from '../../tree/script';
import type { Node3D } from '../node3d';
import type { Ambient, Fog, Scene3D, SkyColors } from '../scene3d';

/** Sets the scene's fog, ambient light and sky when its node enters it, for prefabs that bring their own. */
export class Environment extends Script<Node3D> {
  fog?: Fog;
  ambient?: Ambient;
  sky?: SkyColors | { create(): Node3D };

  onEnable(): void {
    const scene = this.owner?.scene;
    if (scene) this.applyTo(scene);
  }

  applyTo(scene: Scene3D): void {
    const { fog, ambient, sky } = this;
    if (fog) scene.fog = fog;
    if (ambient) scene.ambient = ambient;
    if (sky) scene.sky = 'create' in sky ? sky.create() : sky;
  }
}
