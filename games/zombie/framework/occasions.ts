import { arenaOf } from './arenaOf';

/** The kinds of weather. Their prefabs have the same names. */
export type Weather =
  'Clear' | 'Snow' | 'Rain' | 'Fireflies' | 'Embers' | 'Petals' | 'Sandstorm' | 'Sunshine' | 'Sunset' | 'Aurora';

/** The look of an arena in one level: a weather with a light of its own, and a set of props. */
export interface Occasion {
  weather: Weather;
  /** The name of its prefab. */
  set?: string;
}

/**
 * The occasion of a level. The first level shows its arena as it is. A set comes back after eleven levels, in another
 * arena.
 */
export function occasionOf(level: number): Occasion {
  if (level === 1) return { weather: 'Clear' };
  const occasion = OCCASIONS[(level - 2) % OCCASIONS.length];
  return arenaOf(level) === DESERT && level % 2 === 0 ? { ...occasion, weather: 'Sandstorm' } : occasion;
}

/** The occasions from the second level on, in a cycle. There are eleven, so that each comes to all five arenas. */
const OCCASIONS: Occasion[] = [
  { weather: 'Fireflies', set: 'SetToadstools' },
  { weather: 'Sunset', set: 'SetBeach' },
  { weather: 'Embers', set: 'SetPumpkins' },
  { weather: 'Snow', set: 'SetWinter' },
  { weather: 'Rain', set: 'SetUmbrellas' },
  { weather: 'Sunshine', set: 'SetBalloons' },
  { weather: 'Sunset', set: 'SetBirthday' },
  { weather: 'Petals', set: 'SetBlossoms' },
  { weather: 'Aurora', set: 'SetSaucer' },
  { weather: 'Sunshine', set: 'SetSea' },
  { weather: 'Sunset' },
];
/** The number of the arena in the desert. */
export const DESERT = 5;
