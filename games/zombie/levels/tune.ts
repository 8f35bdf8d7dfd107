import type { GunEntry } from '../framework/playerData';
import type { Battles } from './battles';
import { gunRows } from './guns';
import type { LevelDesign } from './levels';
import { SKILLS } from './player';

interface Trial {
  /** The logarithm of the factor on all hit points. */
  x: number;
  won: boolean;
}

/** A careless player wins the first levels, and from then on less and less until the tenth. */
const [EASY, STEEP] = [3, 10];
const [FIRST, LAST] = [0.99, 0.5];
/** More than one bullet in the head, or whoever waits at a gate would kill each zombie as it comes. */
const TOUGHNESS = 3.1;
const ROUNDS = 5;
const BATTLES = 72;
/** How far the trials of a round lie around the best guess. They get nearer. */
const SPREADS = [0.5, 0.35, 0.25, 0.2, 0.2];
/** Trials further from the best guess than this say little about it. */
const NEAR = 0.5;
/** What one assumes before there are battles, and how many battles that is worth. */
const GUESS = { constant: 0, slope: 4, worth: 4 };

/** Which part of its battles a careless player is to win. */
export function targetOf(level: number): number {
  const part = Math.min(Math.max(level - EASY, 0) / (STEEP - EASY), 1);
  return FIRST + (LAST - FIRST) * part;
}

/**
 * Searches the hit points with which a careless player wins as often as wanted. All else stays as it is designed, also by how
 * much tougher fat zombies are. It plays battles around its best guess, and fits a logistic regression to all of them.
 */
export async function tune(
  battles: Battles,
  level: number,
  design: LevelDesign,
  gun: GunEntry,
): Promise<LevelDesign['monsters']> {
  const wanted = targetOf(level);
  const { dmg } = gunRows()[(gun.id - 1) * 50 + gun.level[0] - 1];
  const least = Math.log((TOUGHNESS * dmg) / design.monsters.hp1);
  const trials: Trial[] = [];
  let best = Math.max(0, least);
  for (let round = 0; round < ROUNDS; round += 1) {
    const places = [-1, -0.5, 0, 0, 0.5, 1].map((part) => best + part * SPREADS[round]);
    const count = BATTLES / places.length;
    const play = async (x: number, i: number) => {
      const first = 1e6 + round * BATTLES + i * count;
      const monsters = toughened(design, x);
      const runs = await battles.play({
        level,
        design: { ...design, monsters },
        gun,
        skill: SKILLS.careless,
        first,
        count,
      });
      trials.push(...runs.map(({ won }) => ({ x, won })));
    };
    await Promise.all(places.map(play));
    const around = trials.map(({ x, won }) => ({ x: x - best, won })).filter(({ x }) => Math.abs(x) < NEAR);
    best = Math.max(best + placeOf(wanted, around), least);
  }
  return toughened(design, best);
}

function toughened({ monsters }: LevelDesign, x: number): LevelDesign['monsters'] {
  const factor = Math.exp(x);
  return { ...monsters, hp1: Math.round(monsters.hp1 * factor), hp2: Math.round(monsters.hp2 * factor) };
}

/** Where a logistic regression of the trials, by gradient descent, has the wanted chance. They should lie around 0. */
function placeOf(wanted: number, trials: Trial[]): number {
  let { constant, slope } = GUESS;
  const { worth } = GUESS;
  for (let turn = 0; turn < 4000; turn += 1) {
    let [a, b] = [(worth * (constant - GUESS.constant)) / 20, worth * (slope - GUESS.slope)];
    for (const { x, won } of trials) {
      const error = 1 / (1 + Math.exp(slope * x - constant)) - Number(won);
      a += error;
      b -= error * x;
    }
    constant -= (2 * a) / trials.length;
    slope -= (2 * b) / trials.length;
  }
  return (constant - Math.log(wanted / (1 - wanted))) / slope;
}
