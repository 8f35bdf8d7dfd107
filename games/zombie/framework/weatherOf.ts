import { arenaOf } from './arenaOf';

/** The prefabs of all kinds of weather are named like these. */
export type Weather = 'Clear' | 'Snow' | 'Rain' | 'Fireflies' | 'Embers' | 'Petals' | 'Sandstorm';

/** Each five levels, which the home screen shows together, have their own. */
const SEASONS: Weather[] = ['Clear', 'Snow', 'Rain', 'Fireflies', 'Embers', 'Petals'];
const DESERT = 5;

export function weatherOf(level: number): Weather {
  if (arenaOf(level) === DESERT && level % 2 === 0) return 'Sandstorm';
  return SEASONS[Math.floor((level - 1) / 5) % SEASONS.length];
}
