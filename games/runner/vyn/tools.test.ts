/*
 * Pins down the helpers for lists, texts, numbers, rows and points with tables of inputs and
 * results. Where chance plays a part, `Math.random` is replaced by chosen draws, so that the
 * results and the number of draws can be checked exactly. The spies are taken off after each test,
 * since a fixed draw left behind would reach the tests that need real chance.
 */
import { afterEach, expect, test, vi } from 'vitest';
import * as VynTools from './tools';

const { Arr, Format, Num, ObjArray, Point } = VynTools;

afterEach(() => void vi.restoreAllMocks());

/** The results of `draw` for random numbers spread evenly from 0 to 1. */
function spread(draw: () => unknown): unknown[] {
  const random = vi.spyOn(Math, 'random');
  return Array.from({ length: 8 }, (_, i) => {
    // Takes the middle of each eighth: 0.0625, 0.1875 and so on up to 0.9375.
    random.mockReturnValue((i + 0.5) / 8);
    return draw();
  });
}

test.each([
  ['from 1 to 3', () => Num.randomOneInt(1, 3), [1, 1, 2, 2, 2, 2, 3, 3]],
  ['up to 2', () => Num.randomOneInt(2), [0, 0, 1, 1, 1, 1, 2, 2]],
  ['bounds the wrong way round', () => Num.randomOneBySection(2, 0, true), [0, 0, 1, 1, 1, 1, 2, 2]],
  ['a first pick', () => Arr.randomGetOut([1, 2, 3]), [1, 1, 2, 2, 2, 2, 3, 3].map((pick) => [pick])],
  ['one of a list', () => Arr.randomGetOne(['a', 'b', 'c']), ['a', 'a', 'b', 'b', 'b', 'b', 'c', 'c']],
])('the ends come half as often: %s', (_, draw, expected) => {
  // From 1 to 3 the draws stand for 1.125, 1.375, 1.625 up to 2.875. Rounded, two of them give 1,
  // four give 2 and two give 3, because an end has only half a unit that rounds to it.
  expect(spread(draw)).toEqual(expected);
});

/**
 * Sines and cosines leave tiny remainders, so points are compared closely and not exactly.
 */
const at = (x: number, y: number) => ({ x: expect.closeTo(x), y: expect.closeTo(y) });
const ORIGIN = { x: 0, y: 0 };

test.each<[string, () => unknown, draws: number[], expected: unknown]>([
  ['between bounds in either order', () => Num.randomOneBySection(5, 2), [0.5], 3.5],
  ['up to 0', () => Num.randomOneBySection(-4, 0), [0.25], -1],
  ['between 0 and 0', () => Num.randomOneBySection(0, 0, true), [0.9], 0],
  ['three different whole ones', () => Num.randomCountBySection(0, 9, 3), [0.8, 0.1, 0.8, 0.5], [7, 1, 5]],
  ['two real ones', () => Num.randomCountBySection(0, 9, 2, false), [0.5, 0.25], [4.5, 2.25]],
  ['one for a count of 0', () => Num.randomCountBySection(4, 0, 0, null), [0.6], [2]],
  ['of the default range, then its sign', () => Num.randomNumerical(null, [2, 4], true), [0.5, 0.9], -3],
  ['two ways, then two signs', () => Point.randomPointByCenter(ORIGIN, 8, 4), [0.5, 0.25, 0.9, 0.1], [at(-4, 1)]],
  ['picks in the order drawn', () => Arr.randomGetOutNewArr(['a', 'b', 'c'], 3), [0.9, 0.1, 0.5], ['c', 'a', 'b']],
])('random numbers: %s', (_, draw, draws, expected) => {
  const random = vi.spyOn(Math, 'random');
  for (const number of draws) random.mockReturnValueOnce(number);
  expect(draw()).toEqual(expected);
  // The count matters as much as the result: one draw more or less would shift the meaning of all
  // that follow.
  expect(random).toHaveBeenCalledTimes(draws.length);
});

