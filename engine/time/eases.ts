/** An easing function: maps the fraction of the time, 0 to 1, to the fraction of the way. */
export type Ease = (fraction: number) => number;

export const eases = {
  linear: (t) => t,
  quadIn: (t) => t * t,
  quadOut: (t) => t * (2 - t),
  quadInOut: (t) => (t < 0.5 ? 2 * t * t : 1 - 2 * (1 - t) ** 2),
  cubicIn: (t) => t ** 3,
  cubicOut: (t) => 1 - (1 - t) ** 3,
  cubicInOut: (t) => (t < 0.5 ? 4 * t ** 3 : 1 - 4 * (1 - t) ** 3),
  sineIn: (t) => 1 - Math.cos((t * Math.PI) / 2),
  sineOut: (t) => Math.sin((t * Math.PI) / 2),
  sineInOut: (t) => (1 - Math.cos(t * Math.PI)) / 2,
  expoIn: (t) => (t === 0 ? 0 : 2 ** (10 * (t - 1))),
  expoOut: (t) => (t === 1 ? 1 : 1 - 2 ** (-10 * t)),
  circIn: (t) => 1 - Math.sqrt(1 - t * t),
  circOut: (t) => Math.sqrt(1 - (1 - t) ** 2),
  backIn: (t) => t * t * (2.70158 * t - 1.70158),
  backOut: (t) => 1 + (1 - t) ** 2 * (-2.70158 * (1 - t) + 1.70158),
  elasticOut: (t) => (t === 0 || t === 1 ? t : 2 ** (-10 * t) * Math.sin(((t - 0.075) * 2 * Math.PI) / 0.3) + 1),
  bounceIn: (t) => 1 - bounce(1 - t),
  bounceOut: (t) => bounce(t),
} satisfies Record<string, Ease>;

function bounce(t: number): number {
  if (t < 1 / 2.75) return 7.5625 * t * t;
  const landed = t < 2 / 2.75 ? 1.5 : t < 2.5 / 2.75 ? 2.25 : 2.625;
  const rest = t < 2 / 2.75 ? 0.75 : t < 2.5 / 2.75 ? 0.9375 : 0.984375;
  return 7.5625 * (t - landed / 2.75) ** 2 + rest;
}
