import { readdirSync, rmSync } from 'node:fs';
import { build, type InlineConfig, type Plugin } from 'vite';
import type { Settings } from '../deployments/settings';
import { configScripts } from '../sdk/config/scripts';
import { path } from './project';
import { type ResourceOptions, resourcesPlugin } from './resources';
import { eagerPlugin, leanPlugin } from './startPlugins';

/** What every game gets from the SDK. */
const sdkResources = { 'sdk/assets/': '', 'art/made/interface/sdk/': '' };

const runnerResources: ResourceOptions = {
  stage: 576,
  from: {
    ...sdkResources,
    'art/made/interface/runner/': '',
    'art/made/sound/runner/': 'Game/Sound/',
    'art/made/things/runner/': 'Game3D/Models/',
    'art/made/cast/runner-': 'Game3D/Models/',
    'art/made/cast/clips-runner': 'Game3D/Models/clips',
    'games/runner/assets/': '',
  },
  first:
    /^Game\/UI\/.*(mainui|common_ad|tips_dian|home_btn|kaishiyouxi|jineng|text_skill|manji|money|key_0|progre|beAttack|hudun|shoushi|shouye|guanqia)/,
  later:
    /sdkRes\/|^sdkPref\/|audio_bgm_run|SkinIcon|Game\/UI(-\d)?\.(atlas|webp)|Skeleton\.|Models\/(travel|wheel|chest|gift|gems|stamina)/,
};

/** The pages of the web root, each a folder of its own that needs nothing from the others. */
export const pages: Page[] = [
  { folder: '', source: 'shell/start' },
  { folder: 'keltra', source: 'shell/keltra' },
  { folder: 'liquid', source: 'shell/liquid' },
  { folder: 'runner', source: 'games/runner', resources: runnerResources },
  { folder: 'race', source: 'games/race' },
  { folder: 'dressup', source: 'games/dressup' },
  { folder: 'zombie', source: 'games/zombie' },
  { folder: 'scope', source: 'games/scope' },
];

/** Pages for developers, which no deployment has. The hall serves them beside the games. */
export const developerPages: Page[] = [
  { folder: 'gallery', source: 'engine/gallery' },
  { folder: 'testgame', source: 'sdk/testgame', resources: { stage: 720, from: sdkResources } },
  { folder: 'effects', source: 'games/runner/gallery', resources: runnerResources, registeredAs: 'runner' },
  {
    folder: 'views',
    source: 'sdk/gallery',
    resources: { stage: 576, from: sdkResources },
    registeredAs: 'testgame',
  },
];

export interface Page {
  /** In the web root; the start page lies in the root itself. */
  folder: string;
  /** Where the page's index.html is. Files in its `public` folder are delivered as they are. */
  source: string;
  /** What a game is delivered with beside its code. */
  resources?: ResourceOptions;
  /** The name under which the game is registered at its hosts, where it isn't the folder's. */
  registeredAs?: string;
}

export async function settingsOf(deployment: string): Promise<Settings> {
  return (await import(`../deployments/${deployment}.ts`)).default;
}

/** Writes the web root to `dist/`. */
export async function buildPages(deployment: string): Promise<void> {
  const settings = await settingsOf(deployment);
  rmSync(path('dist'), { recursive: true, force: true });
  for (const page of pages) await buildPage(page, settings, 'dist');
}

export async function buildDeveloperPages(): Promise<void> {
  for (const page of developerPages) await buildPage(page, await settingsOf('local'), DEVELOPER_PAGES);
}

/** Where developer pages are built. */
export const DEVELOPER_PAGES = '.cache/pages';

/** Writes one page to its folder in `target`. */
export async function buildPage(page: Page, settings: Settings, target: string): Promise<void> {
  const config = pageConfig(page, settings);
  await build({ ...config, build: { ...config.build, outDir: path(`${target}/${page.folder}`) }, logLevel: 'warn' });
}

/** How Vite serves and builds a page. */
export function pageConfig(page: Page, settings: Settings): InlineConfig {
  return {
    configFile: false,
    root: path(page.source),
    base: './',
    cacheDir: path(`.cache/vite/${page.folder || 'start'}`),
    plugins: [
      settingsPlugin(settings),
      leanPlugin,
      eagerPlugin,
      page.resources && resourcesPlugin(page.resources, configScripts(settings, page.registeredAs ?? page.folder)),
    ],
    esbuild: { charset: 'ascii' }, // a script of one byte a letter is read faster
    build: {
      target: 'chrome90',
      rollupOptions: { input: htmlOf(page) },
      emptyOutDir: false,
      assetsDir: 'code',
      modulePreload: false,
      chunkSizeWarningLimit: 2000,
    },
  };
}

/** The start page has developer pages beside it. */
function htmlOf(page: Page): string[] {
  const files = readdirSync(path(page.source)).filter((file) => file.endsWith('.html'));
  return files.map((file) => path(`${page.source}/${file}`));
}

/** Gives pages the settings: as the module `#settings`, and as `%name%` in their HTML. */
export function settingsPlugin(settings: Settings): Plugin {
  const id = '\0settings';
  const { registrations, ...inPages } = settings;
  return {
    name: 'settings',
    enforce: 'pre', // before Vite looks the name up in package.json
    resolveId: (source) => (source === '#settings' ? id : undefined),
    load: (module) => (module === id ? `export default ${JSON.stringify(inPages)}` : undefined),
    transformIndexHtml: (html) =>
      html.replace(/%([\w.]+)%/g, (whole, name: string) => {
        const value = name
          .split('.')
          .reduce<unknown>((part, key) => (part as Record<string, unknown>)?.[key], settings);
        return typeof value === 'string' ? value : whole;
      }),
  };
}
