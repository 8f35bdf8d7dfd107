import { afterEach, expect, test, vi } from 'vitest';
import { Box } from '../../../engine/screen/box';
import { stage } from '../../../engine/screen/stage';
import { Node3D } from '../../../engine/world/node3d';
import * as VynTools from './tools';

const { Arr, D3, Draw, Format, Node, NodeData, Num, ObjArray, Point } = VynTools;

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
  ['more than there are', Arr.randomGetOut([1, 2, 3], 4), undefined],
  ['changed where there was something', ObjArray.modifyProValue([{ a: 5 }, { a: 0 }], 'a', 1), [{ a: 1 }, { a: 0 }]],
])('lists: %s', (_, result, expected) => {
  expect(result).toEqual(expected);
});

test('nodes are kept inside their parents, and seen to leave the stage', () => {
  stage.fit(576, 360, 640, 2);
  const parent = stage.add(Object.assign(new Box(), { width: 100, height: 100 }));
  const node = parent.add(Object.assign(new Box(), { x: 95, y: 3, width: 20, height: 120 }));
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
  const [low, high] = [90, 10].map((y) => parent.add(Object.assign(new Box(), { y })));
  expect(Node.setChildZOrderByPosY(parent, true)).toEqual([high, low]);
  expect([high.zOrder, low.zOrder]).toEqual([0, 1]);
  expect(Node.setChildZOrderByPosY(parent, true, true)).toEqual([low, high]);
  expect([high.zOrder, low.zOrder]).toEqual([2, 1]);
});

test('3D nodes are kept within a distance', () => {
  const node = new Node3D();
  node.position.set(0, 0, 6);
  expect(D3.getMaximumDistanceLimit({ x: 0, y: 0, z: 1 }, node, 6)).toBeUndefined();
  expect(D3.getMaximumDistanceLimit({ x: 0, y: 0, z: 1 }, node, 2)).toMatchObject({ x: 0, y: 0, z: 3 });
  expect(D3.getTwoNodeDistance(node, new Node3D())).toBe(3);
});

test('3D nodes are written as the road table has them', () => {
  const segment = Object.assign(new Node3D(), { name: 'Road_011' });
  const bubble = segment.add(Object.assign(new Node3D(), { name: 'paopao01 (1)', active: false }));
  bubble.add(new Node3D());
  bubble.position.set(8, 0, -0.5);
  bubble.angles.y = 230;
  expect(NodeData.recordsOf([segment, new Node3D()])).toBe(
    '{"RECORDS":[{"name":"Road_011","childData":[{"name":"paopao01 (1)","active":false,"data":{' +
      '"localPositionX":8,"localPositionY":0,"localPositionZ":-0.5,' +
      '"localRotationEulerX":0,"localRotationEulerY":230,"localRotationEulerZ":0,' +
      '"localScaleX":1,"localScaleY":1,"localScaleZ":1}}]},{"name":"","childData":[]}]}',
  );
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
  const veil = Object.assign(new Box(), { width: 200, height: 200 });
  cut(veil);
  expect(inside.map(([x, y]) => veil.isCutOff(x, y))).not.toContain(false);
  expect(outside.map(([x, y]) => veil.isCutOff(x, y))).not.toContain(true);
  expect(veil.children).toHaveLength(1);
});
