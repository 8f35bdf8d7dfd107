import { type Box, onStageResize, type Stage, stage, swallowTouches, type Touch } from '#engine';

/** Makes a view cover the whole game and keep all touches from it, also from what listens on the stage. */
export function coverStage(view: Box): void {
  onStageResize(view, () => view.set({ width: stage.width, height: stage.height }));
  const types = ['down', 'move', 'click'] as const;
  swallowTouches(view, types);
  for (const type of types)
    view.on(type, view, (touch) => (stage as Stage<CoverEvents>).emit(`${type} on a cover`, touch));
}

/** Shrinks a dialog, which is anchored at its middle, on a stage that is too narrow for it. */
export function shrinkToStage(dialog: Box): void {
  onStageResize(dialog, () => dialog.scale(Math.min(1, (stage.width - 2 * MARGIN_UNITS) / dialog.width)));
}

/** The least distance between a dialog that has shrunk and the edges of the screen. */
const MARGIN_UNITS = 20;

/** Listens to fingers anywhere, also on a view that covers the game: for the testers' tools. */
export function onAnyTouch(type: 'down' | 'move', owner: object, hear: (touch: Touch) => void): void {
  stage.on(type, owner, hear);
  (stage as Stage<CoverEvents>).on(`${type} on a cover`, owner, hear);
}

/** The events that the stage would have heard without the cover. */
type CoverEvents = Record<`${'down' | 'move' | 'click'} on a cover`, [touch: Touch]>;

/** The stage for which the prefabs are laid out. */
export const DESIGN = { width: 750, height: 1334 };
