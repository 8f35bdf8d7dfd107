import { expect, test, vi } from 'vitest';
import { step } from '../../frame';
import { Box } from '../box';
import { Label } from '../nodes/label';
import { drawLettersAhead } from './ahead';

vi.mock('../../start', () => ({ canvas: {} }));

test('letters are drawn ahead one a frame, and those that are there take no frame', () => {
  const drawn = new Set<string>();
  vi.spyOn(Label.prototype, 'drawAhead').mockImplementation(
    (letter) => !drawn.has(letter) && Boolean(drawn.add(letter)),
  );
  const hint = new Box().set({ visible: false });
  hint.add(new Label().set({ text: '++12' }));
  drawLettersAhead(hint);
  drawLettersAhead(new Label(), '12!');
  const afterEachFrame = Array.from({ length: 5 }, () => {
    step(16);
    return [...drawn].join('');
  });
  expect(afterEachFrame).toEqual(['+', '+1', '+12', '+12!', '+12!']);
});
