/*
 * Times simulated players on garments and whole levels and prints the results as tables. One
 * loaded scene is passed through both garment reports, which reset it with `prepare` before each
 * timed run, while the levels go through `play`. Rows are gathered in full before their table is
 * printed.
 */
import { median, print, printTable, withDice } from '#tools';
import { LevelData } from '../core/levelData';
import { ModelData } from '../core/modelData';
import type { MainScene } from '../scene/MainScene';
import { loadGame } from './headless';
import { paint, play, prepare, type Strokes } from './play';
import { SKILLS, type Skill } from './player';
import { MOTIONS, rub } from './rubbing';

/**
 * `npm run levels -- dressup [numbers]`: prints the time that a finger takes to paint each garment, and the end of the levels,
 * or of those that are named, for a player who picks what she asks for.
 */
export async function reportLevels(numbers: string[]): Promise<void> {
  const main = await loadGame();
  if (!numbers.length) reportRubbing(main);
  if (!numbers.length) reportGarments(main);
  const levels = numbers.length ? numbers.map(Number) : LevelData.map(({ level }) => level);
  // The level's number doubles as the seed, so each level has dice of its own, whichever others
  // are named.
  printTable(levels.map((level) => ({ level, ...play(level, SKILLS.perfect, level) })));
  process.exit(0); // the page's timers would keep it
}

function reportRubbing(main: MainScene): void {
  print('Seconds until a garment is done by a player who only rubs the cloth, and by one who follows the hint:\n');
  const rows = ModelData.flatMap(({ id }) =>
    (['spray', 'roller'] as const).map((tool) => {
      const times = Object.entries(MOTIONS).map(([name, motion]) => {
        // The garment is prepared anew for both runs, or the second would start on the paint of
        // the first.
        const [alone, led] = [false, true].map((followsHint) => {
          prepare(main, id, tool);
          return seconds(rub(main, motion, followsHint));
        });
        return [name, `${alone} / ${led}`];
      });
      return { garment: id, tool, ...Object.fromEntries(times) };
    }),
  );
  printTable(rows);
  print();
}

function reportGarments(main: MainScene): void {
  print('Seconds to 70 and 90 % of a garment, the median and the longest of five:\n');
  const rows = ModelData.flatMap(({ id }) =>
    (['spray', 'roller'] as const).map((tool) => {
      const times = Object.entries(SKILLS).map(([name, skill]) => [name, describe(runs(main, id, tool, skill))]);
      return { garment: id, tool, ...Object.fromEntries(times) };
    }),
  );
  printTable(rows);
  print();
}

function runs(main: MainScene, garment: number, tool: 'spray' | 'roller', skill: Skill): Strokes[] {
  // Seeds 1 to 5 serve each garment, tool and skill, so rows differ by these and not by luck.
  return Array.from({ length: RUN_COUNT }, (_, seed) =>
    withDice(seed + 1, () => {
      prepare(main, garment, tool);
      return paint(main, skill);
    }),
  );
}

const RUN_COUNT = 5;

function describe(strokes: Strokes[]): string {
  // Times of 4, 5, 6, 7 and 30 give "6.0 (30.0)". A single unfinished run turns the longest into
  // "never".
  const range = (times: number[]) => `${seconds(median(times))} (${seconds(Math.max(...times))})`;
  return `${range(strokes.map(({ enough }) => enough))} / ${range(strokes.map(({ almostAll }) => almostAll))}`;
}

/**
 * Infinity stands for a run that hit the time limit.
 */
function seconds(time: number): string {
  return Number.isFinite(time) ? time.toFixed(1) : 'never';
}
