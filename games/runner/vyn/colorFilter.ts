import type { Drawable } from '#engine';

/**
 * A colour that is added to a picture, 0 to 255 in each channel. 0, 0, 0 changes nothing. Alpha is stored, but has no
 * effect.
 */
export class ColorFilter {
  constructor(
    public red: number,
    public green: number,
    public blue: number,
    public alpha: number,
  ) {}
}

/** A node that can carry a filter; an empty list is none. */
export type Tinted = Drawable & { filters?: ColorFilter[] };

/** Makes a filter the only one of a node, and shows the colour that it has now. */
export function wear(node: Tinted, filter: ColorFilter): void {
  if (node.filters?.[0] !== filter) node.filters = [filter];
  node.addColor = (whole(filter.red) << 16) | (whole(filter.green) << 8) | whole(filter.blue);
}

export function takeOff(node: Tinted): void {
  node.filters = [];
  node.addColor = 0;
}

function whole(channel: number): number {
  return Math.round(Math.min(Math.max(channel, 0), 255));
}
