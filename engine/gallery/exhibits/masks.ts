import { tweens } from '../../frame';
import { createLayout } from '../../screen/layout';
import { stage } from '../../screen/stage';
import { eases } from '../../time/eases';
import type { Exhibit } from '../exhibit';
import { drawToys } from '../pictures';

/** Masks: a rectangle that fills a gauge, a circle, a picture; holes in a veil, which let touches through. */
const masks: Exhibit = {
  show() {
    drawToys();
    const tiles = { type: 'Picture', picture: 'toys/tile.png', repeat: true };
    const screen = createLayout({
      left: 0,
      right: 0,
      top: 0,
      bottom: 0,
      children: [
        { type: 'Shape', x: 20, y: 20, width: 100, height: 320, color: '#d9ccff', corner: 50 },
        {
          type: 'Shape',
          name: 'gauge',
          ...{ x: 20, y: 20, width: 100, height: 320, color: '#ff4f7b', corner: 50 },
          mask: { name: 'level', width: 100, height: 320, y: 200 },
        },
        {
          ...tiles,
          x: 150,
          y: 20,
          width: 180,
          height: 180,
          mask: { type: 'Shape', width: 180, height: 180, corner: 90, color: '#000000' },
        },
        {
          ...tiles,
          x: 360,
          y: 20,
          width: 180,
          height: 180,
          mask: { type: 'Picture', picture: 'toys/star.png', width: 180, height: 180 },
        },
        {
          type: 'Picture',
          name: 'below',
          picture: 'toys/button.png',
          grid: [30, 30, 30, 30],
          x: 150,
          y: 230,
          width: 380,
          height: 110,
        },
        {
          type: 'Shape',
          ...{ color: '#000000', alpha: 0.6, left: 0, right: 0, top: 400, bottom: 0 },
          hole: {
            type: 'Shape',
            name: 'spot',
            x: 200,
            y: 200,
            width: 160,
            height: 160,
            corner: 80,
            color: '#000000',
            anchorX: 0.5,
            anchorY: 0.5,
          },
        },
        {
          type: 'Cached',
          ...{ x: 20, y: 900, width: 536, height: 200 },
          children: [
            { type: 'Shape', width: 536, height: 200, color: '#ffffff', corner: 30 },
            { type: 'Picture', picture: 'toys/star.png', blend: 'erase', x: 60, y: 30, width: 140, height: 140 },
            { type: 'Picture', picture: 'toys/star.png', blend: 'erase', x: 330, y: 30, width: 140, height: 140 },
          ],
        },
      ],
    });
    stage.add(screen);
    const rise = (y: number) =>
      tweens.to(screen.level, { y }, 1500, { ease: eases.quadInOut, done: () => rise(240 - y) });
    rise(40);
    const roam = (x: number) =>
      tweens.to(screen.spot, { x }, 1500, { ease: eases.quadInOut, done: () => roam(576 - x) });
    roam(400);
  },
};

export default masks;
