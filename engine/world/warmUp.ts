import { Texture } from 'pixi.js';
import { files } from '../files/files';
import { clock } from '../frame';
import { Box } from '../screen/box';
import { Picture } from '../screen/nodes/picture';
import { stage } from '../screen/stage';
import { Node3D } from './node3d';
import { Camera } from './nodes/camera';
import { Sun } from './nodes/sun';
import { Scene3D } from './scene3d';

/**
 * Draws things once, tiny and behind the screen that is open, and with them every picture that has been loaded. The
 * graphics card then has their points, sheets and programs, and doesn't stop the game when they first come for real. All
 * go into one frame, since each frame with something new waits for the card once. The things are used up.
 */
export function warmUp(nodes: (Node3D | Box)[]): void {
  const root2D = stage.add(new Box(), 0);
  const scene = stage.add(tinyScene(), 0);
  const root3D = scene.add(new Node3D());
  root2D.scale(TINY);
  root3D.scale.set(TINY, TINY, TINY);
  for (const node of [...nodes, ...loadedAtlases()]) (node instanceof Node3D ? root3D : root2D).add(node);
  clock.onceFrames(2, scene, () => {
    root2D.destroy();
    root3D.destroy();
    scene.removeFromParent(); // destroyed, it would take its programs along
  });
}

const TINY = 0.01;

function tinyScene(): Scene3D {
  const scene = new Scene3D().set({ right: undefined, bottom: undefined, width: 4, height: 4 });
  scene.add(new Camera()).position.z = 10;
  scene.add(new Sun()).shadows = 20;
  return scene;
}

function loadedAtlases(): Picture[] {
  const pictures = files.loaded.filter((file) => file instanceof Texture);
  const oneOfEach = new Map(pictures.map((picture) => [picture.source, picture]));
  return [...oneOfEach.values()].map((picture) => new Picture().set({ picture }));
}
