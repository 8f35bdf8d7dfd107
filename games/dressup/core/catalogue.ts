import { ModelData } from './modelData';

/** How many garments there are, numbered from 1. Each also has a custom level, which is played with it. */
export const GARMENT_COUNT = ModelData.length;
export const COLOR_COUNT = 10;
export const PATTERN_COUNT = 10;
export const JEWELRY_COUNT = 10;
/** How many heads the girl can have, numbered from 1. */
export const HEAD_COUNT = 4;
