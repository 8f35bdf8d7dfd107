import { type Box, eases, Label, Picture, type Point, pop, stage, tweens } from '#engine';

/** Celebrates a purchase with flying stars and a rising text. */
export function praise(parent: Box, { x, y }: Point, text: string): void {
  throwStars(parent, { x, y }, STAR_COUNT);
  remark(parent, { x, y: y - 80 }, text, 40);
}

/** Throws stars from a point of a box to all sides. */
export function throwStars(parent: Box, from: Point, count: number): void {
  for (let i = 0; i < count; i += 1) throwStar(parent, from, (i / count) * 2 * Math.PI);
}

/** Shows a text that pops up at a point of a box and leaves. It keeps clear of the sides of the stage. */
export function remark(parent: Box, { x, y }: Point, text: string, size = 30): void {
  const look = { bold: true, size, color: 0xffe45c, outline: size / 5, outlineColor: 0x4a3b86, anchor: 0.5 };
  const label = parent.add(new Label().set({ ...look, text, touchable: false, x, y: y + 40 }));
  const room = label.width / 2 + 16;
  const stageX = parent.toStage({ x, y }).x;
  label.x += Math.max(room, Math.min(stageX, stage.width - room)) - stageX;
  const leave = () =>
    tweens.to(label, { y: y - 50, alpha: 0 }, REMARK_LEAVE_MS, { delay: REMARK_REST_MS, done: () => label.destroy() });
  tweens.to(label, { y }, REMARK_POP_MS, { ease: eases.backOut, done: leave });
  pop(label, 0.4, REMARK_POP_MS);
}

/** Makes a box jump once. `size` is its scale at rest. */
export function bounce(box: Box, size = 1): void {
  tweens.stopAll(box);
  const back = () => tweens.to(box, { scaleX: size, scaleY: size }, BOUNCE_BACK_MS, { ease: eases.quadInOut });
  tweens.to(box, { scaleX: size * 1.18, scaleY: size * 1.18 }, BOUNCE_UP_MS, { ease: eases.quadOut, done: back });
}

function throwStar(parent: Box, { x, y }: Point, angle: number): void {
  const look = { picture: 'res/3D/particles/star.png', anchor: 0.5, touchable: false, x, y };
  const star = parent.add(new Picture().set(look));
  const reach = 110 + 50 * Math.random();
  star.scale(0.3 + 0.4 * Math.random());
  const ends = { x: x + reach * Math.cos(angle), y: y + reach * Math.sin(angle), rotation: 180, alpha: 0 };
  tweens.to(star, ends, STAR_FLIGHT_MS, { ease: eases.quadOut, done: () => star.destroy() });
}

const STAR_COUNT = 12;
const STAR_FLIGHT_MS = 650;
const REMARK_POP_MS = 250;
const REMARK_REST_MS = 750;
const REMARK_LEAVE_MS = 300;
const BOUNCE_UP_MS = 110;
const BOUNCE_BACK_MS = 160;
