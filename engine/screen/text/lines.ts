import { widths } from './measure';

/** The range of a text that makes one line. */
export interface Line {
  start: number;
  end: number;
  /** The line's width in units of the font size. */
  width: number;
}

/**
 * Breaks a text into lines: at its line breaks and, where a line is wider than `maxWidth`, between words or Chinese
 * characters. A word that is wider than a line is broken anywhere.
 */
export function breakLines(text: string, font: string, bold: boolean, maxWidth: number): Line[] {
  if (maxWidth === Infinity && !/\s/.test(text)) return [wholeLine(text, font, bold)];
  const lines: Line[] = [];
  let start = 0;
  let width = 0;
  let breakAt = 0; // the last position in this line where it may be broken
  let widthToBreak = 0;
  let previous = '';
  const end = (at: number, lineWidth: number) => {
    let last = at;
    for (; last > start && text[last - 1] === ' '; last -= 1) lineWidth -= widths.of(' ', font, bold);
    lines.push({ start, end: last, width: lineWidth });
  };
  for (let i = 0; i < text.length; i += previous.length) {
    const character = characterAt(text, i);
    if (character === '\n') {
      end(i, width);
      [start, width, breakAt, previous] = [i + 1, 0, i + 1, character];
      continue;
    }
    if (i > start && mayBreak(previous, character)) [breakAt, widthToBreak] = [i, width];
    const next = widths.of(character, font, bold);
    if (width + next > maxWidth + EPSILON && i > start && character !== ' ') {
      if (breakAt === start) [breakAt, widthToBreak] = [i, width];
      end(breakAt, widthToBreak);
      [start, width] = [breakAt, width - widthToBreak];
    }
    width += next;
    previous = character;
  }
  end(text.length, width);
  return lines;
}

/** The fast path for counters and captions, which may change in every frame. */
function wholeLine(text: string, font: string, bold: boolean): Line {
  let width = 0;
  for (const character of text) width += widths.of(character, font, bold);
  return { start: 0, end: text.length, width };
}

/** The character at an index; a surrogate pair counts as one. */
export function characterAt(text: string, at: number): string {
  const code = text.charCodeAt(at);
  return code >= 0xd800 && code < 0xdc00 ? text.slice(at, at + 2) : text[at];
}

const EPSILON = 1e-6;

function mayBreak(previous: string, after: string): boolean {
  if (previous === ' ') return after !== ' ';
  return (isChinese(previous) || isChinese(after)) && !NO_LINE_START.includes(after) && !NO_LINE_END.includes(previous);
}

function isChinese(character: string): boolean {
  return character >= '\u2e80';
}

/** Characters that don't begin a line. */
const NO_LINE_START = '，。、；：？！）》」』】”’…,.;:?!)]}%';
/** Characters that don't end a line. */
const NO_LINE_END = '（《「『【“‘([{';
