import { afterEach, expect, test, vi } from 'vitest';
import { Box } from '../../../engine/screen/box';
import * as VynTools from './tools';

const { Arr, Format, Node, Num, ObjArray, Point } = VynTools;

afterEach(() => void vi.restoreAllMocks());

/** All that comes of numbers spread evenly from 0 to 1. */
function spread(draw: () => unknown): unknown[] {
  const random = vi.spyOn(Math, 'random');
  return Array.from({ length: 8 }, (_, i) => {
    random.mockReturnValue((i + 0.5) / 8);
    return draw();
  });
}

test.each([
  ['from 1 to 3', () => Num.randomOneInt(1, 3), [1, 1, 2, 2, 2, 2, 3, 3]],
  ['up to 2', () => Num.randomOneInt(2), [0, 0, 1, 1, 1, 1, 2, 2]],
  ['bounds the wrong way round', () => Num.randomOneBySection(2, 0, true), [0, 0, 1, 1, 1, 1, 2, 2]],
  ['one of a list', () => Arr.randomGetOne(['a', 'b', 'c']), ['a', 'a', 'b', 'b', 'b', 'b', 'c', 'c']],
])('the ends come half as often: %s', (_, draw, expected) => {
  expect(spread(draw)).toEqual(expected);
});

test('more different numbers than there are don’t hang the game', () => {
  expect(Num.randomCountBySection(0, 2, 9).sort()).toEqual([0, 1, 2]);
  expect(Num.randomCountBySection(0, 0, 9, false)).toEqual([0]);
});

test.each([
  [1500, 0, '2k'],
  [1500, 1, '1.5k'],
  [999.5, 0, '1000'],
  [2.5e12, 1, '2.5t'],
  [-5000, 0, '-5000'],
])('%d is written short', (value, decimals, text) => {
  expect(Format.formatNumber(value, decimals)).toBe(text);
});

test.each([
  ['up', Point.angleByPointOld(0, 1), 0],
  ['right', Point.angleByPointOld(-1, 0), 90],
  ['down', Point.angleByPointOld(0, -1), 180],
  ['left', Point.angleByPointOld(1, 0), 270],
  ['along x', Point.getAngleByPoint(1, 0), 360],
  ['along y', Point.getAngleByPoint(0, 1), 90],
])('angle %s', (_, angle, expected) => {
  expect(angle).toBeCloseTo(expected);
});

test('points of a circle begin at its top or at its right', () => {
  const centre = { x: 5, y: 5 };
  expect(Point.getRoundPointOld(90, 10, centre)).toMatchObject({ x: 15, y: expect.closeTo(5) });
  expect(Point.getRoundPointNew(90, 10, centre)).toMatchObject({ x: expect.closeTo(5), y: 15 });
});

test('a curve begins at its first anchor and stops short of its last', () => {
  const xs = (anchors: number[]) =>
    Point.createBezierPoints(
      anchors.map((x) => ({ x, y: 0 })),
      4,
    ).map(({ x }) => x);
  expect(xs([0, 8])).toEqual([0, 2, 4, 6]);
  expect(xs([0, 0, 16])).toEqual([0, 1, 4, 9]);
});

test('a child is found before what lies deeper', () => {
  const named = (name: string) => Object.assign(new Box(), { name });
  const [root, arm] = [new Box(), named('arm')];
  const deep = arm.add(named('hand'));
  root.add(arm);
  expect(Node.findChild2D(root, 'hand')).toBe(deep);
  const near = root.add(named('hand'));
  expect(Node.findChild2D(root, 'hand')).toBe(near);
});

test('rows are sorted as numbers where they read as numbers', () => {
  const sorted = (values: unknown[]) =>
    ObjArray.sortByProperty(
      values.map((v) => ({ v })),
      'v',
    ).map(({ v }) => v);
  expect(sorted([10, 9, '100'])).toEqual([9, 10, '100']);
  expect(sorted(['b', 'a', '10'])).toEqual(['10', 'a', 'b']);
});
