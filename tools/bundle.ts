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

interface Options {
  global?: string;
  minify?: boolean;
  plugins?: Plugin[];
}
