import type { Box } from '#engine';
import type { AdObject, AdStyle, NativeAnswer } from '#sdk';
import type { Unit } from './runtime';

/** The ads of a game and their screens. The adapter keeps its state in these records; times are in ms. */
export interface ADData {
  /** The time after the start in which no ad comes by itself. */
  delayTime?: number;
  initTime?: number;
  banner: Unit & { style: AdStyle; showScenes: string[]; instance?: AdObject; lastIsShow?: boolean };
  native: Unit & {
    /** The time between two refreshes by the timer. */
    updateTime: number;
    /** The least time between two refreshes that load an ad. */
    intervalTime: number;
    nativeViewArr: Placement[];
    instance?: AdObject;
    lodeNativeRes?: NativeAnswer;
    lastCreateTime?: number;
  };
  video: Unit & { instance?: AdObject; lastShowTime?: number; watchCompelet?: () => void; watchClose?: () => void };
  insert: Unit & { isShow?: boolean; showCloseScenes?: string[]; instance?: AdObject };
  gamePortal?: Unit & { showScene: { sceneName: string; btnStyle: BtnStyle }[]; instance?: AdObject };
}

export enum EmADNativeType {
  icon,
  banner,
}

/** The position and the screens of the native ad. */
export interface Placement {
  type: EmADNativeType;
  showScenes: string[];
  style: Place & { width: number; height: number };
  view?: Box;
}

/** The offer to put the game on the phone's desktop. */
export interface ShortcutData {
  isShow: boolean;
  sceneName: string;
  btnStyle: BtnStyle;
  rewardCb?(): void;
}

export type Place = Partial<Record<'left' | 'right' | 'top' | 'bottom' | 'centerX' | 'centerY' | 'x' | 'y', number>>;

export interface BtnStyle extends Place {
  skin: string;
  anchorX?: number;
  anchorY?: number;
}
