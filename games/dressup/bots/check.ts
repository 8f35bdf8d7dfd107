import { existsSync } from 'node:fs';
import { listOf, path, throwFaults } from '#tools';
import { LevelData } from '../core/levelData';
import { occasionOf } from '../core/occasions';

/** Throws an error if a level asks for what the game doesn't have, or is too much like another. Every build runs it. */
export function checkTables(): void {
  const faults = LevelData.flatMap((_, i) => faultsOfLevel(i).map((fault) => `Level ${i + 1} ${fault}`));
  if (LevelData.length !== LEVEL_COUNT) faults.push(`There are ${LevelData.length} levels`);
  throwFaults('The tables of the dress-up game', faults);
}

/** Describes what is wrong with the level at an index. */
function faultsOfLevel(index: number): string[] {
  const { modelId, colorId, patternId, jewelryId } = LevelData[index];
  const { name, title, guest, pose } = occasionOf(index);
  const files = [
    `things/dressup/yifu${modelId}.glb`,
    `things/dressup/skin/colour_${colorId}.png`,
    `things/dressup/skin/huawen_${patternId}.png`,
    `interface/dressup/level/1-${index + 1}@2x.png`,
    `interface/dressup/level/c${jewelryId || 1}@2x.png`,
    `things/dressup/places/${name}.jpg`,
    `things/dressup/guest_${guest}.glb`,
  ];
  const before = Array.from({ length: index }, (_, i) => occasionOf(i));
  const justBefore = before.slice(-LEVELS_WITHOUT_REPETITION);
  return [
    ...files.filter((file) => !existsSync(path(`art/made/${file}`))).map((file) => `needs ${file}`),
    ...listOf({
      'has the occasion of another one': before.some((other) => other.name === name || other.title === title),
      'repeats a guest too soon': justBefore.some((other) => other.guest === guest),
      'repeats a pose too soon': justBefore.some((other) => other.pose === pose),
    }),
  ];
}

const LEVEL_COUNT = 60;
/** The number of levels after a guest or a pose before it comes again. */
const LEVELS_WITHOUT_REPETITION = 3;