// The turned point is (3, 1) around (1, 1): its offset (2, 0) becomes (0, 2), which gives (1, 3).
// The way of length 1 runs from the second point to the first: (3, 4) divided by 5. Two equal
// points have no direction and give zeros, not NaN.
test.each<[string, unknown, unknown]>([
  ['numbers in words', [0, 1, 10, 11, 1.5].map(Format.numberConvertedtoChinese), ['', '一', '十', '', '']],
  ['sums as texts', ['20', ' 1.5 ', '', 'x'].map((text) => Format.strAddNum(text, 20)), ['40', '21.5', '20', 'NaN']],
  ['a sum as a number', Format.NumAddStr(1, '20'), 21],
  ['a direction', Point.getNPointByAngle(90), at(0, 1)],
  ['a way', Point.angleAndLenByPoint(180, 3), at(-3, 0)],
  ['a point turned clockwise', Point.dotRotatePoint(1, 1, 3, 1, 90), at(1, 3)],
  ['a circle without a centre', Point.getRoundPointNew(90, 10), { x: null, y: null }],
  ['points between two', Point.getPointArrBetweenTwoPoint(ORIGIN, { x: 4, y: 8 }, 2), [at(0, 0), at(2, 4)]],
  ['a way of length 1', Point.reverseVector({ x: 4, y: 5 }, { x: 1, y: 1 }, true), at(0.6, 0.8)],
  ['no way', Point.reverseVector(ORIGIN, ORIGIN, true), ORIGIN],
  ['a curve of no points', Point.createBezierPoints([ORIGIN], 0), []],
])('%s', (_, result, expected) => {
  expect(result).toEqual(expected);
});

// Numbers are drawn until enough different ones are found, so the count has to be capped at how
// many exist: three whole ones from 0 to 2, a single one from 0 to 0. Chance is real here, hence
// the sorting.
test('more different numbers than there are don’t hang the game', () => {
  expect(Num.randomCountBySection(0, 2, 9).sort()).toEqual([0, 1, 2]);
  expect(Num.randomCountBySection(0, 0, 9, false)).toEqual([0]);
});

// The unit is chosen before rounding, so 999,999 becomes 1000k and does not move up a unit. Below
// 1000 the decimals are ignored and halves round upwards, which turns -2.5 into -2. Negative
// numbers get no unit.
test.each([
  [1500, 0, '2k'],
  [1500, 1, '1.5k'],
  [999.5, 0, '1000'],
  [2.5e12, 1, '2.5t'],
  [999_999, 0, '1000k'],
  [3e27, 0, '3ae'],
  [-2.5, 1, '-2'],
  [-5000, 0, '-5000'],
])('%d is written short', (value, decimals, text) => {
  expect(Format.formatNumber(value, decimals)).toBe(text);
});

// The old angle jumps between left, 270, and up and to the left, -45, so neighbouring directions
// can lie far apart in number. Along x the other function gives 360, not 0.
test.each([
  ['up', Point.angleByPointOld(0, 1), 0],
  ['right', Point.angleByPointOld(-1, 0), 90],
  ['down', Point.angleByPointOld(0, -1), 180],
  ['left', Point.angleByPointOld(1, 0), 270],
  ['up and to the left', Point.angleByPointOld(1, 1), -45],
  ['along x', Point.getAngleByPoint(1, 0), 360],
  ['along y', Point.getAngleByPoint(0, 1), 90],
])('angle %s', (_, angle, expected) => {
  expect(angle).toBeCloseTo(expected);
});

// With radius 10 around (5, 5), 90 degrees from the top is the right end (15, 5), while 90 degrees
// from the right is (5, 15).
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
  // Four points stand at 0, 1/4, 2/4 and 3/4 of the curve. Two anchors give 8t, so 0, 2, 4, 6;
  // three give 16t², so 0, 1, 4, 9.
  expect(xs([0, 8])).toEqual([0, 2, 4, 6]);
  expect(xs([0, 0, 16])).toEqual([0, 1, 4, 9]);
});

