import { existsSync } from 'node:fs';
import { expect, test } from 'vitest';
import { LevelData } from './levelData';
import { ModelData, texelOfHit } from './modelData';
import { occasionOf } from './occasions';

const made = (file: string) => existsSync(new URL(`../../../art/made/${file}`, import.meta.url));

test('all that the sixty levels ask for has its model, texture and picture', () => {
  const files = LevelData.flatMap(({ level, modelId, colorId, patternId, jewelryId }) => [
    `things/dressup/yifu${modelId}.glb`,
    `things/dressup/skin/colour_${colorId}.png`,
    `things/dressup/skin/huawen_${patternId}.png`,
    `interface/dressup/level/1-${level}@2x.png`,
    `interface/dressup/level/c${jewelryId || 1}@2x.png`,
  ]);
  expect(LevelData).toHaveLength(60);
  expect(files.filter((file) => !made(file))).toEqual([]);
});

test('each level has an occasion that none of the ten before it had, and that its garment never had', () => {
  const names = LevelData.map((_, level) => occasionOf(level).name);
  const recent = (level: number) => names.slice(Math.max(0, level - 10), level);
  const sameGarment = (level: number) => names.filter((_, other) => other < level && other % 12 === level % 12);
  const repeated = names.filter((name, level) => [...recent(level), ...sameGarment(level)].includes(name));
  expect(repeated).toEqual([]);
  expect(names.filter((name) => !made(`things/dressup/occasion_${name}.glb`))).toEqual([]);
});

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
