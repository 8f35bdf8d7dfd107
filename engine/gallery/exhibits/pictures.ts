/*
 * Lays out one sample of each way to draw a picture, digits or a shape, in rows from top to
 * bottom. Everything is placed once with fixed numbers, and nothing moves. Where samples overlap,
 * the one added later is meant to lie on top, so the order of the calls matters.
 */
import { Digits } from '../../screen/nodes/digits';
import { Label } from '../../screen/nodes/label';
import { Picture } from '../../screen/nodes/picture';
import { Shape } from '../../screen/nodes/shape';
import { stage } from '../../screen/stage';
import type { Exhibit } from '../exhibit';
import { drawToys } from '../pictures';

/** Pictures in their own size, stretched, with borders, tiled, grey and tinted; digits; shapes. */
const pictures: Exhibit = {
  show() {
    drawToys();
    const ground = { picture: 'toys/tile.png', repeat: true, left: 0, right: 0, top: 0, height: 200 };
    stage.add(new Picture().set(ground));
    stage.add(new Picture().set({ picture: 'toys/star.png', x: 20, y: 20 }));
    stage.add(new Picture().set({ picture: 'toys/star.png', x: 100, y: 20, width: 120, height: 64 }));
    stage.add(new Picture().set({ picture: 'toys/star.png', x: 240, y: 20, grey: true }));
    stage.add(new Picture().set({ picture: 'toys/star.png', x: 320, y: 20, addColor: 0x004000 }));
    stage.add(new Picture().set({ picture: 'toys/star.png', x: 400, y: 20, blend: 'multiply' }));
    stage.add(new Picture().set({ picture: 'toys/missing.png', x: 480, y: 20, width: 64, height: 64 }));
    // The same picture at three widths. Borders of 30 on both sides leave 20 of the narrowest
    // button, 80 wide, for the part that stretches.
    for (const [i, width] of [80, 150, 250].entries()) {
      const place = { x: [20, 115, 280][i], y: 110, width, height: 80, grid: [30, 30, 30, 30] as never };
      const button = stage.add(new Picture().set({ picture: 'toys/button.png', ...place }));
      // The middle button alone is grey, which shows the effect on a picture with borders and a
      // label on it.
      button.grey = i === 1;
      const style = { text: ['好', '开始', '开始游戏 GO'][i], size: 34, bold: true, color: 0xffffff, outline: 4 };
      button.add(new Label().set(style).set({ outlineColor: 0xb85c00, centerX: 0, centerY: 2 }));
    }
    // The value is a string, as it holds an x besides the digits.
    stage.add(new Digits().set({ picture: 'toys/digits.png', value: 'x1280', spacing: -8, x: 20, y: 230 }));
    const shape = stage.add(new Shape().set({ x: 20, y: 310 }));
    // The calls chain on one shape. Each figure is 100 high, with 20 between neighbours: the
    // circle spans x 240 to 340, the sector's circle starts at 360.
    shape.rect(0, 0, 100, 100, 0xff4f7b).rect(120, 0, 100, 100, 0x3fa2ff, 24).circle(290, 50, 50, 0xffc736);
    shape.sector(410, 50, 50, -90, 150, 0x36d07f).path([480, 0, 530, 20, 510, 50, 530, 100, 480, 80], 0x7a2cff);
    stage.add(new Shape().set({ x: 20, y: 430, width: 536, height: 40, color: 0xd9ccff, corner: 20 }));
    // Same place, height and corners as the bar before, but 300 of its 536 wide, so the two
    // together look like a gauge a little over half full.
    stage.add(new Shape().set({ x: 20, y: 430, width: 300, height: 40, color: 0x7a2cff, corner: 20 }));
  },
};

export default pictures;
