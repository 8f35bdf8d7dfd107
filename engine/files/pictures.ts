import { Rectangle, Texture } from 'pixi.js';
import { PictureSource } from '../screen/render/pictureSource';
import { files, jsonOf } from './files';
import type { Bytes } from './unpacker';

/** Pictures are PixiJS textures; an atlas puts each of its pictures under the picture's own path. */
for (const extension of ['.png', '.jpg', '.webp']) files.reader(extension, readPicture);

files.reader('.atlas', async (bytes, path) => {
  const { picture, pictures, grids }: Atlas = jsonOf(bytes);
  const sheet = await files.require<Texture>(path.replace(/[^/]*$/, picture), path);
  for (const [name, [x, y, width, height, shownWidth, shownHeight]] of Object.entries(pictures)) {
    const frame = new Rectangle(x, y, width, height);
    const orig = new Rectangle(0, 0, shownWidth, shownHeight);
    const grid = grids?.[name];
    const defaultBorders = grid && { top: grid[0], right: grid[1], bottom: grid[2], left: grid[3] };
    files.put(name, new Texture({ source: sheet.source, frame, orig, defaultBorders }));
    files.addDependency(name, path); // an atlas and its pictures are kept or released together
    files.addDependency(path, name);
  }
  return pictures;
});

export interface Atlas {
  /** The sheet's file, beside the atlas. */
  picture: string;
  /** Path → where it is in the sheet (x, y, width, height), and how wide and high it is on the stage. */
  pictures: Record<string, [number, number, number, number, number, number]>;
  /** Path → the nine-slice borders of a stretchable picture: top, right, bottom, left. */
  grids?: Record<string, [number, number, number, number]>;
}

async function readPicture(bytes: Bytes): Promise<Texture> {
  return new Texture({ source: await PictureSource.decode(bytes) });
}
