import { mean, printTable } from '#tools';
import { makeTables } from '../levels/make';
import { LEVEL_LOOP } from '../script/Game/rules';
import { loadGame } from './headless';
import { type Outcome, play } from './play';
import { SKILLS } from './player';

/**
 * `npm run levels -- runner [numbers]`: writes the roads into the game's tables, and plays the levels, or those that
 * are named, and endless runs: each twenty times at each skill.
 */
export async function reportLevels(numbers: string[]): Promise<void> {
  const wanted = numbers.map(Number);
  const levels = makeTables().filter(({ level }) => (wanted.length ? wanted.includes(level) : level < LEVEL_LOOP));
  await loadGame();
  const rows = levels.map((figures) => ({ ...figures, ...bySkill(figures.level, winsOf) }));
  printTable(wanted.length ? rows : [...rows, { level: 'endless', ...bySkill('endless', secondsOf) }]);
}

function bySkill(level: number | 'endless', describe: (runs: Outcome[]) => string): Record<string, string> {
  const columns = Object.entries(SKILLS).map(([name, skill]) => {
    return [name, describe(Array.from({ length: RUN_COUNT }, (_, i) => play(level, skill, i + 1)))];
  });
  return Object.fromEntries(columns);
}

/**
 * Describes runs of one level: the number of victories, their steps on the stair and the point at which the gauge was
 * full, both on average, and the most keys that were found in a run.
 */
function winsOf(runs: Outcome[]): string {
  const won = runs.filter((run) => run.won);
  const steps = won.length ? `, ${Math.round(mean(won.map(({ energy }) => energy / 2)))} steps` : '';
  const full = won.length ? `, full at ${Math.round(100 * mean(won.map(({ full }) => full)))}%` : '';
  return `${won.length} of ${runs.length}${steps}${full}, keys ${Math.max(...runs.map(({ keys }) => keys))}`;
}

function secondsOf(runs: Outcome[]): string {
  return `${Math.round(mean(runs.map(({ seconds }) => seconds)))} s`;
}

const RUN_COUNT = 20;
