/*
 * Checks a variable from both sides: the value it gives back and the text that the engine's
 * storage then holds under its name. The storage is emptied before each test, but the registry of
 * variables in the module is not. A name used twice for one kind would therefore bring its first
 * default and first callback into the later test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { storage } from '#engine';
import * as VynStorage from './storage';

const { number, bool, array, object, arrayArray } = VynStorage;

beforeEach(() => storage.clear());

test.each([
  ['a number', number('number', null, -1), -1, '-1', 0.25, '0.25'],
  ['a flag', bool('flag'), undefined, 'false', true, 'true'],
  ['a list', array<unknown>('list', null, [1, 'x.png']), [1, 'x.png'], '"[1,\\"x.png\\"]"', [[1, 2]], '"[[1,2]]"'],
  ['a record', object<object>('record'), {}, '"{}"', { gems: 3 }, '"{\\"gems\\":3}"'],
  ['a list of lists', arrayArray('lists'), [], '"[]"', [[1]], '"[[1]]"'],
])('%s is stored in a form that later versions read', (_, variable, initial, initialText, next, nextText) => {
  const { name } = variable as unknown as { name: string };
  // The order matters: reading `value` is what stores the default, so the text has to be fetched
  // after it.
  expect({ value: variable.value, text: storage.get(name) }).toEqual({ value: initial, text: initialText });
  variable.value = next as never;
  expect({ value: variable.value, text: storage.get(name) }).toEqual({ value: next, text: nextText });
  variable.removeSelf();
  expect(variable.value).toEqual(initial);
});

test.each([
  ['a number', number('unreadable number', null, 5), 'five', 5],
  ['an endless number', number('endless', null, 5), '1e999', 5],
  ['a flag', bool('unreadable flag', null, true), 'yes', true],
  ['half a list', array('half a list'), '"[1,', []],
  ['a record where a list belongs', array('other'), '"{}"', []],
  ['nothing', object('nothing'), 'null', {}],
])('%s that can’t be read counts as the default', (_, variable, text, value) => {
  // The text goes in behind the variable's back. '1e999' becomes Infinity, which is not finite, so
  // the default 5 comes back.
  storage.set((variable as unknown as { name: string }).name, text);
  expect(variable.value).toEqual(value);
});

test('the first call for a name fixes the default', () => {
  number('lives', null, 3);
  expect(number('lives', null, 7).value).toBe(3);
});

test.each([
  ['number', 1, [0, 1]],
  ['string', 'x', [0, 1]],
  ['bool', true, [1, 0]],
  ['array', [1], [1, 0]],
  ['object', { a: 1 }, [1, 0]],
  ['arrayArray', [[1]], [1, 0]],
] as const)('which callback of a %s hears of a first read and a write', (kind, value, calls) => {
  const [first, second] = [vi.fn(), vi.fn()];
  const ask = { ...VynStorage }[kind] as (name: string, func: () => void) => VynStorage.Variable<unknown>;
  ask(`heard ${kind}`, first);
  const variable = ask(`heard ${kind}`, second);
  void variable.value;
  variable.value = value;
  // A number stores its default silently and tells the newest callback of a write: [0, 1]. A flag
  // tells its first callback of the stored default and nobody of the write: [1, 0]. A list of
  // lists also ends at [1, 0], but there the write is what calls the first one.
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual(calls);
});
