import { type Box, stage } from '#engine';

/** The size for which the layouts are drawn. */
export let width = 720;
export let height = 1280;

/** A design size to use in place of `width` and `height`. */
export const Use: { value: [number, number] | null } = { value: null };

export class Init {
  readonly VynAdaptive = 'VynAdaptive';

  constructor(designWidth: number, designHeight: number) {
    width = designWidth;
    height = designHeight;
  }
}

/** Moves nodes sideways from where they are in the design to where that is on the stage. */
export function stageWidth(arr: Box[]): void {
  const [designWidth] = Use.value ?? [width, height];
  for (const node of arr) {
    node.x = (node.x / designWidth) * stage.width;
    if (node.pivotX === 0) node.x += node.width / 2;
  }
}

/**
 * Moves nodes vertically from where they are in the design to where that is on the stage. The position is also
 * multiplied by the node's horizontal scale.
 */
export function stageHeight(arr: Box[]): void {
  const [, designHeight] = Use.value ?? [width, height];
  for (const node of arr) {
    node.y = (node.y / designHeight) * node.scaleX * stage.height;
    if (node.pivotY === 0) node.y += node.height / 2;
  }
}

/** Puts the middle of each node on the middle of the target. */
export function center(arr: Box[], target: Box): void {
  for (const node of arr) {
    node.x = target.width / 2 - (node.width && (node.width / 2 - node.pivotX) * node.scaleX);
    node.y = target.height / 2 - (node.height && (node.height / 2 - node.pivotY) * node.scaleY);
  }
}
