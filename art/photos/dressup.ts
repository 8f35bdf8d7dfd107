/* The dress-up game's targets, tiles and prizes, rendered from its own models, textures and tables. */
import sharp, { type Sharp } from 'sharp';
import { giftArr } from '../../games/dressup/core/giftArr';
import { LevelData } from '../../games/dressup/core/levelData';
import { path } from '../../tools/project';
import { compose, type Pictures, type Sketch } from '../interface/draw';
import { caption } from '../interface/pieces';
import { card, rays, twinkles } from '../kit/paintParts';
import { at, flat, path as outline, rimmed, star } from '../kit/paintToy';
import { image, takePhotos } from '../kit/photos';
import type { Shot } from '../kit/studio';
import { COLOURS, PATTERNS } from '../things/dressup/textures/cloth';
import { floor, rug, view } from '../things/dressup/textures/decor';

interface Outfit {
  modelId: number;
  colorId: number;
  patternId: number;
  jewelryId: number;
}

const KIT = 'art/made/things/dressup';
const GIRL = `${KIT}/MM2.glb`;
const LIGHT = { sky: '#fffaff', ground: '#fff0f4', ambient: 2.35, sun: 1.35 };
const EDGE = '#9a6ab8';
/** The pattern of plain dots. */
const DOTS = 1;

/** The colour, pattern and accessory in which each custom level's garment is shown. */
const SHOWPIECES = [
  [5, 4, 8],
  [2, 4, 3],
  [3, 3, 1],
  [8, 2, 10],
  [10, 9, 5],
  [7, 1, 2],
  [2, 1, 8],
  [9, 6, 8],
  [6, 8, 7],
  [7, 2, 10],
  [4, 4, 9],
  [1, 10, 3],
].map(([colorId, patternId, jewelryId], index): Outfit => ({ modelId: index + 1, colorId, patternId, jewelryId }));
const GIFTS = giftArr.map(
  ({ unk1, unk2, unk3, unk4 }): Outfit => ({ modelId: unk1, patternId: unk2, colorId: unk3, jewelryId: unk4 }),
);
/** The number of the custom levels' outfits that can be won by uncovering them. */
const MYSTERIES = 8;
/** Shown to a player who has all of them. */
const MYSTERY: Outfit = { modelId: 10, colorId: 3, patternId: 8, jewelryId: 10 };
const COVER: Outfit = { modelId: 3, colorId: 3, patternId: 3, jewelryId: 10 };

export async function pictures(): Promise<Pictures> {
  const jewels = await photosOf(numbers(10), accessory);
  const blanks = await photosOf(numbers(12), unpainted);
  const targets = await photosOf(LevelData, async (level) => ({ ...(await hanging(level)), size: [400, 520] }));
  const showpieces = await photosOf(SHOWPIECES, hanging);
  const prizes = await photosOf(SHOWPIECES, worn);
  return {
    ...named('level/z#', numbers(10), (id) => compose(130, 93, at(65, 46, colourBlot(id), 1.02))),
    ...named('level/h#', numbers(10), (id) => compose(130, 93, at(65, 45, patternPatch(id, 120, 80)))),
    ...named('level/c#', jewels, (photo) => compose(130, 93, cutout(photo, 5, 4, 120, 83))),
    ...named('select/y#', blanks, (photo) => compose(140, 140, cutout(photo, 6, 5, 128, 128))),
    ...named('level/1-#', LevelData, (level, index) => target(level, targets[index], jewels[level.jewelryId - 1])),
    ...named('level/D-#', showpieces, (photo) => compose(180, 180, cutout(photo, 8, 6, 164, 166), glitter(180, 180))),
    ...named('res/unlock/#', prizes, (photo) => spotlit(photo, 400, 440)),
    ...(await gifts(blanks, jewels)),
    ...(await mysteries()),
    'load/loading-01.png': await cover(),
  };
}

// ---- shots

async function hanging(outfit: Outfit): Promise<Shot> {
  const textures = { yifu: await cloth(outfit) };
  return { model: `${KIT}/yifu${outfit.modelId}.glb`, hidden: ['collider'], textures, down: 4, light: LIGHT };
}

/** In a lilac grey that is none of the colours, so that its lace shows. */
async function unpainted(modelId: number): Promise<Shot> {
  const swatch = sharp({ create: { width: 4, height: 4, channels: 3, background: '#cbc3e6' } });
  const shot = await hanging({ modelId, colorId: 0, patternId: 0, jewelryId: 0 });
  return { ...shot, textures: { yifu: await dataUrl(swatch) } };
}

