import { isSame } from '../tools/arr';

export interface Row {
  ID: number;
  name?: string;
  level?: number;
  /** Whether the item is owned, unlocked or done. */
  complete?: boolean;
  /** The number of steps that the player has taken towards the item. */
  degreeNum?: number;
  // biome-ignore lint/suspicious/noExplicitAny: each table has columns of its own
  [column: string]: any;
}

/** A table with the rows of a file. It keeps the given list itself, not a copy. */
export class BaseTable<Kind extends Row = Row> {
  constructor(public arr: Kind[] = []) {}

  getObjByID(ID: number | string): Kind | undefined {
    return this.arr.find((row) => isSame(row.ID, ID));
  }

  /** Calls `eachCb` for each row, and `endCb` right after the last one. */
  eachDataArr(eachCb: (row: Kind, index: number) => void, endCb?: () => void): void {
    this.arr.forEach(eachCb);
    if (this.arr.length) endCb?.();
  }

  /** Finds the rows with exactly this value, 0 and false included. */
  getObjArrByProNameAndVal(proName: string, val: unknown): Kind[] {
    return this.arr.filter((row) => proName in row && row[proName] === val);
  }

  /** Finds the first row with this value. It never finds 0, false or an empty text. */
  getObjFirstByProNameAndVal(proName: string, val: unknown): Kind | undefined {
    return this.arr.find((row) => row[proName] && isSame(row[proName], val));
  }
}
