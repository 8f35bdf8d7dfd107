/** What stands beside the road. Each landscape has obstacles and gates of its own. */
export type Landscape = 'sweets' | 'fair' | 'lagoon' | 'winter' | 'stars';

/** The look of a run. Its sky brings fog and light. */
export interface Theme {
  landscape: Landscape;
  sky: string;
  road: string;
  rails: string;
}

/**
 * Used by the levels in turn. Bubbles of all three colours stand out on each road. The levels repeat after 24; since that
 * is no multiple of the number of themes, each then has another one.
 */
export const THEMES: Theme[] = [
  { landscape: 'sweets', sky: 'sky_sweets', road: '#e4d4ff', rails: '#8a63f5' },
  { landscape: 'fair', sky: 'sky_fair', road: '#f2b48c', rails: '#35b5b0' },
  { landscape: 'lagoon', sky: 'sky_lagoon', road: '#9af0d6', rails: '#ff8f70' },
  { landscape: 'winter', sky: 'sky_winter', road: '#8b7fd6', rails: '#a8e6ff' },
  { landscape: 'fair', sky: 'sky_sweets', road: '#d3ecb4', rails: '#ff7fa8' },
  { landscape: 'lagoon', sky: 'sky_fair', road: '#dcb4ee', rails: '#ffb347' },
  { landscape: 'sweets', sky: 'sky_winter', road: '#b08068', rails: '#ff9fcb' },
];

export const ENDLESS_THEME: Theme = { landscape: 'stars', sky: 'sky_endless', road: '#9576f6', rails: '#ffd36b' };
