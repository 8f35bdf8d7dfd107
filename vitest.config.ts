import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';

const exclude = ['node_modules', 'dist', '.cache'];

export default defineConfig({
  test: {
    // How many test files run at a time: a browser keeps two or three cores busy.
    poolOptions: { forks: { minForks: 1, maxForks: Math.max(1, Math.min(3, Math.floor(availableParallelism() / 2))) } },
    projects: [
      {
        test: {
          name: 'unit',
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
