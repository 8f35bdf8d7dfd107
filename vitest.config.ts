import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';

const exclude = ['node_modules', 'dist', '.cache'];

export default defineConfig({
  test: {
    // How many test files run at a time. One with a browser keeps little more than one core busy.
    poolOptions: { forks: { minForks: 1, maxForks: Math.ceil(availableParallelism() * 0.75) } },
    projects: [
      {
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
          sequence: { groupOrder: 1 },
          retry: 1, // a loaded machine may draw a frame too late
          testTimeout: 120_000,
          hookTimeout: 120_000,
        },
      },
    ],
  },
});
