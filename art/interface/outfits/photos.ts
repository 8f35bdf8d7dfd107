/*
 * Starts a browser and opens a page whose requests are all answered by `bring`, so no web server
 * is needed: the page is a string, the studio script is compiled when asked for, and the rest is
 * read from disk. The page then photographs the shots one after another and hands the pictures
 * back under their names.
 */
import { readFile } from 'node:fs/promises';
import { chromium, type Route } from 'playwright-core';
import { transformWithEsbuild } from 'vite';
import { findBrowser } from '../../../tools/browser';
import { path } from '../../../tools/project';
import type { Shot } from './studio';

/** Photographs the runner's parts; answers the addresses of the pictures, by the names of the shots. */
export async function takePhotos(shots: Record<string, Shot>): Promise<Record<string, string>> {
  const browser = await chromium.launch(await findBrowser());
  try {
    const page = await browser.newPage();
    // Must come before `goto`, as `bring` also answers the page's own address.
    await page.route('**', bring);
    await page.goto('http://pictures/');
    return await page.evaluate(async (shots) => {
      // This function runs in the page, so it sees only what is passed to it. The cast stops
      // TypeScript from looking for the module.
      const { photograph } = await import('/studio.js' as string);
      return Object.fromEntries(Object.entries(shots).map(([name, shot]) => [name, photograph(shot)]));
    }, shots);
  } finally {
    await browser.close();
  }
}

const PAGE = `<!doctype html>
  <script type="importmap">
    { "imports": { "three": "/three/build/three.module.js", "three/addons/": "/three/examples/jsm/" } }
  </script>`;

async function bring(route: Route): Promise<void> {
  const file = new URL(route.request().url()).pathname;
  if (file === '/') await route.fulfill({ contentType: 'text/html', body: PAGE });
  else if (file === '/studio.js') await route.fulfill({ contentType: 'text/javascript', body: await studio() });
  else await route.fulfill({ path: file === '/model.glb' ? MODEL : path(`node_modules${file}`) });
}

const MODEL = path('art/made/cast/runner-girl.glb');

async function studio(): Promise<string> {
  const file = path('art/interface/outfits/studio.ts');
  return (await transformWithEsbuild(await readFile(file, 'utf8'), file)).code;
}
