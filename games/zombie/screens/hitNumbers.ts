import { Box, Digits, type Point, tweens } from '#engine';
import { packagePicture } from './packagePicture';

/** Shows the damage of a hit in the body: the number rises and disappears. */
export function showBodyHit(parent: Box, damage: number, position: Point): void {
  const number = addNumber(parent, 'Font_hit', BODY_DIGIT_FRACTION, damage, position);
  tweens.to(number, { y: position.y - 70 }, BODY_RISE_MS, { done: () => number.destroy() });
}

/** Shows the damage of a hit in the head: the number grows, then shrinks and fades. */
export function showHeadHit(parent: Box, damage: number, position: Point): void {
  const number = addNumber(parent, 'Font_hitHead', HEAD_DIGIT_FRACTION, damage, position);
  const leave = () => {
    const end = { y: position.y - 40, scaleX: 1, scaleY: 1, alpha: 0 };
    tweens.to(number, end, HEAD_FADE_MS, { done: () => number.destroy() });
  };
  tweens.to(number, { y: position.y - 30, scaleX: 2, scaleY: 2 }, HEAD_GROWTH_MS, { done: leave });
}

function addNumber(parent: Box, font: string, size: number, damage: number, { x, y }: Point): Box {
  const look = { picture: packagePicture(font), characters: '-0123456789', spacing: -10, anchor: 0.5 };
  const number = parent.add(new Box().set({ x, y, touchable: false }));
  number.add(new Digits().set({ ...look, value: `-${damage}` })).scale(size);
  return number;
}

const BODY_RISE_MS = 700;
const HEAD_GROWTH_MS = 300;
const HEAD_FADE_MS = 400;
/** The size of the digits for a hit in the body, compared with their picture. */
const BODY_DIGIT_FRACTION = 0.85;
/** The size of the digits for a hit in the head, before they grow, compared with their picture. */
const HEAD_DIGIT_FRACTION = 0.6;