async function worn(outfit: Outfit, index: number): Promise<Shot> {
  return {
    model: GIRL,
    nodes: ['renwu', `renwu${outfit.modelId}`, `renwu_tou${((index + 1) % 4) + 1}`, `sp${outfit.jewelryId}`],
    textures: { yifu: await cloth(outfit) },
    pose: [
      { clip: 'dui', seconds: 5 },
      { clip: 'standby', seconds: 0.1 },
      { clip: 'ye', seconds: 1.7 },
    ][index % 3],
    down: 4,
    size: [800, 1000],
    light: LIGHT,
  };
}

function accessory(id: number): Shot {
  const views: Record<number, Partial<Shot>> = { 2: { down: 0 }, 3: { down: 22 }, 4: { down: 0 }, 6: { roll: -22 } };
  return { model: GIRL, nodes: [`sp${id}`], down: 16, size: [520, 360], light: LIGHT, ...views[id] };
}

/** The finished texture: the pattern over the colour. */
async function cloth({ colorId, patternId }: Outfit): Promise<string> {
  const pattern = patternId ? [{ input: path(`${KIT}/skin/huawen_${patternId}.png`) }] : [];
  return dataUrl(
    sharp(path(`${KIT}/skin/colour_${colorId}.png`))
      .resize(512)
      .composite(pattern),
  );
}

async function dataUrl(picture: Sharp): Promise<string> {
  return `data:image/png;base64,${(await picture.png().toBuffer()).toString('base64')}`;
}

async function photosOf<Item>(
  items: readonly Item[],
  shot: (item: Item, index: number) => Shot | Promise<Shot>,
): Promise<string[]> {
  const shots = await Promise.all(items.map(shot));
  return Object.values(await takePhotos(Object.fromEntries(shots.entries())));
}

// ---- pictures

/** The wish, and beside it the tiles that make it. */
function target({ colorId, patternId }: Outfit, garment: string, jewel?: string): Sketch {
  const rows = jewel ? [31, 86] : [56, 120];
  return compose(
    180,
    180,
    cutout(garment, 3, 6, 128, 166),
    at(150, rows[0], colourBlot(colorId), 0.52),
    at(151, rows[1], patternPatch(patternId, 76, 76, COLOURS[colorId]), 0.64),
    jewel ? cutout(jewel, 108, 118, 68, 56) : '',
  );
}

/** A dab of paint about the origin. */
function colourBlot(id: number): string {
  const dab =
    'M-44 -6C-52 -26 -30 -36 -16 -29C-6 -44 20 -42 25 -27C46 -33 56 -10 42 2C54 20 34 36 18 27C8 42 -16 40 -21 26C-42 33 -56 10 -44 -6Z';
  const shine =
    '<path d="M-32 -14Q-28 -23 -17 -19M-6 -26Q2 -32 10 -29" fill="none" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".7"/>';
  return rimmed(flat(COLOURS[id], outline(dab)) + shine, 3.5);
}

/** A patch about the origin, on a grey that is none of the colours or, in a wish, on the wanted one. */
function patternPatch(id: number, width: number, height: number, cloth = '#a79fbe'): string {
  const box = `x="${-width / 2}" y="${-height / 2}" width="${width}" height="${height}" rx="16"`;
  const clip = `patch${width}`;
  const scale = id === DOTS ? 0.66 : 0.95; // a single dot between halves of others would look like a cog
  const pattern = `<g clip-path="url(#${clip})"><g transform="scale(${scale}) translate(-256 -256)">${PATTERNS[id - 1]}</g></g>`;
  return `<clipPath id="${clip}"><rect ${box}/></clipPath>${rimmed(`<rect ${box} fill="${cloth}"/>`, 3.5)}${pattern}`;
}

/** With a thin line around it, which parts white lace from a white tile. */
function cutout(...placed: Parameters<typeof image>): string {
  return rimmed(image(...placed), 1.3, EDGE);
}

function glitter(width: number, height: number): string {
  const spots = [
    [0.12, 0.2, 12],
    [0.88, 0.14, 9],
    [0.91, 0.42, 13],
    [0.08, 0.5, 8],
  ];
  return twinkles(
    spots.map(([x, y, size]) => [x * width, y * height, (size * height) / 200]),
    '#ffc736',
  );
}

function spotlit(photo: string, width: number, height: number): Sketch {
  const girl = rimmed(image(photo, 12, 12, width - 24, height - 30), 4);
  return compose(width, height, at(0, (height - width) / 2, rays(width, '#ffd65a')), girl, glitter(width, height));
}

