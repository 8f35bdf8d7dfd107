import { files } from '#engine';
import { SdkConfig } from '../core/config';
import { SdkManager } from '../core/sdkManager';

/** Resource loading, and plain forwarders to the host's adapter. */
export const services = {
  /** Loads a file. Returns its resource, or null when it can't be loaded. */
  loadRes(name: string, _type?: unknown): Promise<unknown> {
    return files.load(name);
  },

  loadSdkRes(name: string, _type?: unknown): Promise<unknown> {
    return SdkManager.loadRes(name);
  },

  loadNativeRes(name: string, _type?: unknown): Promise<unknown> {
    return SdkManager.loadRes(name);
  },

  loadRecomRes(name: string, _type?: unknown): Promise<unknown> {
    return SdkManager.loadRes(name);
  },

  loadPrivacyRes(name: string, _type?: unknown): Promise<unknown> {
    return SdkManager.loadRes(name);
  },

  _showCalls: [] as (() => void)[],
  _hideCalls: [] as (() => void)[],

  onShow(call: () => void): void {
    SdkManager._showCalls.push(call);
    SdkManager.sdk.onShow(call);
  },

  onHide(call: () => void): void {
    SdkManager._hideCalls.push(call);
    SdkManager.sdk.onHide(call);
  },

  login(): void {
    void SdkManager.sdk.login();
  },

  /** The options with which the game was launched. */
  getExtraData(): object {
    return SdkManager.sdk.getLaunchOptions();
  },

  getQueryGameCustom(): unknown {
    return SdkConfig.getQueryGameCustom();
  },

  /** The time before delayed buttons appear, in ms. */
  getBtnDalayDisplay(): number {
    return SdkManager.pushDelayDisplay;
  },

  clearData(): void {
    SdkManager.sdk.clearData();
  },

  quitGame(): void {
    SdkManager.sdk.quitGame();
  },

  /** Hands the developer menu items of a game, if it takes any. */
  addTestMenu(menu: unknown): void {
    (SdkManager._sdkDebugDev as { addTestMenu?(menu: unknown): void } | null)?.addTestMenu?.(menu);
  },

  needsHttps(): boolean {
    return SdkManager.sdk.needsHttps();
  },
};
