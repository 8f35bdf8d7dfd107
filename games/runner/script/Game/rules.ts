/* The numbers of a run that the level check and the bots need as well as the game. */

/** The level number at which the roads start again, with that of level `LOOP_START`. */
export const LEVEL_LOOP = 30;
export const LOOP_START = 6;

export const FULL_ENERGY = 50;
/** The energy that a bubble of another colour costs. */
export const WRONG_BUBBLE_ENERGY = 2;
/** The energy that a wall costs in a level. */
export const WALL_ENERGY = 10;
/** The energy that a wall costs in an endless run. */
export const ENDLESS_WALL_ENERGY = 25;

/** The sideways move of the girl for each stage unit of the finger. */
export const STEERING_FACTOR = 0.06;
/** The greatest distance from the middle of the road. */
export const STEERING_REACH_METRES = 10;

export const JUMP_HEIGHT_METRES = 20;
export const JUMP_LENGTH_METRES = 70;
export const JUMP_RISE_MS = 150;
export const JUMP_FALL_MS = 500;
/** The height above which objects are out of reach on foot. */
export const AIR_HEIGHT_METRES = 8;

/** The distance by which a revive puts her ahead of the point of her fall. */
export const SKIPPED_METRES = 50;
/** The least distance to the finish stair after a revive. */
export const RUN_UP_METRES = 12;

export const ROAD_WIDTH_METRES = 26;
/** The length of the model of a piece of road, which is scaled to fit. */
export const DECK_METRES = 40;
/** The length of the model of a hole, which is scaled to fit. */
export const HOLE_METRES = 20;

/** The IDs of the long segments from which endless runs are drawn. */
export const LONG_IDS: IDs = [200, 238];
/** The IDs of the short segments from which endless runs are drawn, in groups that get harder. */
export const SHORT_IDS: IDs[] = [
  [300, 310],
  [311, 328],
  [329, 337],
];

export type IDs = [first: number, last: number];
