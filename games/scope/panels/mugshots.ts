import { type Box, eases, Picture, tweens } from '#engine';

/** Lines up the portraits of the beaten, and strikes them out one after the other. */
export function showMugshots(row: Box, faces: string[]): void {
  row.width = CARD_WIDTH_UNITS * faces.length;
  faces.forEach((face, i) => {
    const [portrait, caught] = [false, true].map((isCaught) => {
      const picture = `UIRes/wanted/${face}${isCaught ? '_caught' : ''}.png`;
      const card = row.add(new Picture().set({ picture, anchor: 0.5, visible: !isCaught }));
      card.set({ x: CARD_WIDTH_UNITS * (i + 0.5), y: row.height / 2 }).scale(isCaught ? STRUCK_FACTOR : CARD_FACTOR);
      return card;
    });
    const settle = () => {
      portrait.visible = false;
      caught.visible = true;
      tweens.to(caught, { scaleX: CARD_FACTOR, scaleY: CARD_FACTOR }, SHRINK_MS, { ease: eases.backOut });
    };
    tweens.to(portrait, { scaleX: STRUCK_FACTOR, scaleY: STRUCK_FACTOR }, GROW_MS, {
      delay: FIRST_STRIKE_MS + NEXT_STRIKE_MS * i,
      done: settle,
    });
  });
}

const CARD_WIDTH_UNITS = 84;
const CARD_FACTOR = 1.25;
/** A card jumps up to this size when it is struck out. */
const STRUCK_FACTOR = 1.6;
const GROW_MS = 90;
const SHRINK_MS = 260;
/** The time until the first portrait is struck out. */
const FIRST_STRIKE_MS = 350;
/** The time from one portrait to the next. */
const NEXT_STRIKE_MS = 220;
