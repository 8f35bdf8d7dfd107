import * as VynEvent from '../../vyn/event';

/** The events between the road, the avatar and the screens, with their arguments. */
export const GameEvent = {
  ...VynEvent.BaseEvent,
  /** The distance of this step. */
  addMileageCur: 'addMileageCur',
  /** The covered fraction of the level, and the distance so far. */
  updateLvSchedule: 'updateLvSchedule',
  /** The index of the endless segment that is being chosen. */
  roadIndex: 'roadIndex',
  /** The point of the stage above the avatar's head. */
  updateRoleDataDisplay: 'updateRoleDataDisplay',
  /** The avatar's colour. */
  updateRoleHP: 'updateRoleHP',
  /** The energy, its change, and the energy as a fraction of its maximum. */
  bubblesNum: 'bubblesNum',
  /** The diamonds collected on the finish stair. */
  updateDiamond: 'updateDiamond',
  pickedKey: 'pickedKey',
  /** She has only just missed a wall. */
  closeShave: 'closeShave',
  /** The gauge drains on the finish stair: delay and duration in ms. */
  reduceStorage: 'reduceStorage',
  hideStorage: 'hideStorage',
  victory: 'victory',
  /** A defeat, before the revive offer: a `ResurgenceType` or undefined. */
  Resurgence: 'Resurgence',
  /** The run continues after a revive, with a grace time. */
  revived: 'revived',
  defeated: 'defeated',
  levelSkipped: 'levelSkipped',
  updateKeyNumStart: 'updateKeyNumStart',
  updateLuckyWheel: 'updateLuckyWheel',
} as const;
