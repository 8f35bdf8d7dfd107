/** The advance widths of characters, as fractions of the font size. Tests may replace `of`. */
export const widths = {
  /** Grows when a web font has arrived and widths must be measured again. */
  edition: 0,

  of(character: string, font: string, bold: boolean): number {
    const cached = (bold ? boldFonts : fonts).get(font) ?? newFont(font, bold);
    const width = cached.get(character);
    if (width !== undefined) return width;
    const measured =
      context && !SQUARE.test(character) ? measureWidth(character, font, bold) : estimateWidth(character);
    cached.set(character, measured);
    return measured;
  },

  forget(): void {
    this.edition += 1;
    fonts.clear();
    boldFonts.clear();
  },
};

/** Chinese characters are square in every font, and asking would have the phone search its fonts for each. */
const SQUARE = /[\u4e00-\u9fff]/;

type Widths = Map<string, number>;
const fonts = new Map<string, Widths>();
const boldFonts = new Map<string, Widths>();

function newFont(font: string, bold: boolean): Widths {
  const widths: Widths = new Map();
  (bold ? boldFonts : fonts).set(font, widths);
  return widths;
}

const context = typeof document === 'undefined' ? null : document.createElement('canvas').getContext('2d');

function measureWidth(character: string, font: string, bold: boolean): number {
  if (!context) return 0;
  useFont(context, fontOf(font, bold, 100));
  return context.measureText(character).width / 100;
}

/** Sets the font unless it is set already: a canvas parses and looks it up at every assignment. */
export function useFont(context: CanvasRenderingContext2D & { currentFont?: string }, font: string): void {
  if (context.currentFont !== font) context.font = context.currentFont = font;
}

/** The CSS font shorthand. */
export function fontOf(font: string, bold: boolean, pixels: number): string {
  return `${bold ? 'bold ' : ''}${pixels}px ${font}`;
}

/** The width of a character where it can't be measured: Chinese ones are square, Latin ones about half as wide. */
function estimateWidth(character: string): number {
  return character >= '\u2e80' ? 1 : 0.55;
}
