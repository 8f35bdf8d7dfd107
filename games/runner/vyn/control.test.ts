/*
 * Checks how levels and starts are counted on top of what storage already holds.
 */
import { beforeEach, expect, test } from 'vitest';
import { storage } from '#engine';
import * as VynControl from './control';

beforeEach(() => storage.clear());

// With a loop at 30 that goes on at 6, reaching 30 from 29 shows 30 but stores 6. The levels 7 and
// 8 then raise the shown number to 32.
test.each([
  ['a win', 30, 6, 5, [6], 6, 6],
  ['the last level begins the loop; the shown number counts on', 30, 6, 29, [30], 6, 30],
  ['and on', 30, 6, 29, [30, 7, 8], 8, 32],
  ['a loop without a start begins at 1', 30, -1, 29, [30], 1, 30],
  ['a loop from 0', 30, 0, 29, [30], 0, 30],
  ['a level that is set back', 30, 6, 9, [2], 2, 2],
  ['without a loop, the shown number never falls', -1, -1, 3, [40, 2], 2, 40],
])('%s', (_, loop, first, before, levels, level, shown) => {
  storage.set('Game/level', String(before));
  new VynControl.Init(loop, [first, -1], true, false);
  for (const next of levels) VynControl.Game.level = next;
  expect({ level: VynControl.Game.level, shown: VynControl.Game.levelDisplay }).toEqual({ level, shown });
});

test.each(['unreadable', '"[null,5]"'])('starts are counted and noted although %s was stored', (text) => {
  storage.set('Login/info', text);
  new VynControl.Init(30, [6, -1], true, false);
  // This counts as a second start, so the entry before the latest is the first one, with today's
  // day.
  new VynControl.Init(30, [6, -1], true, false);
  const { info, totalNum, lastdayComparisonToday } = VynControl.Login;
  expect({ starts: info.value.length, totalNum, lastdayComparisonToday }).toEqual({
    starts: 2,
    totalNum: 2,
    lastdayComparisonToday: true,
  });
});
