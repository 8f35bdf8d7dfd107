import { SdkCache } from '../core/cache';
import { PlatformFlags } from '../core/definitions';
import { askHost, tellHost } from '../core/host';
import { SdkNativeUtils } from '../core/nativeUtils';
import { gameOptions } from '../core/options';
import { page } from '../core/page';
import { SdkManager } from '../core/sdkManager';
import { isRecord, parse } from '../core/values';

/** The hall around the game: its settings, vibration, and the way back. */
export const hall = {
  /** Whether the host's plugin runtime is available by now. */
  get h5RuntimeLoaded(): boolean {
    return typeof page.hostRuntime?.exec === 'function';
  },

  /**
   * Sends the hall its settings, as JSON text of an `AudioInfo`; without the host's bridge script, nothing is sent.
   * `PlatformT.updateH5Data` waits for the host.
   */
  updateStatusInfo(text: string): void {
    if (!SdkManager.isWebsub) return;
    SdkManager.logInfo('h5-更新大厅信息');
    if (!page.updateStatusInfo) return;
    SdkManager.logInfo('h5-更新大厅信息: ', text);
    tellHost('updateStatusInfo', text);
  },

  /**
   * The hall's settings, or nothing while they can't be known. Before the plugin runtime is available, the host is asked
   * later, and that answer is only logged. `PlatformT.readHallSettings` waits for the host.
   */
  getStatusInfo(): Promise<AudioInfo | undefined> | undefined {
    if (!SdkManager.isWebsub) return undefined;
    SdkManager.logInfo('h5-获取大厅信息');
    if (!SdkManager.h5RuntimeLoaded) {
      setTimeout(SdkManager.getStatusInfo, 500);
      return undefined;
    }
    return new Promise((resolve) => {
      const take = (text: string) => {
        SdkManager.logInfo('h5-获取大厅信息结果: ', text);
        const settings = parse(text);
        resolve(isRecord(settings) ? (settings as unknown as AudioInfo) : undefined);
      };
      if (!page.getStatusInfo || !tellHost('getStatusInfo', take)) resolve(undefined);
    });
  },

  // Switches of the SDK's own, which the hall's settings don't change
  get musicState(): boolean {
    return SdkCache.getItem(SdkCache.SDK_MUSIC_STATE, true);
  },
  set musicState(isOn: boolean) {
    SdkCache.setItem(SdkCache.SDK_MUSIC_STATE, isOn);
  },

  get soundState(): boolean {
    return SdkCache.getItem(SdkCache.SDK_SOUND_STATE, true);
  },
  set soundState(isOn: boolean) {
    SdkCache.setItem(SdkCache.SDK_SOUND_STATE, isOn);
  },

  get vibrateState(): boolean {
    return SdkCache.getItem(SdkCache.SDK_VIBRATE_STATE, true);
  },
  set vibrateState(isOn: boolean) {
    SdkCache.setItem(SdkCache.SDK_VIBRATE_STATE, isOn);
  },

  vibrateShort(): void {
    SdkManager.sdk.vibrateShort();
  },

  vibrateLong(): void {
    SdkManager.sdk.vibrateLong();
  },

  /** Vibrates for about `time` ms, by short vibrations that follow each other. */
  vibrateCustom(time: number): void {
    if (time > 300) SdkManager.vibrateLong();
    else for (let part = 0; part * 30 <= time; part += 1) setTimeout(SdkManager.vibrateShort, 1 + part * 10);
  },

  /** Back to the hall. The page stays until the host acts. */
  h5back(): void {
    const canGoBack = SdkManager.isWebsub && page.h5back;
    if (gameOptions.withoutBridge && !canGoBack) return;
    SdkManager.logInfo('h5-返回大厅');
    if (!canGoBack) return;
    if (gameOptions.withoutBridge) page.h5back = () => askHost('h5back', 'goBack', []);
    tellHost('h5back');
  },

  /** A text that a native shell has under a key. */
  getStringValue(key: string): string {
    if (SdkManager.isPlatform(PlatformFlags.ios)) return 'ios';
    if (!SdkManager.isPlatform(PlatformFlags.android)) return '';
    return String(SdkNativeUtils.callStaticMethod('com/util/JsUtil', 'getStringValue', key) ?? '');
  },
};

/** The hall's settings: what the player has switched on there. */
export interface AudioInfo {
  music: boolean;
  sound: boolean;
  vibrate: boolean;
}
