import { type Box, eases, Picture, tweens } from '#engine';

/** Lines up the portraits of those who were beaten, and strikes them out one after the other. */
export function showMugshots(row: Box, faces: string[]): void {
  row.width = CARD_WIDTH * faces.length;
  faces.forEach((face, i) => {
    const [portrait, caught] = [false, true].map((isCaught) => {
      const picture = `UIRes/wanted/${face}${isCaught ? '_caught' : ''}.png`;
      const card = row.add(new Picture().set({ picture, anchor: 0.5, visible: !isCaught }));
      card.set({ x: CARD_WIDTH * (i + 0.5), y: row.height / 2 }).scale(isCaught ? LARGER : SIZE);
      return card;
    });
    const settle = () => {
      portrait.visible = false;
      caught.visible = true;
      tweens.to(caught, { scaleX: SIZE, scaleY: SIZE }, 260, { ease: eases.backOut });
    };
    tweens.to(portrait, { scaleX: LARGER, scaleY: LARGER }, 90, { delay: FIRST_MS + EACH_MS * i, done: settle });
  });
}

const CARD_WIDTH = 84;
const SIZE = 1.25;
const LARGER = 1.6;
/** Until the first is struck out, and from one to the next. */
const FIRST_MS = 350;
const EACH_MS = 220;
