/*
 * Film strips of clips, to judge motion at a glance: each row shows one clip from one side, time runs to the right.
 *
 *     npx tsx art/cast/clips/film.ts OUT.png CLIPS.glb BODY.glb name,name [--views=front,side] [--frames=10]
 */
import { resolve } from 'node:path';
import { parseArgs } from 'node:util';
import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import { findBrowser } from '../../../tools/browser';

/**
 * Every option stays a string, because the whole set goes unchanged into the page's query and is
 * parsed there. `from` and `to` are fractions of a clip's length, `cell` is in pixels, `tilt` in
 * degrees.
 */
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    views: { type: 'string', default: 'front,side' },
    frames: { type: 'string', default: '10' },
    from: { type: 'string', default: '0' },
    to: { type: 'string', default: '1' },
    cell: { type: 'string', default: '180' },
    wear: { type: 'string', default: '' }, // Dress002,hair001: of several clothes only these
    tilt: { type: 'string', default: '0' },
    high: { type: 'string', default: '2.1' },
  },
});
const [out, clips, body, names = ''] = positionals;

/**
 * The root is three folders up, so that `/art/cast/clips/filmPage.ts` resolves. Without `strict:
 * false` the server would refuse models that lie outside that root.
 */
const server = await createServer({
  root: new URL('../../..', import.meta.url).pathname,
  configFile: false,
  logLevel: 'error',
  server: { port: 0, hmr: false, watch: null, fs: { strict: false } },
});
await server.listen();
const browser = await chromium.launch(await findBrowser());
try {
  const page = await browser.newPage();
  page.on('pageerror', (error) => console.error(error));
  page.on('console', (message) => console.log(message.text()));
  const url = server.resolvedUrls?.local[0] ?? '';
  const query = new URLSearchParams({ ...values, clips: resolve(clips), body: resolve(body), names });
  const html = `<body style="margin:0"><script type="module" src="/art/cast/clips/filmPage.ts"></script></body>`;
  // No such page exists on disk: this answer stands in for it, while the address keeps the query
  // for the script to read.
  await page.route('**/film?*', (route) => route.fulfill({ contentType: 'text/html', body: html }));
  await page.goto(`${url}film?${query}`);
  const film = page.locator('#film');
  await film.waitFor({ timeout: 60_000 });
  const size = await film.boundingBox();
  // The window grows to the whole strip before the shot. One clip with the default options makes
  // 10 cells by 2 rows, 1800 by 360 pixels.
  if (size) await page.setViewportSize({ width: Math.ceil(size.width), height: Math.ceil(size.height) });
  await film.screenshot({ path: out });
} finally {
  await browser.close();
  await server.close();
}
