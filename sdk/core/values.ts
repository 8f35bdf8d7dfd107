/**
 * The number that a server means, which sends numbers as numbers, as texts and as switches. NaN for anything else; an empty
 * text is 0, as an input field that was left empty.
 */
export function asNumber(value: unknown): number {
  if (typeof value === 'number') return value;
  if (typeof value === 'string') return DECIMAL.test(value) ? Number(value) : Number.NaN;
  return value === null || typeof value === 'boolean' ? Number(value) : Number.NaN;
}

const DECIMAL = /^\s*([+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?)?\s*$/i;

/** The entries of a text that separates them by commas. */
export function asList(value: unknown): string[] {
  return Array.isArray(value) ? value.map(String) : String(value).split(',');
}

export function isRecord<Value>(value: Value): value is Value & Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** The value of a JSON text, or undefined for a text that isn't one. */
export function parse<Kind = unknown>(text: unknown): Kind | undefined {
  try {
    return JSON.parse(String(text));
  } catch {
    return undefined;
  }
}
