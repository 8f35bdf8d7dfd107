/**
 * A text in UTF-8, with everything escaped that could mean something in a form or an address. Half an emoji, which a name
 * that was cut may end with, becomes the replacement character. Chat apps have no `URLSearchParams` on phones.
 */
export function escaped(text: string): string {
  return encodeURIComponent(text.replace(/[\ud800-\udfff]/gu, '\ufffd'));
}
