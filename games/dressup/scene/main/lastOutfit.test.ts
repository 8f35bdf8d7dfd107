/*
 * Checks the outfit and accessory derived from a player's progress, against the game's own level
 * table.
 */
import { expect, test } from 'vitest';
import { lastPerfectOutfit, newestJewelry } from './lastOutfit';

// The null ends the search at the first level's outfit; the last of 61 scores, index 60, wraps
// round to that same outfit.
test.each([
  ['nobody has played', [], [1, 3, 4]],
  ['the latest level had all stars', [3, 3], [2, 3, 2]],
  ['the latest had fewer', [3, 4, 1], [2, 3, 2]],
  ['a later level was a trial', [3, null, 3], [1, 2, 1]],
  ['the levels have begun anew', new Array(61).fill(3), [1, 2, 1]],
])('what she wears when %s', (_, completeness, outfit) => {
  const { modelId, colorId, patternId } = lastPerfectOutfit(completeness);
  expect([modelId, colorId, patternId]).toEqual(outfit);
});

// Order decides, not size: 4 was added after 8.
test.each([
  [[1, 2, 3], 0],
  [[1, 2, 3, 8, 4], 4],
])('with accessories %j she wears %i', (owned, worn) => {
  expect(newestJewelry(owned)).toBe(worn);
});
