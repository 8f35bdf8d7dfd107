import * as VynEvent from '../../vyn/event';

/** What the road, the girl and the screens tell each other, with the arguments that come along. */
export const GameEvent = {
  ...VynEvent.BaseEvent,
  /** The way of this step. */
  addMileageCur: 'addMileageCur',
  /** The part of the level that is done, and the way so far. */
  updateLvSchedule: 'updateLvSchedule',
  /** The number of the segment that is being chosen. */
  roadIndex: 'roadIndex',
  /** The point of the stage above her head. */
  updateRoleDataDisplay: 'updateRoleDataDisplay',
  /** Her colour. */
  updateRoleHP: 'updateRoleHP',
  /** Her energy, how much that is more or less than before, and its part of the most that she can have. */
  bubblesNum: 'bubblesNum',
  /** The diamonds of this run. */
  updateDiamond: 'updateDiamond',
  pickedKey: 'pickedKey',
  /** The energy turns into steps: ms until that begins, and ms that it takes. */
  reduceStorage: 'reduceStorage',
  hideStorage: 'hideStorage',
  victory: 'victory',
  /** She may go on after a defeat: a `ResurgenceType`, or nothing. */
  Resurgence: 'Resurgence',
  /** She goes on, and for a while nothing can happen to her. */
  revived: 'revived',
  defeated: 'defeated',
  levelSkipped: 'levelSkipped',
  updateKeyNumStart: 'updateKeyNumStart',
  updateLuckyWheel: 'updateLuckyWheel',
} as const;
