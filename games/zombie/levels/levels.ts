import type { LevelRow, MonsterRow } from '../framework/tables';

/**
 * A level, as a designer writes it. The groups come from the left gate, from the right one, and from holes close by; the first
 * two also from the gate in the middle. The end of a line tells its idea to those who read the table.
 */
export interface LevelDesign {
  groups: { count: number; types: number[]; gap: number }[];
  monsters: MonsterRow;
  /** Its idea in a word, which players read. */
  title: string;
}

/** Reads `levels.txt`. */
export function readLevels(text: string): LevelDesign[] {
  return text
    .split('\n')
    .filter((line) => /^\s*\d/.test(line))
    .map((line) => {
      const [, ...cells] = line.split('|');
      const groups = cells.slice(0, 3).map((cell) => {
        const [count, types, gap] = cell.trim().split(/\s+/);
        return { count: Number(count), types: types.split('-').map(Number), gap: Number(gap) };
      });
      const [hp1, speed1, hp2, speed2] = cells[3].trim().split(/\s+/).map(Number);
      return { groups, monsters: { hp1, speed1, hp2, speed2 }, title: cells[4].trim() };
    });
}

/** Changes the hit points and speeds of one level in the text of `levels.txt`. */
export function withMonsters(text: string, level: number, { hp1, speed1, hp2, speed2 }: MonsterRow): string {
  const numbers = ` ${String(hp1).padStart(3)} ${speed1.toFixed(1)} ${String(hp2).padStart(5)} ${speed2.toFixed(1)} `;
  return text
    .split('\n')
    .map((line) => {
      const cells = line.split('|');
      return Number(cells[0]) === level ? [...cells.slice(0, 4), numbers, ...cells.slice(5)].join('|') : line;
    })
    .join('\n');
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
