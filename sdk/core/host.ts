import { type HostBridge, page } from './page';
import { SdkManager } from './sdkManager';

/**
 * Calls a function of the host's bridge script, if the page has it; returns false when it throws, as it does while
 * the plugin runtime is missing. The game never sees that error.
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

/** The actions that wait for the host's scripts; undefined when none has to. */
let waiting: Map<unknown, () => void> | undefined;

/** Holds back the actions of `whenHostHas` until the scripts have run. */
export async function waitForHostScripts(scripts: Promise<unknown>): Promise<void> {
  const actions = new Map<unknown, () => void>();
  waiting = actions;
  await scripts;
  waiting = undefined;
  for (const action of actions.values()) action();
}

/**
 * Runs an action that needs a function of the host's bridge script: at once if the page has that function and the plugin
 * runtime beneath it, else when the host's scripts are there. Of waiting actions with one key, the last one runs.
 */
export function whenHostHas(name: keyof HostBridge, key: unknown, action: () => void): void {
  waiting?.delete(key);
  if (waiting && !(page[name] && page.hostRuntime?.exec)) waiting.set(key, action);
  else action();
}
