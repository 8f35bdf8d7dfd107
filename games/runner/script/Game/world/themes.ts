/** The look of a run. Its sky brings fog and light; the landscapes of "scene_1" are in the order of `THEMES`. */
export interface Theme {
  sky: string;
  road: string;
  rails: string;
}

/** Used by the levels in turn. Bubbles of all three colours stand out on each road. */
export const THEMES: Theme[] = [
  { sky: 'sky_sweets', road: '#e4d4ff', rails: '#8a63f5' },
  { sky: 'sky_fair', road: '#f2b48c', rails: '#35b5b0' },
  { sky: 'sky_lagoon', road: '#9af0d6', rails: '#ff8f70' },
  { sky: 'sky_winter', road: '#8b7fd6', rails: '#a8e6ff' },
];

export const ENDLESS_THEME: Theme = { sky: 'sky_endless', road: '#9576f6', rails: '#ffd36b' };
