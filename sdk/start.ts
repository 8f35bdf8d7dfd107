import type { SdkOptions } from './core/options';
import { SdkManager } from './core/sdkManager';
import { waitAtMost } from './core/timeouts';
import { lacksAdapter } from './manager/hosts';

/**
 * Starts the SDK for a game. When it resolves, `VessikSdk` can be used; the host's login, the online parameters and the
 * player's consent follow in the background. Call it once, after the engine has started and has its manifests.
 *
 *     await startSdk();
 *     await startSdk({ version: 'v0.0.3.1', withoutBridge: true, consentInHall: false });
 */
export async function startSdk(options: SdkOptions = {}): Promise<void> {
  if (lacksAdapter()) await loadAdapters();
  void SdkManager.init({ isWebSub: true, ...options });
}

/** Fetches the adapters of other hosts. If that takes too long, the game starts as if there were no host. */
async function loadAdapters(): Promise<void> {
  await waitAtMost(import('./platforms/adapters'), ADAPTER_TIMEOUT_MS, "the host's adapter");
}

const ADAPTER_TIMEOUT_MS = 10_000;
