/*
 * Puts a coloured box on the stage for each tie and keeps the centred one swinging.
 */
import { Graphics } from 'pixi.js';
import { tweens } from '../../frame';
import { Box } from '../../screen/box';
import { stage } from '../../screen/stage';
import { eases } from '../../time/eases';
import type { Exhibit } from '../exhibit';

/** Boxes tied to the edges and the middle of the stage; one swings. */
const boxes: Exhibit = {
  show() {
    for (const [tie, color] of [
      [{ left: 20, top: 20 }, 0xff4f7b],
      [{ right: 20, top: 20 }, 0x3fa2ff],
      [{ centerX: 0, centerY: 0 }, 0xffc736],
      [{ left: 20, right: 20, bottom: 20 }, 0x36d07f],
    ] as const) {
      const box = new Box().set({ width: 120, height: 120, anchorX: 0.5, anchorY: 0.5 }).set(tie);
      stage.add(box);
      box.view.addChild(new Graphics().roundRect(0, 0, box.width, box.height, 24).fill(color));
      // Each tween ends by starting one to the opposite angle: 0 to 12, 12 to -12, -12 to 12. The
      // first covers half the way of the later ones in the same 900 ms.
      const swing = (to: number) =>
        tweens.to(box, { rotation: to }, 900, { ease: eases.quadInOut, done: () => swing(-to) });
      if ('centerX' in tie) swing(12);
    }
  },
};

export default boxes;
