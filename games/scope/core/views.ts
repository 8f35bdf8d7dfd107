import { Box, type Constructor, classes, createLayout } from '#engine';
import { layouts } from '../layouts';

// Each panel has a class: a box that builds itself from the panel's layout
for (const [name, layout] of Object.entries(layouts)) classes.register(`ui.UIPanel.${name}UI`, viewOf(layout));

// Variants of three panels for other hosts; they look the same
for (const name of ['Box', 'Push', 'Win'] as const) classes.register(`ui.UIPanel.${name}_ttUI`, viewOf(layouts[name]));

function viewOf(layout: string): Constructor<Box> {
  return class extends Box {
    constructor() {
      super();
      createLayout(layout, this);
    }
  };
}
