/*
 * Passes the SDK's operations to the global `qq` object where they are supported, and answers the
 * others at once with a fixed result or does nothing. `init` also copies further runtime functions
 * onto the adapter.
 */
import { VideoAdState } from '../core/definitions';
import { page } from '../core/page';
import { PlatformBase, type SystemInfo } from '../core/platformBase';
import type { Qq } from './runtimes/miniGames';
import { ask, runtimeAt, tell } from './shared/calls';
import { menuShareContent, storeRanking } from './shared/social';

const qq = runtimeAt<Qq>('qq');

/** QQ's mini-game runtime: the share menu, the clipboard and rankings. It shows no ads and logs nobody in. */
export class QqPlatform extends PlatformBase {
  override ptName = 'qq';
  override ptType = 1;
  override ptAdConfig = page.VessikAd?.qq ?? {};

  /** The runtime's functions for which the adapter has no operation can be called on the adapter. */
  override init(): void {
    // `in` sees inherited members too, so no operation of the adapter is replaced: `vibrateShort`
    // stays the empty method below even if the runtime has one.
    const unknown = Object.keys(page.qq ?? {}).filter((name) => !(name in this));
    Object.assign(this, Object.fromEntries(unknown.map((name) => [name, qq[name as keyof Qq]])));
    qq.showShareMenu?.({});
    qq.addColorSign?.();
    qq.onShareAppMessage?.(menuShareContent);
  }

  override showRewardedVideoAd(): void {
    // No ad will end later, so the waiting request is answered right here.
    this.videoResolver(VideoAdState.noParameters);
  }

  override async showSysSpot(): Promise<boolean> {
    return false;
  }

  override quitGame(): void {
    tell('exitMiniProgram', qq.exitMiniProgram, {});
  }

  override vibrateShort(): void {}
  override vibrateLong(): void {}
  override showToast(): void {}

  override async setClipboardData(text: unknown): Promise<void> {
    const { ok, error } = await ask(qq.setClipboardData, { data: String(text) });
    // Rejects with the message alone, not an Error, and it may be undefined.
    if (!ok) return Promise.reject(error?.errMsg);
    qq.getClipboardData?.({ success: (result) => console.log('成功复制到剪切板====', result?.data) });
  }

  override async hasShortcutInstalled(): Promise<boolean> {
    return false;
  }

  override getSystemInfoSync(): SystemInfo {
    // Fields such as `screenWidth` are undefined despite the type, so calculating with them gives
    // NaN.
    return {} as SystemInfo;
  }

  override needsHttps(): boolean {
    return true;
  }

  override setRankingData(key: string, score: number, extend?: object): void {
    storeRanking(qq, 'qqgame', { key, score, extend });
  }
}
