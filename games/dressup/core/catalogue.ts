import { ModelData } from './modelData';

/** The number of garments. Each also has a custom level of the same number, which is played with it. */
export const GARMENT_COUNT = ModelData.length;
export const COLOR_COUNT = 10;
export const PATTERN_COUNT = 10;
export const JEWELRY_COUNT = 10;
export const HEAD_COUNT = 4;
