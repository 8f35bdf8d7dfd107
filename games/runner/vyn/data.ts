import { type List, storage as phone } from '#engine';
import * as VynStorage from './storage';
import * as VynTimer from './timer';
import { isSame, randomGetOne, randomGetOut } from './tools/arr';
import { randomCountBySection, randomOneBySection } from './tools/num';
import { arrCopy, getDiffProByTwoArr, mergeObjArr1ToObjArr2ByPro, objCopy, sortByProperty } from './tools/objArray';

/*
 * Tables: lists of rows, each with an `ID` of its own. Where a number is looked for, most operations also find a text that
 * reads as it; those that don't say "exactly".
 */

export interface Row {
  ID: number;
  name?: string;
  level?: number;
  /** Owned, unlocked or done. */
  complete?: boolean;
  /** How far something has got. */
  degreeNum?: number;
  // biome-ignore lint/suspicious/noExplicitAny: each table has columns of its own
  [column: string]: any;
}

/** The rows of a file; the table holds the very list that it is given. */
export class BaseTable<Kind extends Row = Row> {
  constructor(public arr: Kind[] = []) {}

  getObjByID(ID: number | string): Kind | undefined {
    return this.arr.find((row) => isSame(row.ID, ID));
  }

  /** `endCb` comes right after the last row. */
  eachDataArr(eachCb: (row: Kind, index: number) => void, endCb?: () => void): void {
    this.arr.forEach(eachCb);
    if (this.arr.length) endCb?.();
  }

  /** Exactly this value, 0 and false included. */
  getObjArrByProNameAndVal(proName: string, val: unknown): Kind[] {
    return this.arr.filter((row) => proName in row && row[proName] === val);
  }

  /** Never finds 0, false or an empty text. */
  getObjFirstByProNameAndVal(proName: string, val: unknown): Kind | undefined {
    return this.arr.find((row) => row[proName] && isSame(row[proName], val));
  }
}

/** One thing that a reward may be. */
export interface Reward {
  index: number;
  /** Of the item. */
  ID: number;
  number: number;
  weight: number;
}

/** Rewards: each row holds items in the columns item1, item2, … with their amounts and the weights of their chances. */
export class ItmeTable<Kind extends Row = Row> extends BaseTable<Kind> {
  getItemArrObjByID(ID: number | string): { itemArr: number[]; numberArr: number[]; weightArr: number[] } {
    const row = this.getObjByID(ID);
    const found = { itemArr: [] as number[], numberArr: [] as number[], weightArr: [] as number[] };
    for (let group = 1; row?.[`item${group}`]; group += 1) {
      for (const [i, item] of (row[`item${group}`] as (number | null)[]).entries()) {
        if (!item) continue;
        found.itemArr.push(item);
        found.numberArr.push(row[`number${group}`][i]);
        found.weightArr.push(row[`weight${group}`][i]);
      }
    }
    return found;
  }

  /** Draws one by the weights. */
  ranSuperpositionWeight(ID: number | string): Reward {
    const { weightArr } = this.getItemArrObjByID(ID);
    let left = Math.floor(Math.random() * weightArr.reduce((sum, weight) => sum + weight, 0));
    const drawn = weightArr.findIndex((weight) => {
      left -= weight;
      return left < 0;
    });
    return this.getItemGroupObjByIndex(ID, Math.max(drawn, 0));
  }

  getItemGroupObjByIndex(ID: number | string, index: number): Reward {
    const { itemArr, numberArr, weightArr } = this.getItemArrObjByID(ID);
    return { index, ID: itemArr[index], number: numberArr[index], weight: weightArr[index] };
  }

  /** Left for a game's table to fill. */
  getRanItemIdArrByID(_ID: number | string, _index: number): void {}
}

/** Left for a game with tasks to fill. */
export class TasKTable {}

/**
 * What the player owns or has done: a table that stays on the phone under its name. At every start, the file's new rows
 * and columns come in and the stored values stay. What is changed through the table is stored at once.
 */
export class EntiretyTable<Kind extends Row = Row> extends BaseTable<Kind> {
  readonly tableName: string;
  readonly localStorage: boolean;
  /** The rows of the table of an earlier version. */
  lastArr: Kind[] = [];
  /** Follows the table when it is set. */
  list?: List;

  private pitched?: string | number;
  private lastPitched?: string | number | null;

  constructor(
    tableName?: string | null,
    tableArr: Kind[] = [],
    localStorage = true,
    addCompare = true,
    lastVtableName?: string,
    lastProArr?: string[],
  ) {
    super(tableArr);
    this.tableName = tableName || 'table';
    this.localStorage = Boolean(tableName) && localStorage;
    if (!this.localStorage) return;
    this.arr = addCompare ? this.compareMerge(tableArr) : this.compare(tableArr);
    if (lastVtableName) this.carryOver(lastVtableName, lastProArr);
    else this.refreshAndStorage();
  }

