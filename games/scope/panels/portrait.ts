import { Box, type Photo, Picture, Shape } from '#engine';

/** The card that the drawn portraits have, in stage units. */
const CARD = { width: 58, height: 66, face: 52, corner: 13 };
const [EDGE, BACK, FADED] = [0xffffff, 0xcfeef2, 0xb9b4cf];
const [CROSS, CROSS_EDGE] = [0xe8384a, 0xffffff];

/** Somebody who is looked for or, struck out, has been caught: his drawn portrait or, in costume, his photo on the same card. */
export function createPortrait(face: string, photo: Photo | undefined, isCaught: boolean): Box {
  if (!photo) return new Picture().set({ picture: `UIRes/wanted/${face}${isCaught ? '_caught' : ''}.png` });
  const card = new Box().set({ width: CARD.width, height: CARD.height });
  const paper = card.add(new Shape());
  paper.rect(0, 4, CARD.width, CARD.height - 4, 0xd5d9e6, CARD.corner);
  paper.rect(0, 0, CARD.width, CARD.height - 5, EDGE, CARD.corner);
  paper.rect(3, 3, CARD.face, CARD.face + 3, isCaught ? FADED : BACK, CARD.corner - 3);
  card.add(new Picture().set({ picture: photo, x: 3, y: 4, alpha: isCaught ? 0.5 : 1 }));
  if (isCaught) card.add(createCross().set({ x: 44, y: 46 }));
  return card;
}

function createCross(): Box {
  const cross = new Box();
  for (const [color, long, thick] of [
    [CROSS_EDGE, 32, 14],
    [CROSS, 26, 8],
  ]) {
    for (const rotation of [45, -45]) {
      const bar = cross.add(new Shape().set({ width: long, height: thick, anchor: 0.5, rotation, corner: 4 }));
      bar.color = color;
    }
  }
  return cross;
}
