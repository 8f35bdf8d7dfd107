/*
 * Checks where the layout helpers put a single node, for a design of 720 by 1280 on a stage of 576
 * by 1024.
 */
import { expect, test } from 'vitest';
import { Box, stage } from '#engine';
import * as VynAdaptive from './adaptive';

test.each<[string, (nodes: Box[]) => void, Partial<Box>, x: number, y: number]>([
  ['centred', (nodes) => VynAdaptive.center(nodes, stage), { width: 100 }, 238, 512],
  [
    'centred whatever its pivot',
    (nodes) => VynAdaptive.center(nodes, stage),
    { width: 100, pivotX: 100, scaleX: 2 },
    388,
    512,
  ],
  ['moved sideways', VynAdaptive.stageWidth, { x: 360, width: 100 }, 338, 0],
  [
    'moved down, by its horizontal scale',
    VynAdaptive.stageHeight,
    { y: 640, height: 50, pivotY: 25, scaleX: 2 },
    0,
    1024,
  ],
])('a node is %s', (_, place, fields, x, y) => {
  // The height follows from the ratio: 576 * 640 / 360 = 1024. An x of 360 thus becomes 288, plus
  // half the width of 100: 338.
  stage.fit(576, 360, 640, 2);
  const node = new Box().set(fields);
  place([node]);
  expect(node).toMatchObject({ x, y });
});
