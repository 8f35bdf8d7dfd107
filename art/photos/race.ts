/* The race's pictures that show its own models: skins, heads, maps, rank rewards, backdrops; and the team textures. */
import { mkdir } from 'node:fs/promises';
import sharp from 'sharp';
import { path } from '../../tools/project';
import { compose, type Pictures, type Sketch } from '../interface/draw';
import { saveForGame } from '../kit/output';
import { circle, fade, flat, rimmed, tone } from '../kit/paintToy';
import { takePhotos } from '../kit/photos';
import { type Screenshot, withPicturePage } from '../kit/picturePage';
import type { Shot } from '../kit/studio';

/** For each skin, the colour behind its head and of its swimming ring. */
const PAINTS = '#3fb8ff #8f7bff #36d0b0 #ff6f91 #ffc736 #ff9d1f #ff6f6f #ffd23f #4fc9f0 #ff8fc4 #5fd97a #b98cff'.split(
  ' ',
);
const MAPS = 10;
/** The studio leaves faces a little grey. */
const SUNNY = 'sepia(.1) saturate(1.3) brightness(1.06)';
const CLIPS = 'art/made/cast/clips-race.glb';
/** Wide enough that the figure's height decides the framing. */
const WIDE: Shot['size'] = [720, 480];

export async function pictures(): Promise<Pictures> {
  await saveTeamTextures();
  const maps = await withPicturePage(photographMaps);
  const numbers = PAINTS.map((_, i) => twoDigits(i + 1));
  const photos = await takePhotos(Object.fromEntries(numbers.flatMap(shotsOf)));
  const skins = numbers.flatMap((number, i) => [
    [`roleicon/player${number}.png`, skinIcon(photos[`body${number}`], PAINTS[i])],
    [`icon/head_${number}.png`, head(photos[`head${number}`], PAINTS[i])],
  ]);
  return {
    ...Object.fromEntries(skins),
    ...Object.fromEntries(maps.map((photo, i) => [`notice/map_${twoDigits(i + 1)}.png`, mapNotice(photo)])),
  };
}

/** Lossless, and no PNG: the build would resize that, and mix the dyes. */
async function saveTeamTextures(): Promise<void> {
  const folder = path('art/made/things/raceRes/team');
  await mkdir(folder, { recursive: true });
  for (const team of ['blue', 'red']) {
    await sharp(path(`art/made/cast/swimmer-${team}.png`))
      .webp({ lossless: true })
      .toFile(`${folder}/${team}.webp`);
  }
}

/** Saves the map pictures and the loading screen's backdrop as JPEG files. Returns the map pictures as data URLs. */
async function photographMaps(screenshot: Screenshot): Promise<string[]> {
  const jpeg = { quality: 80, mozjpeg: true };
  const poster = await screenshot('show=raceView&map=6&poster', { width: 375, height: 840 });
  saveForGame('race', 'load/bg.jpg', await sharp(poster).jpeg(jpeg).toBuffer());
  const urls = [];
  for (let map = 1; map <= MAPS; map += 1) {
    const photo = await screenshot(`show=raceView&map=${map}`, { width: 372, height: 372 });
    const small = await sharp(photo).resize(372).jpeg(jpeg).toBuffer();
    saveForGame('race', `mapicon/map_${twoDigits(map)}.jpg`, small);
    urls.push(`data:image/jpeg;base64,${small.toString('base64')}`);
  }
  return urls;
}

function shotsOf(number: string): [string, Shot][] {
  const figure = { model: `art/made/cast/swimmer-player${number}.glb`, size: WIDE };
  return [
    [`body${number}`, { ...figure, above: 0.68, turn: 12, pose: { clip: 'sayhello', seconds: 0.42, file: CLIPS } }],
    [`head${number}`, { ...figure, above: 1.04, turn: 14, pose: { clip: 'stand', file: CLIPS } }],
  ];
}

/** A photo of that height, standing on the point x, y. */
function standing(photo: string, x: number, y: number, height: number): string {
  return `<image href="${photo}" x="${x - height * 0.75}" y="${y - height}" width="${height * 1.5}" height="${height}" style="filter:${SUNNY}"/>`;
}

/** The swimmer cheers in a swimming ring. */
function skinIcon(photo: string, paint: string): Sketch {
  const half = (sweep: number) => {
    const arc = (look: string) => `<path d="M46 162A54 15 0 0 ${sweep} 154 162" fill="none" ${look}/>`;
    return [
      arc(`stroke="${tone(paint, -0.1)}" stroke-width="28" stroke-linecap="round"`),
      `<g transform="translate(0 -3)">${arc(`stroke="${paint}" stroke-width="22" stroke-linecap="round"`)}</g>`,
      arc('stroke="#fff" stroke-width="28" stroke-dasharray="0 22 16 44 16 99" opacity=".92"'),
    ].join('');
  };
  return compose(200, 200, rimmed(half(1) + standing(photo, 100, 170, 163) + half(0), 4));
}

/** Round, so that no screen needs a mask. */
function head(photo: string, paint: string): Sketch {
  const ground = fade(tone(paint, 0.16), paint);
  const disc = circle(50, 50, 45);
  const clipped = `<clipPath id="disc">${disc}</clipPath><g clip-path="url(#disc)">${standing(photo, 50, 98, 92)}</g>`;
  return compose(100, 100, ground.defs, flat('#fff', circle(50, 50, 49)), flat(ground.paint, disc), clipped);
}

function mapNotice(photo: string): Sketch {
  const frame = '<clipPath id="frame"><rect x="8" y="7" width="84" height="84" rx="20"/></clipPath>';
  const image = `<image href="${photo}" x="-10" y="-10" width="120" height="120" clip-path="url(#frame)"/>`;
  return compose(100, 100, frame, rimmed(image, 4));
}

function twoDigits(number: number): string {
  return String(number).padStart(2, '0');
}
