import { ModelData, textureH, textureW } from '../../core/modelData';

/** How the figures of a pattern lie in its texture, which goes once around a garment. */
interface Weave {
  /** Where its first row of figures begins, and how high each is, in texels. */
  first: number;
  height: number;
  /** How many figures go around. */
  count: number;
}

const SCATTERED: Weave = { first: -32, height: 64, count: 8 };
const SMALL: Weave = { first: -textureH / 24, height: textureH / 12, count: 12 };
/** Ribbons and waves have no figures that could be parted: one row. */
const RIBBONS: Weave = { first: 0, height: textureH, count: 8 };
const WEAVES: Record<number, Weave> = { 1: SMALL, 6: RIBBONS, 7: RIBBONS, 10: SMALL };

/**
 * For each garment how much wider than high its texels are when she wears it, at every 64th row: little at the waist, much at
 * the hem of a wide skirt.
 */
const STRETCH: readonly (readonly number[])[] = [
  [1.1, 1.1, 1.1, 0.95, 0.55, 0.75, 1.1, 1.1, 1.1],
  [0.7, 0.7, 0.7, 0.9, 0.7, 0.7, 0.7, 0.8, 0.9],
  [0.4, 0.4, 0.4, 0.45, 0.7, 1, 1.3, 1.3, 1.3],
  [0.85, 0.85, 0.75, 0.45, 0.5, 0.5, 0.7, 1.25, 1.25],
  [0.55, 0.55, 0.55, 0.55, 0.65, 0.75, 1.25, 1.25, 1.25],
  [0.8, 0.8, 0.8, 0.8, 0.9, 1.05, 1.1, 1.1, 1.1],
  [0.45, 0.45, 0.45, 0.45, 0.6, 1.15, 1.75, 1.75, 1.75],
  [0.5, 0.5, 0.5, 0.5, 0.6, 1.05, 1.45, 1.45, 1.45],
  [0.65, 0.65, 0.65, 0.45, 0.75, 1.1, 1.25, 1.4, 1.4],
  [0.5, 0.5, 0.5, 0.45, 0.45, 0.8, 1.05, 1.05, 1.05],
  [1.3, 1.3, 1.2, 1.05, 0.85, 1.15, 1.35, 1.8, 1.8],
  [1.1, 1.1, 1.1, 0.9, 0.75, 1, 1.2, 1.4, 1.4],
];

/**
 * A pattern cut for a garment: more figures go around where it is wide, so that all are as wide as they were drawn. In front
 * and at the back, each row has a figure or a gap in the middle.
 */
export function tailored(pattern: Uint8Array, patternId: number, modelId: number): Uint8Array {
  const { first, height, count } = WEAVES[patternId] ?? SCATTERED;
  const source = new Uint32Array(pattern.buffer, pattern.byteOffset, pattern.length / 4);
  const result = new Uint32Array(source.length);
  const middle = ModelData[modelId - 1].type === 0 ? textureW / 4 : textureW / 2;
  for (let top = first; top < textureH; top += height) {
    const figures = Math.max(FEWEST, Math.round(count * stretchAt(modelId, top + height / 2)));
    const columns = Array.from({ length: textureW }, (_, i) => {
      return (Math.floor(middle + ((i + 0.5 - middle) * figures) / count) + 2 * textureW) % textureW;
    });
    const end = Math.min(textureH, Math.round(top + height));
    for (let row = Math.max(0, Math.round(top)); row < end; row += 1)
      for (let i = 0; i < textureW; i += 1) result[row * textureW + i] = source[row * textureW + columns[i]];
  }
  return new Uint8Array(result.buffer);
}

function stretchAt(modelId: number, row: number): number {
  const rows = STRETCH[modelId - 1];
  const at = Math.max(0, Math.min(row / 64, rows.length - 1));
  const [above, below] = [rows[Math.floor(at)], rows[Math.ceil(at)]];
  return above + (below - above) * (at % 1);
}

const FEWEST = 3;
