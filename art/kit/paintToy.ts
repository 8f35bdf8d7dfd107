/*
 * The toy look of all interface pictures, as pieces of SVG: thick soft plastic, lit from above left. Colours are any CSS
 * colours. Every id follows from what it names, so equal pieces may meet in one drawing and on one page.
 */

/** The same paint in another light: `light` from -1 to 1 adds to the lightness, `turn` moves the hue by degrees. */
export function tone(colour: string, light: number, turn = 0): string {
  return `oklch(from ${colour} calc(l + ${light}) c calc(h + ${turn}))`;
}

/** A paint that changes from top to bottom. */
export function fade(...colours: string[]): { defs: string; paint: string } {
  const id = name('fade', colours);
  const stops = colours.map((c, i) => `<stop offset="${i / (colours.length - 1)}" stop-color="${c}"/>`).join('');
  return {
    defs: `<defs><linearGradient id="${id}" x2="0" y2="1">${stops}</linearGradient></defs>`,
    paint: `url(#${id})`,
  };
}

/** The stops of a gradient in one colour, whose opacity changes. */
export function veil(colour: string, ...stops: Stop[]): string {
  return stops
    .map(([offset, opacity]) => `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${opacity}"/>`)
    .join('');
}

export type Stop = [offset: number, opacity: number];

/** Shapes (without paint of their own) as one soft lump of plastic. */
export function lump(colour: string, ...shapes: string[]): string {
  const { defs, paint } = fade(tone(colour, 0.06, 6), colour, tone(colour, -0.05, -8));
  return defs + soft(flat(paint, ...shapes));
}

/** Gives a drawing within a square of 100 the shading of a soft lump. */
export function soft(drawing: string): string {
  return `<g filter="url(#soft)">${drawing}</g>`;
}

/** Shapes in one even paint. */
export function flat(paint: string, ...shapes: string[]): string {
  return `<g fill="${paint}" stroke="${paint}" stroke-width="0" stroke-linejoin="round" stroke-linecap="round">${shapes.join('')}</g>`;
}

/** Puts a rim of even width around a drawing, with a thick lower edge and a shadow. */
export function rimmed(
  drawing: string,
  width = 6,
  colour = '#fff',
  edge = colour === '#fff' ? RIM_EDGE : tone(colour, -0.1),
): string {
  const id = name('rim', [width, colour, edge]);
  return `<defs><filter id="${id}" x="-40%" y="-40%" width="180%" height="180%" color-interpolation-filters="sRGB">
      <feGaussianBlur in="SourceAlpha" stdDeviation="${width * 0.62}"/>
      <feComponentTransfer result="grown"><feFuncA type="linear" slope="${width * 3.2}" intercept="${width * -0.16}"/></feComponentTransfer>
      <feOffset dy="${width * 0.5}"/><feComposite in2="grown" operator="over" result="thick"/>
      <feGaussianBlur stdDeviation="${width * 0.35}"/><feOffset dy="${width * 0.4}" result="below"/>
      <feFlood flood-color="#3a2f5b" flood-opacity=".28"/><feComposite in2="below" operator="in" result="shadow"/>
      <feFlood flood-color="${edge}"/><feComposite in2="thick" operator="in" result="edge"/>
      <feFlood flood-color="${colour}"/><feComposite in2="grown" operator="in" result="rim"/>
      <feMerge><feMergeNode in="shadow"/><feMergeNode in="edge"/><feMergeNode in="rim"/><feMergeNode in="SourceGraphic"/></feMerge>
    </filter></defs><g filter="url(#${id})">${drawing}</g>`;
}

/** The colour of a white rim from below. */
export const RIM_EDGE = '#bfb3e2';

/** Filters that every page of pictures holds once. */
export const MATERIALS = `<svg width="0" height="0"><defs>
  <filter id="soft" filterUnits="userSpaceOnUse" x="-10" y="-10" width="120" height="120" color-interpolation-filters="sRGB">
    <feGaussianBlur in="SourceAlpha" stdDeviation="3" result="height"/>
    <feOffset in="height" dx="-2.5" dy="-4.5" result="raised"/>
    <feComposite in="SourceAlpha" in2="raised" operator="out" result="below"/>
    <feFlood flood-color="#c56fd0" flood-opacity=".75"/><feComposite in2="below" operator="in"/>
    <feBlend in2="SourceGraphic" mode="multiply" result="shaded"/>
    <feOffset in="height" dx="2.5" dy="4" result="lowered"/>
    <feComposite in="SourceAlpha" in2="lowered" operator="out" result="above"/>
    <feFlood flood-color="#fff" flood-opacity=".75"/><feComposite in2="above" operator="in" result="light"/>
    <feMerge result="lit"><feMergeNode in="shaded"/><feMergeNode in="light"/></feMerge>
    <feComposite in="lit" in2="SourceAlpha" operator="in"/>
  </filter></defs></svg>`;

export const circle = (x: number, y: number, r: number) => `<circle cx="${x}" cy="${y}" r="${r}"/>`;

export const rect = (x: number, y: number, width: number, height: number, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}"/>`;

/** A closed outline, its corners rounded by a line of the width `round` around it. */
export const path = (d: string, round = 0) => `<path d="${d}" stroke-width="${round}" fill-rule="evenodd"/>`;

/** An open line. */
export const line = (d: string, width: number) => `<path d="${d}" stroke-width="${width}" fill="none"/>`;

/** Points on two circles in turn: a star with `n` tips. */
export function star(x: number, y: number, outer: number, inner: number, n = 5): string {
  const points = Array.from({ length: 2 * n }, (_, i) => polar(x, y, i % 2 ? inner : outer, (180 / n) * i));
  return `M${points.join('L')}Z`;
}

/** A point on a circle; degrees run clockwise from straight up. */
export function onCircle(x: number, y: number, r: number, degrees: number): [x: number, y: number] {
  const a = ((degrees - 90) * Math.PI) / 180;
  return [+(x + r * Math.cos(a)).toFixed(2), +(y + r * Math.sin(a)).toFixed(2)];
}

/** The same as a text for a path. */
export function polar(...place: Parameters<typeof onCircle>): string {
  return onCircle(...place).join(' ');
}

export function at(x: number, y: number, drawing: string, scale = 1, turn = 0): string {
  return `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${scale})">${drawing}</g>`;
}

/** An id that follows from what it stands for. */
export function name(kind: string, look: unknown[]): string {
  let sum = 7;
  for (const letter of look.join()) sum = (Math.imul(sum, 31) + letter.charCodeAt(0)) >>> 0;
  return `${kind}-${sum.toString(36)}`;
}
