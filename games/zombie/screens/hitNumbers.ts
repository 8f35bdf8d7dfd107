import { Box, Digits, type Point, tweens } from '#engine';
import { packagePicture } from './packagePicture';

/** From the body: the damage rises and is gone. */
export function showBodyHit(parent: Box, damage: number, place: Point): void {
  const number = addNumber(parent, 'Font_hit', BODY_SIZE, damage, place);
  tweens.to(number, { y: place.y - 70 }, 700, { done: () => number.destroy() });
}

/** From the head: it grows, then shrinks and fades. */
export function showHeadHit(parent: Box, damage: number, place: Point): void {
  const number = addNumber(parent, 'Font_hitHead', HEAD_SIZE, damage, place);
  const leave = () => {
    const end = { y: place.y - 40, scaleX: 1, scaleY: 1, alpha: 0 };
    tweens.to(number, end, 400, { done: () => number.destroy() });
  };
  tweens.to(number, { y: place.y - 30, scaleX: 2, scaleY: 2 }, 300, { done: leave });
}

/** What the pictures of the digits are scaled by. */
const BODY_SIZE = 0.85;
const HEAD_SIZE = 0.6;

function addNumber(parent: Box, font: string, size: number, damage: number, { x, y }: Point): Box {
  const look = { picture: packagePicture(font), characters: '-0123456789', spacing: -10, anchor: 0.5 };
  const number = parent.add(new Box().set({ x, y, touchable: false }));
  number.add(new Digits().set({ ...look, value: `-${damage}` })).scale(size);
  return number;
}
