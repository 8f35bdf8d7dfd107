/*
 * Shows six draggable stars on an inset ground and a button below them. Each star handles its own
 * touches: down captures the finger and enlarges the star, move places it under the finger, and up
 * shrinks it again. The button keeps its count in a closure and has its own handlers for sinking
 * and clicking.
 */
import { tweens } from '../../frame';
import { Label } from '../../screen/nodes/label';
import { Picture } from '../../screen/nodes/picture';
import { Shape } from '../../screen/nodes/shape';
import { stage } from '../../screen/stage';
import type { Touch } from '../../screen/touch/touch';
import { eases } from '../../time/eases';
import type { Exhibit } from '../exhibit';
import { drawToys } from '../pictures';

/** Stars to drag, one with each finger; a button that sinks under the finger and counts its clicks. */
const touches: Exhibit = {
  show() {
    drawToys();
    const ground = stage.add(new Shape().set({ color: 0xe8e0ff, left: 20, right: 20, top: 20, bottom: 200 }));
    ground.name = 'ground';
    for (let i = 0; i < 6; i += 1) {
      const place = { name: `star${i}`, x: 120 + (i % 3) * 150, y: 150 + Math.floor(i / 3) * 200 };
      const star = ground.add(new Picture().set({ picture: 'toys/star.png', anchorX: 0.5, anchorY: 0.5 }).set(place));
      // The resting scale; the tween on up must return to the same 1.8.
      star.scale(1.8);
      star.on('down', star, (touch) => {
        touch.capture(star);
        tweens.to(star, { scaleX: 2.3, scaleY: 2.3 }, 200, { ease: eases.backOut, replace: true });
      });
      star.on('move', star, ({ stageX, stageY }: Touch) => {
        // The star's position is relative to the ground, which starts at 20, 20. A finger at 140,
        // 170 on the stage therefore means 120, 150 here, where star0 begins. Its anchor puts the
        // star's centre on that point.
        star.set(ground.fromStage({ x: stageX, y: stageY }));
      });
      star.on('up', star, () => {
        tweens.to(star, { scaleX: 1.8, scaleY: 1.8 }, 200, { ease: eases.backOut, replace: true });
      });
    }
    addButton();
  },
};

function addButton(): void {
  const place = { centerX: 0, bottom: 60, width: 300, height: 90, anchorX: 0.5, anchorY: 0.5 };
  const button = stage.add(
    new Picture().set({ name: 'button', picture: 'toys/button.png', grid: [30, 30, 30, 30], ...place }),
  );
  const style = { size: 40, bold: true, color: 0xffffff, outline: 5, outlineColor: 0xb85c00 };
  const label = button.add(new Label().set(style).set({ text: 'Click', centerX: 0, centerY: 0 }));
  let clicks = 0;
  // Calling sink only makes a handler; the tween starts when the event fires.
  const sink = (to: number) => () => tweens.to(button, { scaleX: to, scaleY: to }, 80, { replace: true });
  button.on('down', button, sink(0.92));
  button.on('up', button, sink(1));
  // A finger that slides off must also restore the size, or the button could stay sunk.
  button.on('out', button, sink(1));
  button.on('click', button, () => {
    clicks += 1;
    label.text = String(clicks);
  });
}

export default touches;
