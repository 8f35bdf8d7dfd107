/** Pictures of the runner's outfits, made of her own 3D parts, so that the shop shows what she will wear. */
import { compose, type Pictures } from '../interface/draw';
import { placePhoto, takePhotos } from '../kit/photos';
import type { Shot } from '../kit/studio';

const GIRL: Shot = { model: 'art/made/cast/runner-girl.glb', unclipped: ['HeadTop_End'] };
/** Without the shoes. */
const DRESS: Shot = { ...GIRL, above: 0.45, turn: 18, down: 6 };
/** On her head. */
const HAIR: Shot = { ...GIRL, nodes: ['body'], above: 1.17, turn: 20, down: 3 };

export async function pictures(): Promise<Pictures> {
  const photos = await takePhotos({
    ...shots(['Dress001', 'Dress002', 'Dress003', 'Dress004', 'Dress005', 'Dress006'], DRESS),
    ...shots(['hair001', 'hair002', 'hair004', 'hair005', 'hair006'], HAIR),
    ...shots(['hair003'], { ...HAIR, turn: 58 }), // from the front, long hair would hang below her chin
    ...shots(['wing00', 'wing01', 'wing02', 'wing03', 'wing04'], GIRL),
  });
  const icons = Object.entries(photos).map(([name, photo]) => [
    `Game/UI/SkinIcon/${name}.png`,
    compose(110, 110, placePhoto(photo, 55, 53, 98)),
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

function shots(names: string[], shot: Shot): Record<string, Shot> {
  return Object.fromEntries(names.map((name) => [name, { ...shot, nodes: [name, ...(shot.nodes ?? [])] }]));
}
