import { type Box, eases, Picture, tweens } from '#engine';

/** Lines up the portraits of those who were beaten, and strikes them out one after the other. */
export function showMugshots(row: Box, faces: string[]): void {
  row.width = CARD_WIDTH * faces.length;
  faces.forEach((face, i) => {
    const [portrait, caught] = [false, true].map((isCaught) => {
      const picture = `UIRes/wanted/${face}${isCaught ? '_caught' : ''}.png`;
      const card = row.add(new Picture().set({ picture, anchor: 0.5, visible: !isCaught }));
      card.set({ x: CARD_WIDTH * (i + 0.5), y: row.height / 2 }).scale(isCaught ? STRUCK_SCALE : CARD_SCALE);
      return card;
    });
    const settle = () => {
      portrait.visible = false;
      caught.visible = true;
      tweens.to(caught, { scaleX: CARD_SCALE, scaleY: CARD_SCALE }, SHRINK_MS, { ease: eases.backOut });
    };
    tweens.to(portrait, { scaleX: STRUCK_SCALE, scaleY: STRUCK_SCALE }, GROW_MS, {
      delay: FIRST_STRIKE_MS + NEXT_STRIKE_MS * i,
      done: settle,
    });
  });
}

const CARD_WIDTH = 84;
const CARD_SCALE = 1.25;
/** A card jumps up to this size when it is struck out. */
const STRUCK_SCALE = 1.6;
const GROW_MS = 90;
const SHRINK_MS = 260;
/** How long after the opening the first portrait is struck out. */
const FIRST_STRIKE_MS = 350;
/** How long after each portrait the next one is struck out. */
const NEXT_STRIKE_MS = 220;
