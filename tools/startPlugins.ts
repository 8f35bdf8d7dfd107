import type { Plugin } from 'vite';

/**
 * Leaves out of built pages what PixiJS does at every start for browsers that we don't serve. Each of these costs a weak
 * phone a tenth of a second or more.
 */
export const leanPlugin: Plugin = {
  name: 'lean',
  apply: 'build',
  load: (module) => REPLACED[/pixi\.js\/lib\/.*\/(\w+)\.mjs$/.exec(module)?.[1] ?? ''],
};

const REPLACED: Record<string, string> = {
  // its own events, accessibility and the like, which would come as three more files before the game can start
  browserExt: 'export const browserExt = { extension: { type: "environment", name: "browser" } };',
  webworkerExt: 'export const webworkerExt = { extension: { type: "environment", name: "webworker" } };',
  // opens a second WebGL context to ask what WebGL 2 promises
  getMaxFragmentPrecision: 'export const getMaxFragmentPrecision = () => "highp";',
  // compiles a program to find a fault of early graphics drivers
  checkMaxIfStatementsInShader: 'export const checkMaxIfStatementsInShader = (most) => most;',
};

/** Asks the browser to compile a page's script while it comes, beside the page's own work, and not piece by piece later. */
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
