import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs'; // its entry for Node is broken
import sharp from 'sharp';
import type { Atlas } from '../engine/files/pictures';
import { path, writeInOneGo } from './project';

export interface PackedAtlas {
  /** The path of the atlas's description. */
  name: string;
  /** The description and the sheet. */
  files: [string, Buffer][];
  /** The paths of the pictures in it. */
  content: string[];
}

interface Pictures {
  /** Files that go into no atlas: path in the game → content. */
  loose: Map<string, Buffer>;
  /** Pixels in the file for each stage unit, by path in the game. */
  scales: Map<string, number>;
  grids: Required<Atlas>['grids'];
  /** Pixels in the sheet for each stage unit. */
  density: number;
}

/** Packs pictures into as many sheets as they need; a large picture has one of its own. */
export async function packAtlases(
  name: string,
  pictures: string[],
  { loose, scales, grids, density }: Pictures,
): Promise<PackedAtlas[]> {
  const packer = new MaxRectsPacker<Placed>(SHEET_PX, SHEET_PX, GAP_PX, { smart: true, pot: false, border: GAP_PX });
  for (const picture of pictures) {
    const file = await sharp(loose.get(picture)).metadata();
    const [width, height] = [file.width, file.height].map((pixels) => pixels / (scales.get(picture) ?? 1));
    const size = { width: Math.round(width * density), height: Math.round(height * density) };
    packer.add({ ...size, x: 0, y: 0, picture, shown: [width, height] });
  }
  return Promise.all(
    packer.bins.map(async (bin, i) => {
      const sheet = packer.bins.length === 1 ? name : `${name}-${i}`;
      const rects = bin.rects as Placed[];
      const content: Atlas = {
        picture: `${posix.basename(sheet)}.webp`,
        pictures: Object.fromEntries(
          rects.map(({ picture, x, y, width, height, shown }) => [picture, [x, y, width, height, ...shown]]),
        ),
        grids: Object.fromEntries(rects.flatMap(({ picture }) => (grids[picture] ? [[picture, grids[picture]]] : []))),
      };
      const drawn = await sheetOf(rects, bin.width, bin.height, loose);
      return {
        name: `${sheet}.atlas`,
        content: rects.map((rect) => rect.picture),
        files: [
          [`${sheet}.atlas`, Buffer.from(JSON.stringify(content))],
          [`${sheet}.webp`, drawn],
        ],
      };
    }),
  );
}

interface Placed {
  picture: string;
  x: number;
  y: number;
  width: number;
  height: number;
  /** The picture's size on the stage. */
  shown: [number, number];
}

const SHEET_PX = 2048;

const WEBP = { quality: 88, alphaQuality: 95, effort: 5 };

/** Padding between pictures, so that filtering takes no colour from a neighbour. A picture's edge is repeated into it. */
const GAP_PX = 2;
const EDGE = { left: 1, right: 1, top: 1, bottom: 1 };

function sheetOf(rects: Placed[], width: number, height: number, loose: Pictures['loose']): Promise<Buffer> {
  const sources = rects.map(({ picture }) => loose.get(picture) as Buffer);
  const key = createHash('sha1').update(JSON.stringify([rects, width, height, EDGE, WEBP]));
  for (const source of sources) key.update(source);
  return cached(`${key.digest('hex')}.webp`, async () => {
    const inputs = rects.map(async (rect, i) => {
      const fitted = await sharp(sources[i]).resize(rect.width, rect.height, { fit: 'fill' }).png().toBuffer();
      const input = await sharp(fitted)
        .extend({ ...EDGE, extendWith: 'copy' })
        .png()
        .toBuffer();
      return { input, left: rect.x - EDGE.left, top: rect.y - EDGE.top };
    });
    return sharp({ create: { width, height, channels: 4, background: '#0000' } })
      .composite(await Promise.all(inputs))
      .webp(WEBP)
      .toBuffer();
  });
}

/** Keeps each sheet until one of its pictures changes, since drawing it takes seconds. */
async function cached(name: string, make: () => Promise<Buffer>): Promise<Buffer> {
  const file = path(`.cache/sheets/${name}`);
  if (existsSync(file)) return readFileSync(file);
  const made = await make();
  writeInOneGo(file, made);
  return made;
}
