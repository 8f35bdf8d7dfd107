import { Vector3 } from 'three';
import type { Body } from './body';

/** Whether two bodies touched during the last step, each having moved in a straight line. */
export function sweptOverlap(a: Body, b: Body): boolean {
  const maxDistance = a.boundingRadius + b.boundingRadius + a.distance + b.distance;
  if (a.center.distanceToSquared(b.center) > maxDistance * maxDistance) return false; // the usual case
  motion.subVectors(b.motion, a.motion);
  offset.subVectors(b.center, a.center).sub(motion);
  return testAxes(a, b);
}

/** The time when the last `sweptOverlap` began, as a fraction of the step; 0 for bodies that touched from its start. */
export function timeOfImpact(): number {
  return interval[0];
}

/** Whether two bodies touch where they are now. */
export function overlaps(a: Body, b: Body): boolean {
  motion.set(0, 0, 0);
  offset.subVectors(b.center, a.center);
  return testAxes(a, b);
}

/** The offset from a to b at the start of the step, and their relative motion. */
const offset = new Vector3();
const motion = new Vector3();
/** The time in which their projections overlap on every axis tested so far, in fractions of the step. */
const interval = new Float64Array(2); // a typed array, since module variables would box their floats

function testAxes(a: Body, b: Body): boolean {
  if (offset.length() > a.boundingRadius + b.boundingRadius + motion.length()) return false;
  interval[0] = 0;
  interval[1] = 1;
  for (const axis of AXES) if (!overlapOnAxis(axis, a, b)) return false;
  for (const halfAxis of a.halfAxes) if (!overlapOnAxis(halfAxis, a, b)) return false;
  for (const halfAxis of b.halfAxes) if (!overlapOnAxis(halfAxis, a, b)) return false;
  if (a.radius || b.radius) return sphereReaches(a, b);
  for (const axisOfA of a.halfAxes) {
    for (const axisOfB of b.halfAxes) if (!overlapOnAxis(cross.crossVectors(axisOfA, axisOfB), a, b)) return false;
  }
  return true;
}

/** The separating axis test: narrows `interval` to the time in which the projections overlap on this axis. */
function overlapOnAxis(axis: Vector3, a: Body, b: Body): boolean {
  const length = axis.length();
  if (length < 1e-6) return true;
  const extent = projectedRadius(a, axis) + projectedRadius(b, axis) + (a.radius + b.radius) * length;
  const from = offset.dot(axis);
  const speed = motion.dot(axis);
  if (Math.abs(speed) < 1e-9) return Math.abs(from) <= extent;
  const first = (-Math.sign(speed) * extent - from) / speed;
  interval[0] = Math.max(interval[0], first);
  interval[1] = Math.min(interval[1], first + (2 * extent) / Math.abs(speed));
  return interval[0] <= interval[1];
}

function projectedRadius({ halfAxes }: Body, axis: Vector3): number {
  return Math.abs(halfAxes[0].dot(axis)) + Math.abs(halfAxes[1].dot(axis)) + Math.abs(halfAxes[2].dot(axis));
}

/** Searches `interval` for the least distance (ternary search). One of the two bodies is a sphere. */
function sphereReaches(a: Body, b: Body): boolean {
  const box = a.radius ? b : a;
  let [from, to] = interval;
  for (let i = 0; i < 16; i += 1) {
    const third = (to - from) / 3;
    if (distance(box, from + third) < distance(box, to - third)) to -= third;
    else from += third;
  }
  return distance(box, (from + to) / 2) <= a.radius + b.radius;
}

/** The distance from the sphere's centre to the box. */
function distance({ halfAxes }: Body, time: number): number {
  remainder.copy(offset).addScaledVector(motion, time);
  point.copy(remainder);
  for (const halfAxis of halfAxes) {
    const fraction = point.dot(halfAxis) / (halfAxis.lengthSq() || 1);
    remainder.addScaledVector(halfAxis, -Math.min(Math.max(fraction, -1), 1));
  }
  return remainder.length();
}

const AXES = [new Vector3(1, 0, 0), new Vector3(0, 1, 0), new Vector3(0, 0, 1)];
const cross = new Vector3();
const remainder = new Vector3();
const point = new Vector3();
