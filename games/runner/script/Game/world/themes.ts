import { LANDSCAPES, type Landscape } from './landscapes';

/** The look of a run. Its sky brings fog and light. */
export interface Theme {
  landscape: Landscape;
  sky: string;
  /** The pattern of the road. */
  deck: string;
  /** The colour of the road. */
  road: string;
  rails: string;
  /** The colour of the sand, snow or petals on the edges of the road. */
  drift?: string;
}

/**
 * The fraction of a level's obstacles that are figures of the second cast, which appears when landscapes are repeated.
 */
export function rivalsIn(level: number): number {
  const round = Math.floor((level - 1) / Object.keys(LANDSCAPES).length);
  return [0, 1, 0.5][Math.min(round, 2)];
}

/**
 * The themes of the levels, in turn; a landscape comes back after seven levels, at another hour. Bubbles of all three
 * colours stand out on each road. The levels repeat after 24, so each then has another look.
 */
export const THEMES: Theme[] = [
  { landscape: 'sweets', sky: 'sky_sweets', deck: 'tiles', road: '#e4d4ff', rails: '#8a63f5' },
  { landscape: 'fair', sky: 'sky_fair', deck: 'stripes', road: '#f2b48c', rails: '#35b5b0' },
  { landscape: 'lagoon', sky: 'sky_lagoon', deck: 'planks', road: '#9af0d6', rails: '#ff8f70' },
  { landscape: 'winter', sky: 'sky_winter', deck: 'ice', road: '#9c92dc', rails: '#a8e6ff' },
  { landscape: 'garden', sky: 'sky_garden', deck: 'lawn', road: '#a8dc7c', rails: '#ff7fa8' },
  { landscape: 'desert', sky: 'sky_desert', deck: 'bricks', road: '#ecbfa6', rails: '#22c8b8' },
  { landscape: 'stars', sky: 'sky_endless', deck: 'chevrons', road: '#b79bf5', rails: '#ffd36b' },
  { landscape: 'sweets', sky: 'sky_dawn', deck: 'wafer', road: '#a9d8c2', rails: '#ff9fcb' },
  { landscape: 'fair', sky: 'sky_winter', deck: 'dots', road: '#9aaae4', rails: '#ffd34d' },
  { landscape: 'lagoon', sky: 'sky_fair', deck: 'waves', road: '#dcb4ee', rails: '#ffb347' },
  { landscape: 'winter', sky: 'sky_sweets', deck: 'tiles', road: '#cfe9ff', rails: '#ff7f9e' },
  { landscape: 'garden', sky: 'sky_fair', deck: 'bricks', road: '#d2b8a0', rails: '#b6f07a' },
  { landscape: 'desert', sky: 'sky_aurora', deck: 'waves', road: '#b1bce6', rails: '#ffcf5a' },
  { landscape: 'stars', sky: 'sky_winter', deck: 'dots', road: '#a1a0e9', rails: '#7ff0ff' },
  { landscape: 'sweets', sky: 'sky_garden', deck: 'stripes', road: '#f7cfe4', rails: '#35c7b5' },
  { landscape: 'fair', sky: 'sky_lagoon', deck: 'chevrons', road: '#d3ecb4', rails: '#ff7fa8' },
  { landscape: 'lagoon', sky: 'sky_aurora', deck: 'planks', road: '#9fcbd4', rails: '#ffe08a' },
  { landscape: 'winter', sky: 'sky_dawn', deck: 'dots', road: '#e3d9ff', rails: '#7aa8ff' },
  { landscape: 'garden', sky: 'sky_winter', deck: 'lawn', road: '#a2c7b9', rails: '#ffb3e0' },
  { landscape: 'desert', sky: 'sky_fair', deck: 'tiles', road: '#e6b29d', rails: '#8a63f5' },
  { landscape: 'stars', sky: 'sky_dawn', deck: 'stripes', road: '#c9b0ff', rails: '#ff8fc7' },
  { landscape: 'sweets', sky: 'sky_aurora', deck: 'dots', road: '#ab9bdd', rails: '#7ff0d0' },
  { landscape: 'fair', sky: 'sky_desert', deck: 'bricks', road: '#c8d8e8', rails: '#ff8a5c' },
  { landscape: 'lagoon', sky: 'sky_sweets', deck: 'waves', road: '#bfe6ff', rails: '#ffd34d' },
  { landscape: 'winter', sky: 'sky_aurora', deck: 'planks', road: '#bac6e0', rails: '#59e0b4' },
  { landscape: 'garden', sky: 'sky_sweets', deck: 'tiles', road: '#c9eec0', rails: '#ffb347' },
  { landscape: 'desert', sky: 'sky_lagoon', deck: 'chevrons', road: '#f3d3b8', rails: '#35a5d0' },
  { landscape: 'stars', sky: 'sky_aurora', deck: 'ice', road: '#a1c6e6', rails: '#ffb3f0' },
  { landscape: 'sweets', sky: 'sky_fair', deck: 'bricks', road: '#c4a08e', rails: '#ffe08a' },
  { landscape: 'fair', sky: 'sky_dawn', deck: 'wafer', road: '#d8c0f0', rails: '#4fd0a0' },
];

/** The landscapes of an endless run, one after the other. The road there always has the same colour. */
export const ENDLESS_THEMES: Theme[] = [
  { landscape: 'stars', sky: 'sky_endless', deck: 'chevrons', road: '#9576f6', rails: '#ffd36b', drift: '#ff9fe0' },
  { landscape: 'sweets', sky: 'sky_sweets', deck: 'wafer', road: '#9576f6', rails: '#ff9fcb', drift: '#ffb8d8' },
  { landscape: 'lagoon', sky: 'sky_lagoon', deck: 'waves', road: '#9576f6', rails: '#ffe08a', drift: '#ffe2ae' },
  { landscape: 'fair', sky: 'sky_fair', deck: 'stripes', road: '#9576f6', rails: '#35c7b5', drift: '#ffd34d' },
  { landscape: 'winter', sky: 'sky_aurora', deck: 'ice', road: '#9576f6', rails: '#a8e6ff', drift: '#f4fbff' },
  { landscape: 'garden', sky: 'sky_garden', deck: 'dots', road: '#9576f6', rails: '#ff7fa8', drift: '#7fd86a' },
  { landscape: 'desert', sky: 'sky_desert', deck: 'bricks', road: '#9576f6', rails: '#22c8b8', drift: '#f2c486' },
  { landscape: 'stars', sky: 'sky_winter', deck: 'tiles', road: '#9576f6', rails: '#7ff0ff', drift: '#7fe4ff' },
];
