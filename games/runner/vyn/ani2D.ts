import { type Box, tweens } from '#engine';

/*
 * Ready-made movements of 2D nodes, each a few steps that follow each other. Times are in ms.
 *
 * The first values of a preset are set at once, even with a delay. Each step starts from the node's values at that
 * time; presets run side by side. The tweens belong to the node: ending them ends the preset, and `done` isn't called.
 */

export * from './ani2D/fades';
export * from './ani2D/moves';
export * from './ani2D/sizes';
export * from './ani2D/turns';

/** Stops all presets of these nodes. */
export function clearAll(nodes: Box[]): void {
  for (const node of nodes) tweens.stopAll(node);
}
