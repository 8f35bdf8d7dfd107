import type { Vector3 } from '#engine';
import { SceneWorld } from '../core/sceneWorld';

/** Raises a ring of dust around something heavy that has come down. */
export function raiseDust(place: Vector3, size: number): void {
  const dust = SceneWorld.createFx('thud', null, place);
  dust?.scale.set(size, size, size);
  SceneWorld.levelManager?.txDestroyAddArray(dust);
}
