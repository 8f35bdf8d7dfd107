import type { Point } from '#engine';
import * as VynEvent from '../../vyn/event';
import type { Colour, ResurgenceType } from './gameEnum';
import type { Landscape } from './world/landscapes';

declare module '../../vyn/event' {
  /** The events between the road, the girl and the screens. */
  interface VynEvents {
    /** The distance of this step. */
    addMileageCur: [distance: number];
    /** The covered fraction of the level, and the distance so far. */
    updateLvSchedule: [fraction: number, distance: number];
    /** The index of the endless segment that is being chosen. */
    roadIndex: [index: number];
    /** The position above the girl's head, on the stage. */
    updateRoleDataDisplay: [point: Point];
    /** The girl's colour. */
    updateRoleHP: [colour: Colour];
    /** The energy, also as a fraction of its maximum. */
    bubblesNum: [energy: number, change: number, fraction: number];
    /** The diamonds collected on the finish stair. */
    updateDiamond: [count: number];
    pickedKey: [];
    /** She has only just missed a wall. */
    closeShave: [];
    /** The number of right bubbles without a mistake, emitted at every tenth. */
    streak: [count: number];
    /** The gauge drains on the finish stair; both times are in ms. */
    reduceStorage: [delay: number, duration: number];
    hideStorage: [];
    victory: [];
    /** A defeat, before the revive offer. */
    Resurgence: [reason: ResurgenceType | undefined];
    /** The run continues after a revive, with a grace time. */
    revived: [];
    /** An endless run reaches another landscape. */
    arrived: [landscape: Landscape];
    defeated: [];
    levelSkipped: [];
    updateKeyNumStart: [openLottery?: boolean];
    updateLuckyWheel: [];
  }
}

export const GameEvent = {
  ...VynEvent.BaseEvent,
  addMileageCur: 'addMileageCur',
  updateLvSchedule: 'updateLvSchedule',
  roadIndex: 'roadIndex',
  updateRoleDataDisplay: 'updateRoleDataDisplay',
  updateRoleHP: 'updateRoleHP',
  bubblesNum: 'bubblesNum',
  updateDiamond: 'updateDiamond',
  pickedKey: 'pickedKey',
  closeShave: 'closeShave',
  streak: 'streak',
  reduceStorage: 'reduceStorage',
  hideStorage: 'hideStorage',
  victory: 'victory',
  Resurgence: 'Resurgence',
  revived: 'revived',
  arrived: 'arrived',
  defeated: 'defeated',
  levelSkipped: 'levelSkipped',
  updateKeyNumStart: 'updateKeyNumStart',
  updateLuckyWheel: 'updateLuckyWheel',
} as const satisfies { [Name in VynEvent.EventName]: Name };
