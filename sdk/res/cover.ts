import { type Box, onStageResize, stage, type Touch } from '#engine';

/** Lets a view cover the whole game and keep all touches from it, also from what listens on the stage. */
export function coverStage(view: Box): void {
  onStageResize(view, () => view.set({ width: stage.width, height: stage.height }));
  for (const type of ['down', 'move', 'click']) {
    view.on(type, view, (touch?: Touch) => {
      touch?.stopPropagation();
      if (touch) stage.emit(covered(type), touch);
    });
  }
}

/** For the testers' tools: hears of a finger anywhere, also on a view that covers the game. */
export function onAnyTouch(type: string, owner: object, hear: (touch: Touch) => void): void {
  for (const event of [type, covered(type)]) stage.on(event, owner, hear);
}

function covered(type: string): string {
  return `${type} on a cover`;
}

/** Makes something smaller that is wider than the stage, with a little room at its sides. */
export function fitStage(dialog: Box): void {
  dialog.scale(Math.min(1, stage.width / (dialog.width + 24)));
}

/** The stage for which the prefabs are laid out. */
export const DESIGN = { width: 750, height: 1334 };

/** How large something has to be to look as it does on that stage. */
export function designScale(): number {
  return stage.width / DESIGN.width;
}
