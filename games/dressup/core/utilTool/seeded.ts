/** A number from 0 to 1 that depends only on the seed. */
export function rnd(seed: number): number {
  return ((seed * 9301 + 49297) % 233280) / 233280;
}

/** A whole number up to n that depends only on the seed. */
export function seedRandom(n: number, seed = Date.now()): number {
  return Math.ceil(rnd(seed) * n);
}
