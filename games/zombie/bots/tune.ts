import type { GunEntry } from '../framework/playerData';
import { gunRows } from '../levels/guns';
import type { LevelDesign } from '../levels/levels';
import type { Battles } from './battles';
import { SKILLS } from './player';

interface Trial {
  /** The logarithm of the factor on all hit points. */
  x: number;
  won: boolean;
}

/** Which part of their battles they are to win in the first levels, and from the tenth on. In between it falls evenly. */
const WANTED = { average: [0.995, 0.86], careless: [0.99, 0.5] };
const [EASY, STEEP] = [3, 10];
/** More than one bullet in the head, or whoever waits at a gate would kill each zombie as it comes. */
const TOUGHNESS = 3.1;
/** How far the trials of each round lie around the best guess. They get nearer. */
const SPREADS = [0.5, 0.3, 0.2, 0.15];
/** Where in that range they lie, and how many battles a player has at each place. */
const PLACES = [-1, -0.5, 0, 0, 0.5, 1];
const BATTLES = 16;
/** Trials further from the best guess than this say little about it. */
const NEAR = 0.4;
/** What one assumes of a player's chance before there are battles, and how many battles that is worth. */
const GUESS = { constant: 0, slope: 5, worth: 4 };

type Chance = (x: number) => number;

/**
 * Searches the hit points with which an average and a careless player together win as often as wanted. All else stays as it is
 * designed, also by how much tougher fat zombies are. It lets both play around its best guess, and fits a logistic regression
 * to the battles of each. Hit points count in whole bullets, so a small change of them does nothing or much; a speed that is
 * changed by 0.1 corrects the rest.
 */
export async function tune(
  battles: Battles,
  level: number,
  design: LevelDesign,
  gun: GunEntry,
): Promise<LevelDesign['monsters']> {
  const { dmg } = gunRows()[(gun.id - 1) * 50 + gun.level[0] - 1];
  const least = Math.log((TOUGHNESS * dmg) / design.monsters.hp1);
  const trials = { average: [] as Trial[], careless: [] as Trial[] };
  const players = ['average', 'careless'] as const;
  let best = Math.max(0, least);
  for (const [round, spread] of SPREADS.entries()) {
    const play = async (who: (typeof players)[number], x: number, i: number) => {
      const first = 1e6 + (round * PLACES.length + i) * BATTLES;
      const order = { level, design: { ...design, monsters: toughened(design, x) }, gun, first, count: BATTLES };
      const runs = await battles.play({ ...order, skill: SKILLS[who] });
      trials[who].push(...runs.map(({ won }) => ({ x, won })));
    };
    const places = PLACES.map((part) => best + part * spread);
    await Promise.all(players.flatMap((who) => places.map((x, i) => play(who, x, i))));
    const chances = players.map((who) => chanceOf(trials[who], best));
    best = Math.max(placeOf(chances, wantedOf(level), best), least);
  }
  return toughened(design, best);
}

/** What the chances of both players are to add up to. */
function wantedOf(level: number): number {
  const part = Math.min(Math.max(level - EASY, 0) / (STEEP - EASY), 1);
  return Object.values(WANTED).reduce((sum, [first, last]) => sum + first + (last - first) * part, 0);
}

function toughened({ monsters }: LevelDesign, x: number): LevelDesign['monsters'] {
  const factor = Math.exp(x);
  return { ...monsters, hp1: Math.round(monsters.hp1 * factor), hp2: Math.round(monsters.hp2 * factor) };
}

/** Where chances that fall with x add up to a sum, by bisection around a place. */
function placeOf(chances: Chance[], sum: number, around: number): number {
  let [low, high] = [around - 1, around + 1];
  while (high - low > 0.001) {
    const middle = (low + high) / 2;
    if (chances.reduce((total, chance) => total + chance(middle), 0) > sum) low = middle;
    else high = middle;
  }
  return low;
}

/** How likely a player is to win, by a logistic regression of his trials around a place, fitted by gradient descent. */
function chanceOf(trials: Trial[], around: number): Chance {
  const near = trials.map(({ x, won }) => ({ x: x - around, won })).filter(({ x }) => Math.abs(x) < NEAR);
  let { constant, slope } = GUESS;
  const { worth } = GUESS;
  const chance = (x: number) => 1 / (1 + Math.exp(slope * x - constant));
  for (let turn = 0; turn < 4000; turn += 1) {
    let [a, b] = [(worth * (constant - GUESS.constant)) / 20, worth * (slope - GUESS.slope)];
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
