import { type Box, tweens } from '#engine';

/*
 * Ready-made movements of 2D nodes, each a few steps that follow each other. Times are in ms.
 *
 * What a preset begins with is set at once, even when it waits. A step goes from where the node is by then; presets run
 * side by side. The tweens belong to the node: whoever ends them ends the preset, and its `done` with it.
 */

export * from './ani2D/fades';
export * from './ani2D/moves';
export * from './ani2D/sizes';
export * from './ani2D/turns';

/** Ends all presets of these nodes where they stand. */
export function clearAll(nodes: Box[]): void {
  for (const node of nodes) tweens.stopAll(node);
}
