/*
 * Checks the level tables against each other and against the made art on disk, then checks
 * `texelOfHit` with worked hits. The file checks gather the paths that the tables lead to and
 * expect none to be missing.
 */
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
  // An empty table would pass the file check below, so the length is checked too.
  expect(LevelData).toHaveLength(60);
  expect(files.filter((file) => !made(file))).toEqual([]);
});

test('each level has an occasion of its own, with a guest and a pose that the three before it had not', () => {
  const occasions = LevelData.map((_, level) => occasionOf(level));
  // Names and titles share one set: 60 levels need 120 different strings, so a name that equals
  // another level's title fails too.
  expect(new Set(occasions.flatMap(({ name, title }) => [name, title])).size).toBe(2 * LevelData.length);
  // Index 5 is compared with 2, 3 and 4. Without `Math.max`, index 1 would slice from -2, which
  // counts from the end, and be compared with nothing.
  const repeated = occasions.filter(({ guest, pose }, level) =>
    occasions.slice(Math.max(0, level - 3), level).some((before) => before.guest === guest || before.pose === pose),
  );
  expect(repeated).toEqual([]);
  const files = occasions.flatMap(({ name, guest }) => [`places/${name}.jpg`, `guest_${guest}.glb`]);
  expect(files.filter((file) => !made(`things/dressup/${file}`))).toEqual([]);
});

test.each([
  ['the front of the upper edge', 1, 1.2, 0, { column: 128, row: 70 }],
  ['a quarter turn of the hanger later', 1, 1, -90, { column: 256, row: 235 }],
  ['above the band', 1, 1.21, 0, null],
  ['below the band', 1, 0.78, 0, null],
  ['the front half', 2, 1.23, 0, { column: 256, row: 20 }],
  ['the back half', 2, 1.23, 180, { column: 256, row: 270 }],
])('the texel of a hit: %s', (_, modelId, y, angle, texel) => {
  // Model ids count from 1, the table's indexes from 0.
  expect(texelOfHit(ModelData[modelId - 1], { point: { y }, normal: { x: 0, z: 1 } }, angle)).toEqual(texel);
});
