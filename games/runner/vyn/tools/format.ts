/** Writes 1 to 10 in Chinese; an empty text for other numbers. */
export function numberConvertedtoChinese(number: number): string {
  return DIGITS[number] ?? '';
}

const DIGITS = ['', '一', '二', '三', '四', '五', '六', '七', '八', '九', '十'];

/** Shortens thousands: 1500 → "2k", or "1.5k" with one decimal. */
export function formatNumber(value: number, fixNum = 0): string {
  for (const [size, suffix] of SIZES) if (value >= size) return (value / size).toFixed(fixNum) + suffix;
  return String(Math.round(value));
}

/** Adds to the number in a text: "20" and 20 → "40" */
export function strAddNum(text: string, number: number): string {
  return String(Number(text) + number);
}

export function NumAddStr(number: number, text: string): number {
  return Number(text) + number;
}

const SIZES: [number, string][] = [
  [1e27, 'ae'],
  [1e24, 'ad'],
  [1e21, 'ac'],
  [1e18, 'ab'],
  [1e15, 'aa'],
  [1e12, 't'],
  [1e9, 'b'],
  [1e6, 'm'],
  [1e3, 'k'],
];
