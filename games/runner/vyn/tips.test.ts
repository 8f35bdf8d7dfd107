/*
 * Shows two toasts 400 ms or less apart in game time and looks at the stage's children while they
 * come and go.
 */
import { expect, test } from 'vitest';
import { type Box, type Label, stage } from '#engine';
import { runMs } from '#testing';
import { showTips } from './tips';

test('each toast has a band of its own in the middle of the stage, for 1550 ms', () => {
  stage.fit(576, 360, 780, 2);
  const texts = () =>
    (stage.children as Box[]).map((band) => {
      const { text, alpha, visible, outline } = band.children[1] as Label;
      // 50 is half the height of a band, so this is its middle line.
      const { y } = band.toStage({ x: 0, y: 50 });
      return [text, alpha === 1 && visible && !outline, y === stage.height / 2];
    });
  showTips('升级成功');
  runMs(100);
  showTips('钻石不足');
  runMs(400);
  expect(texts()).toEqual([
    ['升级成功', true, true],
    ['钻石不足', true, true],
  ]);
  // The first toast is now 1520 ms old and the second 1420; 50 ms later only the first has passed
  // 1550.
  runMs(1020);
  expect(texts().length).toBe(2);
  runMs(50);
  expect(texts().length).toBe(1);
  runMs(100);
  expect(texts()).toEqual([]);
});
