import type { Texture as Picture, TextureSource } from 'pixi.js';
import { type ColorSpace, NoColorSpace, RepeatWrapping, SRGBColorSpace, Texture } from 'three';

/** A repeating texture for a material. */
export function textureOf(bitmap: ImageBitmap, colorSpace: ColorSpace = SRGBColorSpace): Texture {
  const texture = new Texture(bitmap);
  texture.flipY = false;
  texture.colorSpace = colorSpace;
  texture.wrapS = texture.wrapT = RepeatWrapping;
  texture.needsUpdate = true;
  return texture;
}

/**
 * The same from a loaded picture, which is cut out of its atlas if it lies in one. Call it while loading.
 *
 *     slide.ownMaterial.texture = await textureFrom(await files.load<Texture>('res/slide.jpg'));
 */
export async function textureFrom(picture: Picture): Promise<Texture> {
  const known = byPicture.get(picture);
  if (known) return known;
  const { frame, source } = picture;
  const isAlone = frame.width === source.width && frame.height === source.height;
  const { x, y, width, height } = frame;
  const bitmap = isAlone ? source.resource : await createImageBitmap(source.resource, x, y, width, height, STRAIGHT);
  const texture = byPicture.get(picture) ?? textureOf(bitmap); // another caller may have been quicker
  byPicture.set(picture, texture);
  return texture;
}

/** The whole atlas or picture as it is, for particles. All scenes share it, and it is freed with its source. */
export function premultipliedTexture(source: TextureSource): Texture {
  const cached = bySource.get(source);
  if (cached) return cached;
  const texture = textureOf(source.resource, NoColorSpace);
  bySource.set(source, texture);
  source.on('unload', () => texture.dispose());
  return texture;
}

/** Materials multiply by alpha when they blend; done twice, it leaves dark fringes. */
const STRAIGHT: ImageBitmapOptions = { premultiplyAlpha: 'none' };

const byPicture = new WeakMap<Picture, Texture>();
const bySource = new WeakMap<TextureSource, Texture>();
