/** `npm test [names of test files]`: builds the web root, then runs all tests. */
import { startVitest } from 'vitest/node';
import { findBrowser } from './browser';
import { buildDeveloperPages, buildPages } from './pages';

await findBrowser();
await buildPages('local');
await buildDeveloperPages();
const vitest = await startVitest('test', process.argv.slice(2), { watch: false });
const modules = vitest.state.getTestModules();
const results = modules.flatMap((module) => [...module.children.allTests()].map((test) => test.result().state));
const passed = results.filter((state) => state === 'passed').length;
const failed = results.filter((state) => state === 'failed').length;
const broken = modules.some((module) => !module.ok()) || vitest.state.getUnhandledErrors().length > 0;
await vitest.close();
console.log(`${passed} passed, ${failed || (broken ? 1 : 0)} failed`);
process.exit(failed > 0 || broken || passed === 0 ? 1 : 0);
