/*
 * Runs the build's check on the real tables, then on a level changed in place.
 */
import { expect, test } from 'vitest';
import { LevelData } from '../core/levelData';
import { checkTables } from './check';

test('the delivered tables pass; a garment that was never made stops the build', () => {
  checkTables();
  Object.assign(LevelData[4], { modelId: 13 });
  expect(checkTables).toThrow('Level 5 needs things/dressup/yifu13.glb');
});
