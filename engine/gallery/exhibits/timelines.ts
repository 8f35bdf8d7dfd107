import { createLayout } from '../../screen/layout/layout';
import { stage } from '../../screen/stage';
import type { Exhibit } from '../exhibit';
import layout from '../layouts/timelines.json';
import { drawToys } from '../pictures';

/** A pointer that swings for ever, stars that pop in one after another, and the labels that they pass. */
const timelines: Exhibit = {
  show() {
    drawToys();
    const root = stage.add(createLayout(layout));
    root.pop.on('label', root, (name: string) => {
      root.told.text = name;
    });
  },
};

export default timelines;
