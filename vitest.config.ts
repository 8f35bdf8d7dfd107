import { defineConfig } from 'vitest/config';
import local from './deployments/local';
import { settingsPlugin } from './tools/pages';

const plugins = [settingsPlugin(local)];

export default defineConfig({
  test: {
    projects: [
      {
        plugins,
        test: {
          name: 'unit',
          setupFiles: ['tools/nodeGlobals.ts'],
          include: ['**/*.test.ts'],
          exclude: ['node_modules', 'dist', '**/*.browser.test.ts'],
        },
      },
      {
        plugins,
        test: {
          name: 'browser',
          include: ['**/*.browser.test.ts'],
          exclude: ['node_modules', 'dist'],
          poolOptions: { forks: { singleFork: true } }, // one browser at a time: each draws with all cores
          retry: 1, // a loaded machine may draw a frame too late
          testTimeout: 120_000,
          hookTimeout: 120_000,
        },
      },
    ],
  },
});
