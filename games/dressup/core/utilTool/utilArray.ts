/** Helpers for lists. All but `map` change the list itself. */
export class UtilArray {
  /** Calls a function for each item. */
  map<Item>(list: readonly Item[], fn: (item: Item, index: number) => void): void {
    for (const [index, item] of list.entries()) fn(item, index);
  }

  randomArray<Item>(list: Item[]): Item[] {
    return list.sort(() => Math.round(Math.random() * 2) - 1);
  }

  /** Removes what passes the test. */
  remove<Item>(list: Item[], test: (item: Item) => boolean): void {
    for (let i = list.length - 1; i >= 0; i -= 1) if (test(list[i])) list.splice(i, 1);
  }

  /** Keeps the first of equal items. */
  unique<Item>(list: Item[], equal: (one: Item, other: Item) => boolean = looselyEqual): true {
    for (let i = 0; i < list.length; i += 1) {
      for (let j = list.length - 1; j > i; j -= 1) if (equal(list[i], list[j])) list.splice(j, 1);
    }
    return true;
  }
}

function looselyEqual(one: unknown, other: unknown): boolean {
  // biome-ignore lint/suspicious/noDoubleEquals: "1" and 1 count as the same
  return one == other;
}
