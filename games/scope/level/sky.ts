import { eases, type Ray, tweens, Vector3 } from '#engine';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { createProp } from './stunts/props';

/** How far away the duck flies, how deep it falls, in metres, and for how long, in ms. */
const DUCK = { away: 20, depth: 11, time: 900 };
/** What it says, in turn. */
const COMPLAINTS = ['嘎！谁打我？', '嘎！坏蛋在下面！', '嘎！又是你！'];
let complaints = 0;

/** Whoever shoots into the sky hits a rubber duck. It counts for nothing, and tells him so. */
export function hitTheSky(ray: Ray): void {
  const duck = createProp('bath_duck');
  const scene = SceneWorld.currentScene;
  if (!duck || !scene) return;
  const place = ray.at(DUCK.away, new Vector3());
  scene.add(duck).position.copy(place);
  SceneWorld.levelManager?.txDestroyAddArray(SceneWorld.createFx('vanish', null, place)); // feathers
  tweens.to(duck.angles, { z: 500 }, DUCK.time);
  const fall = { ease: eases.backIn, done: () => duck.destroy() };
  tweens.to(duck.position, { y: place.y - DUCK.depth }, DUCK.time, fall);
  PanelManager.showWords(COMPLAINTS[complaints % COMPLAINTS.length]);
  complaints += 1;
}
