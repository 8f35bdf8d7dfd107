import type { AdObject, AdStyle, VideoEnd } from '#sdk';
import type { ShowTrack } from '../../scene/showTrack';

/**
 * The ads of a game and their screens; one without a unit is left out. The adapter keeps its state in these records.
 */
export interface ADData {
  video: VideoData;
  banner: Placed<AdObject> & { autoUpdateTime?: number };
  Insert: InsertData;
  customArr: Placed<AdObject>[];
}

/** The ways to earn the reward of a video. */
export enum EmADVideoModel {
  AD,
  share,
  test,
}

export interface VideoData {
  /** The unit of the video. Without one, the player shares the game instead. */
  adUnitId?: string;
  model?: EmADVideoModel;
  instance?: AdObject;
  lastShowTime?: number;
  /** The reward for the share that is under way. */
  watchguideCompeletCb?: OnVideoEnd;
}

export type OnVideoEnd = (answer?: VideoEnd) => void;

/** An ad that shows on some screens. */
export interface Placed<Ad> {
  adUnitId?: string;
  style?: AdStyle;
  showScenes: string[];
  instance?: Ad;
  showTrack?: ShowTrack;
}

export interface InsertData {
  adUnitId?: string;
  showCloseScenes: string[];
  closeCb?(): void;
  instance?: AdObject;
}
