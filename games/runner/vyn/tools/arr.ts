/** Sorts a list in place, the smaller elements first. */
export function sort<Item>(list: Item[], isInverted = false): Item[] {
  const order = isInverted ? -1 : 1;
  return list.sort((a, b) => (a < b ? -order : a > b ? order : 0));
}

/** Appends the second list to the first. */
export function addToArray<Item>(list1: Item[], list2: Item[]): Item[] {
  for (const item of list2) list1.push(item);
  return list1;
}

export function inverted<Item>(list: Item[]): Item[] {
  return [...list].reverse();
}

/** Draws different elements at random. Returns nothing when the list has fewer than `num`. */
export function randomGetOut<Item>(list: Item[], num = 1): Item[] | undefined {
  const left = [...list];
  const count = num || 1;
  if (count > left.length) {
    console.log('数组长度小于取出的数！');
    return undefined;
  }
  return Array.from({ length: count }, () => left.splice(randomIndex(left), 1)[0]);
}

export const randomGetOutNewArr = randomGetOut;

export function randomGetOne<Item>(list: Item[]): Item | undefined {
  return list[randomIndex(list)];
}

export function copy<Item>(list: Item[]): Item[] {
  return [...list];
}

/** Removes repeated elements, in place. */
export function unique01<Item>(list: Item[]): Item[] {
  for (let i = list.length - 1; i > 0; i -= 1) {
    if (list.lastIndexOf(list[i], i - 1) >= 0) list.splice(i, 1);
  }
  return list;
}

/** Sorts the list by its texts, in place, and returns a new one without repetitions. */
export function unique02<Item>(list: Item[]): Item[] {
  return list.sort().filter((item, i) => i === 0 || item !== list[i - 1]);
}

export function unique03<Item>(list: Item[]): Item[] {
  return [...new Set(list)];
}

/** The elements of the first list that are not in the second, where 2 and "2" are the same. */
export function oneExcludeOtherOne<Item>(list1: Item[], list2: unknown[]): Item[] {
  return list1.filter((item) => !list2.some((other) => isSame(item, other)));
}

/** The elements that the lists have together as often as there are lists; with `exclude`, the others. */
export function moreExclude<Item>(lists: Item[][], exclude = false): Item[] {
  const all = lists.flat();
  const isShared = (item: Item) => all.filter((other) => isSame(item, other)).length === lists.length;
  return all.filter((item) => isShared(item) === !exclude);
}

/** Whether two values are the same, also a number and a text that reads as it, or undefined and null. */
export function isSame(a: unknown, b: unknown): boolean {
  // biome-ignore lint/suspicious/noDoubleEquals: tables hold the same number as a number and as a text
  return a == b;
}

/** A random index. It is rounded, so the ends of the list are drawn half as often as the elements between. */
function randomIndex(list: unknown[]): number {
  return Math.round(Math.random() * (list.length - 1));
}
