import { build, type Rollup } from 'vite';
import { path } from '../../tools/project';

let bundled: Promise<string> | undefined;

/** `inPage.ts` as one plain script: a module would run too late. It is built at the first request. */
export function runtimeScript(): Promise<string> {
  bundled ??= bundle();
  return bundled;
}

async function bundle(): Promise<string> {
  const lib = { entry: path('hall/runtimes/inPage.ts'), formats: ['iife' as const], name: 'standIn' };
  const built = await build({ configFile: false, logLevel: 'warn', build: { lib, write: false, minify: false } });
  return (built as Rollup.RollupOutput[])[0].output[0].code;
}
