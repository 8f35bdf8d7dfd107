/*
 * Nests a 3D scene in a 2D box to show that the two layer and fade together. The board's graphics
 * go in first, then the scene, then the title, and that order puts the girl between board and
 * title. Two tweens run on their own afterwards: one turns the girl, the other fades and scales
 * the whole board.
 */
import '../models';
import { Graphics } from 'pixi.js';
import { files } from '../../files/files';
import { tweens } from '../../frame';
import { Box } from '../../screen/box';
import { Label } from '../../screen/nodes/label';
import { stage } from '../../screen/stage';
import { eases } from '../../time/eases';
import { Animator } from '../../world/animation/animator';
import type { Prefab } from '../../world/assets/prefab';
import { Camera } from '../../world/nodes/camera';
import { Scene3D } from '../../world/scene3d';
import type { Exhibit } from '../exhibit';

/** A girl turns in the middle of a pop-up: over its board, under its title. The pop-up comes and goes. */
const preview: Exhibit = {
  async show() {
    const girl = ((await files.load('prefabs/girl.prefab')) as Prefab).create();
    const board = new Box();
    board.set({ width: 440, height: 520, anchorX: 0.5, anchorY: 0.5, centerX: 0, centerY: 0 });
    board.view.addChild(new Graphics().roundRect(0, 0, 440, 520, 40).fill(0xffffff));
    board.view.addChild(new Graphics().circle(220, 290, 180).fill(0xffe3ec));

    const scene = board.add(new Scene3D());
    scene.add(new Camera()).position.set(0, 4.4, 15);
    scene.add(girl).getScript(Animator)?.play('dance');
    // At 3600 degrees in 40 seconds she turns 90 degrees a second, ten times round, and then
    // stands still.
    tweens.to(girl.angles, { y: 3600 }, 40_000);

    board.add(new Label().set({ text: '恭喜获得', size: 56, color: 0xff4f7b, centerX: 0, y: 24 }));
    stage.add(board);
    const breathe = (alpha: number) =>
      tweens.to(board, { alpha, scaleX: 0.7 + alpha * 0.3, scaleY: 0.7 + alpha * 0.3 }, 1500, {
        ease: eases.sineInOut,
        // `alpha` is the value just reached, so the target alternates between 0.2 and 1. The scale
        // follows it: 0.76 at 0.2 and 1 at 1.
        done: () => breathe(alpha === 1 ? 0.2 : 1),
      });
    // Set before the first tween, which would otherwise have nothing to change on its way to 1.
    board.alpha = 0.2;
    breathe(1);
  },
};

export default preview;
