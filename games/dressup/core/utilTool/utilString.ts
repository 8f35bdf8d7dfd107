export class UtilString {
  /** Shortens a text that is wider than n; wide characters, such as Chinese ones, count as 2. */
  cutName(text: string, n = 10, dots = true): string {
    if (displayWidth(text) <= n) return text;
    let length = Math.floor(n / 2);
    while (displayWidth(text.slice(0, length)) < n) length += 1;
    return text.slice(0, length) + (dots ? '...' : '');
  }

  /** 12345 → "12,345"; up to four digits stay as they are. */
  numInsertComma(number: number | string): string {
    const text = String(number);
    return text.length > 4 ? text.replace(/\B(?=(\d{3})+$)/g, ',') : text;
  }

  /** Keeps the first of each repeated character. */
  dropRepeat(text: string): string {
    return [...new Set(text)].join('');
  }

  isChinese(text: string): boolean {
    return /^[\u4e00-\u9fa5]+$/.test(text);
  }

  /** Lists the character codes of a text, one a line: "a=97". */
  str2Code(text: string): string {
    return text
      .split('')
      .map((character) => `${character}=${character.charCodeAt(0)}`)
      .join('\n');
  }

  isBlank(text?: string | null): boolean {
    return !text?.trim();
  }

  isNotBlank(text?: string | null): boolean {
    return !this.isBlank(text);
  }

  isEmpty(text?: string | null): boolean {
    return !text;
  }

  isNotEmpty(text?: string | null): boolean {
    return !this.isEmpty(text);
  }

  nullToStr(text?: string | null): string {
    return text ?? '';
  }

  /** Removes the white space around a text, and all line breaks within. */
  trim(text: string): string {
    return text.replace(/^\s+|\s+$|[\r\n]/g, '');
  }

  equals(one: string, other: string): boolean {
    return one === other;
  }

  equalsIgnoreCase(one: string, other: string): boolean {
    return one.toLowerCase() === other.toLowerCase();
  }

  /** Splits a text, and keeps the first `maxLen` parts. */
  split(text: string, separator: string, maxLen?: number): string[] {
    return text.split(separator, maxLen);
  }

  /** Replaces each "%s" by the next argument. */
  sprintf(format: string, ...values: unknown[]): string {
    let next = 0;
    return format.replace(/%s/g, () => {
      const value = values[next];
      next += 1;
      return value === undefined ? '' : String(value);
    });
  }

  startWith(text: string, start: string): boolean {
    return text.startsWith(start);
  }

  endWith(text: string, end: string): boolean {
    return text.endsWith(end);
  }
}

function displayWidth(text: string): number {
  let width = 0;
  for (let i = 0; i < text.length; i += 1) width += text.charCodeAt(i) > 0xff ? 2 : 1;
  return width;
}
