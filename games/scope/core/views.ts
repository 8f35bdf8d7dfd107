import { Box, type Constructor, classes, createLayout } from '#engine';
import { layouts } from '../layouts';

/** The node trees of the panels: each class is a box that builds itself from a panel's layout. */
for (const [name, layout] of Object.entries(layouts)) classes.register(`ui.UIPanel.${name}UI`, viewOf(layout));

/** Variants of three panels for other hosts; they look the same. */
for (const name of ['Box', 'Push', 'Win'] as const) classes.register(`ui.UIPanel.${name}_ttUI`, viewOf(layouts[name]));

function viewOf(layout: string): Constructor<Box> {
  return class extends Box {
    constructor() {
      super();
      createLayout(layout, this);
    }
  };
}
