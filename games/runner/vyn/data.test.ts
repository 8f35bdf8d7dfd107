/*
 * Tests the tables of rows: weighted draws, searches, and above all how a stored table is merged
 * with the rows of a file. Opening a table twice under one name stands for two starts of the game,
 * as the second reads what the first has stored. Storage is emptied before each test and mocks are
 * undone after it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { storage } from '#engine';
import { EntiretyTable, ItmeTable, type Row } from './data';

beforeEach(() => storage.clear());
afterEach(() => void vi.restoreAllMocks());

const wheel: Row = {
  ID: 1,
  item1: [11, 12, 13, 14, 15, 16, 17, 18],
  number1: [1, 2, 3, 4, 5, 6, 7, 8],
  weight1: [50, 50, 60, 40, 30, 15, 5, 1],
};

// The weights add up to 50, 100, 160, 200, 230, 245, 250 and 251. So 49 is the last number of
// entry 0, 50 the first of entry 1, 249 the last of entry 6, and 250 the only one of entry 7.
test.each([
  [0, 0],
  [49, 0],
  [50, 1],
  [249, 6],
  [250, 7],
])('of 251 chances, number %i wins entry %i', (chance, index) => {
  // The added half puts the value in the middle of its unit, so that rounding can't push it over
  // to a neighbour.
  vi.spyOn(Math, 'random').mockReturnValue((chance + 0.5) / 251);
  expect(new ItmeTable([wheel]).ranSuperpositionWeight('1')).toMatchObject({
    index,
    ID: 11 + index,
    number: 1 + index,
  });
});

test('empty groups of a reward are passed over', () => {
  const row = { ID: 2, item1: [102], number1: [50], weight1: [1], item2: [null], number2: [null], weight2: [null] };
  expect(new ItmeTable([row]).getItemArrObjByID(2)).toEqual({ itemArr: [102], numberArr: [50], weightArr: [1] });
});

test('the player’s progress outlives new versions of the table, whose rows and columns are added', () => {
  const open = (rows: Row[]) => new EntiretyTable('SkinData/arr', rows);
  open([
    { ID: 201, name: 'red', price: 10 },
    { ID: 202, name: 'blue', price: 20 },
  ]).setObjCompeletByID('201');
  const { arr } = open([
    { ID: 202, name: 'blue', price: 25, glow: 2 },
    { ID: 201, name: 'red', price: 15, glow: 1 },
    { ID: 203, name: 'gold', price: 90, glow: 3 },
  ]);
  // Stored rows keep their order and their old prices, 10 and 20, although the file now says 15
  // and 25. Only the missing column `glow` and the row 203 come from the file.
  expect(arr).toEqual([
    { ID: 201, name: 'red', price: 10, complete: true, glow: 1 },
    { ID: 202, name: 'blue', price: 20, glow: 2 },
    { ID: 203, name: 'gold', price: 90, glow: 3 },
  ]);
  expect(JSON.parse(storage.getJSON('SkinData/arr') ?? '')).toEqual(arr);
});

// The three cases differ in the constructor's arguments: merging by default, merging switched off
// by the third argument, and no rows at all, where there is nothing to merge.
test.each([
  ['an empty list gets all rows, and they are logged', [[{ ID: 1 }]], [{ ID: 1 }], 1],
  ['a list stays as it is on demand, also an empty one', [[{ ID: 1 }], true, false], [], 0],
  ['a list without rows of a file is only read', [], [], 0],
] as const)('stored rows: %s', (_, args, rows, lines) => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  storage.setJSON('table', '[]');
  expect(new EntiretyTable<Row>('table', ...(args as unknown as [Row[]])).arr).toEqual(rows);
  expect(log).toHaveBeenCalledTimes(lines);
});

test('progress of an earlier version is copied once', () => {
  const rows = () => [{ ID: 1, name: 'wings', degreeNum: 0 }];
  // The IDs differ, 9 and 1, so the progress is matched by the name, and the new ID stays.
  storage.setJSON('old', JSON.stringify([{ ID: 9, name: 'wings', complete: true, degreeNum: 3 }]));
  const table = new EntiretyTable<Row>('new', rows(), true, true, 'old');
  expect(table.arr[0]).toMatchObject({ ID: 1, complete: true, degreeNum: 3 });
  table.arr[0].degreeNum = 0;
  table.refreshAndStorage();
  // The old table was removed after the first copy; otherwise its 3 would overwrite the 0 here.
  expect(new EntiretyTable<Row>('new', rows(), true, true, 'old').arr[0].degreeNum).toBe(0);
});

test('places are numbered from the largest', () => {
  // Without a name the table is never stored, whatever the other arguments say.
  const table = new EntiretyTable<Row>(
    null,
    [3, 9, 5].map((score, ID) => ({ ID, score })),
  );
  table.sortByProperty('score', 'place');
  expect(table.arr.map(({ score, place }) => [score, place])).toEqual([
    [9, 1],
    [5, 2],
    [3, 3],
  ]);
});

test('the selection is remembered', () => {
  const open = () =>
    new EntiretyTable<Row>('Skin', [
      { ID: 1, name: 'a' },
      { ID: 2, name: 'b' },
    ]);
  open().pitchName = 'b';
  expect({ name: open().pitchName, index: open().getPitchIndexInArr() }).toEqual({ name: 'b', index: 1 });
});

// The first text breaks off in the middle. The second can be parsed and holds a list, but none of
// its entries counts as a row.
test.each([
  ['no JSON', '{"ID'],
  ['rows that are none', '"[7,null,\\"x\\",[],{}]"'],
])('a stored table with %s gives way to the file', (_, text) => {
  storage.set('broken', text);
  expect(new EntiretyTable<Row>('broken', [{ ID: 1 }]).arr).toEqual([{ ID: 1 }]);
  expect(storage.getJSON('broken')).toBe('[{"ID":1}]');
});

test('an unreadable table of an earlier version is logged and skipped; a missing one isn’t logged', () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  storage.set('older', '"[{');
  expect(new EntiretyTable<Row>('one', [{ ID: 1 }], true, true, 'older').arr).toEqual([{ ID: 1 }]);
  expect(new EntiretyTable<Row>('two', [{ ID: 1 }], true, true, 'none').pitchName).toBeNull();
  // One call in all: neither `one` nor `two` has stored rows, so no merge takes place that would
  // log added rows.
  expect(log.mock.calls).toEqual([['older', '前版本不存在！']]);
  // Reading a missing table or selection must not create an entry for it.
  expect(storage.get('none')).toBeNull();
  expect(storage.get('two/pitchName')).toBeNull();
});

test.each<[string, (table: EntiretyTable) => unknown, unknown]>([
  ['an ID as a text', (table) => [table.getObjByID('5')?.name, table.getNameByID('5' as never)], ['a', undefined]],
  ['0 as the first', (table) => table.getObjFirstByProNameAndVal('level', 0), undefined],
  ['0 exactly', (table) => table.getObjArrByProNameAndVal('level', 0).length, 1],
  ['other values, but not 0', (table) => table.getArrByNoProperty('level', 3).map(({ ID }) => ID), [6]],
  ['no rows means one', (table) => table.randomCountObj(0).length, 1],
  ['all rows, in order', (table) => table.randomCountObj(2).map(({ ID }) => ID), [5, 6]],
  ['one that is not complete', (table) => table.getRanObjByNoCompelet()?.ID, 6],
])('looking for %s', (_, look, found) => {
  // Level 0 separates the exact search from those that pass over 0. With a single incomplete row,
  // the random pick can only be 6.
  const rows = [
    { ID: 5, name: 'a', level: 0, complete: true },
    { ID: 6, name: 'b', level: 2 },
  ];
  expect(look(new EntiretyTable<Row>(null, rows))).toEqual(found);
});
