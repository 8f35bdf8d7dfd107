/*
 * Checks how spans in milliseconds are split, formatted and summed, with one assertion for a table
 * of finished results.
 */
import { expect, test } from 'vitest';
import * as VynDate from './date';

test.each<[string, unknown, unknown]>([
  ['split', VynDate.getHMSByTime(3_725_000), { hours: 1, minutes: 2, seconds: 5 }],
  ['just short of a minute', VynDate.getHMSFormatByTowTime(0, 59_999), '00:00:59'],
  ['across the start of a second', VynDate.getHMSFormatByTowTime(999, 1001), '00:00:01'],
  ['longer than a day', VynDate.getHMSFormatByTowTime(0, 360_000_000), '100:00:00'],
  ['in seconds', VynDate.getSumSecondsByTime(0, 90_000), 90],
  ['in minutes', VynDate.getSumMinutesByTime(0, 90_000), 1.5],
  ['in hours', VynDate.getSumHoursByTime(0, 5_400_000), 1.5],
])('a span %s', (_, result, expected) => {
  // A span from 999 to 1001 counts as one second, since both ends are floored before they are
  // subtracted.
  expect(result).toEqual(expected);
});
