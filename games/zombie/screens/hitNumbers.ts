import { type Box, Digits, eases, Picture, tweens } from '#engine';
import { random } from '../framework/random';

const SPREAD = 36;
const GLYPHS = { characters: '-0123456789', spacing: -10, anchor: 0.5, touchable: false };

/** The damage of a hit in the body: it rises. Those of a fast gun stand side by side. */
export function showBodyHit(parent: Box, hurt: number, middle: number, y: number): void {
  const x = middle + random(-SPREAD, SPREAD + 1);
  const number = parent.add(new Digits().set({ ...GLYPHS, picture: fontOf('Font_hit'), value: `-${hurt}`, x, y }));
  tweens.to(number, { y: y - 70 }, 700, { done: () => number.destroy() });
}

/** The damage of a hit in the head: it grows, and fades. */
export function showHeadHit(parent: Box, hurt: number, x: number, y: number): void {
  const number = parent.add(new Digits().set({ ...GLYPHS, picture: fontOf('Font_hitHead'), value: `-${hurt}`, x, y }));
  const shrink = () =>
    tweens.to(number, { y: y - 40, scaleX: 1, scaleY: 1, alpha: 0 }, 400, { done: () => number.destroy() });
  tweens.to(number, { y: y - 30, scaleX: 2, scaleY: 2 }, 300, { done: shrink });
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
