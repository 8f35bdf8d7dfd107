import { textureH, textureW } from '../../core/modelData';

/** The texels that count as painted: `CLOSE` to the target or `EXACT`; 0 for the others. */
export class Marks {
  readonly marks = new Uint8Array(textureW * textureH);
  /** The number of texels that count as painted. */
  count = 0;

  clear(): void {
    this.marks.fill(0);
    this.count = 0;
  }
}

/** A rectangle of texels, by columns and rows. `right` and `bottom` are the first ones outside. */
export interface Area {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

interface Disc {
  column: number;
  row: number;
  radius: number;
}

/** Brings the texels of a disc towards the colour, most in the middle, never past it. The marks cover the whole area. */
export function sprayDisc(pixels: Uint8Array, color: Uint8Array, marks: Marks, area: Area, disc: Disc): void {
  const { left, right, top, bottom } = area;
  const { column, row, radius } = disc;
  const squared = radius * radius;
  for (let j = top; j < bottom; j += 1) {
    for (let i = left; i < right; i += 1) {
      const texel = j * textureW + i;
      if (marks.marks[texel] === EXACT) continue;
      const inside = squared - (column - i) * (column - i) - (row - j) * (row - j);
      if (inside > 0) sprayTexel(pixels, color, texel * 4, (inside / squared) * BLEND_FRACTION);
      mark(pixels, color, marks, texel);
    }
  }
}

function sprayTexel(pixels: Uint8Array, color: Uint8Array, at: number, ratio: number): void {
  sprayChannel(pixels, color, at, ratio);
  sprayChannel(pixels, color, at + 1, ratio);
  sprayChannel(pixels, color, at + 2, ratio);
}

function sprayChannel(pixels: Uint8Array, color: Uint8Array, channel: number, ratio: number): void {
  if (color[channel] < PAINTED_TOLERANCE) color[channel] = PAINTED_TOLERANCE;
  const target = color[channel];
  const next = pixels[channel] - Math.ceil((255 - target) * ratio);
  pixels[channel] = Math.max(next, target);
}

/** Brings all texels of an area closer to the finished look. */
export function rollRectangle(pixels: Uint8Array, finished: Uint8Array, marks: Marks, area: Area): void {
  for (let j = area.top; j < area.bottom; j += 1) {
    for (let texel = j * textureW + area.left; texel < j * textureW + area.right; texel += 1) {
      for (let channel = texel * 4; channel < texel * 4 + 3; channel += 1)
        pixels[channel] -= Math.ceil((pixels[channel] - finished[channel]) * BLEND_FRACTION);
      mark(pixels, finished, marks, texel);
    }
  }
}

function mark(pixels: Uint8Array, target: Uint8Array, marks: Marks, texel: number): void {
  const before = marks.marks[texel];
  if (before === EXACT) return;
  const at = texel * 4;
  const red = Math.abs(pixels[at] - target[at]);
  const green = Math.abs(pixels[at + 1] - target[at + 1]);
  const blue = Math.abs(pixels[at + 2] - target[at + 2]);
  const isExact = red + green + blue === 0;
  if (!isExact && (before === CLOSE || Math.max(red, green, blue) >= PAINTED_TOLERANCE)) return;
  marks.marks[texel] = isExact ? EXACT : CLOSE;
  if (!before) marks.count += 1;
}

/** Lays a pattern over cloth, which is seen wherever the pattern is transparent. */
export function layOver(pattern: Uint8Array, cloth: Uint8Array): Uint8Array {
  const whole = new Uint8Array(cloth);
  const [texels, patternTexels] = [whole, pattern].map(({ buffer, byteOffset, length }) => {
    return new Uint32Array(buffer, byteOffset, length / 4);
  });
  for (let i = 0; i < texels.length; i += 1) if (pattern[i * 4 + 3]) texels[i] = patternTexels[i];
  return whole;
}

const CLOSE = 1;
const EXACT = 2;
/** The difference from its target below which a channel counts as painted. A sprayed colour's channels are never darker. */
const PAINTED_TOLERANCE = 50;
/** The fraction by which a tool blends a texel with its target in a frame. */
const BLEND_FRACTION = 0.1;
