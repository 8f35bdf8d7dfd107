import { Matrix, Rectangle, RenderTexture } from 'pixi.js';
import { canvas } from '../../start';
import type { Box } from '../box';
import { stage } from '../stage';
import { Photo } from './photo';

/**
 * Draws a box with its 2D children into a new texture. A box without a size is as large as its content. For 3D, see
 * `Scene3D.takePhoto`.
 *
 *     preview.picture = renderToTexture(card);
 */
export function renderToTexture(box: Box): Photo {
  const { view, width, height } = box;
  const frame = width && height ? new Rectangle(0, 0, width, height) : view.getLocalBounds().rectangle.clone();
  const resolution = stage.view.scale.x;
  return new Photo(frame.width, frame.height, resolution, (columns, rows) => {
    if (box.destroyed) return [];
    const { renderer2D } = canvas;
    const wasGroup = view.isRenderGroup;
    canvas.switchTo2D();
    const target = RenderTexture.create({
      width: columns / resolution,
      height: rows / resolution,
      resolution,
      antialias: true,
    });
    renderer2D.render({
      container: view,
      target,
      transform: new Matrix().translate(-frame.x, -frame.y),
      clearColor: TRANSPARENT,
    });
    if (!wasGroup) view.disableRenderGroup(); // or it would be batched apart from then on
    const { pixels } = renderer2D.extract.pixels(target);
    target.destroy(true);
    return pixels;
  });
}

/** Draws a box into a PNG file, and returns that as a data URL. */
export function renderToPng(box: Box, quality = 1): string {
  const photo = renderToTexture(box);
  const url = photo.toPng(quality);
  photo.destroy();
  return url;
}

const TRANSPARENT = [0, 0, 0, 0];
