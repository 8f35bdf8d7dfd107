import { Texture } from 'pixi.js';
import { clock } from '../../frame';
import { Picture } from '../../screen/nodes/picture';
import { PictureSource } from '../../screen/render/pictureSource';
import { stage } from '../../screen/stage';
import type { Exhibit } from '../exhibit';

/** One large picture three times: shown at once, when a part of it has been uploaded, and when all of it has. */
const sheets: Exhibit = {
  async show() {
    const bitmaps = await Promise.all([0, 1, 2].map(drawSheet));
    clock.onceFrames(30, stage, () => {
      for (const [i, bitmap] of bitmaps.entries()) showLater(new PictureSource(bitmap), 8 + i * 192, [1, 3, 30][i]);
    });
  },
};

function showLater(source: PictureSource, x: number, frames: number): void {
  const picture = new Picture().set({ picture: new Texture({ source }), x, y: 100, width: 180, height: 540 });
  clock.onceFrames(frames, picture, () => stage.add(picture));
}

export default sheets;

function drawSheet(): Promise<ImageBitmap> {
  const canvas = new OffscreenCanvas(600, 1800);
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  for (let y = 0; y < canvas.height; y += 60) {
    context.fillStyle = `hsl(${y / 5} 80% 60%)`;
    context.fillRect(y / 6, y, 300, 60);
  }
  return createImageBitmap(canvas);
}
