/*
 * Sets up a lit scene of twelve dancers, each starting in a state picked by its index and then
 * cross-fading through the states on a timer of its own.
 */
import '../models';
import { files } from '../../files/files';
import { clock } from '../../frame';
import { stage } from '../../screen/stage';
import { Animator } from '../../world/animation/animator';
import type { Prefab } from '../../world/assets/prefab';
import { Camera } from '../../world/nodes/camera';
import { Sun, shadows } from '../../world/nodes/sun';
import { Scene3D } from '../../world/scene3d';
import type { Exhibit } from '../exhibit';

/** Twelve girls, who now and then fall into the next movement. */
const dance: Exhibit = {
  async show() {
    if (location.search.includes('blobs')) shadows.useShadowMaps = false;
    const girl = (await files.load('prefabs/girl.prefab')) as Prefab;
    // `everything` finds this scene by its place among the stage's children, so the exhibit must
    // add nothing to the stage before it.
    const scene = stage.add(new Scene3D());
    scene.sky = ['#fff0dc', '#9fd8ff', '#338cf9'];
    const camera = scene.add(new Camera());
    camera.position.set(0, 16, 34);
    camera.lookAt({ x: 0, y: 3, z: 0 });
    const sun = scene.add(new Sun());
    sun.angles.set(-50, 30, 0);
    sun.shadows = 70;
    for (let i = 0; i < 12; i += 1) {
      const dancer = scene.add(girl.create());
      // Four columns from x -7.5 to 7.5, three rows at z 8, 0 and -8.
      dancer.position.set(((i % 4) - 1.5) * 5, 0, (1 - Math.floor(i / 4)) * 8);
      const animator = dancer.getScript(Animator) as Animator;
      const states = Object.keys(animator.states);
      animator.play(states[i % states.length], i / 12);
      // Intervals run from 3000 to 5200 ms, so the dancers drift apart. The dancer owns its timer,
      // which lets `everything` stop it with `stopAll`.
      clock.every(3000 + i * 200, dancer, () => {
        // The remainder wraps the last state round to the first: of three states, index 2 is
        // followed by 0.
        animator.crossFade(states[(states.indexOf(animator.state) + 1) % states.length], 0.3);
      });
    }
  },
};

export default dance;
