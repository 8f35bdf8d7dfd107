import { expect, test } from 'vitest';
import { textureH, textureW } from '../../core/modelData';
import { layOver, Marks, rollRectangle, sprayDisc } from './texels';

const plain = (...texel: number[]) => new Uint8Array(textureW * textureH * 4).map((_, i) => texel[i % 4]);
const texelAt = (pixels: Uint8Array, x: number, y: number) => [
  ...pixels.slice((y * textureW + x) * 4, (y * textureW + x) * 4 + 4),
];

test('the spray brings a disc to the colour, most in the middle, and never past it', () => {
  const cloth = plain(250, 250, 250, 255);
  const color = plain(240, 100, 10, 255);
  const marks = new Marks();
  const area = { left: 20, top: 20, right: 180, bottom: 180 };
  const spray = () => sprayDisc(cloth, color, marks, area, { column: 100, row: 100, radius: 80 });
  spray();
  expect({ middle: texelAt(cloth, 100, 100), halfway: texelAt(cloth, 140, 100) }).toEqual({
    middle: [248, 234, 229, 255],
    halfway: [248, 238, 234, 255],
  });
  expect({ texel: texelAt(cloth, 20, 20), marked: marks.count }).toEqual({ texel: [250, 250, 250, 255], marked: 0 }); // in the rectangle, not in the disc
  for (let frame = 0; frame < 12; frame += 1) spray();
  expect(texelAt(cloth, 100, 100)).toEqual([240, 100, 50, 255]); // a sprayed colour is never darker than 50
  expect(marks.marks[100 * textureW + 100]).toBe(2);
});

test('the roller brings a rectangle a tenth closer to the finished look in each frame', () => {
  const cloth = plain(200, 40, 100, 255);
  const finished = plain(100, 45, 100, 255);
  const marks = new Marks();
  const roll = () => rollRectangle(cloth, finished, marks, { left: 0, top: 0, right: 10, bottom: 10 });
  roll();
  expect({ inside: texelAt(cloth, 9, 9), outside: texelAt(cloth, 10, 9), marked: marks.count }).toEqual({
    inside: [190, 40, 100, 255],
    outside: [200, 40, 100, 255],
    marked: 0,
  });
  for (let frame = 0; frame < 60; frame += 1) roll();
  expect({ inside: texelAt(cloth, 9, 9), marked: marks.count }).toEqual({ inside: [100, 40, 100, 255], marked: 100 }); // slightly too dark stays, and counts
});

test('a pattern replaces the cloth wherever it is not clear', () => {
  const pattern = plain(0, 0, 0, 0);
  pattern.set([1, 2, 3, 255]);
  const whole = layOver(pattern, plain(9, 9, 9, 255));
  expect({ first: texelAt(whole, 0, 0), second: texelAt(whole, 1, 0) }).toEqual({
    first: [1, 2, 3, 255],
    second: [9, 9, 9, 255],
  });
});
