import { isSame } from './arr';

/** Sorts a list in place by a field. Texts of numbers are compared as numbers. */
export function sortByProperty<Item extends object>(list: Item[], property: string): Item[] {
  return list.sort((a, b) => compare((a as Row)[property], (b as Row)[property]));
}

/** Copies of the rows of the first list whose field has a value that no row of the second has. */
export function getDiffProByTwoArr<Item extends object>(list1: Item[], list2: object[], property: string): Item[] {
  return list1.filter((row) => !hasValue(list2, property, (row as Row)[property])).map(objCopy);
}

/** The rows of the first list whose field has a value that some row of the second has. */
export function identicalPropertyObjArr<Item extends object>(list1: Item[], list2: object[], property: string): Item[] {
  return list1.filter((row) => hasValue(list2, property, (row as Row)[property]));
}

/** Gives the rows of the second list the fields that they lack, each from the row of the first with the same key. */
export function mergeObjArr1ToObjArr2ByPro(list1: object[], list2: object[], key?: string): void {
  if (!key) return;
  for (const row of list2 as Row[]) {
    const source = (list1 as Row[]).find((other) => isSame(other[key], row[key]));
    for (const field of Object.keys(source ?? {})) if (!(field in row)) row[field] = source?.[field];
  }
}

/** Removes, in place, the rows whose field has the value of an earlier row. */
export function uniqueByProPerty<Item extends object>(list: Item[], property: string): Item[] {
  const values = list.map((row) => (row as Row)[property]);
  const kept = list.filter((_, i) => values.slice(0, i).indexOf(values[i]) < 0);
  list.splice(0, list.length, ...kept);
  return list;
}

/** The truthy values of a field. */
export function getArrByValue<Value>(list: object[], property: string): Value[] {
  return list.map((row) => (row as Row)[property] as Value).filter(Boolean);
}

/** A list or record with copies of its records. */
export function arrCopy<Source extends object>(source: Source): Source {
  return Array.isArray(source) ? (source.map(copyOf) as Source) : objCopy(source);
}

/** Sets a field wherever its value is truthy. */
export function modifyProValue<Item extends object>(list: Item[], property: string, value: unknown): Item[] {
  for (const row of list as Row[]) if (row[property]) row[property] = value;
  return list;
}

/** A copy of a record and of its lists, whose elements are shared. */
export function objCopy<Item extends object>(record: Item): Item {
  return Object.fromEntries(Object.entries(record).map(([field, value]) => [field, copyOf(value)])) as Item;
}

type Row = Record<string, unknown>;

function copyOf(value: unknown): unknown {
  if (Array.isArray(value)) return [...value];
  return typeof value === 'object' && value !== null ? objCopy(value) : value;
}

function hasValue(list: object[], property: string, value: unknown): boolean {
  return list.some((row) => isSame((row as Row)[property], value));
}

function compare(a: unknown, b: unknown): number {
  const [first, second] = [Number(a), Number(b)];
  if (!Number.isNaN(first) && !Number.isNaN(second)) return first - second;
  if ((a as string) < (b as string)) return -1;
  return (a as string) > (b as string) ? 1 : 0;
}
