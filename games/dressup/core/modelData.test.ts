import { expect, test } from 'vitest';
import { ModelData, texelOfHit } from './modelData';

test.each([
  ['the front of the upper edge', 1, 1.2, 0, { column: 128, row: 70 }],
  ['a quarter turn of the hanger later', 1, 1, -90, { column: 256, row: 235 }],
  ['above the band', 1, 1.21, 0, null],
  ['below the band', 1, 0.78, 0, null],
  ['the front half', 2, 1.23, 0, { column: 256, row: 20 }],
  ['the back half', 2, 1.23, 180, { column: 256, row: 270 }],
])('the texel of a hit: %s', (_, modelId, y, angle, texel) => {
  expect(texelOfHit(ModelData[modelId - 1], { point: { y }, normal: { x: 0, z: 1 } }, angle)).toEqual(texel);
});
