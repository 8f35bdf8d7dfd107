import type { Point } from '#engine';
import { getRoundPointOld } from '../tools/point';
import type { Pair, Piece } from './piece';

/** Returns a function that puts a picture at a distance from a point, always in the same direction. */
export function radial(img: Piece, point: Point | null | undefined, angle: number): (radius: number) => void {
  const { x, y } = point ?? ORIGIN;
  const direction = getRoundPointOld(angle, 1, ORIGIN);
  return (radius) => {
    img.x = x + direction.x * radius;
    img.y = y + direction.y * radius;
  };
}

/** The square of a distance, which is cheaper to compare. */
export function squared(x: number, y: number): number {
  return x * x + y * y;
}

/** The size of an area without any extent. */
export const ON_POINT: Pair = [0, 0];

const ORIGIN: Point = { x: 0, y: 0 };
