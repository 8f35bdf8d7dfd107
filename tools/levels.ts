/**
 * `npm run levels [numbers]`: writes the runner's roads into the tables of the game, and lets a bot play the levels, or
 * those that are named, and endless runs. It plays by the game's own rules: each level twenty times perfectly, as often
 * like most people, and as often carelessly.
 */
import './nodeGlobals';
import type { Outcome } from '../games/runner/levels/bot';
import { makeTables } from '../games/runner/levels/make';

const { loadGame } = await import('../games/runner/levels/headless');
const { play } = await import('../games/runner/levels/bot');
const { SKILLS } = await import('../games/runner/levels/player');

const RUNS = 20;
/** Of the game's 30 levels; the first is not repeated. */
const PLAYED = 29;

const wanted = process.argv.slice(2).map(Number);
const levels = makeTables().filter(({ level }) => (wanted.length ? wanted.includes(level) : level <= PLAYED));
const { log } = console;
console.log = () => {}; // the game has much to say
await loadGame();

log('Level  length  bubbles  keys   played perfectly    like most people    carelessly');
for (const { level, length, bubbles } of levels) {
  const runs = Object.values(SKILLS).map((skill) => runsOf(level, skill));
  const keys = Math.max(...runs[0].map((run) => run.keys));
  const start = [level, length, bubbles, keys].map((figure, i) => String(figure).padStart([5, 8, 9, 6][i])).join('');
  log(start, ...runs.map(outcomeOf));
}
if (!wanted.length) {
  const runs = Object.values(SKILLS).map((skill) => runsOf('endless', skill));
  log('Endless'.padEnd(28), ...runs.map((run) => `   ${mean(run.map(({ seconds }) => seconds))} s`.padEnd(19)));
}
process.exit(); // the game's timers would go on

function runsOf(level: number | 'endless', skill: (typeof SKILLS)[string]): Outcome[] {
  return Array.from({ length: RUNS }, (_, i) => play(level, skill, i + 1));
}

/** How many runs were won, and how far up the stair those led. */
function outcomeOf(runs: Outcome[]): string {
  const won = runs.filter((run) => run.won);
  const steps = won.length ? `, ${mean(won.map(({ energy }) => energy / 2))} steps` : '';
  return `   ${won.length} of ${runs.length}${steps}`.padEnd(19);
}

function mean(figures: number[]): number {
  return Math.round(figures.reduce((sum, figure) => sum + figure, 0) / figures.length);
}
