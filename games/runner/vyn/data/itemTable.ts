import { BaseTable, type Row } from './baseTable';

/** An item that a reward may be. */
export interface Reward {
  index: number;
  /** The item's ID. */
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

  /** Draws one of the row's items by their weights. */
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

  /** Does nothing: rewards are drawn by `ranSuperpositionWeight`. */
  getRanItemIdArrByID(_ID: number | string, _index: number): void {}
}
