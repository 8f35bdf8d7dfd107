import type { AdObject, AdStyle, VideoEnd } from '#sdk';
import type { ShowTrack } from '../../scene/showTrack';

/** Which ads a game wants where; one without a unit is left out. The adapter keeps its state in these records. */
export interface ADData {
  video: VideoData;
  banner: Placed<AdObject> & { autoUpdateTime?: number };
  Insert: InsertData;
  customArr: Placed<AdObject>[];
}

/** What stands for a rewarded video. */
export enum EmADVideoModel {
  AD,
  share,
  test,
}

export interface VideoData {
  /** The unit of the video. Without one, the player shares the game in place of watching. */
  adUnitId?: string;
  model?: EmADVideoModel;
  instance?: AdObject;
  lastShowTime?: number;
  /** The reward for the share that is under way. */
  watchguideCompeletCb?: OnVideoEnd;
}

export type OnVideoEnd = (answer?: VideoEnd) => void;

/** An ad that stands on some screens. */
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
