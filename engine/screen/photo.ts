import { Rectangle, type Texture } from 'pixi.js';
import { canvas } from '../start';
import type { Box } from './box';
import { stage } from './stage';

/** Draws a box with everything in it into a new texture, which a `Picture` can show. Destroy it when it has served. */
export function photograph(box: Box): Texture {
  const { view, width, height } = box;
  const wasGroup = view.isRenderGroup;
  canvas.toPainter();
  const photo = canvas.painter.generateTexture({
    target: view,
    frame: width && height ? new Rectangle(0, 0, width, height) : undefined,
    resolution: stage.view.scale.x,
    antialias: true,
  });
  if (!wasGroup) view.disableRenderGroup(); // or it would be drawn apart from then on
  return photo;
}

/** The same as the address of a PNG file, to be kept or shared. */
export async function photographAsPng(box: Box): Promise<string> {
  const photo = photograph(box);
  const png = await canvas.painter.extract.base64({ target: photo, format: 'png' });
  photo.destroy(true);
  return png;
}
