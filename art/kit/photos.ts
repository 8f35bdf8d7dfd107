import { readFile } from 'node:fs/promises';
import { chromium, type Route } from 'playwright-core';
import { transformWithEsbuild } from 'vite';
import { findBrowser } from '../../tools/browser';
import { path } from '../../tools/project';
import { at, rimmed } from './paintToy';
import type { Shot } from './studio';

/** Renders models into pictures with a clear background; answers them as data URLs, by the names of the shots. */
export async function takePhotos(shots: Record<string, Shot>): Promise<Record<string, string>> {
  const browser = await chromium.launch(await findBrowser());
  try {
    const page = await browser.newPage();
    await page.route('**', serve);
    await page.goto('http://pictures/');
    const photos: Record<string, string> = {};
    for (const [name, shot] of Object.entries(shots)) {
      photos[name] = await page.evaluate(
        `import('/studio.js').then((studio) => studio.photograph(${JSON.stringify(shot)}))`,
      );
    }
    return photos;
  } finally {
    await browser.close();
  }
}

/** SVG for `compose`: a photo with its upper left corner at x, y. */
export function image(photo: string, x: number, y: number, width: number, height = width): string {
  return `<image href="${photo}" x="${x}" y="${y}" width="${width}" height="${height}"/>`;
}

/** The same for a square photo with its middle at x, y, and with a white rim around what it shows. */
export function placePhoto(photo: string, x: number, y: number, size: number, rim = 4): string {
  const square = `<image href="${photo}" width="${size}" height="${size}"/>`;
  return rimmed(at(x - size / 2, y - size / 2, square), rim);
}

const PAGE = `<!doctype html>
  <script type="importmap">
    { "imports": { "three": "/node_modules/three/build/three.module.js", "three/addons/": "/node_modules/three/examples/jsm/" } }
  </script>`;

/** The page's root is the project's. */
async function serve(route: Route): Promise<void> {
  const file = decodeURI(new URL(route.request().url()).pathname);
  if (file === '/') await route.fulfill({ contentType: 'text/html', body: PAGE });
  else if (file === '/studio.js') await route.fulfill({ contentType: 'text/javascript', body: await studio() });
  else await route.fulfill({ path: path(file.slice(1)) });
}

async function studio(): Promise<string> {
  const file = path('art/kit/studio.ts');
  return (await transformWithEsbuild(await readFile(file, 'utf8'), file)).code;
}
