import { Vector3 } from 'three';
import type { Body } from './body';

/** Whether two bodies met in the last step, both having gone straight. */
export function meet(a: Body, b: Body): boolean {
  const far = a.reach + b.reach + a.stride + b.stride;
  if (a.middle.distanceToSquared(b.middle) > far * far) return false; // nearly all are
  way.subVectors(b.way, a.way);
  gap.subVectors(b.middle, a.middle).sub(way);
  return search(a, b);
}

/** When those that met last did so, as a part of the step; 0 for who touched from its start. */
export function meetingTime(): number {
  return span[0];
}

/** Whether two bodies touch where they are now. */
export function touches(a: Body, b: Body): boolean {
  way.set(0, 0, 0);
  gap.subVectors(b.middle, a.middle);
  return search(a, b);
}

/** From a to b at the start of the step, and how that changes. */
const gap = new Vector3();
const way = new Vector3();
/** The part of the step in which their shadows have overlapped on every axis so far. */
const span = new Float64Array(2); // a list, since numbers in variables would be made anew each time

function search(a: Body, b: Body): boolean {
  if (gap.length() > a.reach + b.reach + way.length()) return false;
  span[0] = 0;
  span[1] = 1;
  for (const axis of AXES) if (!overlap(axis, a, b)) return false;
  for (const edge of a.edges) if (!overlap(edge, a, b)) return false;
  for (const edge of b.edges) if (!overlap(edge, a, b)) return false;
  if (a.radius || b.radius) return isNear(a, b);
  for (const own of a.edges) {
    for (const other of b.edges) if (!overlap(cross.crossVectors(own, other), a, b)) return false;
  }
  return true;
}

/** Bodies with flat sides touch while their shadows overlap on each of these axes. */
function overlap(axis: Vector3, a: Body, b: Body): boolean {
  const length = axis.length();
  if (length < 1e-6) return true;
  const reach = shadow(a, axis) + shadow(b, axis) + (a.radius + b.radius) * length;
  const from = gap.dot(axis);
  const speed = way.dot(axis);
  if (Math.abs(speed) < 1e-9) return Math.abs(from) <= reach;
  const first = (-Math.sign(speed) * reach - from) / speed;
  span[0] = Math.max(span[0], first);
  span[1] = Math.min(span[1], first + (2 * reach) / Math.abs(speed));
  return span[0] <= span[1];
}

function shadow({ edges }: Body, axis: Vector3): number {
  return Math.abs(edges[0].dot(axis)) + Math.abs(edges[1].dot(axis)) + Math.abs(edges[2].dot(axis));
}

/** The distance falls, then rises: closes in on where it is least. One of the two is a ball. */
function isNear(a: Body, b: Body): boolean {
  const box = a.radius ? b : a;
  let [from, to] = span;
  for (let i = 0; i < 16; i += 1) {
    const third = (to - from) / 3;
    if (distance(box, from + third) < distance(box, to - third)) to -= third;
    else from += third;
  }
  return distance(box, (from + to) / 2) <= a.radius + b.radius;
}

/** From the ball's middle to the box. */
function distance({ edges }: Body, time: number): number {
  rest.copy(gap).addScaledVector(way, time);
  point.copy(rest);
  for (const edge of edges) {
    const part = point.dot(edge) / (edge.lengthSq() || 1);
    rest.addScaledVector(edge, -Math.min(Math.max(part, -1), 1));
  }
  return rest.length();
}

const AXES = [new Vector3(1, 0, 0), new Vector3(0, 1, 0), new Vector3(0, 0, 1)];
const cross = new Vector3();
const rest = new Vector3();
const point = new Vector3();
