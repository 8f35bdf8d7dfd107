import { type Box, eases, Label, Picture, type Point, pop, stage, tweens } from '#engine';

/** A small show for something bought: stars fly out, and a text rises. */
export function praise(parent: Box, { x, y }: Point, text: string): void {
  throwStars(parent, { x, y }, STARS);
  remark(parent, { x, y: y - 80 }, text, 40);
}

/** Throws stars from a point of a box to all sides. */
export function throwStars(parent: Box, place: Point, count: number): void {
  for (let i = 0; i < count; i += 1) throwStar(parent, place, (i / count) * 2 * Math.PI);
}

/** A text that pops up at a point of a box and leaves. It keeps clear of the sides of the stage. */
export function remark(parent: Box, { x, y }: Point, text: string, size = 30): void {
  const look = { bold: true, size, color: 0xffe45c, outline: size / 5, outlineColor: 0x4a3b86, anchor: 0.5 };
  const label = parent.add(new Label().set({ ...look, text, touchable: false, x, y: y + 40 }));
  const room = label.width / 2 + 16;
  const stageX = parent.toStage({ x, y }).x;
  label.x += Math.max(room, Math.min(stageX, stage.width - room)) - stageX;
  const leave = () => tweens.to(label, { y: y - 50, alpha: 0 }, 300, { delay: 750, done: () => label.destroy() });
  tweens.to(label, { y }, 250, { ease: eases.backOut, done: leave });
  pop(label, 0.4, 250);
}

/** Makes a box jump once, which returns to its size. */
export function bounce(box: Box, size = 1): void {
  tweens.stopAll(box);
  const back = () => tweens.to(box, { scaleX: size, scaleY: size }, 160, { ease: eases.quadInOut });
  tweens.to(box, { scaleX: size * 1.18, scaleY: size * 1.18 }, 110, { ease: eases.quadOut, done: back });
}

const STARS = 12;

function throwStar(parent: Box, { x, y }: Point, angle: number): void {
  const look = { picture: 'res/3D/particles/star.png', anchor: 0.5, touchable: false, x, y };
  const star = parent.add(new Picture().set(look));
  const reach = 110 + 50 * Math.random();
  star.scale(0.3 + 0.4 * Math.random());
  const ends = { x: x + reach * Math.cos(angle), y: y + reach * Math.sin(angle), rotation: 180, alpha: 0 };
  tweens.to(star, ends, 650, { ease: eases.quadOut, done: () => star.destroy() });
}
