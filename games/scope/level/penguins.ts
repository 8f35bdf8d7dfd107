import { eases, type Node3D, type Ray, type Scene3D, tweens } from '#engine';
import { MathTools, placeOf } from '../core/mathTools';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';

/** From how far a shot makes a penguin hop, and how near it counts as meant for him, in metres. */
const [NEAR, AT_HIM] = [2.5, 0.6];
/** How high he hops, in metres, and how long that takes up and down each, in ms. */
const HOP = { height: 0.7, time: 190 };
/** The heights of his middle and of the sign over his head. */
const [MIDDLE, SIGN] = [0.6, 1.7];

const hopping = new WeakSet<Node3D>();

/** Penguins are no targets: those near a shot hop around, and who was shot at says so. */
export function scarePenguins(scene: Scene3D, ray: Ray): void {
  for (const penguin of MathTools.getAllNodeByName(scene, 'penguin', true)) {
    const place = placeOf(penguin);
    const distance = ray.distanceToPoint(place.setY(place.y + MIDDLE));
    if (distance > NEAR || hopping.has(penguin)) continue;
    hop(penguin);
    if (distance > AT_HIM) continue;
    const alarm = SceneWorld.createFx('alarm', null, place.setY(place.y + SIGN - MIDDLE));
    SceneWorld.levelManager?.txDestroyAddArray(alarm);
    PanelManager.showWords('别打企鹅！');
  }
}

function hop(penguin: Node3D): void {
  hopping.add(penguin);
  const { y } = penguin.position;
  const done = () => void hopping.delete(penguin);
  const land = () => tweens.to(penguin.position, { y }, HOP.time, { ease: eases.quadIn, done });
  tweens.to(penguin.position, { y: y + HOP.height }, HOP.time, { ease: eases.quadOut, done: land });
  tweens.to(penguin.angles, { y: penguin.angles.y + 360 }, 2 * HOP.time);
}
