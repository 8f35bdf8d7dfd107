/**
 * Takes the pictures of the games' main moments: `npx tsx art/pictures/make.ts [games]`, all five or those named. They
 * are the measure for the games: composition, light, colour and interface.
 */
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import { findBrowser } from '../../tools/browser';
import { path } from '../../tools/project';

const named = process.argv.slice(2);
const games = named.length ? named : ['runner', 'race', 'dressup', 'zombie', 'scope'];

const server = await createServer({
  configFile: false,
  root: path('art/pictures'),
  publicDir: path('art/made'),
  cacheDir: path('.cache/vite/pictures'),
  appType: 'mpa',
  server: { fs: { allow: [path('')] } },
});
await server.listen(0);
const browser = await chromium.launch(await findBrowser());
try {
  const page = await browser.newPage({ viewport: { width: 360, height: 780 }, deviceScaleFactor: 2 });
  const fault = new Promise((_, reject) => page.on('pageerror', reject));
  for (const game of games) {
    await page.goto(`${server.resolvedUrls?.local[0]}?show=${game}`);
    await Promise.race([fault, page.waitForSelector('[data-ready]', { state: 'attached', timeout: 120_000 })]);
    await page.screenshot({ path: path(`art/pictures/${game}.jpg`), quality: 85, timeout: 120_000 });
  }
} finally {
  await browser.close();
  await server.close();
}
