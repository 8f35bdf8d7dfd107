/** A seeded random number generator (mulberry32) that stands in for `Math.random`: the same seed gives the same numbers. */
export function dice(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** Runs `play` with a seeded `Math.random`. If it returns a promise, the seed holds until that is settled. */
export function withDice<Result>(seed: number, play: () => Result): Result {
  const { random } = Math;
  const restore = () => {
    Math.random = random;
  };
  Math.random = dice(seed);
  let result: Result | undefined;
  try {
    result = play();
    return result;
  } finally {
    if (result instanceof Promise) result.then(restore, restore);
    else restore();
  }
}

/** A random number from the standard normal distribution: its mean is 0 and its standard deviation 1. */
export function randomNormal(): number {
  return Math.sqrt(-2 * Math.log(1 - Math.random())) * Math.cos(2 * Math.PI * Math.random());
}
