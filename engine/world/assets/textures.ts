import type { Texture as Picture, TextureSource } from 'pixi.js';
import { type ColorSpace, NoColorSpace, RepeatWrapping, SRGBColorSpace, Texture } from 'three';
import { PictureSource, PREMULTIPLIED } from '../../screen/render/pictureSource';

/** A repeating texture for a material. */
export function textureOf(bitmap: ImageBitmap | null, colorSpace: ColorSpace = SRGBColorSpace): Texture {
  const texture = new Texture(bitmap);
  texture.flipY = false;
  texture.colorSpace = colorSpace;
  texture.wrapS = texture.wrapT = RepeatWrapping;
  texture.needsUpdate = bitmap !== null;
  return texture;
}

/**
 * A repeating texture from a loaded picture, which is cut out of its atlas if it lies in one. Call it while loading.
 *
 *     slide.ownMaterial.texture = await textureFrom(await files.load<Texture>('res/slide.jpg'));
 */
export async function textureFrom(picture: Picture): Promise<Texture> {
  const known = byPicture.get(picture);
  if (known) return known;
  const { x, y, width, height } = picture.frame;
  const bitmap = await createImageBitmap(imageOf(picture.source), x, y, width, height, STRAIGHT);
  const texture = byPicture.get(picture) ?? textureOf(bitmap); // another caller may have been quicker
  byPicture.set(picture, texture);
  return texture;
}

/**
 * The whole atlas or picture as it is, for particles: nothing is seen of it before it is `decoded`. All scenes share it, and
 * it is freed with its source.
 */
export function premultipliedTexture(source: TextureSource): { texture: Texture; decoded: Promise<void> } {
  const cached = bySource.get(source);
  if (cached) return cached;
  const texture = textureOf(null, NoColorSpace);
  const decoded = createImageBitmap(imageOf(source), PREMULTIPLIED).then((bitmap) => {
    texture.image = bitmap;
    texture.needsUpdate = true;
  });
  bySource.set(source, { texture, decoded });
  source.on('unload', () => texture.dispose());
  return { texture, decoded };
}

/** The image for `createImageBitmap`: an uploaded picture has only its file left. */
function imageOf(source: TextureSource): ImageBitmapSource {
  return source instanceof PictureSource ? source.file : source.resource;
}

/** Materials multiply by alpha when they blend; done twice, it leaves dark fringes. */
const STRAIGHT: ImageBitmapOptions = { premultiplyAlpha: 'none' };

const byPicture = new WeakMap<Picture, Texture>();
const bySource = new WeakMap<TextureSource, ReturnType<typeof premultipliedTexture>>();
