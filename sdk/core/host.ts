import { page } from './page';
import { SdkManager } from './sdkManager';

/** Asks the host's plugin runtime for an action, past the bridge script. `failed` runs also when there is no runtime. */
export function askHost(name: string, action: string, args: unknown[], failed?: () => void): void {
  const fail = (error: unknown) => {
    SdkManager.logInfo(`h5-${name}-Error: `, error);
    failed?.();
  };
  const succeed = (answer: unknown) => SdkManager.logInfo(`h5-${name}-Success: `, answer);
  if (page.hostRuntime) page.hostRuntime.exec(succeed, fail, 'Device', action, args);
  else fail('the plugin runtime is not there');
}
