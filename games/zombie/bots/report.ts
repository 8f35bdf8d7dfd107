import { writeFileSync } from 'node:fs';
import { mean, median, path, percent, print, printTable, readText } from '#tools';
import { type GunEntry, newGun } from '../framework/playerData';
import { KILL_GOLD } from '../framework/prices';
import { type LevelDesign, readLevels, withSpeeds } from '../levels/levels';
import { LEVELS_FILE, makeTables } from '../levels/make';
import { riseOf } from '../levels/rhythm';
import { gunsOf, nextPrice, zombiesOf } from '../levels/shopper';
import { Battles, type Order } from './battles';
import type { Outcome } from './play';
import { SKILLS, type Skill } from './player';
import { tune } from './tune';

/**
 * `npm run levels -- zombie [numbers]` writes the game's tables, and has a bot play the levels, or those that are named. It
 * plays each three hundred times as an average and as a careless player, both with the gun that an average player has by then.
 * After the word `tune`, it first looks for speeds with which neither wins more often than wanted.
 */
export async function reportLevels(words: string[]): Promise<void> {
  makeTables();
  const isTuning = words[0] === 'tune';
  const numbers = words.slice(Number(isTuning)).map(Number);
  const battles = new Battles();
  await battles.open();
  if (isTuning) {
    await tuneLevels(battles, numbers);
    makeTables();
  }
  const levels = readLevels(readText(LEVELS_FILE));
  const guns = gunsOf(levels);
  const wanted = levels.map((_, i) => i + 1).filter((level) => !numbers.length || numbers.includes(level));
  const rows = await Promise.all(
    wanted.map((level) => reportLevel(battles, { level, design: levels[level - 1], gun: guns[level - 1] })),
  );
  printTable(rows);
  printFaults(rows);
  await reportHeads(battles, levels[9]);
  battles.close();
}

async function tuneLevels(battles: Battles, numbers: number[]): Promise<void> {
  const levels = readLevels(readText(LEVELS_FILE));
  const guns = gunsOf(levels);
  for (const [i, design] of levels.entries()) {
    const level = i + 1;
    if (numbers.length && !numbers.includes(level)) continue;
    const monsters = await tune(battles, level, design, guns[i]);
    writeFileSync(path(LEVELS_FILE), withSpeeds(readText(LEVELS_FILE), level, monsters));
    print(`${level}: ${monsters.speed1} ${monsters.speed2}`);
  }
}

type Row = Awaited<ReturnType<typeof reportLevel>>;

async function reportLevel(battles: Battles, order: Pick<Order, 'level' | 'design' | 'gun'>) {
  const { level, design, gun } = order;
  const play = (skill: Skill, count = BATTLES_PER_LEVEL, other: GunEntry = gun) =>
    battles.play({ ...order, gun: other, skill, first: level * 1000, count });
  const [perfect, average, careless, bare] = await Promise.all([
    play(SKILLS.perfect, BATTLES_PER_LEVEL / 15),
    play(SKILLS.average),
    play(SKILLS.careless),
    level >= 20 && level % 10 === 0 ? play(SKILLS.average, BATTLES_PER_LEVEL / 15, newGun(2)) : undefined,
  ]);
  const victories = average.filter(({ won }) => won);
  const lost = careless.filter(({ won }) => !won);
  return {
    level,
    zombies: zombiesOf(design),
    'by thirds': riseOf(design.groups).join(' '),
    'alive by thirds': [0, 1, 2].map((i) => mean(average.map(({ crowds }) => crowds[i])).toFixed(1)).join(' '),
    idle: mean(average.map(({ idle }) => idle)),
    close: percent(victories, ({ margin }) => margin < CLOSE_SECONDS),
    'seconds left': median(victories.map(({ margin }) => margin)),
    nearest: median(victories.map(({ nearest }) => nearest)),
    seconds: secondsOf(average),
    gun: `${gun.id}: ${gun.level.join(' ')}`,
    perfect: wins(perfect),
    average: wins(average),
    careless: wins(careless),
    'losses for an upgrade': lost.length ? nextPrice(gun) / (KILL_GOLD * mean(lost.map(({ kills }) => kills))) : '',
    'gun 2, new': bare ? wins(bare) : '',
  };
}

function printFaults(rows: Row[]): void {
  const isJump = (row: Row, i: number) => {
    const before = rows[i - 1];
    if (before?.level !== row.level - 1) return false;
    return (['average', 'careless'] as const).some((who) => {
      return Math.abs(Number.parseInt(row[who], 10) - Number.parseInt(before[who], 10)) > LARGEST_STEP_POINTS;
    });
  };
  const list = (test: (row: Row, i: number) => boolean) => {
    const found = rows.filter(test).map(({ level }) => level);
    return found.length ? found.join(' ') : 'none';
  };
  print(
    `\nLevels with more than ${LONGEST_IDLE_SECONDS} s without a zombie: ${list(({ idle }) => idle > LONGEST_IDLE_SECONDS)}`,
  );
  print(`Levels more than ${LARGEST_STEP_POINTS} points from the one before: ${list(isJump)}`);
}

/** Prints the bullets that head shots save, with the same hand. */
async function reportHeads(battles: Battles, design: LevelDesign): Promise<void> {
  const bulletsOf = async (heads: number) => {
    const gun: GunEntry = { id: 2, level: [8, 8, 8] };
    const skill = { ...SKILLS.perfect, heads };
    const runs = await battles.play({ level: 10, design, gun, skill, first: 0, count: BATTLES_PER_LEVEL / 15 });
    return mean(runs.map(({ bullets, kills }) => bullets / kills)).toFixed(1);
  };
  print(`Bullets for a zombie of level 10: ${await bulletsOf(1)} in the head, ${await bulletsOf(0)} in the body`);
}

function wins(runs: Outcome[]): string {
  return percent(runs, ({ won }) => won);
}

/** The lengths of the shortest and the longest victory, in seconds. */
function secondsOf(runs: Outcome[]): string {
  const seconds = runs.filter(({ won }) => won).map((run) => Math.round(run.seconds));
  return seconds.length ? `${Math.min(...seconds)}-${Math.max(...seconds)}` : '';
}

const BATTLES_PER_LEVEL = 300;
/** The largest change in the percentage of battles won, from a level to the next. */
const LARGEST_STEP_POINTS = 12;
/** The longest time without a zombie in the middle of a level. */
const LONGEST_IDLE_SECONDS = 1.5;
/** A victory was close if a zombie would have reached the player within this time. The game warns of such a zombie. */
const CLOSE_SECONDS = 2.5;
