import type { LevelAction } from './records';

/* The JSON records that the maker's servers and shells take. Times are in seconds where nothing else is said. */

/** The facts for the reports that apps with several games keep. */
export interface Bundle {
  bundleId: number;
  bundleName: string;
}

/** A level has begun or ended, for a player whose levels are reported. */
export interface LevelRecord extends Bundle {
  gameVersion: number;
  dataVersion: number;
  level: number;
  type: LevelAction;
  model: string;
  eventCode: string;
  /** The time since the level began. */
  time: number;
}

/** The record of a level as the shell for Android takes it. */
export type NativeLevelRecord = Omit<LevelRecord, 'gameVersion' | 'dataVersion' | 'time'>;

/** An event that is known by its name. */
export interface CustomEventRecord {
  action: string;
  gameVersion: number;
  type: '';
}

/** An event that is known by its code. */
export interface CustomEventProRecord extends Bundle {
  gameVersion: number;
  dataVersion: number;
  type: 'isprotocol';
  /** The event code again. */
  action: string;
  eventCode: string;
}

/** A custom event as the shell for Android takes it. */
export interface NativeCustomEventRecord extends Bundle {
  eventCode: string;
  action: string;
  type: '';
}

/** The player went to another game, which was promoted at `location`. */
export interface AdJumpRecord {
  adid: unknown;
  gameVersion: number;
  location: unknown;
  targetUniqueGame: string;
}

/** An ad was asked for, shown, clicked or watched. */
export interface AdTrackRecord extends Bundle {
  action: string;
  clickLocation: '';
  location: '';
  advertId: string;
  type: string;
  /** The duration in ms. */
  eventCostTime: number;
  gameVersion: number;
  /** The time when it happened, in ms since 1970; only in a batch. */
  clientTime?: number;
}

/** Several ad events: the JSON text of a list of JSON texts. */
export interface AdTrackBatch {
  jsonData: string;
}

/** The player has earned, spent or exchanged something. */
export interface AssetsReportRecord {
  eventCode: 10001;
  eventType: 'output' | 'cost' | 'transform';
  source: string;
  action: string;
  /** JSON text of what it was. */
  content: string;
  gameVersion: number;
  level: number;
  rank: number;
  /** The number of starts of the SDK, and of the days on which there was one. */
  startNumber: number;
  startDayNumber: number;
  bundleid: number;
}

/** A level, as the event tracker counts it. */
export interface TrackLevelRecord {
  gameVersion: number;
  level: number;
  model: string;
  time: number;
  type: number;
}

/** An event that has a length. */
export interface CheckpointRecord {
  event: string;
  gameVersion: number;
  time: number;
  type: number;
}
