import type { Texture as Picture } from 'pixi.js';
import { type ColorSpace, RepeatWrapping, SRGBColorSpace, Texture } from 'three';

/** A picture on a 3D surface, repeated where it ends. */
export function textureOf(bitmap: ImageBitmap, colors: ColorSpace = SRGBColorSpace): Texture {
  const texture = new Texture(bitmap);
  texture.flipY = false;
  texture.colorSpace = colors;
  texture.wrapS = texture.wrapT = RepeatWrapping;
  texture.needsUpdate = true;
  return texture;
}

/** The same for a picture that was loaded for the screens, cut out where it lies among others. */
export async function textureFrom(picture: Picture): Promise<Texture> {
  const { frame, source } = picture;
  const isAlone = frame.width === source.width && frame.height === source.height;
  const { x, y, width, height } = frame;
  const bitmap = isAlone ? source.resource : await createImageBitmap(source.resource, x, y, width, height, STRAIGHT);
  const known = made.get(picture) ?? textureOf(bitmap);
  made.set(picture, known);
  return known;
}

/** Surfaces multiply by alpha themselves; done twice, it leaves dark rims. */
const STRAIGHT: ImageBitmapOptions = { premultiplyAlpha: 'none' };

const made = new WeakMap<Picture, Texture>();
