/**
 * Pictures of the runner's outfits, made of her own 3D parts, so that the shop shows what she will wear:
 * `npx tsx art/interface/outfits/make.ts [words]`, all of them or those with one of the words in their names.
 */
import { mkdir, writeFile } from 'node:fs/promises';
import { path } from '../../../tools/project';
import { paint } from '../../kit/paint';
import { at, rimmed } from '../../kit/paint-toy';
import { compose, type Pictures } from '../draw';
import { takePhotos } from './photos';
import type { Shot } from './studio';

const MADE = path('art/made/interface/runner/Game/UI');

/** Without the shoes. */
const DRESS: Partial<Shot> = { above: 0.45, turn: 18, down: 6 };
/** On her head. */
const HAIR: Partial<Shot> = { above: 1.17, turn: 20, down: 3 };

const photos = await takePhotos({
  ...shots(['Dress001', 'Dress002', 'Dress003', 'Dress004', 'Dress005', 'Dress006'], DRESS),
  ...shots(['hair001', 'hair002', 'hair004', 'hair005', 'hair006'], HAIR, ['body']),
  ...shots(['hair003'], { ...HAIR, turn: 58 }, ['body']), // from the front, long hair would hang below her chin
  ...shots(['wing00', 'wing01', 'wing02', 'wing03', 'wing04']),
});

const pictures: Pictures = {
  ...Object.fromEntries(
    Object.keys(photos).map((name) => [`SkinIcon/${name}.png`, compose(110, 110, photo(name, 55, 53, 98))]),
  ),
  'img_qiandao_jiangpin.png': compose(
    330,
    130,
    photo('wing03', 62, 64, 108),
    photo('hair005', 268, 63, 116),
    photo('Dress003', 165, 63, 116),
  ),
};

const wanted = process.argv.slice(2);
const chosen = Object.entries(pictures)
  .filter(([file]) => !wanted.length || wanted.some((word) => file.includes(word)))
  .map(([file, sketch]) => ({ file, ...sketch }));
await mkdir(`${MADE}/SkinIcon`, { recursive: true });
await paint(chosen, (file, data) => writeFile(`${MADE}/${file}`, data));
console.log(`${chosen.length} pictures`);

function shots(names: string[], look: Partial<Shot> = {}, others: string[] = []): Record<string, Shot> {
  return Object.fromEntries(names.map((name) => [name, { nodes: [name, ...others], ...look }]));
}

/** A photo with a white rim around what it shows. */
function photo(name: string, x: number, y: number, size: number): string {
  const image = `<image href="${photos[name]}" width="${size}" height="${size}"/>`;
  return rimmed(at(x - size / 2, y - size / 2, image), 4);
}
