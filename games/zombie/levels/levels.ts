import { gunRowOf, type LevelRow, type MonsterRow } from '../framework/tables';
import { gunRows } from './guns';
import { gunsOf } from './shopper';

/**
 * A level, as a designer writes it. The groups come from the left gate, from the right one, and from holes close by; the first
 * two also from the gate in the middle.
 */
export interface LevelDesign {
  groups: { count: number; types: number[]; gap: number }[];
  monsters: MonsterRow;
  /** The level's idea in a word, which players read. */
  title: string;
}

/** Reads `levels.txt`, which counts hit points in hits by the gun that an average player has by then. */
export function readLevels(text: string): LevelDesign[] {
  const lines = text.split('\n').filter((line) => /^\s*\d/.test(line));
  const levels = lines.map((line) => {
    const [, ...cells] = line.split('|');
    const groups = cells.slice(0, 3).map((cell) => {
      const [count, types, gap] = cell.trim().split(/\s+/);
      return { count: Number(count), types: types.split('-').map(Number), gap: Number(gap) };
    });
    const [hp1, speed1, hp2, speed2] = cells[3].trim().split(/\s+/).map(Number);
    return { groups, monsters: { hp1, speed1, hp2, speed2 }, title: cells[4].trim() };
  });
  const rows = gunRows();
  for (const [i, { id, level }] of gunsOf(levels).entries()) {
    const { monsters } = levels[i];
    const { dmg } = gunRowOf(rows, id, level[0]);
    monsters.hp1 = Math.round(monsters.hp1 * dmg);
    monsters.hp2 = Math.round(monsters.hp2 * dmg);
  }
  return levels;
}

/** Changes the speeds of one level in the text of `levels.txt`. */
export function withSpeeds(text: string, level: number, { speed1, speed2 }: MonsterRow): string {
  const changed = (line: string) => {
    const cells = line.split('|');
    if (Number(cells[0]) !== level) return line;
    const [hits1, , hits2] = cells[4].trim().split(/\s+/);
    cells[4] = ` ${hits1} ${speed1.toFixed(2)}  ${hits2.padStart(4)} ${speed2.toFixed(2)} `;
    return cells.join('|');
  };
  return text.split('\n').map(changed).join('\n');
}

export function levelRow({ groups, title }: LevelDesign): LevelRow {
  return Object.assign(
    {},
    ...groups.map(({ count, types, gap }, i) => ({
      [`Spot${i + 1}spawnTotal`]: count,
      [`spawnMonsterPool${i + 1}`]: JSON.stringify(types),
      [`spawnGap${i + 1}`]: gap,
    })),
    { title },
  );
}
