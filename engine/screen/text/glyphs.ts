import { QuadView } from '../render/quadView';
import { fontOf, useFont } from './measure';
import { Sheet, SIDE } from './sheet';

/**
 * Characters as pictures, white on clear, drawn once and then cut out of a sheet that all texts share. So a text costs no
 * more than a few pictures, the texts of a screen go into one draw call, and numbers may change in every frame.
 *
 * A text takes all its characters from one sheet. When that is full, the next begins, and with it every character anew.
 */
export class Face {
  private glyphs = new Map<string, Glyph | null>();
  private sheet?: Sheet;

  /** `font` is what a canvas calls it; `outline` is how far the characters grow to all sides, in pixels. */
  constructor(
    private readonly font: string,
    private readonly outline: number,
  ) {}

  /** The picture of a character on the present sheet, or null for one without a picture. */
  glyph(character: string): Glyph | null {
    if (this.sheet !== sheets.present) {
      this.sheet = sheets.present;
      this.glyphs = new Map();
    }
    const known = this.glyphs.get(character);
    if (known !== undefined) return known;
    const drawn = this.draw(character);
    this.glyphs.set(character, drawn);
    return drawn;
  }

  private draw(character: string): Glyph | null {
    useFont(pen, this.font);
    const box = pen.measureText(character);
    if (box.actualBoundingBoxLeft + box.actualBoundingBoxRight <= 0) return null;
    const around = this.outline + 1;
    const left = Math.ceil(box.actualBoundingBoxLeft + around);
    const top = Math.ceil(box.actualBoundingBoxAscent + around);
    const width = left + Math.ceil(box.actualBoundingBoxRight + around);
    const height = top + Math.ceil(box.actualBoundingBoxDescent + around);
    const { sheet, x, y } = sheets.take(width, height);
    sheet.write(character, this.font, this.outline, x + left, y + top);
    return {
      x: -left,
      y: -top,
      width,
      height,
      u: x / SIDE,
      v: y / SIDE,
      u2: (x + width) / SIDE,
      v2: (y + height) / SIDE,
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

const faces = new Map<string, Face>();

export function faceFor(font: string, bold: boolean, pixels: number, outline: number): Face {
  const name = `${fontOf(font, bold, pixels)} ${outline}`;
  const known = faces.get(name);
  if (known) return known;
  const face = new Face(fontOf(font, bold, pixels), outline);
  faces.set(name, face);
  return face;
}

export const sheets = {
  /** The sheet that is being filled. */
  get present(): Sheet {
    if (!used.length) used.push(new Sheet());
    return used[used.length - 1];
  },

  take(width: number, height: number): { sheet: Sheet; x: number; y: number } {
    const place = this.present.take(width, height);
    if (place) return { sheet: this.present, ...place };
    used.push(new Sheet());
    return this.take(width, height);
  },

  /** Runs before each picture. */
  send(): void {
    for (let i = 0; i < used.length; i += 1) used[i].send();
    if (used.length > MANY) queueMicrotask(forgetGlyphs); // once the picture is done
  },
};

/** Has all texts drawn anew: the sheets are too many, or a font has arrived that others stood in for. */
export function forgetGlyphs(): void {
  for (const { texture } of used) texture.destroy(true);
  used = [];
  QuadView.edition += 1;
}

let used: Sheet[] = [];
const MANY = 4;
const pen = (
  typeof document === 'undefined' ? null : document.createElement('canvas').getContext('2d')
) as CanvasRenderingContext2D;
