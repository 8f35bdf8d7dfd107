import { Rectangle, Texture } from 'pixi.js';
import { files } from './files';

/** Pictures are PixiJS textures; an atlas puts each of its pictures under the picture's own path. */
for (const ending of ['.png', '.jpg', '.webp']) files.reader(ending, readPicture);

files.reader('.atlas', async (bytes, path) => {
  const { picture, pictures }: Atlas = JSON.parse(await bytes.text());
  const sheet = await files.load<Texture>(path.replace(/[^/]*$/, picture));
  if (!sheet) throw new Error(`${picture} is missing`);
  for (const [name, [x, y, width, height]] of Object.entries(pictures)) {
    files.put(name, new Texture({ source: sheet.source, frame: new Rectangle(x, y, width, height) }));
  }
  return pictures;
});

export interface Atlas {
  /** The sheet's file, beside the atlas. */
  picture: string;
  /** Path → [x, y, width, height] in the sheet. */
  pictures: Record<string, [number, number, number, number]>;
}

async function readPicture(bytes: Blob): Promise<Texture> {
  return Texture.from(await createImageBitmap(bytes, { premultiplyAlpha: 'premultiply' }));
}