  /** Exactly this value. */
  getFirstObjByPro(proName: string, value: unknown): Kind | undefined {
    return this.arr.find((row) => row[proName] === value);
  }

  getObjByName(name: string): Kind | undefined {
    return this.arr.find((row) => isSame(row.name, name));
  }

  /** Exactly this ID. */
  getNameByID(ID: number): string | undefined {
    return this.getFirstObjByPro('ID', ID)?.name;
  }

  getFirstObjByLevel(level: number): Kind | undefined {
    return this.getObjArrByLevel(level)[0];
  }

  getObjArrByLevel(level: number): Kind[] {
    return this.arr.filter((row) => isSame(row.level, level));
  }

  /** Never finds 0, false or an empty text. */
  getArrByProperty(proName: string, value: unknown): Kind[] {
    return this.arr.filter((row) => row[proName] && isSame(row[proName], value));
  }

  /** The rows that have something else there. */
  getArrByNoProperty(proName: string, value: unknown): Kind[] {
    return this.arr.filter((row) => row[proName] && row[proName] !== value);
  }

  getArrByguideCompelet(): Kind[] {
    return this.arr.filter((row) => row.complete);
  }

  getArrByNoguideCompelet(): Kind[] {
    return this.arr.filter((row) => !row.complete);
  }

  eachArrByguideCompelet(func: (row: Kind) => void): void {
    for (const row of this.getArrByguideCompelet()) func(row);
  }

  eachArrByNoguideCompelet(func: (row: Kind) => void): void {
    for (const row of this.getArrByNoguideCompelet()) func(row);
  }

  checkAllguideCompelet(): boolean {
    return this.arr.every((row) => row.complete);
  }

  checkguideCompeletByID(ID: number | string): boolean {
    return Boolean(this.getObjByID(ID)?.complete);
  }

  checkCompeletByID(ID: number | string): boolean {
    return this.checkguideCompeletByID(ID);
  }

  /** The rows that are stored under another table's name. */
  getLastVersion(lastVtableName: string): Kind[] {
    const rows = storedRows<Kind>(lastVtableName);
    if (!rows) console.log(lastVtableName, '前版本不存在！');
    return rows ?? [];
  }

  setObjCompeletByID(ID: number | string): void {
    this.complete(this.getObjByID(ID));
  }

  /** Exactly this ID. */
  setObjguideCompeletByID(ID: number): void {
    this.complete(this.getFirstObjByPro('ID', ID));
  }

  setAllComplete(): void {
    for (const row of this.arr) row.complete = true;
    this.refreshAndStorage();
  }

  /** One row after the other; `eachFrontFunc` hears whether it was complete before. */
  setAllCompleteDelay(
    delay: number,
    eachFrontFunc?: (complete: boolean | undefined) => void,
    eachEndFunc?: () => void,
    comFunc?: () => void,
  ): void {
    const last = this.arr.length - 1;
    for (let i = 0; i <= last; i += 1) {
      VynTimer.once(delay * i, this, () => {
        eachFrontFunc?.(this.arr[i].complete);
        this.arr[i].complete = true;
        eachEndFunc?.();
        if (i === last) comFunc?.();
        this.refreshAndStorage();
      });
    }
  }

  addProValueForAll(pro: string, valueFunc: () => number): void {
    for (const row of this.arr as Row[]) row[pro] += valueFunc();
    this.refreshAndStorage();
  }

  /** Puts a copy in the place of the row of that name. */
  addObj(obj: Kind, storage = true): void {
    this.arr.forEach((row, i) => {
      if (row.name === obj.name) this.arr[i] = objCopy(obj);
    });
    if (storage) this.refreshAndStorage();
  }

  /** Copies take the places of the rows with their IDs; new ones come at the end. */
  addObjArr(objArr: Kind[], storage = true): void {
    for (const copy of arrCopy(objArr)) {
      const at = this.arr.findIndex(({ ID }) => ID === copy.ID);
      if (at < 0) this.arr.push(copy);
      else this.arr[at] = copy;
    }
    if (storage) this.refreshAndStorage();
  }

  /** Sorts by a column, the largest first unless told otherwise, and numbers the places from 1 in another one. */
  sortByProperty(pro: string, indexPro: string, inverted = true, storage = true): void {
    sortByProperty(this.arr, pro);
    if (inverted) this.arr.reverse();
    for (const [i, row] of (this.arr as Row[]).entries()) row[indexPro] = i + 1;
    if (storage) this.refreshAndStorage();
  }

  randomOneObj(): Kind | undefined {
    return this.arr[randomOneBySection(0, this.arr.length - 1, true)];
  }

  /** Of the rows with that value, or with any. */
  randomOneObjByPro(proName: string, value?: unknown): Kind | null {
    const rows = value ? this.getArrByProperty(proName, value) : this.arr.filter((row) => row[proName]);
    return randomGetOne(rows) ?? null;
  }

