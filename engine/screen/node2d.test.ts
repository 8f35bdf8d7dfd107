/*
 * Checks the geometry of boxes by its outcome: where constraints, anchors and scales put them, the
 * order in which siblings are drawn, and the conversion of points to the stage and back. The tests
 * build small trees with the `box` helper and read the results right after a change. No frame has
 * to pass in between, because the setters update position and order at once.
 */
import { expect, test } from 'vitest';
import { Box } from './box';

/**
 * Adds the box to its parent before setting the fields, so the setters of constraints and z-order
 * run with the parent in place.
 */
function box(fields: Partial<Box>, parent?: Box): Box {
  const made = new Box();
  parent?.add(made);
  return made.set(fields);
}

test.each<[string, Partial<Box>, number[]]>([
  ['the left side', { left: 10 }, [10, 0, 100, 50]],
  ['the bottom', { bottom: 20 }, [0, 330, 100, 50]],
  ['both sides', { left: 10, right: 30, top: 0, bottom: 0 }, [10, 0, 160, 400]],
  ['the middle', { centerX: 5, centerY: 0 }, [55, 175, 100, 50]],
  [
    'the middle, when it is anchored at its own',
    { anchorX: 0.5, anchorY: 0.5, centerX: 0, bottom: 0 },
    [50, 350, 100, 50],
  ],
  ['the right side, when it is larger than drawn', { scaleX: 0.5, right: 10 }, [140, 0, 50, 50]],
  ['both sides, when it is larger than drawn', { scaleX: 0.5, left: 10, right: 10 }, [10, 0, 180, 50]],
])('a box that is tied to %s stays so when its parent grows', (_, fields, [x, y, width, height]) => {
  const parent = box({ width: 100, height: 100 });
  const child = box({ width: 100, height: 50, ...fields }, parent);
  parent.set({ width: 200, height: 400 });
  const start = child.toStage();
  const end = child.toStage({ x: child.width, y: child.height });
  const seen = parent.fromStage(start);
  // The size is compared as seen, after scaling: with `scaleX` 0.5 and 10 on both sides, the width
  // becomes (200 - 20) / 0.5 = 360, which covers 180 in the parent.
  expect([seen.x, seen.y, end.x - start.x, end.y - start.y]).toEqual([x, y, width, height]);
});

test('a popup that is tied to the middle grows out of it', () => {
  const popup = box({ width: 100, height: 100, centerX: 0, centerY: 0 }, box({ width: 300, height: 300 }));
  popup.scale(0);
  // At scale 0 the offset (size / 2 - pivot) * scale vanishes, which leaves 300 / 2 = 150; at
  // scale 1 it is 50.
  expect({ x: popup.x, y: popup.y }).toEqual({ x: 150, y: 150 });
  popup.scale(1);
  expect({ x: popup.x, y: popup.y }).toEqual({ x: 100, y: 100 });
});

test('higher z-orders are drawn later, equal ones as they were added, also after a change', () => {
  const parent = box({});
  const [a, b, c, d] = [0, 5, 0, 0].map((zOrder, i) => box({ name: 'abcd'[i], zOrder }, parent));
  const drawn = () =>
    parent.view.children.map((view) => [a, b, c, d].find((child) => child.view === view)?.name).join('');
  expect(drawn()).toBe('acdb');
  a.zOrder = 7;
  expect(drawn()).toBe('cdba');
  a.zOrder = b.zOrder = 0;
  expect(drawn()).toBe('abcd');
  // Adding a child again moves it: `a` goes last, then `d` goes to index 0.
  parent.add(a);
  parent.add(d, 0);
  expect(drawn()).toBe('dbca');
});

test('points go to the stage and back through turned and mirrored boxes', () => {
  // The outermost `box({})` acts as the stage, since `toStage` leaves out the transform of a box
  // without a parent.
  const outer = box({ x: 30, y: 40, rotation: 30, scaleX: -2, pivotX: 10 }, box({}));
  const inner = box({ x: 5, y: 6, skewX: 10, scaleY: 3 }, outer);
  const point = inner.fromStage(inner.toStage({ x: 7, y: 8 }));
  expect(point.x).toBeCloseTo(7);
  expect(point.y).toBeCloseTo(8);
  const right = box({ x: 100, rotation: 90 }, box({})).toStage({ x: 10, y: 0 });
  expect(right.x).toBeCloseTo(100);
  expect(right.y).toBeCloseTo(10);
});

test('whatever is done to a destroyed box breaks nothing', () => {
  const gone = box({ width: 10 }, box({ width: 100 }));
  gone.destroy();
  gone.set({
    x: 5,
    scaleX: 2,
    rotation: 9,
    alpha: 0,
    visible: false,
    width: 20,
    centerX: 0,
    grey: true,
    mask: new Box(),
  });
  expect(gone.toStage()).toEqual({ x: 0, y: 0 });
});
