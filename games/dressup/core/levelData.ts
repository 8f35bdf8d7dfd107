/** The outfit that a regular level asks for. Garments count from 1 to 12, the other items from 1 to 10. */
export interface LevelInfo {
  level: number;
  modelId: number;
  colorId: number;
  /** The pattern; 0 in a level without a pattern step. */
  patternId: number;
  /** The accessory; 0 if none scores. */
  jewelryId: number;
}

/** Rows of `modelId`, `colorId`, `patternId` and `jewelryId`, one a level. The target pictures are rendered from them. */
const TARGETS = [
  [1, 2, 1, 0],
  [2, 3, 2, 0],
  [3, 4, 3, 0],
  [4, 5, 4, 0],
  [5, 6, 5, 0],
  [6, 7, 6, 0],
  [7, 8, 7, 0],
  [8, 9, 8, 0],
  [9, 10, 9, 0],
  [10, 1, 10, 0],
  [11, 2, 1, 0],
  [12, 3, 2, 0],
  [1, 3, 2, 0],
  [2, 4, 3, 0],
  [3, 5, 4, 0],
  [4, 6, 5, 0],
  [5, 7, 6, 0],
  [6, 8, 7, 0],
  [7, 9, 8, 0],
  [8, 10, 9, 0],
  [9, 1, 10, 0],
  [10, 2, 1, 0],
  [11, 3, 2, 0],
  [12, 4, 3, 0],
  [1, 4, 3, 0],
  [2, 5, 4, 0],
  [3, 6, 5, 0],
  [4, 7, 6, 0],
  [5, 8, 7, 0],
  [6, 9, 8, 0],
  [7, 10, 9, 0],
  [8, 1, 10, 0],
  [9, 2, 1, 0],
  [10, 3, 2, 0],
  [11, 4, 3, 0],
  [12, 5, 4, 0],
  [1, 5, 4, 0],
  [2, 6, 5, 0],
  [3, 7, 6, 0],
  [4, 8, 7, 0],
  [5, 9, 8, 0],
  [6, 10, 9, 0],
  [7, 1, 10, 0],
  [8, 2, 1, 0],
  [9, 3, 2, 0],
  [10, 4, 3, 0],
  [11, 5, 2, 9],
  [12, 6, 5, 0],
  [1, 6, 5, 0],
  [2, 7, 6, 0],
  [3, 8, 4, 10],
  [4, 9, 8, 0],
  [5, 10, 9, 5],
  [6, 1, 10, 0],
  [7, 6, 5, 6],
  [8, 3, 2, 8],
  [9, 4, 3, 0],
  [10, 5, 8, 7],
  [11, 6, 5, 0],
  [12, 8, 6, 3],
];

/** The regular levels in their order. After the last, they start again. */
export const LevelData: readonly Readonly<LevelInfo>[] = TARGETS.map(
  ([modelId, colorId, patternId, jewelryId], index) => ({ level: index + 1, modelId, colorId, patternId, jewelryId }),
);
