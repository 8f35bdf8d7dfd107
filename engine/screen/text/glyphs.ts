import { QuadView } from '../render/quadView';
import { fontOf, useFont } from './measure';
import { GlyphSheet, SHEET_SIZE } from './sheet';

/**
 * Characters as pictures, white on clear, drawn once and then cut out of a sheet that all texts share. So a text costs no
 * more than a few pictures, the texts of a screen go into one draw call, and numbers may change in every frame.
 *
 * A text takes all its characters from one sheet. When that is full, the next begins, and with it every character anew.
 */
export class GlyphCache {
  private glyphs = new Map<string, Glyph | null>();
  private sheet?: GlyphSheet;

  /** `font` is what a canvas calls it; `outline` is how far the characters grow to all sides, in pixels. */
  constructor(
    private readonly font: string,
    private readonly outline: number,
  ) {}

  /** The picture of a character on the present sheet, or null for one without a picture. */
  glyph(character: string): Glyph | null {
    if (this.sheet !== sheets.current) {
      this.sheet = sheets.current;
      this.glyphs = new Map();
    }
    const cached = this.glyphs.get(character);
    if (cached !== undefined) return cached;
    const drawn = this.draw(character);
    this.glyphs.set(character, drawn);
    return drawn;
  }

  private draw(character: string): Glyph | null {
    useFont(context, this.font);
    const metrics = context.measureText(character);
    if (metrics.actualBoundingBoxLeft + metrics.actualBoundingBoxRight <= 0) return null;
    const padding = this.outline + 1;
    const left = Math.ceil(metrics.actualBoundingBoxLeft + padding);
    const top = Math.ceil(metrics.actualBoundingBoxAscent + padding);
    const width = left + Math.ceil(metrics.actualBoundingBoxRight + padding);
    const height = top + Math.ceil(metrics.actualBoundingBoxDescent + padding);
    const { sheet, x, y } = sheets.allocate(width, height);
    sheet.write(character, this.font, this.outline, x + left, y + top);
    return {
      x: -left,
      y: -top,
      width,
      height,
      u: x / SHEET_SIZE,
      v: y / SHEET_SIZE,
      u2: (x + width) / SHEET_SIZE,
      v2: (y + height) / SHEET_SIZE,
    };
  }
}

/** A character on a sheet. x and y are where its picture begins, in pixels from the point where the character stands. */
export interface Glyph {
  x: number;
  y: number;
  width: number;
  height: number;
  u: number;
  v: number;
  u2: number;
  v2: number;
}

const caches = new Map<string, GlyphCache>();

export function glyphCacheFor(font: string, bold: boolean, pixels: number, outline: number): GlyphCache {
  const name = `${fontOf(font, bold, pixels)} ${outline}`;
  const cached = caches.get(name);
  if (cached) return cached;
  const cache = new GlyphCache(fontOf(font, bold, pixels), outline);
  caches.set(name, cache);
  return cache;
}

export const sheets = {
  /** The sheet that is being filled. */
  get current(): GlyphSheet {
    if (!used.length) used.push(new GlyphSheet());
    return used[used.length - 1];
  },

  allocate(width: number, height: number): { sheet: GlyphSheet; x: number; y: number } {
    const slot = this.current.allocate(width, height);
    if (slot) return { sheet: this.current, ...slot };
    used.push(new GlyphSheet());
    return this.allocate(width, height);
  },

  /** Runs before each picture. */
  upload(): void {
    for (let i = 0; i < used.length; i += 1) used[i].upload();
    if (used.length > MAX_SHEETS) queueMicrotask(clearGlyphs); // once the picture is done
  },
};

/** Has all texts drawn anew: the sheets are too many, or a font has arrived that others stood in for. */
export function clearGlyphs(): void {
  for (const { texture } of used) texture.destroy(true);
  used = [];
  QuadView.version += 1;
}

let used: GlyphSheet[] = [];
const MAX_SHEETS = 4;
const context = (
  typeof document === 'undefined' ? null : document.createElement('canvas').getContext('2d')
) as CanvasRenderingContext2D;
