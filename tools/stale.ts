import { existsSync, readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import { folderOf, mappingOf } from './gameFiles';
import { DEVELOPER_PAGES, type Page } from './pages';
import { path, writeInOneGo } from './project';

/** The folder that a page is built to. */
export function outputOf({ folder, isDelivered }: Page): string {
  return path(`${isDelivered ? 'dist' : DEVELOPER_PAGES}/${folder}`);
}

/** Whether a page has to be built for the hall: it never was, or one of its sources has changed since. */
export function isStale(page: Page): boolean {
  const isBuilt = existsSync(`${outputOf(page)}/index.html`) && existsSync(stampOf(page));
  return !isBuilt || readFileSync(stampOf(page), 'utf8') !== stateOf(page);
}

/** Notes that a page has been built for the hall, from that state of its sources. */
export function noteBuild(page: Page, state: string): void {
  writeInOneGo(stampOf(page), state);
}

export function forgetBuild(page: Page): void {
  rmSync(stampOf(page), { force: true });
}

function stampOf({ folder }: Page): string {
  return path(`.cache/built/${folder || 'start'}`);
}

/** The last change of a file that may go into the page, and the number of files, which changes when one is deleted. */
export function stateOf({ game, home }: Page): string {
  const resources = game?.resources && home ? Object.keys(mappingOf(home, game.resources)).map(folderOf) : [];
  const folders = [...(home ? [home, 'engine', 'sdk'] : []), 'shell', 'deployments', 'hall/host', ...resources];
  const files = folders
    .filter((folder) => existsSync(path(folder)))
    .flatMap((folder) =>
      readdirSync(path(folder), { recursive: true, encoding: 'utf8' }).map((name) => `${folder}/${name}`),
    )
    .filter((file) => !/\.test\.ts$|[\\/]tester[\\/]/.test(file));
  const times = [...files, ...toolsBehind('buildPage'), 'tools/page.html', 'package-lock.json']
    .map((file) => statSync(path(file)))
    .flatMap((entry) => (entry.isFile() ? [entry.mtimeMs] : []));
  return `${Math.max(...times)} ${times.length}`;
}

/** A file in this folder, and those that it imports. */
function toolsBehind(name: string, found = new Set<string>()): Set<string> {
  const file = `tools/${name}.ts`;
  if (found.has(file)) return found;
  found.add(file);
  for (const [, imported] of readFileSync(path(file), 'utf8').matchAll(/from '\.\/(\w+)'/g))
    toolsBehind(imported, found);
  return found;
}
