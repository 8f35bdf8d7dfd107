/*
 * Records the stage height at each layout call while a box leaves the stage, returns and is
 * destroyed.
 */
import { expect, test } from 'vitest';
import { Box } from './box';
import { onStageResize } from './onStageResize';
import { stage } from './stage';

test('code follows the stage while its node is on it, and catches up when that comes back', () => {
  const heights: number[] = [];
  const box = stage.add(new Box());
  stage.fit(720, 720, 300, 1);
  onStageResize(box, () => heights.push(stage.height));
  stage.fit(720, 720, 1280, 1);
  box.removeFromParent();
  for (const height of [1400, 1500]) stage.fit(720, 720, height, 1);
  // Coming back lays out once, for 1500 only; destruction then ends the listening before 1600.
  stage.add(box).destroy();
  stage.fit(720, 720, 1600, 1);
  expect(heights).toEqual([300, 1280, 1500]);
});
