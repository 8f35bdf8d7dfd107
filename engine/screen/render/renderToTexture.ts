import { Rectangle, type Texture } from 'pixi.js';
import { canvas } from '../../start';
import type { Box } from '../box';
import { stage } from '../stage';

/** Draws a box with everything in it into a new texture, which a `Picture` can show. Destroy it when it has served. */
export function renderToTexture(box: Box): Texture {
  const { view, width, height } = box;
  const wasGroup = view.isRenderGroup;
  canvas.switchTo2D();
  const photo = canvas.renderer2D.generateTexture({
    target: view,
    frame: width && height ? new Rectangle(0, 0, width, height) : undefined,
    resolution: stage.view.scale.x,
    antialias: true,
  });
  if (!wasGroup) view.disableRenderGroup(); // or it would be drawn apart from then on
  return photo;
}

/** The same as the address of a PNG file, to be kept or shared. */
export function renderToPng(box: Box, quality = 1): string {
  const photo = renderToTexture(box);
  const drawn = canvas.renderer2D.extract.canvas(photo) as HTMLCanvasElement;
  photo.destroy(true);
  return drawn.toDataURL('image/png', quality);
}
