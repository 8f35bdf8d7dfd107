import type { EventMap } from '../../tree/events';
import type { QuadView } from '../render/quadView';
import { stage } from '../stage';
import { clearGlyphs, type GlyphCache, glyphCacheFor, sheets } from '../text/glyphs';
import { breakLines, characterAt, type Line } from '../text/lines';
import { widths } from '../text/measure';
import { Drawable } from './drawable';

/** The style of a label. */
export interface LabelStyle {
  /** The font size. */
  size: number;
  /** 0xrrggbb */
  color: number;
  bold: boolean;
  underline: boolean;
  /** The font family, as in CSS. */
  font: string;
  /** The width of the outline; 0 for none. */
  outline: number;
  outlineColor: number;
  /** The horizontal alignment in a label that is wider than its text. */
  align: 'left' | 'center' | 'right';
  /** The vertical alignment in a label that is higher than its text. */
  valign: 'top' | 'middle' | 'bottom';
  /** Breaks lines that are wider than the width that is set. */
  wrap: boolean;
  /** The room of the text, for numbers that grow: if a line is wider, the letters shrink until it fits. 0 for no limit. */
  maxWidth: number;
  /** Extra space between two lines. */
  lineSpacing: number;
  /** Top, right, bottom, left. */
  padding: [number, number, number, number];
}

const DEFAULT_STYLE: LabelStyle = {
  size: 30,
  color: 0x000000,
  bold: false,
  underline: false,
  font: 'sans-serif',
  outline: 0,
  outlineColor: 0x000000,
  align: 'left',
  valign: 'top',
  wrap: false,
  maxWidth: 0,
  lineSpacing: 0,
  padding: [0, 0, 0, 0],
};

// biome-ignore lint/correctness/noUnusedVariables: the class has this parameter, so its interface must have it
export interface Label<Own extends EventMap<Own> = object> extends LabelStyle {}

/**
 * A text: `new Label().set({ text: '皮肤商店', size: 40, color: 0xffffff, outline: 4 })`. It is as large as its
 * lines unless a size is set, and its `width` and `height` are right as soon as the text has been set.
 */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the fields of the style are defined below
export class Label<Own extends EventMap<Own> = object> extends Drawable<Own> {
  /** The style of labels that set none of their own. */
  static defaultStyle = DEFAULT_STYLE;

  private currentText = '';
  /** The values behind `size`, `color` and the other style fields. */
  readonly style = { ...Label.defaultStyle };
  private lines: Line[] = [];
  private wrapWidth = Infinity;
  /** The font size that is drawn: `size`, or less where `maxWidth` asks for it. */
  private fittedSize = DEFAULT_STYLE.size;
  /** The edition of the letters' widths by which the lines were laid out. */
  private widthsEdition = 0;
  /** The glyphs in this style, found at the next drawing after it has changed. */
  private faces?: Faces;

  get text(): string {
    return this.currentText;
  }
  set text(text: string | number) {
    const words = String(text);
    if (words === this.currentText) return;
    this.currentText = words;
    this.layOut();
  }

  /** The size of the text, without padding. */
  get textWidth(): number {
    let widest = 0;
    for (const { width } of this.lines) widest = Math.max(widest, width);
    return widest * this.fittedSize;
  }

  get textHeight(): number {
    const { size, lineSpacing } = this.style;
    return this.lines.length * (size * LINE_HEIGHT_FACTOR + lineSpacing) - lineSpacing;
  }

  restyle<Key extends keyof LabelStyle>(key: Key, value: LabelStyle[Key]): void {
    if (value === this.style[key]) return;
    this.style[key] = value;
    this.faces = undefined;
    this.layOut();
  }

  paint(drawing: QuadView): void {
    if (this.widthsEdition !== widths.edition) this.layOut();
    const { pixels, letters, outline } = this.currentFaces();
    const unit = this.fittedSize / pixels;
    drawing.roundPixels = true;
    let sheet: unknown;
    while (sheet !== sheets.current) {
      sheet = sheets.current; // the next one, when this one gets full
      drawing.texture = sheets.current.texture;
      drawing.count = 0;
      drawing.quadColor = this.style.outlineColor;
      if (outline) this.paintLines(drawing, outline, unit);
      drawing.quadColor = this.textColor;
      this.paintLines(drawing, letters, unit);
    }
  }

