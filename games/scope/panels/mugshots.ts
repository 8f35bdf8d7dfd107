import { type Box, eases, Picture, tweens } from '#engine';

const WIDTH = 84;
const SIZE = 1.25;
/** Between two of them, and before the first, in ms. */
const EACH = 220;
const FIRST = 350;

/** Lines up the portraits of those who were beaten, and strikes them out one after the other. */
export function showMugshots(row: Box, faces: string[]): void {
  row.width = WIDTH * faces.length;
  faces.forEach((face, i) => {
    const portrait = row.add(new Picture().set({ picture: `UIRes/wanted/${face}.png`, anchor: 0.5 }));
    portrait.set({ x: WIDTH * (i + 0.5), y: row.height / 2 }).scale(SIZE);
    const settle = () => {
      portrait.picture = `UIRes/wanted/${face}_caught.png`;
      tweens.to(portrait, { scaleX: SIZE, scaleY: SIZE }, 260, { ease: eases.backOut });
    };
    tweens.to(portrait, { scaleX: 1.6, scaleY: 1.6 }, 90, { delay: FIRST + EACH * i, done: settle });
  });
}
