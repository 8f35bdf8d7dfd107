/*
 * Steps engine time by hand to check the values that `pop` and `countUp` reach.
 */
import { expect, test } from 'vitest';
import { step } from '../frame';
import { Box } from './box';
import { countUp, pop } from './motion';
import { Label } from './nodes/label';

test('a box that pops again and again ends at its own size', () => {
  const box = new Box();
  pop(box, 1.5, 300, { size: 2 });
  step(250);
  // The first pop still has 50 ms to go here.
  pop(box, 0.5, 100, { size: 2 });
  expect(box.scaleX).toBe(0.5);
  step(100);
  step(100);
  expect({ scaleX: box.scaleX, scaleY: box.scaleY }).toEqual({ scaleX: 2, scaleY: 2 });
});

test('a number runs up from 0 in whole steps', () => {
  const label = new Label();
  countUp(label, 10, 300);
  const shown = [label.text];
  for (let i = 0; i < 3; i += 1) {
    step(100);
    shown.push(label.text);
  }
  // With quadOut, a third of the time gives 10 × 5/9 ≈ 5.6, shown as 6.
  expect(shown).toEqual(['0', '6', '9', '10']);
});
