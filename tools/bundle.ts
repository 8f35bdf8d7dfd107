import { build as buildFast } from 'esbuild';
import { build, type Plugin, type Rollup } from 'vite';
import { path } from './project';

/** Builds a file of the project, with all that it imports, into one classic script. Its exports become `global`. */
export async function bundle(file: string, { global = 'bundle', minify = true, plugins }: Options = {}) {
  const built = await build({
    configFile: false,
    logLevel: 'warn',
    plugins,
    build: { target: 'chrome90', write: false, minify, lib: { entry: path(file), formats: ['iife'], name: global } },
  });
  return (built as Rollup.RollupOutput[])[0].output[0].code;
}

/** `bundle` for scripts that are never delivered: they are larger, and built in a fraction of the time. */
export async function bundleFast(file: string): Promise<string> {
  const built = await buildFast({
    entryPoints: [path(file)],
    bundle: true,
    write: false,
    format: 'iife',
    globalName: 'bundle',
    target: 'chrome90',
    define: { 'import.meta.env.DEV': 'false' },
  });
  return built.outputFiles[0].text;
}

interface Options {
  global?: string;
  minify?: boolean;
  plugins?: Plugin[];
}
