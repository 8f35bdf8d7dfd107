import type { LevelRow } from '../script/Game/data/levels';

/** Reads the levels that designers write, see `levels.txt`. */
export function readLevels(text: string): LevelRow[] {
  const blocks = text.split(/^level /m).slice(1);
  return blocks.map((block) => {
    const [ID, ...segments] = block.replace(/^#.*$/gm, '').trim().split(/\s+/);
    return rowOf(Number(ID), segments);
  });
}

function rowOf(ID: number, segments: string[]): LevelRow {
  const colour = segments.map((segment) => {
    const [, colors] = segment.split(':');
    return colors ?? (ID > COLORED_LEVELS ? 0 : '0');
  });
  if (ID === 3) colour.push('0'); // two lists don't match their roads; readers of the table must cope
  if (ID === 25) colour.splice(-2);
  return { ID, roadArr: segments.map((segment) => Number.parseInt(segment, 10)), colour };
}

/** The number of levels with fixed colours. Their lists hold texts throughout, with "0" for none. */
const COLORED_LEVELS = 5;
