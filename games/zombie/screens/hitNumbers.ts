import { type Box, Digits, eases, Picture, tweens } from '#engine';

const GLYPHS = { characters: '-0123456789', spacing: -10, anchor: 0.5, touchable: false };
/** The numbers of a fast gun fly apart: each goes as far aside as the next of these. */
const SIDES = [0, -84, 84];
let count = 0;
/** Those of heads are large: the next one takes the place of one that is still so near. */
const HEAD_ROOM = 150;
let lastHead: Digits | undefined;

/** The damage of a hit in the body: it rises. */
export function showBodyHit(parent: Box, hurt: number, x: number, y: number): void {
  count += 1;
  const aside = SIDES[count % SIDES.length];
  const number = addNumber(parent, 'Font_hit', hurt, x + aside / 2, y);
  number.scale(0.85);
  const rise = { x: x + aside, y: y - 70 };
  tweens.to(number, rise, 700, { ease: eases.quadOut, done: () => number.destroy() });
  tweens.to(number, { alpha: 0 }, 300, { delay: 400 });
}

/** The damage of a hit in the head: it grows, and fades. */
export function showHeadHit(parent: Box, hurt: number, x: number, y: number): void {
  if (lastHead && !lastHead.destroyed && Math.abs(lastHead.x - x) < HEAD_ROOM) lastHead.destroy();
  const number = addNumber(parent, 'Font_hitHead', hurt, x, y);
  lastHead = number;
  const shrink = () =>
    tweens.to(number, { y: y - 40, scaleX: 1, scaleY: 1, alpha: 0 }, 400, { done: () => number.destroy() });
  tweens.to(number, { y: y - 30, scaleX: 2, scaleY: 2 }, 300, { done: shrink });
}

function addNumber(parent: Box, font: string, hurt: number, x: number, y: number): Digits {
  return parent.add(new Digits().set({ ...GLYPHS, picture: fontOf(font), value: `-${hurt}`, x, y }));
}

/** The shout over a head shot that kills. */
export function shoutHeadShot(parent: Box, x: number, y: number): void {
  const shout = parent.add(
    new Picture().set({ picture: 'res/ui/Game/battle_headshot.png', anchor: 0.5, touchable: false, x, y: y - 120 }),
  );
  shout.scale(0.3);
  const leave = () => tweens.to(shout, { y: y - 190, alpha: 0 }, 300, { delay: 350, done: () => shout.destroy() });
  tweens.to(shout, { scaleX: 1.15, scaleY: 1.15 }, 200, { ease: eases.backOut, done: leave });
}

function fontOf(name: string): string {
  return `res/ui/Game/${name}.png`;
}
