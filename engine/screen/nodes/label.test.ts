/*
 * Checks where text is broken into lines, and how large a label gets from its text, style and set
 * width. The first table calls `breakLines` directly; the other tests read sizes and positions
 * right after each assignment, with no drawing in between.
 */
import { expect, test } from 'vitest';
import { breakLines } from '../text/lines';
import { Label } from './label';

/** Without a canvas, Chinese characters are as wide as they are high, and others 0.55 of it. */
function lines(text: string, room: number): string[] {
  return breakLines(text, 'sans-serif', false, room).map(({ start, end }) => text.slice(start, end));
}

// The room is counted in font sizes: five Latin letters take 2.75 of 3, and a sixth would make
// 3.3.
test.each<[string, number, string[]]>([
  ['跳起来收集泡泡', 3, ['跳起来', '收集泡', '泡']],
  ['你好吗？好。', 3, ['你好', '吗？', '好。']],
  ['他说（是）', 3, ['他说', '（是）']],
  ['jump over it', 3, ['jump', 'over', 'it']],
  ['jump  over', 3, ['jump', 'over']],
  ['unbreakable', 3, ['unbre', 'akabl', 'e']],
  ['跳jump跳', 3, ['跳', 'jump', '跳']],
  ['one\n\ntwo', 9, ['one', '', 'two']],
  ['😀😀😀', 2, ['😀😀', '😀']],
  ['', 3, ['']],
])('%s is broken at %s', (text, room, expected) => {
  expect(lines(text, room)).toEqual(expected);
});

test('a label is as large as its text, at once', () => {
  const label = new Label().set({ size: 40, text: '提示12' });
  expect(label.width).toBeCloseTo(40 * 3.1);
  expect(label.height).toBe(48);
  label.text = '提示\n提';
  expect({ width: label.width, height: label.height }).toEqual({ width: 80, height: 96 });
  label.text = '';
  expect(label.width).toBe(0);
});

test('a label with a width keeps it and grows downwards', () => {
  const label = new Label().set({
    size: 20,
    wrap: true,
    width: 100,
    padding: [5, 10, 5, 10],
    text: '一二三四五',
  });
  // The padding leaves 80 of the 100, room for four characters of 20, so five take two lines: 2 ×
  // 24 + 10 = 58.
  expect({ width: label.width, height: label.height, textHeight: label.textHeight }).toEqual({
    width: 100,
    height: 58,
    textHeight: 48,
  });
  label.width = 200;
  expect(label.height).toBe(34);
});

test('a label that grows stays where its parent’s middle is', () => {
  const box = new Label().set({ width: 500, height: 100 });
  const label = box.add(new Label().set({ size: 20, centerX: 0, text: '一' }));
  expect(label.x).toBe(240);
  label.text = '一二三';
  expect(label.x).toBe(220);
});

test('a number that outgrows its room shrinks, and its line stays as high', () => {
  const label = new Label().set({ size: 40, maxWidth: 88, text: '9999' });
  expect(label.width).toBe(88);
  // Eight digits would be 176 wide at size 40, so they are drawn at half of it; the line height
  // still comes from `size`.
  label.text = '99999999';
  expect({ width: label.width, height: label.height }).toEqual({ width: 88, height: 48 });
  label.text = '9';
  expect(label.width).toBe(22);
});
