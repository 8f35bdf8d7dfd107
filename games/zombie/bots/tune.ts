import type { GunEntry } from '../framework/playerData';
import type { LevelDesign } from '../levels/levels';
import type { Battles } from './battles';
import { MAX_SPEED_CM_PER_FRAME } from './check';
import { SKILLS } from './player';

/**
 * Searches the lowest speeds with which neither an average nor a careless player wins more often than wanted. Everything else
 * stays as designed, also the ratio of the two speeds. Both play around the best guess, and a logistic regression is fitted to
 * the battles of each.
 */
export async function tune(
  battles: Battles,
  level: number,
  design: LevelDesign,
  gun: GunEntry,
): Promise<LevelDesign['monsters']> {
  const trials = { average: [] as Trial[], careless: [] as Trial[] };
  const players = ['average', 'careless'] as const;
  let best = 0;
  for (const [round, spread] of SPREADS.entries()) {
    const play = async (who: (typeof players)[number], x: number, i: number) => {
      const first = 1e6 + (round * OFFSETS.length + i) * BATTLES_PER_OFFSET;
      const trial = { ...design, monsters: hurried(design, x) };
      const order = { level, design: trial, gun, first, count: BATTLES_PER_OFFSET };
      const runs = await battles.play({ ...order, skill: SKILLS[who] });
      trials[who].push(...runs.map(({ won }) => ({ x, won })));
    };
    const trialsAt = OFFSETS.map((offset) => best + offset * spread);
    await Promise.all(players.flatMap((who) => trialsAt.map((x, i) => play(who, x, i))));
    const wanted = wantedOf(level);
    best = Math.max(...players.map((who) => solve(chanceOf(trials[who], best), wanted[who], best)));
  }
  return hurried(design, best);
}

interface Trial {
  /** The logarithm of the factor on all speeds. */
  x: number;
  won: boolean;
}

type Chance = (x: number) => number;

function wantedOf(level: number): Record<keyof typeof WANTED_WIN_FRACTIONS, number> {
  const progress = Math.min(Math.max(level - LAST_EASY_LEVEL, 0) / (FIRST_HARD_LEVEL - LAST_EASY_LEVEL), 1);
  const between = ([first, last]: number[]) => first + (last - first) * progress;
  return { average: between(WANTED_WIN_FRACTIONS.average), careless: between(WANTED_WIN_FRACTIONS.careless) };
}

function hurried({ monsters }: LevelDesign, x: number): LevelDesign['monsters'] {
  const faster = (speed: number) => Math.min(Math.round(100 * speed * Math.exp(x)) / 100, MAX_SPEED_CM_PER_FRAME);
  return { ...monsters, speed1: faster(monsters.speed1), speed2: faster(monsters.speed2) };
}

/** The x at which a falling chance has a value, by bisection around a guess. */
function solve(chance: Chance, wanted: number, around: number): number {
  let [low, high] = [around - 1, around + 1];
  while (high - low > 0.001) {
    const middle = (low + high) / 2;
    if (chance(middle) > wanted) low = middle;
    else high = middle;
  }
  return low;
}

/** A player's chance to win, by a logistic regression of his trials around a guess, fitted by gradient descent. */
function chanceOf(trials: Trial[], around: number): Chance {
  const near = trials.map(({ x, won }) => ({ x: x - around, won })).filter(({ x }) => Math.abs(x) < RELEVANT_SPREAD);
  let { constant, slope } = GUESS;
  const { worth } = GUESS;
  const chance = (x: number) => 1 / (1 + Math.exp(slope * x - constant));
  for (let turn = 0; turn < 4000; turn += 1) {
    let a = (worth * (constant - GUESS.constant)) / 20;
    let b = worth * (slope - GUESS.slope);
    for (const { x, won } of near) {
      const error = chance(x) - Number(won);
      a += error;
      b -= error * x;
    }
    constant -= (2 * a) / near.length;
    slope -= (2 * b) / near.length;
  }
  return (x) => chance(x - around);
}

/** The fractions of battles that players may win in the first levels, and from the tenth on. In between they fall evenly. */
const WANTED_WIN_FRACTIONS = { average: [0.995, 0.82], careless: [0.995, 0.5] };
const LAST_EASY_LEVEL = 3;
const FIRST_HARD_LEVEL = 10;
/** The largest distance of each round's trials from the best guess. */
const SPREADS = [0.4, 0.25, 0.15];
/** The offsets of a round's trials from the best guess, as fractions of its spread. */
const OFFSETS = [-1, -0.5, 0, 0, 0.5, 1];
const BATTLES_PER_OFFSET = 20;
/** Trials that are further from the best guess than this say little about it. */
const RELEVANT_SPREAD = 0.4;
/** The chance that is assumed before any battle, and the number of battles that it counts for. */
const GUESS = { constant: 0, slope: 5, worth: 4 };
