import { afterEach, expect, test, vi } from 'vitest';
import { Box, pool, Script, stage } from '#engine';
import { addProperty, type NodeRecord } from './node';
import * as VynTools from './tools';

const { Arr, Draw, Format, Node, Num, ObjArray, Point } = VynTools;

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
  ['a first pick', () => Arr.randomGetOut([1, 2, 3]), [1, 1, 2, 2, 2, 2, 3, 3].map((pick) => [pick])],
  ['one of a list', () => Arr.randomGetOne(['a', 'b', 'c']), ['a', 'a', 'b', 'b', 'b', 'b', 'c', 'c']],
])('the ends come half as often: %s', (_, draw, expected) => {
  expect(spread(draw)).toEqual(expected);
});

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
  expect(random).toHaveBeenCalledTimes(draws.length);
});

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

test('more different numbers than there are don’t hang the game', () => {
  expect(Num.randomCountBySection(0, 2, 9).sort()).toEqual([0, 1, 2]);
  expect(Num.randomCountBySection(0, 0, 9, false)).toEqual([0]);
});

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
  const named = (name: string) => new Box().set({ name });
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

test('a copy has lists and records of its own; what lies in its lists is shared', () => {
  const row = { list: [{ a: 1 }], record: { list: [2] } };
  const [copy] = ObjArray.arrCopy([row]);
  expect(copy).toEqual(row);
  const shared = [copy.list === row.list, copy.record.list === row.record.list, copy.list[0] === row.list[0]];
  expect(shared).toEqual([false, false, true]);
});

test('rows get what they lack from the row with their key, and nothing without a key', () => {
  const [shipped, stored] = [[1, 2].map((ID) => ({ ID, a: ID, b: ID })), [{ ID: 2, a: null }, { ID: 3 }]];
  ObjArray.mergeObjArr1ToObjArr2ByPro(shipped, stored);
  ObjArray.mergeObjArr1ToObjArr2ByPro(shipped, stored, 'ID');
  expect(stored).toEqual([{ ID: 2, a: null, b: 2 }, { ID: 3 }]);
});

test.each<[string, (parent: Box) => unknown, shown: string, destroyed?: string]>([
  ['reversed', Node.setChildrenReverseZOrder, 'cbab'],
  ['two names shown', (parent) => Node.showExcludedChild2D(parent, ['a', 'c']), 'ac'],
  ['one name hidden', (parent) => Node.showExcludedChild2D(parent, ['a'], false), 'bbc'],
  ['no name shown', (parent) => Node.showExcludedChild2D(parent, []), 'babc'],
  ['one name removed', (parent) => Node.removeOneChildren(parent, 'b'), 'ac'],
  ['one name destroyed', (parent) => Node.destroyOneChildren(parent, 'b'), 'ac', 'bb'],
  ['all removed', Node.removeAllChildren, ''],
  ['all destroyed', Node.destroyAllChildren, '', 'babc'],
])('children: %s', (_, change, shown, destroyed = '') => {
  const parent = new Box();
  const children = [...'babc'].map((name) => parent.add(new Box().set({ name })));
  const names = (boxes: Box[]) => boxes.map(({ name }) => name).join('');
  change(parent);
  expect(names((parent.children as Box[]).filter(({ visible }) => visible))).toBe(shown);
  expect(names(children.filter((child) => child.destroyed))).toBe(destroyed);
});

test('places are reckoned through the parent; a record keeps the first one', () => {
  stage.fit(576, 360, 640, 2);
  const parent = stage.add(new Box().set({ x: 100, scaleX: 2, scaleY: 2 }));
  const node: Box & { vyn?: NodeRecord } = parent.add(new Box().set({ x: 300, y: -5, width: 40, height: 20 }));
  const other = stage.add(new Box().set({ x: 553, y: 6 }));
  addProperty(node);
  Node.setTieByStage(node, true);
  expect(node.vyn).toMatchObject({ fPoint: at(300, -5), fGPoint: at(700, -10), gPoint: at(556, 10) });
  expect(Point.getOtherLocal(node, other)).toEqual(at(3, 4));
  const onNear = vi.fn();
  const distances = () => [node.vyn?.getDisByNode(other), Node.checkTwoDistance(node, other, 5, onNear)];
  expect(distances()).toEqual([5, 5]);
  node.removeFromParent();
  expect(distances()).toEqual([null, undefined]);
  expect(onNear).toHaveBeenCalledOnce();
});

