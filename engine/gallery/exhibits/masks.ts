import { tweens } from '../../frame';
import type { Box } from '../../screen/box';
import { createLayout } from '../../screen/layout/layout';
import { stage } from '../../screen/stage';
import { eases } from '../../time/eases';
import type { Exhibit } from '../exhibit';
import layout from '../layouts/masks.json';
import { drawToys } from '../pictures';

/** Masks: a rectangle that fills a gauge, a circle, a picture; a hole in a veil, and holes in a cached box. */
const masks: Exhibit = {
  show() {
    drawToys();
    const { level, spot } = stage.add(createLayout<Root>(layout));
    const rise = (y: number) => tweens.to(level, { y }, 1500, { ease: eases.quadInOut, done: () => rise(240 - y) });
    rise(40);
    const roam = (x: number) => tweens.to(spot, { x }, 1500, { ease: eases.quadInOut, done: () => roam(576 - x) });
    roam(400);
  },
};

export default masks;

type Root = Box & { level: Box; spot: Box };