async function gifts(blanks: string[], jewels: string[]): Promise<Pictures> {
  const tile = (item: string) => compose(130, 130, card(130, 130, '#ffc2d9', '#ffeaf3', 26), item);
  return {
    ...named('gift/#', await photosOf(GIFTS, worn), (photo) => spotlit(photo, 419, 526)),
    ...named('gift/#z', GIFTS, ({ modelId }) => tile(cutout(blanks[modelId - 1], 14, 12, 102, 100))),
    ...named('gift/#h', GIFTS, ({ patternId }) => tile(at(65, 61, patternPatch(patternId, 88, 88)))),
    ...named('gift/#y', GIFTS, ({ colorId }) => tile(at(65, 63, colourBlot(colorId), 0.95))),
    ...named('gift/#s', GIFTS, ({ jewelryId }) => tile(cutout(jewels[jewelryId - 1], 13, 13, 104, 100))),
  };
}

/** The outfits that a player can uncover, each in colour and as a shadow with the same outline, so that one covers the other. */
async function mysteries(): Promise<Pictures> {
  const photos = await photosOf([...SHOWPIECES.slice(0, MYSTERIES), MYSTERY], async (outfit, index) => {
    return { ...(await worn(outfit, index)), size: [1000, 800] };
  });
  const stars = (paint: string) =>
    [
      [70, 90, 26],
      [462, 250, 30],
      [96, 290, 18],
      [450, 70, 16],
    ]
      .map(([x, y, size]) => flat(paint, outline(star(x, y, size, size / 2), 6)))
      .join('');
  const girls = photos.map((photo) => image(photo, 20, 8, 488, 380));
  const shadows = (await Promise.all(photos.map(shadowOf))).map((photo) => image(photo, 20, 8, 488, 380));
  const question = at(230, 52, caption(64, 76, '?', '#4a3878'));
  const bright = (girl: string) => compose(528, 400, rimmed(girl, 4), stars('#ffc736'));
  const dark = (shadow: string) => compose(528, 400, rimmed(shadow, 4), stars('#c9bde3'), question);
  return {
    ...named('main/game-24-#', girls.slice(0, MYSTERIES), bright),
    ...named('main/game-25-#', shadows.slice(0, MYSTERIES), dark),
    'main/game-24.png': bright(girls[MYSTERIES]),
    'main/game-25.png': dark(shadows[MYSTERIES]),
  };
}

/** The outline of a photo, filled. Gaps inside it, such as those between hair and shoulders, would look like eyes. */
async function shadowOf(photo: string): Promise<string> {
  const { data, info } = await sharp(Buffer.from(photo.split(',')[1], 'base64'))
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  const { width, height } = info;
  const isOutside = new Uint8Array(width * height);
  const border = [
    ...Array.from({ length: width }, (_, column) => [column, width * (height - 1) + column]),
    ...Array.from({ length: height }, (_, row) => [width * row, width * row + width - 1]),
  ].flat();
  while (border.length) {
    const at = border.pop() as number;
    if (isOutside[at] || data[at * 4 + 3] > 127) continue;
    isOutside[at] = 1;
    const column = at % width;
    if (column > 0) border.push(at - 1);
    if (column < width - 1) border.push(at + 1);
    if (at >= width) border.push(at - width);
    if (at < width * (height - 1)) border.push(at + width);
  }
  for (let at = 0; at < isOutside.length; at += 1) {
    const alpha = isOutside[at] ? data[at * 4 + 3] : 255;
    data.set([0x6b, 0x55, 0x9e, alpha], at * 4);
  }
  return dataUrl(sharp(data, { raw: { width, height, channels: 4 } }));
}

/** Behind the loading bar. The logo has room above her, the bar below, on a stage of any height around its middle. */
async function cover(): Promise<Sketch> {
  const [photo] = await photosOf([COVER], async (outfit) => ({ ...(await worn(outfit, 0)), size: [1000, 1250] }));
  const tiles = `<pattern id="tiles" width="100" height="100" patternUnits="userSpaceOnUse" patternTransform="scale(2.4 .9)">${floor()}</pattern>`;
  const round = '<clipPath id="round"><circle cx="100" cy="100" r="98"/></clipPath>';
  return compose(
    720,
    1680,
    at(-72, 0, view(), 6),
    `${tiles}<rect y="1120" width="720" height="560" fill="url(#tiles)"/><rect y="1104" width="720" height="22" fill="#fdf3f0"/>`,
    `${round}<g transform="translate(70 1148) scale(2.9 .8)" clip-path="url(#round)">${rug()}</g>`,
    image(photo, 60, 490, 600, 750),
  );
}

function numbers(count: number): number[] {
  return Array.from({ length: count }, (_, index) => index + 1);
}

/** A picture for each item; "#" in the name stands for its number, from 1. */
function named<Item>(name: string, items: readonly Item[], sketch: (item: Item, index: number) => Sketch): Pictures {
  return Object.fromEntries(
    items.map((item, index) => [`${name.replace('#', `${index + 1}`)}.png`, sketch(item, index)]),
  );
}
