import { bundleFast } from '../../tools/bundle';

let bundled: Promise<string> | undefined;

/** `inPage.ts` as one plain script: a module would run too late. It is built at the first request. */
export function runtimeScript(): Promise<string> {
  bundled ??= bundleFast('hall/runtimes/inPage.ts');
  return bundled;
}
