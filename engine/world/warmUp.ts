import { clock } from '../frame';
import { Box } from '../screen/box';
import { stage } from '../screen/stage';
import { Node3D } from './node3d';
import { Camera } from './nodes/camera';
import { Sun } from './nodes/sun';
import { Scene3D } from './scene3d';

/**
 * Compiles shaders and uploads meshes and textures ahead of play, so that the game doesn't stall when they first appear.
 * It draws the nodes once, tiny and behind the open screen, and then destroys them. Pass everything in one call: each
 * frame with something new waits for the GPU once. Loaded pictures need no warm-up, they are uploaded by themselves.
 *
 *     warmUp(prefabs.map((prefab) => prefab.create()));
 */
export function warmUp(nodes: (Node3D | Box)[]): void {
  if (!sharedScene || sharedScene.destroyed) sharedScene = createTinyScene();
  const root2D = stage.add(new Box(), 0);
  const scene = stage.add(sharedScene, 0);
  const root3D = scene.add(new Node3D().set({ name: ROOT }));
  root2D.scale(TINY);
  root3D.scale.set(TINY, TINY, TINY);
  for (const node of nodes) (node instanceof Node3D ? root3D : root2D).add(node);
  clock.onceFrames(2, scene, () => {
    root2D.destroy();
    root3D.destroy();
    if (!scene.find(ROOT)) scene.removeFromParent();
  });
}

/**
 * The scene is kept: its empty batches hold the uploaded meshes and textures on the GPU until a later warm-up replaces
 * them.
 */
let sharedScene: Scene3D | undefined;

const ROOT = 'warmUp';
const TINY = 0.01;

function createTinyScene(): Scene3D {
  const scene = new Scene3D().set({ right: undefined, bottom: undefined, width: 4, height: 4 });
  scene.add(new Camera()).position.z = 10;
  scene.add(new Sun().set({ shadows: 20, shadowPixels: 16 }));
  return scene;
}
