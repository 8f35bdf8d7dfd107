import { loadSubpackage, type MiniGameRuntime, page } from '#sdk';

/**
 * What is left of an older interface to ads and statistics. The panels still say where an event would be counted; only
 * `LoadSubPKG` does anything.
 */
export const SdkUtil = {
  TDEvent(_name: string): void {},
  ShowChaPing(_callback: (() => void) | null = null): void {},
  ShowBanner(_callback: (() => void) | null = null): void {},
  CloseBanner(): void {},
  ADInit(_config?: unknown): void {},
  GetConfig(_arg?: unknown): void {},

  ShowVideo(callback?: (state: number) => void): void {
    callback?.(1);
  },

  /** Loads a part of the game on hosts that deliver games in parts; this one comes whole. It resolves in any case. */
  LoadSubPKG(name: string, progress?: (part: number) => void): Promise<void> {
    const { kwaigame } = page as { kwaigame?: MiniGameRuntime };
    return loadSubpackage(kwaigame ?? page.qg ?? page.wx, name, progress).catch(() => {});
  },
};
