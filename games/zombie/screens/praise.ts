import { type Box, eases, Label, Picture, type Point, tweens } from '#engine';

const STARS = 12;

/** A small show for something bought: stars fly out, and a text rises. */
export function praise(parent: Box, { x, y }: Point, text: string): void {
  for (let i = 0; i < STARS; i += 1) throwStar(parent, { x, y }, (i / STARS) * 2 * Math.PI);
  const look = { bold: true, size: 40, color: 0xffe45c, outline: 8, outlineColor: 0x4a3b86, anchor: 0.5 };
  const label = parent.add(new Label().set({ ...look, text, touchable: false, x, y }));
  label.scale(0.4);
  const leave = () => tweens.to(label, { y: y - 130, alpha: 0 }, 300, { delay: 450, done: () => label.destroy() });
  tweens.to(label, { y: y - 80, scaleX: 1, scaleY: 1 }, 250, { ease: eases.backOut, done: leave });
}

/** Makes a box jump once, which returns to its size. */
export function bounce(box: Box, size = 1): void {
  tweens.stopAll(box);
  const back = () => tweens.to(box, { scaleX: size, scaleY: size }, 160, { ease: eases.quadInOut });
  tweens.to(box, { scaleX: size * 1.18, scaleY: size * 1.18 }, 110, { ease: eases.quadOut, done: back });
}

function throwStar(parent: Box, { x, y }: Point, angle: number): void {
  const look = { picture: 'res/3D/particles/star.png', anchor: 0.5, touchable: false, x, y };
  const star = parent.add(new Picture().set(look));
  const reach = 110 + 50 * Math.random();
  star.scale(0.3 + 0.4 * Math.random());
  const ends = { x: x + reach * Math.cos(angle), y: y + reach * Math.sin(angle), rotation: 180, alpha: 0 };
  tweens.to(star, ends, 650, { ease: eases.quadOut, done: () => star.destroy() });
}
