import { arenaOf } from './arenaOf';

/** The prefabs of all kinds of weather are named like these. */
export type Weather =
  'Clear' | 'Snow' | 'Rain' | 'Fireflies' | 'Embers' | 'Petals' | 'Sandstorm' | 'Sunshine' | 'Sunset' | 'Aurora';

/** What makes a known arena another place: its weather, with an hour and a light of its own, and what has been put up there. */
export interface Occasion {
  weather: Weather;
  set?: string;
}

const OCCASIONS: Occasion[] = [
  { weather: 'Clear' },
  { weather: 'Rain', set: 'SetUmbrellas' },
  { weather: 'Snow', set: 'SetWinter' },
  { weather: 'Petals', set: 'SetBlossoms' },
  { weather: 'Aurora', set: 'SetSaucer' },
  { weather: 'Sunshine', set: 'SetBalloons' },
  { weather: 'Embers', set: 'SetPumpkins' },
  { weather: 'Sunset', set: 'SetBeach' },
  { weather: 'Fireflies', set: 'SetToadstools' },
];
/** For the street, which the first level has shown as it is. */
const BEACH_PARTY: Occasion = { weather: 'Sunshine', set: 'SetBeach' };
const [STREET, DESERT] = [3, 5];

/** An arena has the same occasion again after twelve levels at the earliest. */
export function occasionOf(level: number): Occasion {
  const occasion = OCCASIONS[(8 * level + 6 * Math.floor(level / 5) + 1) % OCCASIONS.length];
  if (arenaOf(level) === STREET && level > 1 && !occasion.set) return BEACH_PARTY;
  return arenaOf(level) === DESERT && level % 2 === 0 ? { ...occasion, weather: 'Sandstorm' } : occasion;
}
