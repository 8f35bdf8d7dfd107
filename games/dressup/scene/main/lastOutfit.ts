import { LevelData, type LevelInfo } from '../../core/levelData';

type Outfit = Pick<LevelInfo, 'modelId' | 'colorId' | 'patternId'>;

/** Of a player who has made none yet: daisies on pink. */
const FIRST_OUTFIT: Outfit = { modelId: 1, colorId: 3, patternId: 4 };
const ALL_STARS = 3;

/**
 * The outfit of the latest level with all stars, given the scores of all levels: such an outfit is what its level asks
 * for. Levels beyond the first unfinished one were played as trials.
 */
export function lastPerfectOutfit(completeness: readonly (number | null)[]): Outfit {
  let latest: Outfit = FIRST_OUTFIT;
  for (const [index, score] of completeness.entries()) {
    if (!score) break;
    if (score >= ALL_STARS) latest = LevelData[index % LevelData.length];
  }
  return latest;
}

/** The accessory that was won or bought last; 0 with none but the first three, which everybody owns. */
export function newestJewelry(owned: readonly number[]): number {
  return owned.length > FREE ? owned[owned.length - 1] : 0;
}

const FREE = 3;
