import { type Box, eases, type Photo, tweens } from '#engine';
import { createPortrait } from './portrait';

const WIDTH = 84;
const [SIZE, LARGER] = [1.25, 1.6];
/** Between two of them, and before the first, in ms. */
const EACH = 220;
const FIRST = 350;

/** Lines up the portraits of those who were beaten, and strikes them out one after the other. */
export function showMugshots(row: Box, faces: string[], photos: Photo[]): void {
  row.width = WIDTH * faces.length;
  faces.forEach((face, i) => {
    const [portrait, caught] = [false, true].map((isCaught) => {
      const card = row.add(createPortrait(face, photos[i], isCaught).set({ anchor: 0.5, visible: !isCaught }));
      card.set({ x: WIDTH * (i + 0.5), y: row.height / 2 }).scale(isCaught ? LARGER : SIZE);
      return card;
    });
    const settle = () => {
      portrait.visible = false;
      caught.visible = true;
      tweens.to(caught, { scaleX: SIZE, scaleY: SIZE }, 260, { ease: eases.backOut });
    };
    tweens.to(portrait, { scaleX: LARGER, scaleY: LARGER }, 90, { delay: FIRST + EACH * i, done: settle });
  });
}
