import { loadSubpackage, type MiniGameRuntime, page } from '#sdk';

/** An older interface to ads and statistics, which the panels still call. Does nothing, except for `LoadSubPKG`. */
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

  /** Loads a package of the game, on hosts that deliver games in packages. It resolves in any case. */
  LoadSubPKG(name: string, progress?: (fraction: number) => void): Promise<void> {
    const { kwaigame } = page as { kwaigame?: MiniGameRuntime };
    return loadSubpackage(kwaigame ?? page.qg ?? page.wx, name, progress).catch(() => {});
  },
};
