import { existsSync, rmSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { build, type InlineConfig, type Plugin } from 'vite';
import type { Settings } from '../deployments/settings';

/** The pages of the web root, each a folder of its own that needs nothing from the others. */
export const pages: Page[] = [
  { folder: '', source: 'shell/start' },
  { folder: 'keltra', source: 'shell/keltra' },
  { folder: 'liquid', source: 'shell/liquid' },
  ...['runner', 'race', 'dressup', 'zombie', 'scope'].map((game) => ({ folder: game, source: `games/${game}` })),
].filter((page) => existsSync(path(page.source)));

export interface Page {
  /** In the web root; the start page lies in the root itself. */
  folder: string;
  /** Where the page's index.html is. Files in its `public` folder are delivered as they are. */
  source: string;
}

export async function settingsOf(deployment: string): Promise<Settings> {
  return (await import(`../deployments/${deployment}.ts`)).default;
}

/** Writes the web root to `dist/`. */
export async function buildPages(deployment: string): Promise<void> {
  const settings = await settingsOf(deployment);
  rmSync(path('dist'), { recursive: true, force: true });
  for (const page of pages) await build({ ...pageConfig(page, settings), logLevel: 'warn' });
}

/** How Vite serves and builds a page. */
export function pageConfig(page: Page, settings: Settings): InlineConfig {
  return {
    configFile: false,
    root: path(page.source),
    base: './',
    cacheDir: path(`.cache/vite/${page.folder || 'start'}`),
    plugins: [settingsPlugin(settings)],
    build: {
      target: 'chrome90',
      outDir: path(`dist/${page.folder}`),
      emptyOutDir: false,
      assetsDir: 'code',
      modulePreload: false,
      chunkSizeWarningLimit: 2000,
    },
  };
}

export function path(inProject: string): string {
  return fileURLToPath(new URL(`../${inProject}`, import.meta.url));
}

/** Gives pages the settings: as the module `#settings`, and as `%name%` in their HTML. */
export function settingsPlugin(settings: Settings): Plugin {
  const id = '\0settings';
  return {
    name: 'settings',
    resolveId: (source) => (source === '#settings' ? id : undefined),
    load: (module) => (module === id ? `export default ${JSON.stringify(settings)}` : undefined),
    transformIndexHtml: (html) =>
      html.replace(/%([\w.]+)%/g, (whole, name: string) => {
        const value = name
          .split('.')
          .reduce<unknown>((part, key) => (part as Record<string, unknown>)?.[key], settings);
        return typeof value === 'string' ? value : whole;
      }),
  };
}
