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

  on<Type extends keyof SdkEvents>(type: Type, callback: Handler<Type>, target?: object): void {
    sdkStage.on(type, target ?? SdkEvent, callback);
  },

  once<Type extends keyof SdkEvents>(type: Type, callback: Handler<Type>, target?: object): void {
    sdkStage.once(type, target ?? SdkEvent, callback);
  },

  off<Type extends keyof SdkEvents>(type: Type, callback: Handler<Type>, target?: object): void {
    sdkStage.off(type, target ?? SdkEvent, callback);
  },

  emit<Type extends keyof SdkEvents>(type: Type, ...args: SdkEvents[Type]): void {
    sdkStage.emit(type, ...args);
  },
};

type Handler<Type extends keyof SdkEvents> = (...args: SdkEvents[Type]) => void;

const sdkStage = stage as Stage<SdkEvents>;
