/*
 * Draws the same tall image three times, encodes each copy and decodes it into a PictureSource of
 * its own. The first goes on the stage at once, the second after 1 frame and the third after 30,
 * so they differ only in how long they waited.
 */
import { Texture } from 'pixi.js';
import { clock } from '../../frame';
import { Picture } from '../../screen/nodes/picture';
import { PictureSource } from '../../screen/render/pictureSource';
import { stage } from '../../screen/stage';
import type { Exhibit } from '../exhibit';

/** One large picture three times: shown at once, when a part of it has been uploaded, and when all of it has. */
const sheets: Exhibit = {
  async show() {
    const sources = await Promise.all([0, 1, 2].map(drawSheet));
    const [first, second, third] = sources.map((source, i) => {
      return new Picture().set({ picture: new Texture({ source }), x: 8 + i * 192, y: 100, width: 180, height: 540 });
    });
    stage.add(first);
    clock.onceFrames(1, second, () => stage.add(second));
    clock.onceFrames(30, third, () => stage.add(third));
  },
};

export default sheets;

async function drawSheet(): Promise<PictureSource> {
  const canvas = new OffscreenCanvas(600, 1800);
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  for (let y = 0; y < canvas.height; y += 60) {
    // The 30 bands run from hue 0 to 348 and shift right by up to 290, so the last ends at 590,
    // inside the width of 600.
    context.fillStyle = `hsl(${y / 5} 80% 60%)`;
    context.fillRect(y / 6, y, 300, 60);
  }
  const file = await canvas.convertToBlob();
  return PictureSource.decode(new Uint8Array(await file.arrayBuffer()));
}
