import { stage } from '#engine';
import { type MiniGameRuntime, page } from '#sdk';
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

/** The functions for ads that the adapter of a host may have. */
export interface TpADBase {
  checkShowWhenOpenScene?(sceneName: string): void;
  checkShowAfterCloseScene?(sceneName: string): void;
  checkShowWhenCloseOverlayScene?(sceneName: string): void;
  showVideo?(watchCompelet?: () => void, watchClose?: () => void): void;
  showNativeByManual?(): void;
}

/** The functions beside ads that the adapter of a host may have. */
export interface TpSystemBase {
  checkShowWhenOpenScene?(sceneName: string): void;
  vibrateShort?(): void;
  vibrateLong?(): void;
  share?(rewardCb?: () => void): void;
}

/**
 * The adapters of the hosts other than the hall. The `Init` of each host puts its own here; they are in `hosts/`, which
 * the hall never loads.
 */
export const adapters: Partial<Record<EmType, { AD: TpADBase; System: TpSystemBase }>> = {};

/** Detects the host. A native shell counts only when it is asked for. */
export class InitBase {
  readonly VynPlatform = 'VynPlatform';

  constructor(wanted: EmType) {
    systemInfo.screenWidth = systemInfo.windowWidth = stage.width;
    systemInfo.screenHeight = systemInfo.windowHeight = stage.height;
    isNativeRuntime = wanted === EmType.TwoTwoThree && 'nativeShell' in page;
    type = isNativeRuntime ? EmType.TwoTwoThree : (HOSTS.find(([, isHere]) => isHere())?.[0] ?? EmType.ExploitNoAD);
    AD.instance = System.instance = undefined;
  }
}

const HOSTS: [EmType, () => boolean][] = [
  [EmType.OPPO, () => page.qg?.getProvider?.() === 'OPPO'],
  [EmType.VIVO, () => navigator.userAgent.includes('VVGame')],
  [EmType.Bytedance, () => 'tt' in page],
];

/** Binds the facades to the host's adapters. It takes the `Init` of each host only so that these come before it. */
export class InitPlatForm {
  constructor(_weChat?: object, _oppo?: object, _vivo?: object, _nativeShell?: object) {
    AD.setInstance();
    System.setInstance();
  }
}

/** Ads. `instance` is the adapter of the host, where there is one. */
export const AD = {
  instance: undefined as TpADBase | undefined,

  setInstance(): void {
    AD.instance = adapters[type]?.AD;
  },

  /**
   * Shows a rewarded video of the SDK, on every host. Calls back only when it has been watched to its end; the player
   * is told of any other outcome.
   */
  showVideo(watchCompelet?: () => void, _watchClose?: () => void): void {
    VessikSdk.showVideoAd(() => watchCompelet?.());
  },

  /** Whether a video has been asked for and has no outcome yet. */
  get isVideoOut(): boolean {
    return VessikSdk.isVideoOut;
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

/** The functions of a host beside ads. */
export const System = {
  instance: undefined as TpSystemBase | undefined,

  setInstance(): void {
    System.instance = adapters[type]?.System;
  },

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

/**
 * Loads the parts of the game one after the other, on hosts that deliver it in parts. It empties the list, and never
 * gives up.
 */
export class Subpackage {
  constructor(
    private readonly packageList: string[],
    private readonly endCb?: () => void,
  ) {
    const quickGame = type === EmType.OPPO || type === EmType.VIVO ? page.qg : undefined;
    if (quickGame) document.getElementById('statistics')?.remove();
    const runtime = type === EmType.WeChat ? page.wx : quickGame;
    if (runtime?.loadSubpackage) this.loadNext(runtime);
    else endCb?.();
  }

  private loadNext(runtime: MiniGameRuntime): void {
    const name = this.packageList.shift();
    if (name === undefined) {
      this.endCb?.();
      return;
    }
    runtime.loadSubpackage?.({
      name,
      success: (answer) => {
        console.log('分包加载成功=', name, JSON.stringify(answer));
        this.loadNext(runtime);
      },
      fail: (answer) => {
        console.log('分包加载失败=', name, JSON.stringify(answer));
        this.packageList.unshift(name);
        setTimeout(() => this.loadNext(runtime), 1000);
      },
    });
  }
}
