/*
 * Draws the textures of the dressing room: those that the game loads, among them the places of the occasions, and in "maps/"
 * those that go into its models.
 */
import { mkdir } from 'node:fs/promises';
import { dirname } from 'node:path';
import sharp, { type Sharp } from 'sharp';
import { path } from '../../../../tools/project';
import { COLOURS, GARMENT_PATTERNS } from './cloth';
import { floor, niche, rug, wall } from './decor';
import { FACES_BOX, faces, HAIR_BOX, HEADS, hair } from './faces';
import { OCCASION_BOX, OCCASIONS } from './occasions';
import { block, blurred, chance, disc, filled, HEART, place, stroked, TWINKLE, times } from './svg';

type Size = readonly [width: number, height: number];

const CLOTH: Size = [512, 512];

/** Name → the size in which it is drawn, pixels to a unit of that, the drawing. */
const MAPS: Record<string, [Size, number, string]> = {
  plain: [[4, 4], 1, block(0, 0, 4, 4, '#fff')],
  mintWall: [[60, 360], 3.2, wall('#c4eee2', '#b3e6d9', '#f7e9e6', '#e2c3c4')],
  roseWall: [[60, 360], 3.2, wall('#ffd9e4', '#fccadb', '#f7e9e6', '#e2c3c4')],
  floor: [[100, 100], 2.56, floor()],
  rug: [[200, 200], 2.56, rug()],
  niche: [[114, 219], 4, niche()],
  birthday: [OCCASION_BOX, 4, OCCASIONS.birthday],
  ...Object.fromEntries(HEADS.map((head, k) => [`face${k + 1}`, [FACES_BOX, 1.2, faces(head)]])),
  ...Object.fromEntries(HEADS.map((head, k) => [`hair${k + 1}`, [HAIR_BOX, 1, hair(head)]])),
};

/** White, 64 by 64 about the origin. */
const PARTICLES = {
  mist:
    blurred(7, disc(0, 0, 15, '#fff', 0.7)) +
    times(40, (k) => place(0, 0, disc(0, 6 + chance(k) * 23, 0.6 + chance(k + 50) * 0.8, '#fff'), 1, k * 137.5)),
  spark: blurred(4, disc(0, 0, 11, '#fff', 0.8)) + place(0, 0, filled(TWINKLE, '#fff'), 1.5),
  streamer: stroked('M-8 -26C22 -20 18 -4 0 -4C-18 -4 -18 12 0 12C14 12 14 24 4 27', '#fff', 8),
  heart: place(0, 0, filled(HEART, '#fff'), 1.45),
};

for (const [name, [size, scale, drawing]] of Object.entries(MAPS)) {
  await save(
    `maps/${name}.jpg`,
    render(size, drawing, scale).jpeg({ quality: 88, chromaSubsampling: '4:4:4', mozjpeg: true }),
  );
}
for (const [name, drawing] of Object.entries(OCCASIONS)) {
  await save(`places/${name}.jpg`, render(OCCASION_BOX, drawing, 4).jpeg({ quality: 80, mozjpeg: true }));
}
for (const [name, drawing] of Object.entries(PARTICLES)) {
  await save(`particles/${name}.png`, render([64, 64], place(32, 32, drawing)).png());
}
for (const [k, colour] of COLOURS.entries()) {
  await save(`skin/colour_${k}.png`, render([1, 1], block(0, 0, 1, 1, colour)).png());
}
for (const [k, pattern] of GARMENT_PATTERNS.entries()) await save(`skin/huawen_${k + 1}.png`, await cutOut(pattern));

function render([width, height]: Size, drawing: string, scale = 1): Sharp {
  const size = `width="${Math.round(width * scale)}" height="${Math.round(height * scale)}"`;
  return sharp(
    Buffer.from(`<svg xmlns="http://www.w3.org/2000/svg" ${size} viewBox="0 0 ${width} ${height}">${drawing}</svg>`),
  );
}

/**
 * Cloth is either covered or bare: a half covered texel would give a dark rim when it is painted. With a palette, the game
 * has a quarter of the bytes to unpack while it starts.
 */
async function cutOut(pattern: string): Promise<Sharp> {
  const data = await render(CLOTH, pattern).ensureAlpha().raw().toBuffer();
  for (let i = 0; i < data.length; i += 4) {
    if (data[i + 3] > 127) data[i + 3] = 255;
    else data.fill(0, i, i + 4);
  }
  return sharp(data, { raw: { width: CLOTH[0], height: CLOTH[1], channels: 4 } }).png({
    palette: true,
    colours: 16,
    dither: 0,
  });
}

async function save(file: string, picture: Sharp): Promise<void> {
  const target = path(`art/made/things/dressup/${file}`);
  await mkdir(dirname(target), { recursive: true });
  await picture.toFile(target);
}
