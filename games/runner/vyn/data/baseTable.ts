import { isSame } from '../tools/arr';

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
