import type { Texture as Picture } from 'pixi.js';
import { files, jsonOf } from '../../files/files';
import { dependency } from './dependency';
import { Material, type MaterialData } from './material';
import { textureFrom } from './textures';

files.reader('.material', async (bytes, path) => materialOf(jsonOf(bytes), path));

/** A material with its picture. The data stands in `file`. */
export async function materialOf(data: MaterialData, file: string): Promise<Material> {
  const picture = data.picture ? await dependency<Picture>(data.picture, file) : null;
  const material = new Material(data, picture && (await textureFrom(picture)));
  material.name = file.replace(/^.*\/|\.[^.]*$/g, '');
  return material;
}
