export const MathUtils = {
  /** Whether a value reads as a decimal number. A negative zero doesn't. */
  IsNumber(val: unknown): boolean {
    const text = String(val);
    return /^-?\d+(\.\d+)?$/.test(text) && !(text.startsWith('-') && Number(text) === 0);
  },

  isToday(ms: number): boolean {
    return new Date(ms).toDateString() === new Date().toDateString();
  },

  /** 1 when `a` is the later version, -1 when `b` is, 0 for "1.2" and "1.2.0". */
  compareVersion(a: string, b: string): number {
    const [one, other] = [a, b].map((version) => version.split('.').map((part) => Number.parseInt(part, 10)));
    for (let i = 0; i < Math.max(one.length, other.length); i += 1) {
      const difference = (one[i] ?? 0) - (other[i] ?? 0);
      if (difference) return Math.sign(difference);
    }
    return 0;
  },

  /** A whole number from `min` up to, but not including, `max`. */
  random(min: number, max: number): number {
    return Math.trunc(min + Math.random() * (max - min));
  },
};
