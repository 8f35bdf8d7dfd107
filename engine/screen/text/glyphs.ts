import { QuadView } from '../render/quadView';
import { fontOf, useFont } from './measure';
import { GlyphSheet, SHEET_SIZE_PX } from './sheet';

/**
 * The glyphs of one font, size and outline. Each is rasterized once, white on transparent, into a sheet that all texts
 * share. So the texts of a screen go into one draw call, and numbers may change in every frame.
 *
 * A text takes all its glyphs from one sheet. When that is full a new one begins, and glyphs are rasterized again.
 */
export class GlyphCache {
  private glyphs = new Map<string, Glyph | null>();
  private sheet?: GlyphSheet;

  /** `font` is a CSS font; `outline` is the distance by which the glyphs grow to all sides, in pixels. */
  constructor(
    private readonly font: string,
    private readonly outline: number,
  ) {}

  /** Whether a character is on the current sheet. */
  has(character: string): boolean {
    return this.sheet === sheets.current && this.glyphs.has(character);
  }

  /** The glyph of a character on the current sheet, or null for a blank one. */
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
      u: x / SHEET_SIZE_PX,
      v: y / SHEET_SIZE_PX,
      u2: (x + width) / SHEET_SIZE_PX,
      v2: (y + height) / SHEET_SIZE_PX,
    };
  }
}

/** A glyph on a sheet. x and y are its top left corner, in pixels from the pen position on the baseline. */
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

  /** Called before each frame is drawn. */
  upload(): void {
    for (let i = 0; i < used.length; i += 1) used[i].upload();
    if (used.length > MAX_SHEETS) queueMicrotask(clearGlyphs); // after this frame
  },
};

/** Drops all sheets and has all texts painted again: when there are too many, or a web font has arrived. */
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
