/*
 * Loads one prefab and lays out 200 copies of it in a grid before a fixed camera.
 */
import '../models';
import { files } from '../../files/files';
import { stage } from '../../screen/stage';
import type { Prefab } from '../../world/assets/prefab';
import { Camera } from '../../world/nodes/camera';
import { Scene3D } from '../../world/scene3d';
import type { Exhibit } from '../exhibit';

/** 200 gems, each turning by a clip of its own: one draw call. */
const coins: Exhibit = {
  async show() {
    const gem = (await files.load('things/runner/rubin.glb')) as Prefab;
    const scene = stage.add(new Scene3D());
    scene.sky = ['#fff0dc', '#9fd8ff', '#338cf9'];
    // The camera has to be the first child, because `everything` moves all children after the
    // first into another scene.
    const camera = scene.add(new Camera());
    camera.position.set(0, 30, 42);
    camera.lookAt({ x: 0, y: 0, z: 0 });
    for (let i = 0; i < 200; i += 1) {
      const coin = scene.add(gem.create());
      // Ten columns from x -18 to 18 and twenty rows from z -40 to 36, both 4 apart.
      coin.position.set(((i % 10) - 4.5) * 4, 0, (Math.floor(i / 10) - 10) * 4);
    }
  },
};

export default coins;
