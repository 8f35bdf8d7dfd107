import type { Shape } from '#engine';

/** The colour of the strip at an index of the list. */
export function getClor(index: number): number {
  return STRIP_COLORS[index % STRIP_COLORS.length];
}

/** Draws the ground of a promoted game's name. */
export function fillStrip(strip: Shape, width: number, height: number, index: number): void {
  strip.clear().rect(0, 0, width, height, getClor(index), STRIP_RADIUS_UNITS);
}

const STRIP_RADIUS_UNITS = 16;
const STRIP_COLORS = [0xb852b6, 0x4294a2, 0x2f67c4, 0xe09031, 0x35bd75, 0xc5645e];
