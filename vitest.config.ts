import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';
import { path } from './tools/project';
import LongestFirst from './tools/testing/longestFirst';

const exclude = ['node_modules', 'dist', '.cache'];

export default defineConfig({
  test: {
    // How many test files run at a time. One with a browser keeps little more than one core busy.
    poolOptions: { forks: { minForks: 1, maxForks: Math.ceil(availableParallelism() * 0.75) } },
    sequence: { sequencer: LongestFirst },
    projects: [
      {
        // 700 modules in one file, which each test file loads again
        resolve: { alias: [{ find: /^pixi\.js(\/.*)?$/, replacement: path('node_modules/pixi.js/dist/pixi.mjs') }] },
        test: {
          name: 'unit',
          runner: 'tools/testing/runner.ts',
          setupFiles: ['tools/nodeGlobals.ts'],
          include: ['**/*.test.ts'],
          exclude: [...exclude, '**/*.browser.test.ts'],
          testTimeout: 30_000,
          hookTimeout: 60_000,
        },
      },
      {
        test: {
          name: 'browser',
          include: ['**/*.browser.test.ts'],
          exclude,
          setupFiles: ['hall/tester/setUp.ts'],
          retry: 1, // a loaded machine may draw a frame too late
          testTimeout: 120_000,
          hookTimeout: 120_000,
        },
      },
    ],
  },
});
