/** Texts of lists and numbers, as the saved record has them. */
export const StringEx = {
  /** Reads each segment as a whole number; one without a number is 0. */
  SplitToIntArray(str: string, splitStr: string): number[] {
    return str.split(splitStr).map((segment) => Number.parseInt(segment, 10) || 0);
  },

  IntArrToStr(numbers: number[]): string {
    return numbers.map(roundedText).join(',');
  },
};

/** The nearest whole number, halves away from zero. */
export function roundedText(number: number): string {
  return String(Math.sign(number) * Math.round(Math.abs(number)) || 0);
}

export const E_U = {
  /** Converts a value to the type of the sample. */
  checkTypeOf(sample: unknown, value: unknown): unknown {
    if (typeof sample === 'number') return Number(value);
    return typeof sample === 'string' ? String(value) : value;
  },

  addDatas<Kind>(list: Kind[], more: ArrayLike<Kind>): void {
    for (let i = 0; i < more.length; i += 1) list.push(more[i]);
  },

  vectorToArray<Kind>(list: ArrayLike<Kind>): Kind[] {
    return Array.from(list);
  },

  /** Writes every character above 127 as "\u" with four hexadecimal digits. */
  chatToAscii(text: string): string {
    const escaped = (unit: string) => `\\u${unit.charCodeAt(0).toString(16).padStart(4, '0')}`;
    return text.replace(/[\u0080-\uffff]/g, escaped);
  },

  asciiToChat(text: string): string {
    const [first, ...escaped] = text.split('\\u');
    const decoded = (part: string) => String.fromCharCode(Number.parseInt(part.slice(0, 4), 16)) + part.slice(4);
    return first + escaped.map(decoded).join('');
  },

  /** The whole number in a value: 0 for a missing one, the floor of a number, the leading digits of a text. */
  int2(value?: number | string | null): number {
    if (value === undefined || value === null) return 0;
    return typeof value === 'number' ? Math.floor(value) : Number.parseInt(value, 10);
  },
};
