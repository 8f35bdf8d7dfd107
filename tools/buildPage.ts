import { existsSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import { build, type InlineConfig } from 'vite';
import type { Settings } from '../deployments/settings';
import { settingsOf } from './deployment';
import { folderOf, mappingOf } from './gameFiles';
import { htmlPlugin } from './pageHtml';
import { DEVELOPER_PAGES, type GamePage, type Page } from './pages';
import { path, writeInOneGo } from './project';
import { resourcesPlugin } from './resourcesPlugin';
import { settingsPlugin } from './settingsPlugin';
import { eagerPlugin, leanPlugin, noticesPlugin, sizeLimitPlugin } from './startPlugins';

/** Writes one page to its folder in `dist/`; a developer page goes to the cache. */
export async function buildPage(page: Page, settings: Settings): Promise<void> {
  const config = pageConfig(page, settings);
  rmSync(stampOf(page), { force: true });
  if (page.folder) rmSync(outputOf(page), { recursive: true, force: true });
  await build({ ...config, build: { ...config.build, outDir: outputOf(page) }, logLevel: 'warn' });
}

/** Builds a page for the hall, unless none of its sources has changed since that was last done. */
export async function buildIfStale(page: Page): Promise<void> {
  if (!isStale(page)) return;
  const newest = newestChange(page);
  await buildPage(page, await settingsOf('local'));
  writeInOneGo(stampOf(page), newest);
}

export function isStale(page: Page): boolean {
  const isBuilt = existsSync(`${outputOf(page)}/index.html`) && existsSync(stampOf(page));
  return !isBuilt || readFileSync(stampOf(page), 'utf8') !== newestChange(page);
}

function outputOf({ folder, isDelivered }: Page): string {
  return path(`${isDelivered ? 'dist' : DEVELOPER_PAGES}/${folder}`);
}

/** The file that says from which state of the sources a page was built. */
function stampOf({ folder }: Page): string {
  return path(`.cache/built/${folder || 'start'}`);
}

/** When a file that may go into the page was last written, plus their number, which tells when one is deleted. */
function newestChange({ game, home }: Page): string {
  const resources = game?.resources && home ? Object.keys(mappingOf(home, game.resources)).map(folderOf) : [];
  const folders = [...(home ? [home, 'engine', 'sdk'] : []), 'shell', 'deployments', 'hall', 'tools', ...resources];
  const times = folders
    .filter((folder) => existsSync(path(folder)))
    .flatMap((folder) =>
      readdirSync(path(folder), { recursive: true, encoding: 'utf8' }).map((name) => `${folder}/${name}`),
    )
    .filter((file) => !/\.test\.ts$|[\\/](tester|testing)[\\/]/.test(file))
    .map((file) => statSync(path(file)))
    .flatMap((entry) => (entry.isFile() ? [entry.mtimeMs] : []));
  return String(Math.max(statSync(path('package-lock.json')).mtimeMs, ...times) + times.length);
}

/** How Vite serves and builds a page. */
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