  /** Rasterizes a character in this style, unless that has been done. Returns whether it was. */
  drawAhead(character: string): boolean {
    const { letters, outline } = this.currentFaces();
    if (letters.has(character)) return false;
    outline?.glyph(character);
    letters.glyph(character);
    return true;
  }

  protected override resized(): void {
    super.resized();
    if (this.style.wrap && this.wrapWidth !== this.availableWidth()) this.layOut();
  }

  /** The text that is drawn; subclasses may show another. */
  protected get shownText(): string {
    return this.currentText;
  }

  protected get textColor(): number {
    return this.style.color;
  }

  protected layOut(): void {
    const { padding, font, bold, size, maxWidth } = this.style;
    this.widthsEdition = widths.edition;
    this.wrapWidth = this.availableWidth();
    this.lines = breakLines(this.shownText, font, bold, this.wrapWidth / size);
    this.fittedSize = size;
    if (maxWidth) this.fittedSize *= Math.min(1, maxWidth / this.textWidth);
    this.setContentSize(this.textWidth + padding[1] + padding[3], this.textHeight + padding[0] + padding[2]);
    this.drawing.redraw();
  }

  private currentFaces(): Faces {
    const { bold, font, outline } = this.style;
    const pixels = Math.min(this.fittedSize * stage.view.scale.x, MAX_GLYPH_PX);
    if (this.faces?.pixels !== pixels) {
      this.faces = { pixels, letters: glyphCacheFor(font, bold, pixels, 0) };
      if (outline) this.faces.outline = glyphCacheFor(font, bold, pixels, outline / (this.fittedSize / pixels));
    }
    return this.faces;
  }

  private availableWidth(): number {
    return this.style.wrap && this.hasExplicitWidth ? this.width - this.padding[1] - this.padding[3] : Infinity;
  }

  private paintLines(drawing: QuadView, face: GlyphCache, unit: number): void {
    const { size, align, valign, lineSpacing, padding } = this.style;
    const [top, right, bottom, left] = padding;
    const freeY = this.height - top - bottom - this.textHeight;
    const middle = ((size - this.fittedSize) * LINE_HEIGHT_FACTOR) / 2; // a smaller line keeps its middle
    let y = top + freeY * ALIGN_FACTORS[valign] + middle + this.fittedSize * BASELINE_FRACTION;
    for (const line of this.lines) {
      const width = line.width * this.fittedSize;
      const freeX = this.width - left - right - width;
      const x = left + freeX * ALIGN_FACTORS[align];
      this.paintLine(drawing, face, unit, line, x, y);
      if (this.style.underline) this.paintUnderline(drawing, face, unit, x, y, width);
      y += size * LINE_HEIGHT_FACTOR + lineSpacing;
    }
  }

  /** Stretches the middle of the font's own "_", so that the line has the weight and the outline of the letters. */
  private paintUnderline(drawing: QuadView, face: GlyphCache, unit: number, x: number, y: number, width: number): void {
    const glyph = face.glyph('_');
    if (!glyph) return;
    const top = y + glyph.y * unit;
    const u = (glyph.u + glyph.u2) / 2;
    drawing.rect(x, top, x + width, top + glyph.height * unit, u, glyph.v, u, glyph.v2);
  }

  private paintLine(drawing: QuadView, face: GlyphCache, unit: number, line: Line, x: number, y: number): void {
    const { font, bold } = this.style;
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
      x += widths.of(character, font, bold) * this.fittedSize;
      i += character.length;
    }
  }
}

/** The glyphs of a style, for letters that are so many pixels high. */
interface Faces {
  pixels: number;
  letters: GlyphCache;
  outline?: GlyphCache;
}

for (const key of Object.keys(DEFAULT_STYLE) as (keyof LabelStyle)[]) {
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
    clearGlyphs();
  });
}

/** In units of the font size. */
const LINE_HEIGHT_FACTOR = 1.2;
const BASELINE_FRACTION = 0.96;

/** Larger glyphs are scaled up from this size. */
const MAX_GLYPH_PX = 240;

const ALIGN_FACTORS = { left: 0, center: 0.5, right: 1, top: 0, middle: 0.5, bottom: 1 };
