import { stage } from '../../../engine/screen/stage';
import { page } from '../../../sdk/core/page';
import { showTips } from './tips';

/** The hosts that the game may run in. The hall is none of them: there, and in a browser, the type is `ExploitNoAD`. */
export enum EmType {
  Exploit,
  ExploitNoAD,
  WeChat,
  OPPO,
  VIVO,
  Bytedance,
  WebAD,
  WebTest,
  WebTestClear,
  TwoTwoThree,
}

export let type = EmType.ExploitNoAD;
/** Whether the game runs in the shell of a native app. */
export let isNativeRuntime = false;
export const systemInfo = { screenWidth: 0, screenHeight: 0, windowWidth: 0, windowHeight: 0 };

/** What the adapter of a host may offer for ads. */
export interface TpADBase {
  checkShowWhenOpenScene?(sceneName: string): void;
  checkShowAfterCloseScene?(sceneName: string): void;
  checkShowWhenCloseOverlayScene?(sceneName: string): void;
  showNativeByManual?(): void;
}

/** What it may offer beside them. */
export interface TpSystemBase {
  checkShowWhenOpenScene?(sceneName: string): void;
  vibrateShort?(): void;
  vibrateLong?(): void;
  share?(rewardCb?: () => void): void;
}

/** Finds out where the game runs. A native shell counts only when it is asked for. */
export class InitBase {
  readonly VynPlatform = 'VynPlatform';

  constructor(wanted: EmType) {
    systemInfo.screenWidth = systemInfo.windowWidth = stage.width;
    systemInfo.screenHeight = systemInfo.windowHeight = stage.height;
    type = HOSTS.find(([, isHere]) => isHere())?.[0] ?? EmType.ExploitNoAD;
    if (wanted !== EmType.TwoTwoThree || !('nativeShell' in page)) return;
    type = EmType.TwoTwoThree;
    isNativeRuntime = true;
  }
}

const HOSTS: [EmType, () => boolean][] = [
  [EmType.OPPO, () => page.qg?.getProvider?.() === 'OPPO'],
  [EmType.VIVO, () => navigator.userAgent.includes('VVGame')],
  [EmType.Bytedance, () => 'tt' in page],
];

/** Ads. `instance` is the adapter of the host, where there is one. */
export const AD = {
  instance: undefined as TpADBase | undefined,

  /** Shows a rewarded video. Only one that was watched to its end calls back; the player is told of every outcome. */
  showVideo(watchCompelet?: () => void): void {
    VessikSdk.showVideoAd(() => watchCompelet?.());
  },

  showNativeByManual(): void {
    if (AD.instance?.showNativeByManual) AD.instance.showNativeByManual();
    else showTips('暂无广告！');
  },

  checkShowWhenOpenScene(sceneName: string): void {
    AD.instance?.checkShowWhenOpenScene?.(sceneName);
  },

  checkShowAfterCloseScene(sceneName: string): void {
    AD.instance?.checkShowAfterCloseScene?.(sceneName);
  },

  checkShowWhenCloseOverlayScene(sceneName: string): void {
    AD.instance?.checkShowWhenCloseOverlayScene?.(sceneName);
  },
};

/** What else a host can do. */
export const System = {
  instance: undefined as TpSystemBase | undefined,

  checkShowWhenOpenScene(sceneName: string): void {
    System.instance?.checkShowWhenOpenScene?.(sceneName);
  },

  shakeShort(): void {
    System.instance?.vibrateShort?.();
  },

  shakeLong(): void {
    System.instance?.vibrateLong?.();
  },

  share(rewardCb?: () => void): void {
    System.instance?.share?.(rewardCb);
  },
};
