/** Random choices, clamps and blends. */
export const MathEx = {
  /** π/180, rounded as in the poses on the slide. */
  Deg2Rad: 0.0175,
  Rad2Deg: 57.2958,

  /** A random number from `min` up to but excluding `max`. */
  Random(min: number, max: number): number {
    return min + (max - min) * Math.random();
  },

  /** A random whole number from `min` up to but excluding `max`. */
  RandomInt(min: number, max: number): number {
    return Math.floor(MathEx.Random(min, max));
  },

  RandomFromArray<Item>(list: readonly Item[]): Item | null {
    return list[MathEx.RandomInt(0, list.length)] ?? null;
  },

  /** A random item, whose chance is its weight over the sum of all weights. */
  RandomFromWithWeight<Item>(items: readonly Item[] | null | undefined, weights: readonly number[]): Item | null {
    if (!items?.length) return null;
    const draw = MathEx.Random(
      0,
      weights.reduce((sum, weight) => sum + weight, 0),
    );
    let total = 0;
    for (let i = 0; i < items.length; i += 1) {
      total += weights[i];
      if (draw < total) return items[i];
    }
    return items[items.length - 1];
  },

  Clamp(value: number, min: number, max: number): number {
    if (value < min) return min;
    return Math.min(value, max);
  },

  Clamp01(value: number): number {
    return MathEx.Clamp(value, 0, 1);
  },

  Sign(value: number): number {
    if (value === 0) return 0;
    return value > 0 ? 1 : -1;
  },

  /** `t` is not clamped. */
  Lerp(from: number, to: number, t: number): number {
    return from + (to - from) * t;
  },

  Repeat(t: number, length: number): number {
    return MathEx.Clamp(t - Math.floor(t / length) * length, 0, length);
  },

  /** The shortest turn from one angle to another, in degrees above -180 up to 180. */
  DeltaAngle(current: number, target: number): number {
    const delta = MathEx.Repeat(target - current, 360);
    return delta > 180 ? delta - 360 : delta;
  },

  MoveTowards(current: number, target: number, maxDelta: number): number {
    if (Math.abs(target - current) <= maxDelta) return target;
    return current + MathEx.Sign(target - current) * maxDelta;
  },

  MoveTowardsAngle(current: number, target: number, maxDelta: number): number {
    const delta = MathEx.DeltaAngle(current, target);
    if (-maxDelta < delta && delta < maxDelta) return target;
    return MathEx.MoveTowards(current, current + delta, maxDelta);
  },

  ToHex(number: number): string {
    return number.toString(16);
  },

  /** The number of digits in the whole part of a positive number. */
  GetNumCount(number: number): number {
    return number > 0 ? String(Math.floor(number)).length : 0;
  },
};