test('a prefab that was given back comes again, with its script only once', () => {
  class Spin extends Script {}
  const parent = new Box();
  const create = () => Node.createPrefabByPool({ name: 'coin' }, parent, [3, 4], Spin, 7);
  const first = create();
  pool.release('coin', first);
  expect(create() === first).toBe(true);
  expect(create() === first).toBe(false);
  expect(first).toMatchObject({ name: 'coin', zOrder: 7, scripts: { length: 1 }, vyn: { fPoint: at(3, 4) } });
  expect(parent.children).toHaveLength(2);
});

test('nodes are kept inside their parents, and seen to leave the stage', () => {
  stage.fit(576, 360, 640, 2);
  const parent = stage.add(new Box().set({ width: 100, height: 100 }));
  const node = parent.add(new Box().set({ x: 95, y: 3, width: 20, height: 120 }));
  Node.setTieByParent(node);
  expect(node).toMatchObject({ x: 90, y: 60 });
  node.x = -10;
  expect(Node.getISLeaveStage(node)).toBe(false);
  node.x = -10.5;
  expect(Node.getISLeaveStage(node)).toBe(true);
  parent.destroy();
});

test('the lower a node stands, the higher it lies, or the other way round', () => {
  const parent = new Box();
  const [low, high] = [90, 10].map((y) => parent.add(new Box().set({ y })));
  expect(Node.setChildZOrderByPosY(parent, true)).toEqual([high, low]);
  expect({ high: high.zOrder, low: low.zOrder }).toEqual({ high: 0, low: 1 });
  expect(Node.setChildZOrderByPosY(parent, true, true)).toEqual([low, high]);
  expect({ high: high.zOrder, low: low.zOrder }).toEqual({ high: 2, low: 1 });
});

test.each<[string, (veil: Box) => void, inside: [number, number][], outside: [number, number][]]>([
  [
    'a rectangle',
    (veil) => Draw.maskRect(veil, [[100.4, 100, 40, 20]]),
    [
      [101, 101],
      [139, 119],
    ],
    [
      [99, 101],
      [141, 101],
    ],
  ],
  [
    'one with round corners, about its middle',
    (veil) => Draw.maskRectRound(veil, [[100, 100, 40, 20, 5]]),
    [[81, 100]],
    [
      [121, 100],
      [100, 111],
    ],
  ],
  [
    'a new circle in place of an old one',
    (veil) => {
      Draw.maskRound(veil, [[50, 50, 10]]);
      Draw.maskRound(veil, [[150, 50, 10]]);
    },
    [[150, 50]],
    [[50, 50]],
  ],
])('a hole in a veil: %s', (_, cut, inside, outside) => {
  const veil = new Box().set({ width: 200, height: 200 });
  cut(veil);
  expect(inside.map(([x, y]) => veil.isMaskedOut(x, y))).not.toContain(false);
  expect(outside.map(([x, y]) => veil.isMaskedOut(x, y))).not.toContain(true);
  expect(veil.children).toHaveLength(1);
});

test('holes add up on demand; the pivot of round corners shifts rectangles, but no circles', () => {
  const veil = new Box();
  const rect: VynTools.Draw.Rect = [10.5, 2.4, 30.5, 7.5];
  Draw.maskRect(veil, [rect]);
  Draw.maskRound(veil, [[50, 50, 10]], false);
  Draw.maskRectRound(veil, [[100, 100, 40, 20, 5]], false);
  expect(rect).toEqual([11, 2, 31, 8]);
  expect([veil.isMaskedOut(-5, -5), veil.isMaskedOut(25, 5), veil.isMaskedOut(100, 100)]).toEqual([true, false, true]);
  expect([veil.isMaskedOut(52, 53), veil.isMaskedOut(32, 43)]).toEqual([true, false]);
});

test('a piece of cake grows with its angle', () => {
  const cake = new Box().set({ width: 100, height: 100 });
  const pie = Draw.drawPieMask(cake, 0, 90);
  const gone = () => [cake.isMaskedOut(70, 70), cake.isMaskedOut(30, 70), cake.isMaskedOut(30, 30)];
  expect(gone()).toEqual([true, false, false]);
  pie.endAngle += 90;
  expect(gone()).toEqual([true, true, false]);
});
