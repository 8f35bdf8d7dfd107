import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { clearPage } from '../testPage';
import type { SdkCache as Cache } from './cache';

let SdkCache: typeof Cache;
const stored = () => JSON.parse(localStorage.getItem('$sdk$_def') ?? 'null');

beforeEach(async () => {
  vi.useFakeTimers();
  clearPage();
  ({ SdkCache } = await import('./cache'));
});
afterEach(() => vi.useRealTimers());

test('changes of one moment are written together, a moment after the first', () => {
  const write = vi.spyOn(localStorage, 'setItem');
  SdkCache.setItem('one', 1);
  vi.advanceTimersByTime(15);
  SdkCache.setItem('two', 2);
  expect(write).not.toHaveBeenCalled();
  vi.advanceTimersByTime(5);
  expect(write).toHaveBeenCalledOnce();
  expect(stored()).toEqual({ one: 1, two: 2 });
});

test.each([
  ['nothing', null],
  ['text that is not JSON', '{"times":'],
  ['a list', '[3]'],
  ['a value of another kind', '{"times":"3"}'],
])('%s in the storage: the default is given and kept', (_, text) => {
  if (text) localStorage.setItem('$sdk$_def', text);
  expect(SdkCache.getItem('times', 7)).toBe(7);
  vi.runAllTimers();
  expect(stored()).toEqual({ times: 7 });
});

test.each([
  ['missing', null, 1, '1', 1],
  ['missing, with a false default', null, false, null, false],
  ['missing, with a record as default', null, {}, null, null],
  ['no JSON', '{', 1, '1', 1],
  ['there', '0', 1, '0', 0],
])('an item of its own that is %s', (_, text, byDefault, kept, given) => {
  if (text) localStorage.setItem('consent', text);
  expect(SdkCache.getItem(null, byDefault as number, 'consent')).toBe(given);
  expect(localStorage.getItem('consent')).toBe(kept);
});

test('after a wipe of the storage, the next change brings everything back', () => {
  SdkCache.setItem('uuid', 'u1');
  vi.runAllTimers();
  localStorage.removeItem('$sdk$_def');
  SdkCache.setItem('times', 2);
  vi.runAllTimers();
  expect(stored()).toEqual({ uuid: 'u1', times: 2 });
});

test('a cleared tag is empty at once, and its item is removed', () => {
  SdkCache.setItem('uuid', 'u1');
  vi.runAllTimers();
  SdkCache.clear();
  expect(SdkCache.getItem('uuid', '')).toBe('');
  vi.runAllTimers();
  expect(stored()).toEqual({ uuid: '' });
});
