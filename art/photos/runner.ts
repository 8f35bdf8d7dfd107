/* The runner's loading picture, and pictures of the outfits, made of her own 3D parts, so that the shop shows what she will wear. */
import sharp from 'sharp';
import { compose, type Pictures } from '../interface/draw';
import { saveForGame } from '../kit/output';
import { circle, fade, flat } from '../kit/paintToy';
import { placePhoto, takePhotos } from '../kit/photos';
import { withPicturePage } from '../kit/picturePage';
import type { Shot } from '../kit/studio';

const GIRL: Shot = { model: 'art/made/cast/runner-girl.glb', unclipped: ['HeadTop_End'] };
/** Without the shoes, and with her arms down: held straight out, sleeves make a dress look like a cross. */
const DRESS: Shot = {
  ...GIRL,
  above: 0.45,
  turn: 14,
  down: 8,
  pose: { file: 'art/made/cast/clips-runner.glb', clip: 'idle' },
};
/** On her head. */
const HAIR: Shot = { ...GIRL, nodes: ['body'], above: 1.17, turn: 20, down: 3 };

export async function pictures(): Promise<Pictures> {
  const poster = await withPicturePage((screenshot) => screenshot('show=runnerPoster', { width: 360, height: 900 }));
  const jpeg = sharp(poster).resize(576).jpeg({ quality: 80, mozjpeg: true });
  saveForGame('runner', 'Init/Preload/img_bg_loading.jpg', await jpeg.toBuffer());
  const photos = await takePhotos({
    ...shots(['Dress001', 'Dress002', 'Dress003', 'Dress004', 'Dress005', 'Dress006'], DRESS),
    ...shots(['hair001', 'hair002', 'hair004', 'hair005', 'hair006'], HAIR),
    ...shots(['hair003'], { ...HAIR, turn: 58 }), // from the front, long hair would hang below her chin
    ...shots(['wing00', 'wing01', 'wing02', 'wing03', 'wing04'], { ...GIRL, turn: 152, roll: 14 }),
  });
  const icons = Object.entries(photos).map(([name, photo]) => [
    `Game/UI/SkinIcon/${name}.png`,
    compose(110, 110, disc(name), placePhoto(photo, 55, 54, name.startsWith('Dress') ? 88 : 100, 2.5)),
  ]);
  return {
    ...Object.fromEntries(icons),
    'Game/UI/img_qiandao_jiangpin.png': compose(
      330,
      130,
      placePhoto(photos.wing03, 62, 64, 108),
      placePhoto(photos.hair005, 268, 63, 116),
      placePhoto(photos.Dress003, 165, 63, 116),
    ),
  };
}

/** The ground of an icon, on which white cloth and feathers are seen. */
function disc(name: string): string {
  const { defs, paint } = name.startsWith('wing') ? fade('#5f8cff', '#a98bff') : fade('#8fd8ff', '#c9b8ff');
  return defs + flat(paint, circle(55, 55, 50));
}

function shots(names: string[], shot: Shot): Record<string, Shot> {
  return Object.fromEntries(names.map((name) => [name, { ...shot, nodes: [name, ...(shot.nodes ?? [])] }]));
}
