import { type List, tweens } from '#engine';

/** A colour matrix of 4 rows (r, g, b, a) by 5 columns; the last one is an offset. */
export interface ColorFilter {
  matrix: number[];
}

export const Utils = {
  /** The likeness of two black-and-white pictures, from 0 to 100, at every second pixel. Above 97 they count as equal. */
  pixelsContrast(first: ArrayLike<number>, second: ArrayLike<number>, width: number, height: number): number {
    const one = Utils.pixelsToBinary(first, 1);
    const other = Utils.pixelsToBinary(second, 1);
    let total = 0;
    let similar = 0;
    let more = 0;
    for (let i = 0; i < (width * height) / 2; i += 1) {
      if (one[i]) total += 1;
      if (one[i] && other[i]) similar += 1;
      if (!one[i] && other[i]) more += 1;
    }
    const percent = total ? Math.floor(((similar - more) / total) * 100) : 0;
    return percent > 97 ? 100 : Math.max(0, percent);
  },

  /** 1 for every second pixel that is at least as bright as the threshold. */
  pixelsToBinary(pixels: ArrayLike<number>, threshold: number): Uint8Array {
    const binary = new Uint8Array(Math.ceil(pixels.length / 8));
    for (let i = 0; i < pixels.length; i += 8) {
      const luma = 0.299 * pixels[i] + 0.587 * pixels[i + 1] + 0.114 * pixels[i + 2];
      binary[i / 8] = luma >= threshold ? 1 : 0;
    }
    return binary;
  },

  /** Multiplies the colour channels. */
  createColorFilter(r = 0, g = 0, b = 0): ColorFilter[] {
    return [{ matrix: [r, 0, 0, 0, 0, 0, g, 0, 0, 0, 0, 0, b, 0, 0, 0, 0, 0, 1, 0] }];
  },

  /** Scrolls a list slowly from its first cell to the tenth. */
  twMoveList(list: List): void {
    list.scrollTo(0);
    list.tweenTo(9, LIST_SCROLL_MS);
  },

  stopMove(list: List): void {
    tweens.stopAll(list);
  },
};

const LIST_SCROLL_MS = 20_000;
