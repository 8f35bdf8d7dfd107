import type { Box } from '../../engine/screen/box';
import { stage } from '../../engine/screen/stage';
import type { Touch } from '../../engine/screen/touch';

/** Lets a view cover the whole game and keep all touches from it, also from what listens on the stage. */
export function coverStage(view: Box): void {
  view.width = stage.width;
  view.height = stage.height;
  for (const type of ['down', 'move', 'click']) view.on(type, view, (touch?: Touch) => touch?.stop());
}

/** Makes something smaller that is wider than the stage, with a little room at its sides. */
export function fitStage(dialog: Box): void {
  dialog.scale(Math.min(1, stage.width / (dialog.width + 24)));
}
