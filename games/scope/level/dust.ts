import type { Vector3 } from '#engine';
import { SceneWorld } from '../core/sceneWorld';

/** Shows a ring of dust around something heavy that has landed. */
export function raiseDust(position: Vector3, scale: number): void {
  const dust = SceneWorld.createFx('thud', null, position);
  dust?.scale.set(scale, scale, scale);
  SceneWorld.levelManager?.txDestroyAddArray(dust);
}
