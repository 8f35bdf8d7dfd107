import { readdirSync, rmSync } from 'node:fs';
import { build, type InlineConfig } from 'vite';
import type { Settings } from '../deployments/settings';
import { settingsOf } from './deployment';
import { htmlPlugin } from './pageHtml';
import type { GamePage, Page } from './pages';
import { path } from './project';
import { resourcesPlugin } from './resourcesPlugin';
import { settingsPlugin } from './settingsPlugin';
import { forgetBuild, isStale, noteBuild, outputOf, stateOf } from './stale';
import { eagerPlugin, leanPlugin, noticesPlugin, pixiPlugin, sizeLimitPlugin } from './startPlugins';

/** Writes one page to its folder in `dist/`; a developer page goes to the cache. */
export async function buildPage(page: Page, settings: Settings): Promise<void> {
  const config = pageConfig(page, settings);
  forgetBuild(page);
  if (page.folder) rmSync(outputOf(page), { recursive: true, force: true });
  await build({ ...config, build: { ...config.build, outDir: outputOf(page) }, logLevel: 'warn' });
}

/** Builds a page for the hall, unless none of its sources has changed since that was last done. */
export async function buildIfStale(page: Page): Promise<void> {
  if (!isStale(page)) return;
  const state = stateOf(page);
  await buildPage(page, await settingsOf('local'));
  noteBuild(page, state);
}

/** The configuration with which Vite serves and builds a page. */
export function pageConfig(page: Page, settings: Settings): InlineConfig {
  const { game } = page;
  return {
    configFile: false,
    root: path(page.source),
    base: './',
    cacheDir: path(`.cache/vite/${page.folder || 'start'}`),
    plugins: [
      settingsPlugin(settings),
      leanPlugin(),
      pixiPlugin(),
      eagerPlugin,
      page.isDelivered && [sizeLimitPlugin, noticesPlugin],
      game && htmlPlugin(page),
      game?.resources && resourcesPlugin(page as GamePage, game.resources, settings),
    ],
    optimizeDeps: game && { entries: ['main.ts'] },
    esbuild: { charset: 'ascii' }, // a script of one byte a letter is parsed faster
    build: {
      target: 'chrome90',
      rollupOptions: { input: htmlFiles(page) },
      emptyOutDir: false,
      assetsDir: 'code',
      modulePreload: false,
      chunkSizeWarningLimit: 2000,
    },
  };
}

/** The start page has further HTML files beside it. */
function htmlFiles({ source, game }: Page): string[] {
  const files = game ? ['index.html'] : readdirSync(path(source)).filter((file) => file.endsWith('.html'));
  return files.map((file) => path(`${source}/${file}`));
}
