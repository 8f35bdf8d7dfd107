import { type HostBridge, page } from './page';
import { SdkManager } from './sdkManager';

/**
 * Calls a function of the host's bridge script, if the page has it; answers false when it breaks. It does without the
 * plugin runtime beneath it, and that must not reach the game.
 */
export function tellHost<Name extends keyof HostBridge>(name: Name, ...args: Parameters<HostBridge[Name]>): boolean {
  try {
    (page[name] as ((...args: unknown[]) => void) | undefined)?.(...args);
    return true;
  } catch (error) {
    SdkManager.logInfo(`h5-${name}-Error: `, String(error));
    return false;
  }
}

/** Asks the host's plugin runtime for an action, past the bridge script. `failed` runs also when there is no runtime. */
export function askHost(name: string, action: string, args: unknown[], failed?: () => void): void {
  const fail = (error: unknown) => {
    SdkManager.logInfo(`h5-${name}-Error: `, error);
    failed?.();
  };
  const succeed = (answer: unknown) => SdkManager.logInfo(`h5-${name}-Success: `, answer);
  if (page.hostRuntime?.exec) page.hostRuntime.exec(succeed, fail, 'Device', action, args);
  else fail('the plugin runtime is not there');
}
