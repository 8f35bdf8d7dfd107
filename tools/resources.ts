import { readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import sharp from 'sharp';
import { filesOf } from '../engine/screen/layout/layoutData';
import { packAtlases } from './atlas';
import type { Resources } from './game';
import { gridsOf, scaleOf } from './gameFiles';
import { isLayout } from './layoutTypes';
import { compressModel } from './models';
import { path } from './project';

/** Path in the game's folder → content. */
export type Delivered = Map<string, Buffer>;

/**
 * Makes the files that a game is delivered with from its single ones (`gameFiles`): PNG pictures are packed into atlases,
 * and everything that the start needs stands in "start.pack" as well.
 */
export async function deliver(sources: Map<string, string>, rules: Resources, stageWidth: number): Promise<Delivered> {
  const isLater = (name: string) => Boolean(rules.later?.test(name) && !rules.first?.test(name));
  const loose = new Map([...sources].map(([name, file]) => [name, readFileSync(path(file))]));
  checkLayoutFiles(loose);
  await checkPictures(loose);
  const names = [...loose.keys()];
  const forAtlases = new Set(names.filter((name) => name.endsWith('.png') && !rules.exact?.test(name)));
  const single = names.filter((name) => !forAtlases.has(name));
  const delivered: Delivered = new Map();
  for (const name of single) {
    const content = loose.get(name) as Buffer;
    delivered.set(name, name.endsWith('.glb') ? await compressModel(content) : content);
  }
  const later = new Set(single.filter(isLater));

  const manifest: Record<string, [string, string[]]> = {};
  const scales = new Map([...sources].map(([name, file]) => [name, scaleOf(file)]));
  const pictures = { loose, scales, grids: gridsOf(sources), density: DRAWN_WIDTH_PX / stageWidth };
  for (const [group, together] of atlasGroups([...forAtlases], rules.first, isLater)) {
    for (const { name, files, content } of await packAtlases(group, together, pictures)) {
      manifest[name] = [
        `${posix.dirname(together[0])}/`.replace(/^\.\/$/, ''),
        content.map((one) => posix.basename(one)),
      ];
      for (const [file, bytes] of files) delivered.set(file, bytes);
      if (together.every(isLater)) for (const [file] of files) later.add(file);
    }
  }
  delivered.set('version.json', Buffer.from('{}'));
  delivered.set('fileconfig.json', Buffer.from(JSON.stringify(manifest)));
  const atStart = [...delivered].filter(([name]) => !later.has(name));
  return delivered.set('start.pack', await pack(inOrder(atStart, rules.order)));
}

/** Checks that layouts and puppets name no missing file: they load only with all their files, and would never open. */
function checkLayoutFiles(loose: Map<string, Buffer>): void {
  for (const [name, content] of loose) {
    if (!/\.(json|sk)$/.test(name)) continue;
    const data: unknown = JSON.parse(content.toString());
    const named = name.endsWith('.sk') || isLayout(data) ? filesOf(data) : [];
    const missing = named.find((file) => !loose.has(file) && !file.endsWith('.atlas'));
    if (missing) throw new Error(`${name} names ${missing}, which the game doesn't have.`);
  }
}

/** Checks that no picture has a colour profile: browsers would convert the colours, which takes time and changes them. */
async function checkPictures(loose: Map<string, Buffer>): Promise<void> {
  for (const [name, content] of loose) {
    const isPicture = /\.(png|jpg|webp)$/.test(name);
    if (isPicture && (await sharp(content).metadata()).icc) throw new Error(`${name} has a colour profile.`);
  }
}

/** The drawn pixels across a wide phone, at two for each CSS pixel. */
const DRAWN_WIDTH_PX = 824;

/** Pictures by the name of their atlas. A folder is split in two when only some of its pictures are needed first. */
function atlasGroups(pictures: string[], first: RegExp | undefined, isLater: (name: string) => boolean) {
  const withLater = new Set(pictures.filter(isLater).map((picture) => posix.dirname(picture)));
  const groups = new Map<string, string[]>();
  for (const picture of pictures) {
    const folder = posix.dirname(picture);
    const isFirst = first?.test(picture) || (withLater.has(folder) && !isLater(picture));
    const name = `res/atlas/${folder === '.' ? 'root' : folder}${isFirst ? '-first' : ''}`;
    groups.set(name, [...(groups.get(name) ?? []), picture]);
  }
  return groups;
}

/** The manifests, then what the game wants first, then layouts and tables, then the rest. */
function inOrder(files: [string, Buffer][], order: RegExp[] = []): [string, Buffer][] {
  const kinds = [/^version\.json$/, /^fileconfig\.json$/, ...order, /\.json$/, /./];
  const rank = (name: string) => kinds.findIndex((kind) => kind.test(name));
  return files.sort(([one], [other]) => rank(one) - rank(other));
}

/** Writes the start pack, whose format engine/files/unpacker.ts describes. */
function pack(files: [string, Buffer][]): Promise<Buffer> {
  const list = JSON.stringify(files.map(([name, content]) => [name, content.length]));
  const whole = Buffer.concat([Buffer.from(`${list}\n`), ...files.map(([, content]) => content)]);
  return promisify(gzip)(whole, { level: 9 });
}