// Rows keep their values as they were: '100' is compared as a number but stays a text.
test('rows are sorted as numbers where they read as numbers', () => {
  const sorted = (values: unknown[]) =>
    ObjArray.sortByProperty(
      values.map((v) => ({ v })),
      'v',
    ).map(({ v }) => v);
  expect(sorted([10, 9, '100'])).toEqual([9, 10, '100']);
  expect(sorted(['b', 'a', '10'])).toEqual(['10', 'a', 'b']);
});

// The helpers differ in how they compare. Taking out values and matching rows between two lists
// treat 1 and '1' as equal; `unique01` and `uniqueByProPerty` keep them apart. `unique01` also
// keeps every NaN, as NaN never equals itself, while `unique03` keeps one. Shared values come once
// for each list that holds them, hence [2, 2].
test.each<[string, unknown, unknown]>([
  ['sorted by text', Arr.unique02([10, 9, 1, 9]), [1, 10, 9]],
  ['taken out, whatever their kind', Arr.oneExcludeOtherOne([1, 2, 3, 2], ['2']), [1, 3]],
  [
    'shared by all lists',
    Arr.moreExclude([
      [1, 2],
      [2, 3],
    ]),
    [2, 2],
  ],
  [
    'not shared',
    Arr.moreExclude(
      [
        [1, 2],
        [2, 3],
      ],
      true,
    ),
    [1, 3],
  ],
  ['the larger first', Arr.sort([2, 10, 1], true), [10, 2, 1]],
  ['strictly different', Arr.unique01([1, '1', 1, Number.NaN, Number.NaN]), [1, '1', Number.NaN, Number.NaN]],
  ['different, with no number only once', Arr.unique03([2, Number.NaN, 2, Number.NaN]), [2, Number.NaN]],
  ['one of none', Arr.randomGetOne([]), undefined],
  ['rows that are new', ObjArray.getDiffProByTwoArr([{ a: 1 }, { a: 2 }], [{ a: '1' }], 'a'), [{ a: 2 }]],
  ['rows that are known', ObjArray.identicalPropertyObjArr([{ a: 1 }, { a: 2 }], [{ a: '1' }], 'a'), [{ a: 1 }]],
  ['rows that differ', ObjArray.uniqueByProPerty([{ a: 1 }, { a: '1' }, { a: 1 }], 'a'), [{ a: 1 }, { a: '1' }]],
  ['values that are something', ObjArray.getArrByValue([{ a: 0 }, { a: 3 }, {}, { a: '' }], 'a'), [3]],
  ['more than there are', Arr.randomGetOut([1, 2, 3], 4), undefined],
  ['changed where there was something', ObjArray.modifyProValue([{ a: 5 }, { a: 0 }], 'a', 1), [{ a: 1 }, { a: 0 }]],
])('lists: %s', (_, result, expected) => {
  expect(result).toEqual(expected);
});

test('a copy has lists and records of its own; the elements of its lists are shared', () => {
  const row = { list: [{ a: 1 }], record: { list: [2] } };
  const [copy] = ObjArray.arrCopy([row]);
  expect(copy).toEqual(row);
  // The last entry is the limit of the copy: a change to a record inside a copied list shows in
  // the source row too.
  const shared = [copy.list === row.list, copy.record.list === row.record.list, copy.list[0] === row.list[0]];
  expect(shared).toEqual([false, false, true]);
});

test('rows get their missing fields from the row with their key, and nothing without a key', () => {
  const [shipped, stored] = [[1, 2].map((ID) => ({ ID, a: ID, b: ID })), [{ ID: 2, a: null }, { ID: 3 }]];
  // Without a key this call must leave `stored` alone; the next one does the filling, in place.
  ObjArray.mergeObjArr1ToObjArr2ByPro(shipped, stored);
  ObjArray.mergeObjArr1ToObjArr2ByPro(shipped, stored, 'ID');
  // A null counts as present, so `a` stays null and only `b` is filled in. The row with ID 3 has
  // no partner and stays as it is.
  expect(stored).toEqual([{ ID: 2, a: null, b: 2 }, { ID: 3 }]);
});
