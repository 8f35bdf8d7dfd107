/*
 * `npm test -- [games] [parts of test file names]`: runs all tests, or those of the named games and files. Before that it
 * builds the pages that the chosen browser tests can open, unless they are up to date.
 */
import './nodeGlobals';
import { createVitest } from 'vitest/node';
import { findBrowserForTests } from './browser';
import { buildPages } from './buildPages';
import { allPages, type Page } from './pages';
import { path } from './project';
import { isStale } from './stale';

const pages = await allPages();
const filters = process.argv.slice(2).map((word) => {
  const page = pages.find(({ folder, source, home }) => folder === word && source === home);
  return page ? `${page.home}/` : word;
});
const vitest = await createVitest('test', { watch: false });
const files = (await vitest.globTestSpecifications(filters)).map(({ moduleId }) => moduleId);
const inBrowser = files.filter((file) => file.endsWith('.browser.test.ts'));
try {
  await prepare();
} catch (error) {
  console.error((error as Error).message); // thrown on, it would go unseen: Vitest exits before Node has printed it
  process.exit(1);
}

process.env.PAGES_ARE_BUILT = 'yes'; // test files run side by side: none may build while another plays
await vitest.start(filters);
const modules = vitest.state.getTestModules();
const tests = modules.flatMap((module) => [...module.children.allTests()]);
const passed = tests.filter((test) => test.result().state === 'passed').length;
const failed = tests.filter((test) => test.result().state === 'failed').length;
const flaky = tests.filter((test) => test.diagnostic()?.flaky);
const broken = modules.some((module) => !module.ok()) || vitest.state.getUnhandledErrors().length > 0;
await vitest.close();
for (const { fullName } of flaky) console.log(`Passed only at the second try: ${fullName}`);
console.log(`${passed} passed, ${failed || (broken ? 1 : 0)} failed`);
process.exit(failed > 0 || broken || passed === 0 ? 1 : 0);

async function prepare(): Promise<void> {
  if (inBrowser.length) await findBrowserForTests();
  for (const page of pages) {
    if (page.isDelivered && files.some((file) => liesIn(file, page.home)))
      await (await page.game?.tables?.())?.checkTables();
  }
  await buildPages(pages.filter((page) => inBrowser.some((file) => mayOpen(file, page)) && isStale(page)));
}

/**
 * A game's tests open the start page and the game's own pages; the shell's open all that is delivered, and those of the
 * tools all that is not; no others open a game.
 */
function mayOpen(test: string, page: Page): boolean {
  if (liesIn(test, 'tools')) return !page.isDelivered;
  if (liesIn(test, 'games')) return page.folder === '' || liesIn(test, page.home);
  return liesIn(test, 'shell') ? page.isDelivered : !page.home?.startsWith('games/');
}

function liesIn(file: string, folder: string | undefined): boolean {
  return folder !== undefined && file.startsWith(path(`${folder}/`).replaceAll('\\', '/'));
}
