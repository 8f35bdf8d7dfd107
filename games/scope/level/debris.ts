import { Model, type Node3D, Ray, Vector3 } from '#engine';
import { childrenOf } from '../core/mathTools';
import { SceneWorld } from '../core/sceneWorld';
import { type Surface, seenScenery } from './scenery';

const DOWN = new Vector3(0, -1, 0);
const WHITE = new Vector3(1, 1, 1);

/** How much paler dust is than what it comes from. */
const PALER = 0.3;

/** An effect in the colour of the surface that it comes from: dust, splinters, snow. */
export function showDebris(name: string, { point, color }: Surface, size = 1): void {
  const effect = SceneWorld.createFx(name, null, point);
  if (!effect) return;
  effect.scale.set(size, size, size);
  const { x, y, z } = color.clone().lerp(WHITE, PALER);
  for (const model of modelsOf(effect)) model.ownMaterial.linearColor.setRGB(x, y, z);
  SceneWorld.levelManager?.txDestroyAddArray(effect);
}

/** Dust all around something heavy that has come down, from a point in it. */
export function raiseDust(place: Vector3, size: number): void {
  const ground = SceneWorld.currentScene && seenScenery(SceneWorld.currentScene, new Ray(place, DOWN));
  if (ground) showDebris('thud', ground, size);
}

function modelsOf(node: Node3D): Model[] {
  return [...(node instanceof Model ? [node] : []), ...childrenOf(node).flatMap(modelsOf)];
}
