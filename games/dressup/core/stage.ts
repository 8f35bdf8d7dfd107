import { stage as engineStage, type Stage } from '#engine';

/** The events that the stage emits. Those between the screens are `EventManager`'s. */
export interface StageEvents {
  /** A video for diamonds was watched to its end. */
  adGetDiamond: [];
  QQ_ENERGY_CLOSE: [];
  FULL_SCREEN_AD_CLOSE: [];
  /** A promoted game was opened, or couldn't be; `NAVIGATE_COMPLETED` follows both. */
  NAVIGATE_SUCCESS: [];
  NAVIGATE_FAILED: [];
  NAVIGATE_COMPLETED: [];
}

/** The stage, with the game's own events. */
export const stage = engineStage as Stage<StageEvents>;
