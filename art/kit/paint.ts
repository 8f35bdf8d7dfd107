import { readFile } from 'node:fs/promises';
import { chromium, type Page } from 'playwright-core';
import sharp from 'sharp';
import { findBrowser } from '../../tools/browser';
import { MATERIALS } from './paint-toy';

/** A vector drawing that becomes a picture file. Lengths are points of the game's stage. */
export interface Picture {
  /** Where the file goes; ends in .png or .jpg. */
  file: string;
  width: number;
  height: number;
  /** The inside of an SVG element of that size. Equal ids must name equal things. */
  drawing: string;
}

/**
 * Draws all pictures and hands each over twice: at its own size, and at twice that size for the sharp screens of phones
 * (the file name then ends in "@2x"). Pictures that fill a screen are soft backgrounds and come at their own size alone.
 */
export async function paint(pictures: Picture[], save: (file: string, data: Buffer) => Promise<void>): Promise<void> {
  const found = await findBrowser();
  const browser = await chromium.launch({ ...found, args: ['--disable-gpu', '--force-color-profile=srgb'] });
  try {
    const page = await browser.newPage({ deviceScaleFactor: 2, viewport: { width: SHEET, height: SHEET } });
    await page.route('**', async (route) => {
      const path = new URL(route.request().url()).pathname;
      await route.fulfill(path === '/' ? { contentType: 'text/html', body: FONTS } : { path: `node_modules${path}` });
    });
    await page.goto('http://pictures/');
    for (const sheet of sheets(pictures)) await paintSheet(page, sheet, save);
  } finally {
    await browser.close();
  }
}

const FONTS = `<!doctype html>
  <link rel="stylesheet" href="/@fontsource/noto-sans-sc/900.css">
  <link rel="stylesheet" href="/@fontsource/zcool-kuaile/400.css">
  <style>svg { position: absolute } body { margin: 0 }</style>
  <body></body>`;

interface Place {
  picture: Picture;
  left: number;
  top: number;
}

/** Lays the pictures out in rows on as few sheets as possible: one photo of a sheet is faster than one of each. */
function sheets(pictures: Picture[]): Place[][] {
  const all: Place[][] = [];
  let [left, top, row] = [0, SHEET, 0];
  for (const picture of [...pictures].sort((a, b) => b.height - a.height)) {
    if (left + picture.width > SHEET) [left, top, row] = [0, top + row, 0];
    if (top + picture.height > SHEET) {
      [left, top, row] = [0, 0, 0];
      all.push([]);
    }
    all[all.length - 1].push({ picture, left, top });
    left += Math.ceil(picture.width);
    row = Math.max(row, Math.ceil(picture.height));
  }
  return all;
}

const SHEET = 2048;
const SCREEN = 1200;

async function paintSheet(page: Page, sheet: Place[], save: (file: string, data: Buffer) => Promise<void>) {
  const drawings = sheet.map(({ picture, left, top }) => {
    const style = `left:${left}px;top:${top}px`;
    return `<svg width="${picture.width}" height="${picture.height}" style="${style}">${picture.drawing}</svg>`;
  });
  await page.evaluate(async (content) => {
    document.body.innerHTML = content;
    document.body.getBoundingClientRect(); // text asks for its fonts when it is laid out
    await document.fonts.ready;
  }, MATERIALS + drawings.join(''));
  const clip = { x: 0, y: 0, width: SHEET, height: Math.max(...sheet.map((p) => p.top + p.picture.height)) };
  const photo = await page.screenshot({ clip, omitBackground: true });
  const { data, info } = await sharp(photo).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  await Promise.all(
    sheet.map(async ({ picture, left, top }) => {
      const [width, height] = [picture.width, picture.height];
      const area = { left: left * 2, top: top * 2, width: width * 2, height: height * 2 };
      const cut = sharp(data, { raw: { width: info.width, height: info.height, channels: 4 } }).extract(area);
      const large = await cut.png({ compressionLevel: 1 }).toBuffer();
      const small = await sharp(large).resize(width, height, { kernel: 'mitchell' }).png().toBuffer();
      await save(picture.file, await pack(picture.file, small));
      if (height < SCREEN) await save(picture.file.replace('.png', '@2x.png'), await pack(picture.file, large));
    }),
  );
}

/** The smallest file in which no difference shows. */
async function pack(file: string, image: Buffer): Promise<Buffer> {
  if (file.endsWith('.jpg')) return sharp(image).jpeg({ quality: 84, mozjpeg: true }).toBuffer();
  const palette = await sharp(image).png({ palette: true, quality: 100, effort: 8, dither: 0.6 }).toBuffer();
  if ((await difference(image, palette)) < VISIBLE) return palette;
  return sharp(image).png({ compressionLevel: 9, effort: 8 }).toBuffer();
}

const VISIBLE = 1.6;

/** How far two pictures are apart, in steps of 255, as the eye sees them: what is transparent counts less. */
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
