import type { Point } from '#engine';
import { rnd, seedRandom } from './seeded';

/** Helpers for numbers and points. Angles are in degrees. */
export class UtilMath {
  /** `num` different whole numbers of a range, in random order; all of them when the range has fewer. */
  static getRandNumForRange(least: number, max: number, num: number): number[] {
    const numbers = Array.from({ length: Math.max(0, max - least + 1) }, (_, i) => least + i);
    for (let i = numbers.length - 1; i > 0; i -= 1) {
      const other = Math.floor(Math.random() * (i + 1));
      [numbers[i], numbers[other]] = [numbers[other], numbers[i]];
    }
    return numbers.slice(0, num);
  }

  static Clamp(value: number, min: number, max: number): number {
    return Math.min(Math.max(value, min), max);
  }

  readonly rnd = rnd;
  readonly seedRandom = seedRandom;

  randomInt(min: number, max: number): number {
    return Math.round(this.randomNumber(min, max));
  }

  randomNumber(min: number, max: number): number {
    return Math.random() * (max - min) + min;
  }

  /** A random number between -n and n. */
  randomBetween(n: number): number {
    return n - this.randomNumber(0, 2 * n);
  }

  sin(degrees: number): number {
    return Math.sin(this.angle2Radian(degrees));
  }

  cos(degrees: number): number {
    return Math.cos(this.angle2Radian(degrees));
  }

  tan(degrees: number): number {
    return Math.tan(this.angle2Radian(degrees));
  }

  angle2Radian(degrees: number): number {
    return (degrees * Math.PI) / 180;
  }

  radian2Angle(radians: number): number {
    return (radians * 180) / Math.PI;
  }

  /** The direction from one point to another. */
  angle(start: Point, end: Point): number {
    return this.angle1(start.x, start.y, end.x, end.y);
  }

  angle1(x1: number, y1: number, x2: number, y2: number): number {
    return this.radian2Angle(Math.atan2(y2 - y1, x2 - x1));
  }

  /** A point at that distance from the origin, in a random direction. */
  randomCircle(r: number): Point {
    const angle = this.angle2Radian(Math.random() * 360);
    return { x: r * Math.cos(angle), y: r * Math.sin(angle) };
  }
}
