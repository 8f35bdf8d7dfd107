/*
 * Puts a card on the stage and shows two copies below it, one straight from a texture and one by
 * way of PNG data, so that the three can be compared.
 */
import { createLayout } from '../../screen/layout/layout';
import { Picture } from '../../screen/nodes/picture';
import { renderToPng, renderToTexture } from '../../screen/render/renderToTexture';
import { stage } from '../../screen/stage';
import type { Exhibit } from '../exhibit';
import { draw, drawToys } from '../pictures';

/** A card, a photo of it, and a photo that went through a PNG file. */
const photos: Exhibit = {
  async show() {
    drawToys();
    const card = createLayout({
      ...{ type: 'Picture', picture: 'toys/panel.png', grid: [22, 22, 22, 22], x: 138, y: 40, width: 300, height: 300 },
      children: [
        { type: 'Picture', picture: 'toys/star.png', x: 50, y: 30, width: 200, height: 200, rotation: 8 },
        { type: 'Label', text: 'Bravo! 好', size: 44, bold: true, color: '#ff4f7b', centerX: 0, bottom: 12 },
      ],
    });
    stage.add(card);
    // Both copies are made after this pause, so they show the card as it looks half a second after
    // it was added.
    await new Promise((done) => setTimeout(done, 500));
    stage.add(new Picture().set({ picture: renderToTexture(card), x: 138, y: 380 }));
    const image = new Image();
    image.src = renderToPng(card);
    // `drawImage` needs the decoded picture; called at once, it would leave the canvas empty.
    await image.decode();
    draw('photo.png', 300, 300, (context) => context.drawImage(image, 0, 0, 300, 300));
    stage.add(new Picture().set({ picture: 'photo.png', x: 138, y: 720 }));
  },
};

export default photos;
