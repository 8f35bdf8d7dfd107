import { ModelData } from './modelData';

// How many things of each kind there are. They are numbered from 1, as their pictures and models are.

/** Each garment also has a custom level, which is played with it. */
export const GARMENT_COUNT = ModelData.length;
export const COLOR_COUNT = 10;
export const PATTERN_COUNT = 10;
export const JEWELRY_COUNT = 10;
/** The girl's heads. */
export const HEAD_COUNT = 4;
