import { type Handler, stage } from '#engine';

export const SdkEventType = {
  /** The host shows the game again. */
  onGameShow: 'VESSIKSDK_ONGAMESHOW',
};

/** The SDK's own events. They travel on the stage, where games can hear them too. */
export const SdkEvent = {
  Type: SdkEventType,

  on(type: string, callback: Handler, target?: object): void {
    stage.on(type, target ?? SdkEvent, callback);
  },

  once(type: string, callback: Handler, target?: object): void {
    stage.once(type, target ?? SdkEvent, callback);
  },

  off(type: string, callback: Handler, target?: object): void {
    stage.off(type, target ?? SdkEvent, callback);
  },

  emit(type: string, ...args: unknown[]): void {
    stage.emit(type, ...args);
  },
};
