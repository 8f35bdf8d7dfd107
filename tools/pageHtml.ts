import { readFileSync } from 'node:fs';
import type { Plugin } from 'vite';
import type { Page } from './pages';
import { path } from './project';

/** The HTML of a page on the engine: page.html, with the game's title and background. The shell's pages have their own. */
export function pageHtml({ game }: Page): string | undefined {
  if (!game) return undefined;
  const template = readFileSync(path('tools/page.html'), 'utf8');
  return template.replace('%title%', game.pageTitle ?? game.title).replace('var(--background)', game.background);
}

/** Gives the build that HTML as the index.html of the page's folder. */
export function htmlPlugin(page: Page): Plugin {
  const index = path(`${page.source}/index.html`).replaceAll('\\', '/');
  const isIndex = (id: string) => id.replaceAll('\\', '/') === index;
  return {
    name: 'page-html',
    enforce: 'pre',
    resolveId: (id) => (isIndex(id) ? index : undefined),
    load: (id) => (isIndex(id) ? pageHtml(page) : undefined),
  };
}
