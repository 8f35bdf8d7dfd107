/** The part of `SdkUtils` that draws numbers and items. */
export const randomNumbers = {
  /** Any item of a list but the given one; of a list with one item, that. */
  randomItem<Item>(list: Item[] | undefined, item?: Item): Item | undefined {
    if (!list?.length || list.length === 1) return list?.[0];
    const at = list.indexOf(item as Item);
    if (at < 0) return list[randomNumbers.randomInt(list.length)];
    return list[(at + 1 + randomNumbers.randomInt(list.length - 1)) % list.length];
  },

  radomSort<Item>(list: Item[]): Item[] {
    for (let i = list.length - 1; i > 0; i -= 1) {
      const other = randomNumbers.randomInt(i + 1);
      [list[i], list[other]] = [list[other], list[i]];
    }
    return list;
  },

  /** A random number with two decimals. An `exclude` never comes; there must be other numbers in the range. */
  randomFloat(min: number, max?: number, exclude?: number): number {
    return drawn(() => Math.round(randomNumbers.random(min, max) * 100) / 100, exclude);
  },

  randomInt(min: number, max?: number, exclude?: number): number {
    return drawn(() => Math.floor(randomNumbers.random(min, max)), exclude);
  },

  /** A random number from `min` up to `max`, or from 0 up to the one number given. */
  random(min: number, max?: number): number {
    const [from, to] = randomNumbers._parseRandomParam(min, max);
    return from + Math.random() * (to - from);
  },

  _parseRandomParam(min: number, max?: number): [number, number] {
    const [one, other] = max === undefined ? [0, min] : [min, max];
    return [Math.min(one, other), Math.max(one, other)];
  },
};

function drawn(draw: () => number, exclude?: number): number {
  let number = draw();
  while (number === exclude) number = draw();
  return number;
}
