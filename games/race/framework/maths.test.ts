/*
 * Checks the race's arithmetic: angle steps, weighted choices, damped motion, the order of
 * rotations and lookups in keyed curves. The curve tests pass their hints by hand, so they fix
 * both the value a lookup returns and the place where the next search may start.
 */
import { expect, test, vi } from 'vitest';
import { Quaternion, Vector3 } from '#engine';
import { WKQuaternionCurve, WKSimpleCurve } from './keyedCurves';
import { MathEx } from './mathEx';
import { QuaternionEx } from './quaternionEx';
import { Vector3Ex } from './vector3Ex';

// The calls run while the table is built. From 350 to 10 the difference of -340 wraps to 20.
test.each([
  ['350 to 10', MathEx.DeltaAngle(350, 10), 20],
  ['10 to 350', MathEx.DeltaAngle(10, 350), -20],
  ['0 to 180', MathEx.DeltaAngle(0, 180), 180],
  ['a step past the target', MathEx.MoveTowards(0, 2, 3), 2],
  ['a step back', MathEx.MoveTowards(0, -10, 3), -3],
  ['a turn over 360', MathEx.MoveTowardsAngle(350, 10, 30), 10],
  ['bounds in the wrong order', MathEx.Clamp(5, 10, 0), 10],
  ['digits of a fraction', MathEx.GetNumCount(0.5), 1],
  ['opposite vectors', Vector3Ex.SignedAngle(Vector3Ex.up, Vector3Ex.down, Vector3Ex.forward), 0],
])('%s', (_, result, expected) => {
  expect(result).toBe(expected);
});

test('an item of weight 0 is only chosen when there is no other weight', () => {
  expect(MathEx.RandomFromWithWeight(['a', 'b', 'c'], [0, 5, 0])).toBe('b');
  expect(MathEx.RandomFromWithWeight(['a', 'b', 'c'], [0, 0, 0])).toBe('c');
  expect(MathEx.RandomFromWithWeight([], [])).toBeNull();
});

test('a damped approach arrives without passing its target', () => {
  const [target, velocity] = [new Vector3(0, 30, 0), new Vector3()];
  let at = new Vector3();
  for (let i = 0; i < 60; i += 1) {
    at = Vector3Ex.SmoothDamp(at, target, velocity, 0.03, 1e10, 1 / 60);
    expect(at.y).toBeLessThanOrEqual(30);
  }
  expect(at.y).toBeCloseTo(30);
});

test('a rotation about two axes turns about x first', () => {
  // Up turns about x to (0, 0, 1), then about y to (1, 0, 0); y first would leave x at 0. Only two
  // digits are compared because `Deg2Rad` is rounded.
  const turned = QuaternionEx.Multiply(QuaternionEx.FromEulerAngle(90, 90, 0), Vector3Ex.up);
  expect(turned.x).toBeCloseTo(1, 2);
});

test('a curve finds keys from the hint on, and says where the next search may start', () => {
  const curve = new WKSimpleCurve();
  for (const [key, value] of [
    [0.5, 0],
    [0, 10],
    [1, 40],
    [0.5, 20],
  ])
    curve.SetKey(key, value);
  expect([0.75, 0.5, 0, -0.1, 1.2, 1].map((key) => curve.Evaluate(key, 0))).toEqual([
    [0, 30],
    [0, 20],
    [-1, 10],
    [0, 10],
    [1, 40],
    [1, 40],
  ]);
  // A hint of 1 still searches from the first key, but 2 starts at key 0.5 and can't meet 0.25,
  // which logs an error and gives zeros.
  expect(curve.Evaluate(0.25, 1)).toEqual([-1, 15]);
  const log = vi.spyOn(console, 'error').mockReturnValue();
  expect(curve.Evaluate(0.25, 2)).toEqual([0, 0]);
  expect(log.mock.lastCall?.pop()).toBe('插值失败progress:0.25');
});

test('rotations are searched from the hint itself', () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const curve = new WKQuaternionCurve();
  const half = QuaternionEx.FromEulerAngle(0, 90, 0);
  for (const key of [0, 0.5, 1]) curve.SetKey(key, key ? half : new Quaternion());
  expect(curve.Evaluate(0.75, 1)).toEqual(half);
  // Hint 1 already skips key 0 here, so the lookup fails and gives the identity rotation.
  expect(curve.Evaluate(0.25, 1)).toEqual(new Quaternion());
});
