/*
 * Measures how hard the levels are by letting simulated players go through them. Each chosen level
 * is played with seeds 1 to RUN_COUNT at every skill, and the outcomes shrink to one table row per
 * level. A second pass then estimates how long a player saves for a rifle. The game is loaded once
 * at the start, and games run strictly one after another, because they share one engine, stage and
 * user record.
 */
import { mean, print, printTable, withDice } from '#tools';
import { isRange } from '../core/configData';
import { TUNING } from '../core/tuning';
import { loadGame } from './headless';
import { type Outcome, play } from './play';
import { SKILLS } from './player';
import { levelsToFirstRifle } from './savings';

/** `npm run levels -- scope [numbers]`: a bot plays the levels, or those that are named, at each skill. */
export async function reportLevels(numbers: string[]): Promise<void> {
  await loadGame();
  const wanted = numbers.length ? numbers.map(Number) : LEVELS;
  const rows = [];
  for (const level of wanted) {
    const row: Record<string, string | number> = { level };
    const reloads: number[] = [];
    for (const [name, skill] of Object.entries(SKILLS)) {
      const runs: Outcome[] = [];
      for (let seed = 1; seed <= RUN_COUNT; seed += 1) runs.push(await play(level, skill, seed));
      row.people = runs[0].people;
      reloads.push(...runs.map(({ reloadSeconds }) => reloadSeconds));
      row[name] = isRange(level) ? describeRange(runs) : describePeople(runs);
    }
    // The worst wait over all skills and seeds, not a mean.
    rows.push({ ...row, 'seconds between shots': Math.max(...reloads) });
  }
  printTable(rows);
  print(`\nLevels to the first rifle, without videos: ${(await firstRifles()).join(', ')}`);
}

async function firstRifles(): Promise<number[]> {
  const levels = [];
  for (let seed = 1; seed <= RUN_COUNT; seed += 1) {
    levels.push(await withDice(seed, () => levelsToFirstRifle(SKILLS.average, seed)));
  }
  return levels;
}

/**
 * Divides by the people in the level: 10 shots on average at 8 people give 1.25 shots a kill.
 */
function describePeople(runs: Outcome[]): string {
  const kills = mean(runs.map(({ people }) => people));
  const shots = mean(runs.map(({ score }) => score.shots)) / kills;
  const heads = Math.round((100 * mean(runs.map(({ score }) => score.heads))) / kills);
  return `${secondsOf(runs)}, ${shots.toFixed(2)} shots a kill, ${heads} % heads`;
}

function describeRange(runs: Outcome[]): string {
  const gold = mean(runs.map(({ score }) => score.gold));
  const hits = mean(runs.map(({ score }) => score.hits));
  return `${secondsOf(runs)}, ${Math.round(gold)} gold with ${hits.toFixed(1)} bullets`;
}

/**
 * A run that reaches the frame limit of `play` without a win counts as 60 s, so a maximum of 60
 * hints at an unfinished level.
 */
function secondsOf(runs: Outcome[]): string {
  const seconds = runs.map(({ seconds }) => seconds);
  return `${mean(seconds).toFixed(1)} s (up to ${Math.max(...seconds).toFixed(0)})`;
}

const RUN_COUNT = 24;
const LEVELS = Array.from({ length: TUNING.levelMax }, (_, i) => i + 1);
