import { readFile } from 'node:fs/promises';
import { type Browser, chromium, type Page } from 'playwright-core';
import sharp from 'sharp';
import { findBrowser } from '../../tools/browser';
import { path } from '../../tools/project';
import { MATERIALS } from './paintToy';

/** A vector drawing that becomes a picture file. Lengths are points of the game's stage. */
export interface Picture {
  /** The path of the file; ends in .png or .jpg. */
  file: string;
  width: number;
  height: number;
  /** The inside of an SVG element of that size. Equal ids must name equal things. */
  drawing: string;
}

/**
 * Draws all pictures at twice their size, for the sharp screens of phones; the file names then end in "@2x". Pictures that
 * fill a screen are soft backgrounds and come at their own size.
 */
export async function paint(pictures: Picture[], save: Save): Promise<void> {
  const found = await findBrowser();
  const browser = await chromium.launch({ ...found, args: ['--disable-gpu', '--force-color-profile=srgb'] });
  const waiting = [...pictures];
  const work = async () => {
    const page = await easel(browser);
    for (let next = waiting.shift(); next; next = waiting.shift()) await paintOne(page, next, save);
  };
  try {
    await Promise.all(Array.from({ length: PAINTERS }, work));
  } finally {
    await browser.close();
  }
}

type Save = (file: string, data: Buffer) => Promise<void>;

const PAINTERS = 4;

/** From this height on, a picture fills a screen. */
const SCREEN_HEIGHT_UNITS = 1200;

/** Opens a page that has the fonts. */
async function easel(browser: Browser): Promise<Page> {
  const page = await browser.newPage({ deviceScaleFactor: 2, viewport: { width: 1024, height: 1700 } });
  await page.route('**', async (route) => {
    const file = new URL(route.request().url()).pathname;
    const start = { contentType: 'text/html', body: FONTS };
    await route.fulfill(file === '/' ? start : { path: path(`node_modules${file}`) });
  });
  await page.goto('http://pictures/');
  return page;
}

const FONTS = `<!doctype html>
  <link rel="stylesheet" href="/@fontsource/noto-sans-sc/900.css">
  <link rel="stylesheet" href="/@fontsource/zcool-kuaile/400.css">
  <style>svg { position: absolute } body { margin: 0 }</style>
  <body></body>`;

async function paintOne(page: Page, { file, width, height, drawing }: Picture, save: Save): Promise<void> {
  await page.evaluate(async (content) => {
    document.body.innerHTML = content;
    document.body.getBoundingClientRect(); // text asks for its fonts when it is laid out
    await document.fonts.ready;
  }, `${MATERIALS}<svg width="${width}" height="${height}">${drawing}</svg>`);
  const large = await page.screenshot({ clip: { x: 0, y: 0, width, height }, omitBackground: true });
  if (height < SCREEN_HEIGHT_UNITS) return save(file.replace('.png', '@2x.png'), await pack(file, large));
  const small = await sharp(large).resize(width, height, { kernel: 'mitchell' }).png().toBuffer();
  return save(file, await pack(file, small));
}

/** Packs an image into the smallest file in which no difference shows. */
async function pack(file: string, image: Buffer): Promise<Buffer> {
  if (file.endsWith('.jpg')) return sharp(image).jpeg({ quality: 84, mozjpeg: true }).toBuffer();
  const palette = await sharp(image).png({ palette: true, quality: 100, effort: 8, dither: 0.6 }).toBuffer();
  if ((await difference(image, palette)) < VISIBLE) return palette;
  return sharp(image).png({ compressionLevel: 9, effort: 8 }).toBuffer();
}

const VISIBLE = 1.6;

/** The difference between two pictures, in steps of 255, as the eye sees them: what is transparent counts less. */
async function difference(one: Buffer, other: Buffer): Promise<number> {
  const [a, b] = await Promise.all([one, other].map((image) => sharp(image).ensureAlpha().raw().toBuffer()));
  let sum = 0;
  for (let i = 0; i < a.length; i += 4) {
    for (let c = 0; c < 3; c += 1) sum += ((a[i + c] * a[i + 3] - b[i + c] * b[i + 3]) / 255) ** 2;
  }
  return Math.sqrt(sum / (a.length * 0.75));
}

/** The colours of the family and of each game by name: `colour('red')`, `colour('race.water')`. */
export function colour(name: string): string {
  const [group, key] = name.includes('.') ? name.split('.') : ['common', name];
  const found = palette[group]?.[key];
  if (!found) throw new Error(`No colour is called ${name}.`);
  return found;
}

const palette: Record<string, Record<string, string>> = JSON.parse(
  await readFile(new URL('palette.json', import.meta.url), 'utf8'),
);
