import { type Stage, stage } from '#engine';

export const SdkEventType = {
  onGameShow: 'VESSIKSDK_ONGAMESHOW',
} as const;

export interface SdkEvents {
  /** The host shows the game again. */
  VESSIKSDK_ONGAMESHOW: [];
  /** The player has taken the reward of the side bar. */
  SliderBar_EVENT_RECEIVE: [];
}

/** The SDK's own events. They travel on the stage. */
export const SdkEvent = {
  Type: SdkEventType,

  on(type: keyof SdkEvents, callback: () => void, target?: object): void {
    sdkStage.on(type, target ?? SdkEvent, callback);
  },

  once(type: keyof SdkEvents, callback: () => void, target?: object): void {
    sdkStage.once(type, target ?? SdkEvent, callback);
  },

  off(type: keyof SdkEvents, callback: () => void, target?: object): void {
    sdkStage.off(type, target ?? SdkEvent, callback);
  },

  emit(type: keyof SdkEvents): void {
    sdkStage.emit(type);
  },
};

const sdkStage = stage as Stage<SdkEvents>;
