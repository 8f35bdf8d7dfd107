import type { Box, Point } from '#engine';
import { getNodeGPoint } from './nodeRecord';
import { randomCountBySection, randomSigned } from './num';

/*
 * Angles are in degrees and grow clockwise on the screen. In the "old" ones 0 is up, in all others 0 is to the right.
 */

/** Points along a Bézier curve, from its first anchor on; its end is not among them. */
export function createBezierPoints(anchors: Point[], amount: number): Point[] {
  return Array.from({ length: amount }, (_, i) => multiPointBezier(anchors, i / amount));
}

/** The point of a Bézier curve at a fraction of its length. */
export function multiPointBezier(anchors: Point[], fraction: number): Point {
  const last = anchors.length - 1;
  const at = { x: 0, y: 0 };
  let choices = 1; // ways to choose i of the last ones
  for (let i = 0; i <= last; i += 1) {
    const weight = choices * (1 - fraction) ** (last - i) * fraction ** i;
    at.x += anchors[i].x * weight;
    at.y += anchors[i].y * weight;
    choices *= (last - i) / (i + 1);
  }
  return at;
}

/** The position of a node, in the coordinates of another one. */
export function getOtherLocal(node: Box, other: Box): Point {
  return other.fromStage(getNodeGPoint(node) ?? node);
}

export function getRadianByAngle(angle: number): number {
  return angle * RADIANS_PER_DEGREE;
}

/** The "old" angle of the vector from (x, y) to the origin, above -90 and up to 270. */
export function angleByPointOld(x: number, y: number): number {
  const angle = Math.atan2(x, y) / RADIANS_PER_DEGREE;
  return angle < 90 ? -angle : 360 - angle;
}

/** The angle of a vector, above 0 and up to 360. */
export function getAngleByPoint(x: number, y: number): number {
  const angle = Math.atan2(y, x) / RADIANS_PER_DEGREE;
  return angle <= 0 ? angle + 360 : angle;
}

/** The vector of length 1 in a direction. */
export function getNPointByAngle(angle: number): Point {
  return angleAndLenByPoint(angle, 1);
}

export const angleByPointNew = getNPointByAngle;

/** Turns the second point about the first. */
export function dotRotatePoint(x0: number, y0: number, x1: number, y1: number, angle: number): Point {
  const [cos, sin] = [Math.cos(angle * RADIANS_PER_DEGREE), Math.sin(angle * RADIANS_PER_DEGREE)];
  return { x: x0 + (x1 - x0) * cos - (y1 - y0) * sin, y: y0 + (x1 - x0) * sin + (y1 - y0) * cos };
}

export function angleAndLenByPoint(angle: number, len: number): Point {
  return { x: len * Math.cos(angle * RADIANS_PER_DEGREE), y: len * Math.sin(angle * RADIANS_PER_DEGREE) };
}

/** The point of a circle at an "old" angle. */
export function getRoundPointOld(angle: number, radius: number, centre: Point): Point {
  return {
    x: centre.x + radius * Math.sin(angle * RADIANS_PER_DEGREE),
    y: centre.y - radius * Math.cos(angle * RADIANS_PER_DEGREE),
  };
}

/** The point of a circle at an angle. Without a centre, both coordinates are null. */
export function getRoundPointNew(angle: number, radius: number, centre?: Point | null): Point | { x: null; y: null } {
  if (!centre) return { x: null, y: null };
  const offset = angleAndLenByPoint(angle, radius);
  return { x: centre.x + offset.x, y: centre.y + offset.y };
}

/** Points anywhere in the rectangle that reaches as far from its middle to either side. */
export function randomPointByCenter(centre: Point, radiusX: number, radiusY: number, count = 1): Point[] {
  return Array.from({ length: count }, () => {
    const [x] = randomCountBySection(0, radiusX, 1, false);
    const [y] = randomCountBySection(0, radiusY, 1, false);
    return { x: centre.x + randomSigned(x), y: centre.y + randomSigned(y) };
  });
}

/** Evenly spaced points from p1 on; p2 is not among them. */
export function getPointArrBetweenTwoPoint(p1: Point, p2: Point, num: number): Point[] {
  const step = { x: (p2.x - p1.x) / num, y: (p2.y - p1.y) / num };
  return Array.from({ length: num }, (_, i) => ({ x: p1.x + i * step.x, y: p1.y + i * step.y }));
}

/** The vector from b to a. */
export function reverseVector(a: Point, b: Point, normalizing = false): Point {
  const vector = { x: a.x - b.x, y: a.y - b.y };
  const length = normalizing ? Math.hypot(vector.x, vector.y) : 1;
  return length ? { x: vector.x / length, y: vector.y / length } : vector;
}

const RADIANS_PER_DEGREE = Math.PI / 180;
