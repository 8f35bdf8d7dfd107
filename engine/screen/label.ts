import type { Drawing } from './drawing';
import { Drawn } from './drawn';
import { stage } from './stage';
import { type Face, faceFor, forgetGlyphs, sheets } from './text/glyphs';
import { breakLines, characterAt, type Line } from './text/lines';
import { widths } from './text/measure';

/** How a label looks. */
export interface LabelStyle {
  /** The height of the letters. */
  size: number;
  /** 0xrrggbb */
  color: number;
  bold: boolean;
  /** The names of fonts, the first one there is. */
  font: string;
  /** How wide the outline is; 0 for none. */
  outline: number;
  outlineColor: number;
  /** Where the lines stand in a label that is wider than they are. */
  align: 'left' | 'center' | 'right';
  /** Where they stand in a label that is higher. */
  valign: 'top' | 'middle' | 'bottom';
  /** Breaks lines that are wider than the width that is set. */
  wrap: boolean;
  /** What is added between two lines. */
  lineSpacing: number;
  /** What stays free at the top, right, bottom and left. */
  padding: [number, number, number, number];
}

const PLAIN: LabelStyle = {
  size: 30,
  color: 0x000000,
  bold: false,
  font: 'sans-serif',
  outline: 0,
  outlineColor: 0x000000,
  align: 'left',
  valign: 'top',
  wrap: false,
  lineSpacing: 0,
  padding: [0, 0, 0, 0],
};

export interface Label extends LabelStyle {}

/**
 * A text: `Object.assign(new Label(), { text: '皮肤商店', size: 40, color: 0xffffff, outline: 4 })`. It is as large as its
 * lines unless a size is set, and its `width` and `height` are right as soon as the text has been set.
 */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the fields of the style are defined below
export class Label extends Drawn {
  /** The style of labels that set none of their own. */
  static plain = PLAIN;

  private words = '';
  /** What `size`, `color` and the other fields of the style hold. */
  readonly style = { ...Label.plain };
  private lines: Line[] = [];
  private room = Infinity;
  private measured = 0;

  get text(): string {
    return this.words;
  }
  set text(text: string | number) {
    const words = String(text);
    if (words === this.words) return;
    this.words = words;
    this.layOut();
  }

  /** The size of the lines themselves. */
  get textWidth(): number {
    let widest = 0;
    for (const { width } of this.lines) widest = Math.max(widest, width);
    return widest * this.size;
  }

  get textHeight(): number {
    return this.lines.length * (this.size * LINE + this.lineSpacing) - this.lineSpacing;
  }

  restyle<Key extends keyof LabelStyle>(key: Key, value: LabelStyle[Key]): void {
    if (value === this.style[key]) return;
    this.style[key] = value;
    this.layOut();
  }

  paint(drawing: Drawing): void {
    if (this.measured !== widths.edition) this.layOut();
    const { size, bold, font, outline, outlineColor } = this.style;
    const pixels = Math.min(size * stage.view.scale.x, LARGEST);
    const unit = size / pixels;
    drawing.roundPixels = true;
    let sheet: unknown;
    while (sheet !== sheets.present) {
      sheet = sheets.present; // the next one, when this one gets full
      drawing.texture = sheets.present.texture;
      drawing.count = 0;
      drawing.pen = outlineColor;
      if (outline) this.paintLines(drawing, faceFor(font, bold, pixels, outline / unit), unit);
      drawing.pen = this.ink;
      this.paintLines(drawing, faceFor(font, bold, pixels, 0), unit);
    }
  }

  protected override resized(): void {
    super.resized();
    if (this.wrap && this.room !== this.roomForLines()) this.layOut();
  }

  /** What the lines say, and in which colour. */
  protected get shownText(): string {
    return this.words;
  }

  protected get ink(): number {
    return this.color;
  }

  protected layOut(): void {
    const [top, right, bottom, left] = this.padding;
    this.measured = widths.edition;
    this.room = this.roomForLines();
    this.lines = breakLines(this.shownText, this.font, this.bold, this.room / this.size);
    this.takeSize(this.textWidth + left + right, this.textHeight + top + bottom);
    this.drawing.redraw();
  }

  private roomForLines(): number {
    return this.wrap && this.hasOwnWidth ? this.width - this.padding[1] - this.padding[3] : Infinity;
  }

  private paintLines(drawing: Drawing, face: Face, unit: number): void {
    const { size, align, valign, lineSpacing, padding } = this.style;
    const [top, right, bottom, left] = padding;
    const freeY = this.height - top - bottom - this.textHeight;
    let y = top + freeY * PARTS[valign] + size * BASELINE;
    for (const line of this.lines) {
      const freeX = this.width - left - right - line.width * size;
      this.paintLine(drawing, face, unit, line, left + freeX * PARTS[align], y);
      y += size * LINE + lineSpacing;
    }
  }

  private paintLine(drawing: Drawing, face: Face, unit: number, line: Line, x: number, y: number): void {
    const { font, bold, size } = this.style;
    const text = this.shownText;
    for (let i = line.start; i < line.end; ) {
      const character = characterAt(text, i);
      const glyph = face.glyph(character);
      if (glyph) {
        const startX = x + glyph.x * unit;
        const startY = y + glyph.y * unit;
        const endX = startX + glyph.width * unit;
        drawing.rect(startX, startY, endX, startY + glyph.height * unit, glyph.u, glyph.v, glyph.u2, glyph.v2);
      }
      x += widths.of(character, font, bold) * size;
      i += character.length;
    }
  }
}

for (const key of Object.keys(PLAIN) as (keyof LabelStyle)[]) {
  Object.defineProperty(Label.prototype, key, {
    get(this: Label) {
      return this.style[key];
    },
    set(this: Label, value: never) {
      this.restyle(key, value);
    },
  });
}

if (typeof document !== 'undefined') {
  document.fonts.addEventListener('loadingdone', () => {
    widths.forget();
    forgetGlyphs();
  });
}

/** The height of a line, and where letters stand in it, as parts of the size. */
const LINE = 1.2;
const BASELINE = 0.96;

/** Letters larger than this, in drawn pixels, are stretched. */
const LARGEST = 240;

const PARTS = { left: 0, center: 0.5, right: 1, top: 0, middle: 0.5, bottom: 1 };
