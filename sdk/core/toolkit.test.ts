/*
 * Checks the helpers for numbers, countdowns, hours, days and random picks, mostly with tables of
 * input and expected result.
 */
import { expect, test } from 'vitest';
import { TimerOp, TxtOp } from './toolkit';
import { SdkUtils } from './utils';

// 999999 has six digits, so it is divided by 1000 once, and 999.999 rounds to 1000.0k instead of
// moving on to M.
test.each([
  [12345, '12345'],
  [123456, '123.5k'],
  [999999, '1000.0k'],
  [1234567, '1.23M'],
  [1.5e9, '1.50G'],
])('%s is shown as %s', (number, text) => {
  expect(TxtOp.setNumSize(number)).toBe(text);
});

test.each([
  [90, 30, '01:00'],
  [90, 95, '00:00'],
  [605, 0, '10:05'],
])('a countdown of %s s shows after %s s: %s', (seconds, passed, text) => {
  // Uses the real clock; the few ms that pass before the call vanish when the elapsed seconds are
  // rounded down.
  expect(TimerOp.CountDownMinSecGetStr(seconds, Date.now() - passed * 1000)).toBe(text);
});

// A range may run past midnight, and both of its ends belong to it.
test.each([
  [
    [23, 7],
    [23, 0, 7],
    [8, 22],
  ],
  [
    [8, 20],
    [8, 20],
    [7, 21],
  ],
])('the hours %j hold %j and not %j', (range, inside, outside) => {
  const isInside = (hour: number) => SdkUtils.checkInTimePeriod(range, hour);
  expect([inside.every(isInside), outside.some(isInside)]).toEqual([true, false]);
});

test.each([
  ['2026-01-15', '2026-01-15T20:00', false],
  ['2025-12-31', '2026-01-01', true],
  ['2026-01-31', '2026-02-01', true],
])('from %s to %s the day changes: %s', (time, now, changes) => {
  const at = (text: string) => new Date(text.includes('T') ? text : `${text}T08:00`).getTime();
  expect(SdkUtils.dateChange(at(time), at(now))).toBe(changes);
});

test('a random item is any other one', () => {
  const drawn = new Set(Array.from({ length: 200 }, () => SdkUtils.randomItem(['a', 'b', 'c'], 'b')));
  expect([...drawn].sort()).toEqual(['a', 'c']);
});
