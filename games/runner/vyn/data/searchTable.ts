import { isSame, randomGetOne, randomGetOut } from '../tools/arr';
import { randomCountBySection, randomOneBySection } from '../tools/num';
import { arrCopy } from '../tools/objArray';
import { BaseTable, type Row } from './baseTable';

/** Finds and draws rows by the values in their columns. */
export abstract class SearchTable<Kind extends Row> extends BaseTable<Kind> {
  /** Finds the first row with exactly this value. */
  getFirstObjByPro(proName: string, value: unknown): Kind | undefined {
    return this.arr.find((row) => row[proName] === value);
  }

  getObjByName(name: string): Kind | undefined {
    return this.arr.find((row) => isSame(row.name, name));
  }

  /** Finds the name of the row with exactly this ID. */
  getNameByID(ID: number): string | undefined {
    return this.getFirstObjByPro('ID', ID)?.name;
  }

  getFirstObjByLevel(level: number): Kind | undefined {
    return this.getObjArrByLevel(level)[0];
  }

  getObjArrByLevel(level: number): Kind[] {
    return this.arr.filter((row) => isSame(row.level, level));
  }

  /** Finds the rows with this value. It never finds 0, false or an empty text. */
  getArrByProperty(proName: string, value: unknown): Kind[] {
    return this.arr.filter((row) => row[proName] && isSame(row[proName], value));
  }

  /** Finds the rows whose column holds another value. */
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

  randomOneObj(): Kind | undefined {
    return this.arr[randomOneBySection(0, this.arr.length - 1, true)];
  }

  /** Draws a row whose column holds this value or, without `value`, any truthy one. */
  randomOneObjByPro(proName: string, value?: unknown): Kind | null {
    const rows = value ? this.getArrByProperty(proName, value) : this.arr.filter((row) => row[proName]);
    return randomGetOne(rows) ?? null;
  }

  /** Draws a number of different rows. They keep the order of the table. */
  randomCountObj(count: number): Kind[] {
    const drawn = this.arr.length ? randomCountBySection(0, this.arr.length - 1, count, true) : [];
    return this.arr.filter((_, i) => drawn.includes(i));
  }

  /** Draws a row that isn't complete, and returns a copy. */
  getRanObjByNoCompelet(): Kind | undefined {
    const rows = arrCopy(this.arr);
    return rows.length ? randomGetOut(rows, rows.length)?.find((row) => !row.complete) : undefined;
  }

  getRanObjByNoguideCompelet(): Kind | undefined {
    return this.getRanObjByNoCompelet();
  }
}
