import { readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { gzipSync } from 'node:zlib';
import type { Plugin } from 'vite';
import { path } from './project';

/**
 * Leaves out of built pages what PixiJS does at every start for browsers that we don't serve. Each of these costs a weak
 * phone a tenth of a second or more.
 */
export function leanPlugin(): Plugin {
  const pixiModules = new Set<string>();
  return {
    name: 'lean',
    apply: 'build',
    load(module) {
      const name = /pixi\.js\/lib\/.*\/(\w+)\.mjs$/.exec(module)?.[1];
      if (name) pixiModules.add(name);
      return REPLACED.get(name ?? '');
    },
    buildEnd(error) {
      const unmatched = [...REPLACED.keys()].filter((name) => !pixiModules.has(name));
      if (!error && pixiModules.size && unmatched.length)
        this.error(`PixiJS has no module ${unmatched.join(', ')} any more.`);
    },
  };
}

/**
 * Finds PixiJS's modules, and which of them do something by just being imported. Vite would compare each module with all the
 * patterns that the package lists for that, which took a third of a build's time.
 */
export function pixiPlugin(): Plugin {
  const { sideEffects } = JSON.parse(readFileSync(path('node_modules/pixi.js/package.json'), 'utf8'));
  const starts = new Set((sideEffects as string[]).map((pattern) => pattern.replace(/^\.(.*)\*$/, '/pixi.js$1')));
  return {
    name: 'pixi',
    apply: 'build',
    enforce: 'pre',
    resolveId(source, importer) {
      if (!source.startsWith('.') || !importer?.includes('/pixi.js/lib/')) return undefined;
      const id = posix.join(posix.dirname(importer), source);
      const start = id.slice(id.lastIndexOf('/pixi.js/')).replace(/\w+$/, '');
      return { id, moduleSideEffects: starts.has(start) };
    },
  };
}

/** Name of a PixiJS module → the code that takes its place. */
const REPLACED = new Map(
  Object.entries({
    // its own events, accessibility and the like, which would come as three more files before the game can start
    browserExt: 'export const browserExt = { extension: { type: "environment", name: "browser" } };',
    webworkerExt: 'export const webworkerExt = { extension: { type: "environment", name: "webworker" } };',
    // opens a second WebGL context to ask what WebGL 2 promises
    getMaxFragmentPrecision: 'export const getMaxFragmentPrecision = () => "highp";',
    // compiles a program to find a fault of early graphics drivers
    checkMaxIfStatementsInShader: 'export const checkMaxIfStatementsInShader = (most) => most;',
  }),
);

/** Asks the browser to compile all of a page's script on another thread while it downloads, not lazily at each first call. */
export const eagerPlugin: Plugin = {
  name: 'eager',
  generateBundle: {
    order: 'post', // comments have been taken out by now
    handler(_, files) {
      for (const file of Object.values(files)) {
        if (file.type === 'chunk' && file.isEntry) file.code = `//# allFunctionsCalledOnLoad\n${file.code}`;
      }
    },
  },
};

/** The most that a page's script may weigh, gzipped. Parsing it is the largest part of a start on a weak phone. */
const SCRIPT_LIMIT_BYTES = 450_000;

export const sizeLimitPlugin: Plugin = {
  name: 'size-limit',
  writeBundle(_, files) {
    for (const file of Object.values(files)) {
      const size = file.type === 'chunk' && file.isEntry ? gzipSync(file.code).length : 0;
      if (size > SCRIPT_LIMIT_BYTES)
        this.error(`${file.fileName} has ${size} bytes gzipped; the limit is ${SCRIPT_LIMIT_BYTES}.`);
    }
  },
};

/** Every package that is delivered has its licence in the notices. */
export const noticesPlugin: Plugin = {
  name: 'notices',
  generateBundle(_, files) {
    const notices = readFileSync(path(NOTICES), 'utf8').split('\n');
    const modules = Object.values(files).flatMap((file) => (file.type === 'chunk' ? Object.keys(file.modules) : []));
    for (const module of modules) {
      const name = /node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(module)?.[1];
      if (name && !notices.includes(name)) this.error(`${NOTICES} lacks the licence of ${name}.`);
    }
  },
};

export const NOTICES = 'NOTICES.txt';
