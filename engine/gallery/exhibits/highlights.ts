/*
 * Builds one scene in which the ways to make a model stand out can be compared side by side. The
 * local `place` positions a node, starts its dance if it has an animator, adds it and hands it
 * back, so a script or a material can be put on it in the same line. Nothing changes afterwards
 * but the animation, the scrolling ground and a timer that flashes one girl.
 */
import '../models';
import { files } from '../../files/files';
import { clock } from '../../frame';
import { stage } from '../../screen/stage';
import { Animator } from '../../world/animation/animator';
import { Material } from '../../world/assets/material';
import type { Prefab } from '../../world/assets/prefab';
import type { Node3D } from '../../world/node3d';
import { Camera } from '../../world/nodes/camera';
import { Highlight } from '../../world/nodes/highlight';
import { Model } from '../../world/nodes/model';
import { Sun } from '../../world/nodes/sun';
import { Scene3D } from '../../world/scene3d';
import { block, stripes } from '../blocks';
import type { Exhibit } from '../exhibit';

/**
 * From the front: outline and rim light, a plain girl, a hit flash, an outlined and an emissive block, and an x-ray
 * material behind a wall, all on scrolling water. With `shade` in the address the sun stands behind them.
 */
const highlights: Exhibit = {
  async show() {
    const girl = (await files.load('prefabs/girl.prefab')) as Prefab;
    const scene = stage.add(new Scene3D());
    scene.sky = ['#fff0dc', '#9fd8ff', '#338cf9'];
    const camera = scene.add(new Camera());
    camera.position.set(0, 19, 21);
    camera.lookAt({ x: 0, y: 4, z: -4 });
    const sun = scene.add(new Sun());
    sun.angles.set(-50, location.search.includes('shade') ? 170 : 30, 0);
    sun.shadows = 70;
    const place = <Kind extends Node3D>(node: Kind, x: number, y: number, z: number) => {
      node.position.set(x, y, z);
      // Blocks have no animator, so the call is skipped for them.
      node.getScript(Animator)?.play('dance');
      return scene.add(node);
    };

    // The ground is centred at z -30 and 120 deep, so it reaches from z -90 to 30, under
    // everything placed below.
    place(block(60, 0.1, 120, new Material({ tiling: [4, 12], scroll: [0, -0.5] }, stripes())), 0, 0, -30);
    place(girl.create(), -2.8, 0, 5).addScript(Highlight, { outline: 2.5, outlineColor: '#ffffff', rim: 0.6 });
    place(girl.create(), 2.8, 0, 5);
    // `target` is the Highlight script, not the girl: `addScript` returns what it added, and
    // `flash` belongs to the script.
    const target = place(girl.create(), -5, 0, -9).addScript(Highlight, { outline: 2.5 });
    clock.every(1000, target, () => target.flash('#ff5040', 400));
    // A box's origin is its middle, so a block 2 high stands on the ground at y 1, and the wall, 9
    // high, at 4.5.
    place(block(2, 2, 2, new Material({ color: '#ffc736' })), 1, 1, -9).addScript(Highlight, { outline: 2.5 });
    place(block(2, 2, 2, new Material({ color: '#402060', emissive: '#c040ff' })), 6, 1, -9);
    place(block(9, 9, 1, new Material({ color: '#ffffff' })), 0, 4.5, -22);
    // Seen from the camera at z 21, this girl stands behind the wall at z -22.
    setMaterial(place(girl.create(), 2, 0, -26), new Material({ color: '#ff3355', xray: true }));
  },
};

function setMaterial(node: Node3D, material: Material): void {
  // Transparent models keep their own material; the opaque ones all get the same instance.
  for (const model of node.all(Model)) if (!model.material.renderState.transparent) model.material = material;
}

export default highlights;
