import { type List, storage as phone } from '#engine';
import * as VynStorage from '../storage';
import * as VynTimer from '../timer';
import { arrCopy, getDiffProByTwoArr, mergeObjArr1ToObjArr2ByPro, objCopy, sortByProperty } from '../tools/objArray';
import type { Row } from './baseTable';
import { SearchTable } from './searchTable';
import { storedRows, takeProgress } from './storedRows';

/**
 * The player's items or achievements: a table that is stored on the phone under its name. Each start adds the file's
 * new rows and columns, and keeps the stored values. Changes made through the table are stored at once.
 */
export class EntiretyTable<Kind extends Row = Row> extends SearchTable<Kind> {
  readonly tableName: string;
  readonly localStorage: boolean;
  /** The rows of the table of an earlier version. */
  lastArr: Kind[] = [];
  /** A list on a screen that is redrawn whenever the table changes. */
  list?: List;

  private pitched?: string | number;
  private lastPitched?: string | number | null;

  constructor(
    tableName?: string | null,
    tableArr?: Kind[],
    localStorage = true,
    addCompare = true,
    lastVtableName?: string,
    lastProArr?: string[],
  ) {
    super(tableArr);
    this.tableName = tableName || 'table';
    this.localStorage = Boolean(tableName) && localStorage;
    if (!this.localStorage) return;
    this.arr = addCompare ? this.compareMerge(tableArr, this.tableName, 'ID') : this.compare(tableArr, this.tableName);
    if (lastVtableName) this.carryOver(lastVtableName, lastProArr);
    else if (tableArr || !this.arr.length) this.refreshAndStorage();
  }

  /** The rows that are stored under another table's name. */
  getLastVersion(lastVtableName: string): Kind[] {
    const rows = storedRows<Kind>(lastVtableName);
    if (rows === undefined) console.log(lastVtableName, '前版本不存在！');
    return rows ?? [];
  }

  setObjCompeletByID(ID: number | string): void {
    this.complete(this.getObjByID(ID));
  }

  /** Marks the row with exactly this ID as complete. */
  setObjguideCompeletByID(ID: number): void {
    this.complete(this.getFirstObjByPro('ID', ID));
  }

  setAllComplete(): void {
    for (const row of this.arr) row.complete = true;
    this.refreshAndStorage();
  }

  /** Marks all rows as complete, one after the other. `eachFrontFunc` gets whether the row was complete before. */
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

  /** Replaces the row of the same name by a copy of `obj`. */
  addObj(obj: Kind, storage = true): void {
    this.arr.forEach((row, i) => {
      if (row.name === obj.name) this.arr[i] = objCopy(obj);
    });
    if (storage) this.refreshAndStorage();
  }

  /** Replaces the rows of the same IDs by copies of these, and adds copies of those that are new. */
  addObjArr(objArr: Kind[], storage = true): void {
    for (const copy of arrCopy(objArr)) {
      const at = this.arr.findIndex(({ ID }) => ID === copy.ID);
      if (at < 0) this.arr.push(copy);
      else this.arr[at] = copy;
    }
    if (storage) this.refreshAndStorage();
  }

  /** Sorts by a column, by default with the largest first, and numbers the places from 1 in another one. */
  sortByProperty(pro: string, indexPro: string, inverted = true, storage = true): void {
    sortByProperty(this.arr, pro);
    if (inverted) this.arr.reverse();
    for (const [i, row] of (this.arr as Row[]).entries()) row[indexPro] = i + 1;
    if (storage) this.refreshAndStorage();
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

  /** The name of the row that was selected before the present one. */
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

  /** The rows that are stored under `key`, or a copy of the file's rows where no list is stored. */
  private compare(tableArr: Kind[] | undefined, key: string): Kind[] {
    return storedRows<Kind>(key) ?? arrCopy(tableArr ?? []);
  }

  /**
   * The rows that are stored under `key`, with the rows and columns that are new in the file. `proName` is the column
   * that identifies a row.
   */
  private compareMerge(tableArr: Kind[] | undefined, key: string, proName: string): Kind[] {
    const stored = storedRows<Kind>(key);
    if (!stored || !tableArr) return this.compare(tableArr, key);
    const added = getDiffProByTwoArr(tableArr, stored, proName);
    console.log(key, '新添加对象：', added);
    stored.push(...added);
    mergeObjArr1ToObjArr2ByPro(tableArr, stored, proName);
    return stored;
  }

  private complete(row?: Row): void {
    if (row) row.complete = true;
    this.refreshAndStorage();
  }

  /** Copies the player's progress from an earlier version's table, which is removed once that is stored. */
  private carryOver(lastVtableName: string, columns?: string[]): void {
    this.lastArr = this.getLastVersion(lastVtableName);
    takeProgress(this.arr, this.lastArr, columns);
    this.refreshAndStorage();
    if (this.lastArr.length && lastVtableName !== this.tableName) phone.remove(lastVtableName);
  }

  private remembered(name: string): string | null {
    return this.localStorage ? phone.get(`${this.tableName}/${name}`) : null;
  }
}

function indexOfName(rows: Row[], name: string | number | null): number | undefined {
  const index = rows.findIndex((row) => row.name === name);
  return index < 0 ? undefined : index;
}