  /** Different rows, in the order of the table. */
  randomCountObj(count: number): Kind[] {
    const drawn = this.arr.length ? randomCountBySection(0, this.arr.length - 1, count, true) : [];
    return this.arr.filter((_, i) => drawn.includes(i));
  }

  /** A copy of a row that isn't complete. */
  getRanObjByNoCompelet(): Kind | undefined {
    const rows = arrCopy(this.arr);
    return rows.length ? randomGetOut(rows, rows.length)?.find((row) => !row.complete) : undefined;
  }

  getRanObjByNoguideCompelet(): Kind | undefined {
    return this.getRanObjByNoCompelet();
  }

  /** The name of the row that is selected. */
  get pitchName(): string | number | null {
    return this.pitched || this.remembered('pitchName');
  }
  set pitchName(name: string | number) {
    this.lastPitchName = this.pitched ?? null;
    this.pitched = name;
    if (this.localStorage) VynStorage.string(`${this.tableName}/pitchName`).value = String(name);
    this.refreshAndStorage();
  }

  /** The name of the one that was selected before it. */
  get lastPitchName(): string | number | null {
    return this.lastPitched || this.remembered('lastPitchName');
  }
  set lastPitchName(name: string | number | null) {
    this.lastPitched = name;
    if (name && this.localStorage) VynStorage.string(`${this.tableName}/lastPitchName`).value = String(name);
  }

  getPitchIndexInArr(): number | undefined {
    return indexOfName(this.arr, this.pitchName);
  }

  getPitchIndexInListArr(): number | undefined {
    return indexOfName((this.list?.array ?? []) as Kind[], this.pitchName);
  }

  listTweenToPitch(time: number, func?: () => void): void {
    this.listTweenToDiffIndexByPitch(0, time, func);
  }

  listTweenToDiffIndexByPitch(diffIndex: number, time: number, func?: () => void): void {
    const index = this.getPitchIndexInListArr();
    if (index !== undefined) this.list?.tweenTo(index + diffIndex, time, func);
  }

  listScrollToFirstByLast(): void {
    const length = this.list?.array.length ?? 0;
    if (length > 1) this.list?.scrollTo(length - 1);
  }

  refreshAndStorage(): void {
    if (this.localStorage) VynStorage.array<Kind>(this.tableName).value = this.arr;
    this.list?.refresh();
  }

  private complete(row?: Row): void {
    if (row) row.complete = true;
    this.refreshAndStorage();
  }

  /** The stored rows; the file's as long as nothing is stored. */
  private compare(shipped: Kind[]): Kind[] {
    const stored = storedRows<Kind>(this.tableName);
    return stored?.length ? stored : arrCopy(shipped);
  }

  /** The same with what is new in the file. */
  private compareMerge(shipped: Kind[]): Kind[] {
    const stored = storedRows<Kind>(this.tableName);
    if (!stored?.length) return arrCopy(shipped);
    const added = getDiffProByTwoArr(shipped, stored, 'ID');
    console.log(this.tableName, '新添加对象：', added);
    stored.push(...added);
    mergeObjArr1ToObjArr2ByPro(shipped, stored, 'ID');
    return stored;
  }

  /** Takes the player's progress over from an earlier version's table, which goes once that is stored. */
  private carryOver(lastVtableName: string, columns?: string[]): void {
    this.lastArr = this.getLastVersion(lastVtableName);
    for (const old of this.lastArr) {
      for (const row of this.arr.filter(({ name }) => name === old.name)) {
        if (columns) compareLastInforByPro(row, old, columns);
        else compareLastDefaultPro(row, old);
      }
    }
    this.refreshAndStorage();
    if (this.lastArr.length && lastVtableName !== this.tableName) phone.remove(lastVtableName);
  }

  private remembered(name: string): string | null {
    return this.localStorage ? phone.get(`${this.tableName}/${name}`) : null;
  }
}

/** The valid rows of a stored table; undefined for a text that holds no list. */
function storedRows<Kind extends Row>(key: string): Kind[] | undefined {
  return VynStorage.listIn<Kind | null>(phone.get(key))?.filter(
    (row): row is Kind => typeof row === 'object' && row !== null && ('ID' in row || 'name' in row),
  );
}

function compareLastInforByPro(row: Row, old: Row, columns: string[]): void {
  for (const column of columns) row[column] = old[column];
}

function compareLastDefaultPro(row: Row, old: Row): void {
  if (old.complete) row.complete = true;
  if ((old.degreeNum ?? 0) > (row.degreeNum ?? 0)) row.degreeNum = old.degreeNum;
}

function indexOfName(rows: Row[], name: string | number | null): number | undefined {
  const index = rows.findIndex((row) => row.name === name);
  return index < 0 ? undefined : index;
}
