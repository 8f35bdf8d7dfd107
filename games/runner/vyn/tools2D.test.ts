/*
 * Tests the 2D tools for nodes, points and holes on small trees of boxes. The earlier tests
 * search, change or place children and then compare names, order and positions; the later ones cut
 * holes into a box and ask `isMaskedOut` about single points on both sides of an edge. The stage
 * and the pool are shared objects that outlive a test, so tests that depend on the stage's edges
 * fit it first.
 */
import { expect, test, vi } from 'vitest';
import { Box, pool, Script, stage } from '#engine';
import { addProperty, type NodeRecord } from './node';
import * as VynTools from './tools';

const { Draw, Node, Point } = VynTools;

/**
 * Scales and conversions give floating-point results, so coordinates are compared to within 0.005
 * rather than exactly.
 */
const at = (x: number, y: number) => ({ x: expect.closeTo(x), y: expect.closeTo(y) });

test('a child is found before deeper nodes', () => {
  const named = (name: string) => new Box().set({ name });
  const [root, arm] = [new Box(), named('arm')];
  const deep = arm.add(named('hand'));
  root.add(arm);
  expect(Node.findChild2D(root, 'hand')).toBe(deep);
  // This one is added after `arm` and is still found first: all direct children are compared
  // before the search goes deeper.
  const near = root.add(named('hand'));
  expect(Node.findChild2D(root, 'hand')).toBe(near);
});

// Each row ends with the names of the children still attached and visible, in order, and then
// those of the destroyed ones. Two of the four children are called "b", so a change by name has to
// reach both. Removal leaves the nodes alive, and an empty list of names to show hides nothing.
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
  // Keeps hold of children that leave the parent, so that the destroyed ones can still be found
  // afterwards.
  const children = [...'babc'].map((name) => parent.add(new Box().set({ name })));
  const names = (boxes: Box[]) => boxes.map(({ name }) => name).join('');
  change(parent);
  expect(names((parent.children as Box[]).filter(({ visible }) => visible))).toBe(shown);
  expect(names(children.filter((child) => child.destroyed))).toBe(destroyed);
});

test('positions are converted through the parent; a record keeps the first one', () => {
  stage.fit(576, 360, 640, 2);
  const parent = stage.add(new Box().set({ x: 100, scaleX: 2, scaleY: 2 }));
  const node: Box & { vyn?: NodeRecord } = parent.add(new Box().set({ x: 300, y: -5, width: 40, height: 20 }));
  const other = stage.add(new Box().set({ x: 553, y: 6 }));
  addProperty(node);
  Node.setTieByStage(node, true);
  // The first local point stays (300, -5) although the node has been moved since. Through the
  // parent it is 100 + 300 * 2 = 700 and -5 * 2 = -10 on the stage. The tie then brings the node
  // to 576 - 20 = 556 and 0 + 10 = 10, which keeps half its own width and height, unscaled, from
  // the edges.
  expect(node.vyn).toMatchObject({ fPoint: at(300, -5), fGPoint: at(700, -10), gPoint: at(556, 10) });
  // The node as seen from `other`: 556 - 553 = 3 and 10 - 6 = 4, which makes the distance below
  // exactly 5.
  expect(Point.getOtherLocal(node, other)).toEqual(at(3, 4));
  const onNear = vi.fn();
  const distances = () => [node.vyn?.getDisByNode(other), Node.checkTwoDistance(node, other, 5, onNear)];
  expect(distances()).toEqual([5, 5]);
  node.removeFromParent();
  // Without a parent there is no distance, and the callback isn't called a second time. The first
  // call shows that a distance equal to the limit counts as near.
  expect(distances()).toEqual([null, undefined]);
  expect(onNear).toHaveBeenCalledOnce();
});

test('a prefab that was returned to the pool is used again, with its script only once', () => {
  class Spin extends Script {}
  const parent = new Box();
  const create = () => Node.createPrefabByPool({ name: 'coin' }, parent, [3, 4], Spin, 7);
  const first = create();
  pool.release('coin', first);
  // The released node comes back once; the next call finds the pool empty and makes another, hence
  // two children in the end.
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
  // At the right, 100 - 20 / 2 = 90. The node is higher than its parent, so both edges can't be
  // kept; the upper one wins, with y = 120 / 2 = 60.
  expect(node).toMatchObject({ x: 90, y: 60 });
  node.x = -10;
  // At -10 the right edge of the 20 wide node still touches the stage's edge at 0; it has left
  // only beyond that.
  expect(Node.getISLeaveStage(node)).toBe(false);
  node.x = -10.5;
  expect(Node.getISLeaveStage(node)).toBe(true);
  parent.destroy();
});

test('lower nodes are drawn above the others, or the other way round', () => {
  const parent = new Box();
  const [low, high] = [90, 10].map((y) => parent.add(new Box().set({ y })));
  expect(Node.setChildZOrderByPosY(parent, true)).toEqual([high, low]);
  expect({ high: high.zOrder, low: low.zOrder }).toEqual({ high: 0, low: 1 });
  expect(Node.setChildZOrderByPosY(parent, true, true)).toEqual([low, high]);
  // The list runs from the lowest order to the highest. Reversed orders count from 1 instead of 0,
  // so `low` keeps its 1 while `high` goes from 0 to 2.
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
      // Without a third argument a call replaces the holes cut before, so only the second circle
      // is left.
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
  // Also after two calls there is a single child: the holes share one mask.
  expect(veil.children).toHaveLength(1);
});

test('holes add up on demand; the pivot of round corners shifts rectangles, but no circles', () => {
  const veil = new Box();
  const rect: VynTools.Draw.Rect = [10.5, 2.4, 30.5, 7.5];
  Draw.maskRect(veil, [rect]);
  Draw.maskRound(veil, [[50, 50, 10]], false);
  Draw.maskRectRound(veil, [[100, 100, 40, 20, 5]], false);
  // The caller's own array is rounded in place, with halves going up.
  expect(rect).toEqual([11, 2, 31, 8]);
  // Round corners set a pivot of half their size, (20, 10), on the shared mask. The first
  // rectangle thereby moves from (11, 2) to (-9, -8), so it covers (-5, -5) and no longer (25, 5).
  expect([veil.isMaskedOut(-5, -5), veil.isMaskedOut(25, 5), veil.isMaskedOut(100, 100)]).toEqual([true, false, true]);
  // The circle stays about (50, 50): the same point moved by the pivot, (32, 43), is not cut out.
  expect([veil.isMaskedOut(52, 53), veil.isMaskedOut(32, 43)]).toEqual([true, false]);
});

test('a piece of cake grows with its angle', () => {
  const cake = new Box().set({ width: 100, height: 100 });
  const pie = Draw.drawPieMask(cake, 0, 90);
  const gone = () => [cake.isMaskedOut(70, 70), cake.isMaskedOut(30, 70), cake.isMaskedOut(30, 30)];
  expect(gone()).toEqual([true, false, false]);
  // Writing the angle of the returned shape is enough to redraw the hole. The piece turns about
  // the middle, (50, 50), from the quarter with (70, 70) on to the one with (30, 70).
  pie.endAngle += 90;
  expect(gone()).toEqual([true, true, false]);
});
