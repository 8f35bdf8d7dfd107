import type { Box } from '../../screen/box';
import { createLayout } from '../../screen/layout/layout';
import type { Timeline } from '../../screen/layout/timeline';
import type { Label } from '../../screen/nodes/label';
import { stage } from '../../screen/stage';
import type { Exhibit } from '../exhibit';
import layout from '../layouts/timelines.json';
import { drawToys } from '../pictures';

/** A pointer that swings for ever, stars that pop in one after another, and the labels that they pass. */
const timelines: Exhibit = {
  show() {
    drawToys();
    const root = stage.add(createLayout<Root>(layout));
    root.pop.on('label', root, (name) => {
      root.told.text = name;
    });
  },
};

export default timelines;

type Root = Box & { pop: Timeline; told: Label };
