import type { SdkOptions } from './core/options';
import { SdkManager } from './core/sdkManager';

/**
 * Starts the SDK for a game. When it resolves, `VessikSdk` can be used; the host's login, the online parameters and the
 * player's consent follow in the background. Call it once, after the engine has started and has its manifests.
 *
 *     await startSdk();
 *     await startSdk({ version: 'v0.0.3.1', withoutBridge: true, consentInHall: false });
 */
export async function startSdk(options: SdkOptions = {}): Promise<void> {
  void SdkManager.init({ isWebSub: true, ...options });
}
