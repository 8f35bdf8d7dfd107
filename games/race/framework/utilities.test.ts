/*
 * Checks the text, number and time helpers and the copying of interface nodes against worked
 * values. The pure conversions share one table, whose entries are functions, so that each runs
 * inside its own test. The clock test freezes `Date` and sets the server time that `TimeUtil`
 * holds for the whole module, which is why a hook resets both after each test.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { Digits, Label, Picture } from '#engine';
import { E_U, StringEx } from './stringEx';
import { TimeUtil } from './timeUtil';
import { WKUIUtils } from './wkUIUtils';

const HOUR = 3_600_000;
const DAY = 86_400_000;
/**
 * 20:00 on 9 May 2024 in UTC+8, as months count from 0. Four hours later a new day begins there.
 */
const noon = Date.UTC(2024, 4, 9, 12);

// With server time and update time equal, `getServerTime` follows the phone's clock again.
afterEach(() => {
  vi.useRealTimers();
  TimeUtil.setServerTime(Date.now());
});

test.each<[string, () => unknown, unknown]>([
  ['a list with a wrong item', () => StringEx.SplitToIntArray('3,x,5', ','), [3, 0, 5]],
  ['rounded numbers', () => StringEx.IntArrToStr([1, 2.5, -2.5, 3]), '1,3,-3,3'],
  ['an escaped text', () => E_U.chatToAscii('a中é'), 'a\\u4e2d\\u00e9'],
  ['and back', () => E_U.asciiToChat('a\\u4e2d\\u00e9b'), 'a中éb'],
  ['whole numbers', () => [-1.5, null, '12px'].map(E_U.int2), [-2, 0, 12]],
  ['conversions', () => [E_U.checkTypeOf(1, '7'), E_U.checkTypeOf('', 7)], [7, '7']],
  ['durations', () => [59, 3600, 100].map(TimeUtil.toTimeMinuteString), ['00:59', '00:00', '01:40']],
  ['long durations', () => [3661, 360_000].map(TimeUtil.toTimeString), ['01:01:01', '100:00:00']],
  ['days across midnight in UTC+8', () => TimeUtil.exceedDays(noon + 3.9 * HOUR, noon + 4.1 * HOUR), 1],
  ['days that begin at six', () => TimeUtil.exceedDays(noon + 9 * HOUR, noon + 11 * HOUR, 6), 1],
  ['the same day', () => TimeUtil.exceedDays(noon, noon + HOUR), 0],
  ['a later day of an earlier month', () => passes('2024-03-10', '2024-02-15'), true],
  ['an earlier day of a later month', () => passes('2024-02-15', '2024-03-10'), true],
  ['the same date', () => passes('2024-02-15', '2024-02-15'), false],
])('%s', (_, answer, expected) => {
  expect(answer()).toEqual(expected);
});

test("the server's clock runs on, and gives ages and the next hour of UTC+8", () => {
  // Only `Date` is faked. The update time is thus 0, and one second later the server's clock reads
  // `noon` + 1000 - 0.
  vi.useFakeTimers({ now: 0, toFake: ['Date'] });
  TimeUtil.setServerTime(noon);
  vi.setSystemTime(1000);
  expect(TimeUtil.getServerTime()).toBe(noon + 1000);
  // A unit counts only once the age exceeds it: exactly an hour is still 60 minutes.
  const ages = [60_000, 60_001, HOUR, DAY, DAY + 1].map((age) => TimeUtil.getPerTimeStr(noon + 1000 - age));
  expect(ages).toEqual(['刚刚', '1分钟前', '60分钟前', '24小时前', '1天前']);
  expect(TimeUtil.getConfigTime(21)).toBe(noon + HOUR); // it is 20:00:01 there
  // 20:00:00 passed a second ago, so the next one is tomorrow's.
  expect(TimeUtil.getConfigTime(20)).toBe(noon + DAY);
});

test('copies of nodes keep their look, their position, and what is unset', () => {
  const label = new Label().set({ text: '第1名', size: 40, outline: 4, centerX: 3, name: 'text_rank' });
  const copy = WKUIUtils.CloneLabel(label);
  expect(copy).toMatchObject({ text: '第1名', size: 40, outline: 4, centerX: 3, right: undefined, name: 'text_rank' });
  // Read before the text changes, since the copy must measure itself anew.
  const before = copy.width;
  copy.text = '第12名';
  expect(copy.width).toBeGreaterThan(before);
  expect(WKUIUtils.CloneFontClip(new Digits().set({ value: 7, spacing: 2 }))).toMatchObject({ value: '7', spacing: 2 });
  const image = WKUIUtils.CloneImage(new Picture().set({ picture: 'a.png', left: 5, width: 30, height: 8 }));
  expect(image).toMatchObject({ picture: 'a.png', left: 5, right: undefined, width: 30, height: 8 });
});

/**
 * Without a zone suffix, noon is parsed as local time, matching the local fields that `isPassData`
 * compares one by one. From 10 March to 15 February it gives true, because 15 > 10.
 */
function passes(last: string, current: string): boolean {
  return TimeUtil.isPassData(new Date(`${last}T12:00`).getTime(), new Date(`${current}T12:00`).getTime());
}
