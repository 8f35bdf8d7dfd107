/* Small helpers for drawing textures as SVG. */

export function times(count: number, draw: (index: number) => string): string {
  // Indexes start at 0, the pieces are joined with nothing between them, and a count of 0 gives an
  // empty string.
  return Array.from({ length: count }, (_, index) => draw(index)).join('');
}

/**
 * SVG applies these from right to left: the drawing is scaled, turned about its own origin, then
 * moved, so x and y are not scaled.
 */
export function place(x: number, y: number, drawing: string, scale = 1, degrees = 0): string {
  return `<g transform="translate(${x} ${y}) rotate(${degrees}) scale(${scale})">${drawing}</g>`;
}

/** A drawing and its mirror image about x = 0. */
export function mirrored(drawing: string): string {
  return `${drawing}<g transform="scale(-1 1)">${drawing}</g>`;
}

export function disc(x: number, y: number, radius: number, fill: string, opacity = 1): string {
  return `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}" opacity="${opacity}"/>`;
}

export function oval(x: number, y: number, rx: number, ry: number, fill: string, opacity = 1): string {
  return `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" opacity="${opacity}"/>`;
}

export function block(x: number, y: number, width: number, height: number, fill: string, opacity = 1): string {
  return `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" opacity="${opacity}"/>`;
}

/**
 * The outline is painted before the fill, which hides its inner half: a width of 2 shows 1 unit
 * around an opaque shape.
 */
export function filled(path: string, fill: string, outline = 'none', width = 0): string {
  return `<path d="${path}" fill="${fill}" stroke="${outline}" stroke-width="${width}" stroke-linejoin="round" paint-order="stroke"/>`;
}

export function stroked(path: string, colour: string, width: number, opacity = 1): string {
  return `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" opacity="${opacity}"/>`;
}

/** Defines `url(#id)`: colours from top to bottom, evenly spread. */
export function gradient(id: string, ...colours: string[]): string {
  // At least two colours are needed, since one would divide 0 by 0. Four land at 0, 1/3, 2/3 and
  // 1.
  const stops = colours.map((colour, k) => `<stop offset="${k / (colours.length - 1)}" stop-color="${colour}"/>`);
  return `<linearGradient id="${id}" x2="0" y2="1">${stops.join('')}</linearGradient>`;
}

export function blurred(radius: number, drawing: string): string {
  // The id depends on the radius alone, so repeated calls with one radius define the same filter
  // again, and it does not matter which is used.
  const id = `blur${radius}`;
  // The filter area is three times the drawing's box each way, as the default margin of 10% could
  // cut the blur off.
  return `<filter id="${id}" x="-100%" y="-100%" width="300%" height="300%"><feGaussianBlur stdDeviation="${radius}"/></filter><g filter="url(#${id})">${drawing}</g>`;
}

/** The same number from 0 to 1 for the same seed. */
export function chance(seed: number): number {
  // The remainder keeps the result below 1, and the large factor sets neighbouring seeds far
  // apart.
  return Math.abs(Math.sin(seed * 127.1 + 3.7) * 43758.5453) % 1;
}

/** Outlines about the origin with a radius of about 20. */
export const HEART = 'M0 18C-30 -2 -16 -26 0 -10C16 -26 30 -2 0 18Z';
export const TWINKLE = 'M0 -20Q3 -3 20 0Q3 3 0 20Q-3 3 -20 0Q-3 -3 0 -20Z';
export const STAR = 'M0 -20L6 -7.5L19 -6L9.5 3.5L12 16.5L0 10L-12 16.5L-9.5 3.5L-19 -6L-6 -7.5Z';
