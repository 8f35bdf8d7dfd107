import { mean, percent, print, printTable } from '#tools';
import { GameData } from '../framework/gameData';
import { type GunEntry, newGun, PlayerData } from '../framework/playerData';
import type { uiBattle } from '../screens/uiBattle';
import { type Outcome, play } from './bot';
import { loadBattle, withoutEffects } from './headless';
import { makeTables } from './make';
import { SKILLS, type Skill } from './player';
import { spendGold } from './shopper';

const LEVELS = 50;
const RUNS = 20;
const KILL = 35;
/** From this level on, an average player loses some battles. */
const FIRST_LOSSES = 15;

/**
 * `npm run levels -- zombie [numbers]`: writes the game's tables, and lets a bot play the levels, or those that are named,
 * twenty times at each skill. All skills have the gun that an average player has by then, who watches no videos.
 */
export async function reportLevels(numbers: string[]): Promise<void> {
  makeTables();
  const screen = await loadBattle();
  withoutEffects(screen);
  const wanted = numbers.map(Number);
  const rows: Record<string, string | number>[] = [];
  for (let level = 1; level <= LEVELS; level += 1) {
    PlayerData.Level = level;
    spendGold();
    const gun = copyOf(PlayerData.checkGun(PlayerData.GunNum) as GunEntry);
    const zombies = GameData.getLevelConfig(level).reduce((sum, { count }) => sum + count, 0);
    if (wanted.length && !wanted.includes(level)) {
      PlayerData.Gold += Math.round(zombies * KILL * (level < FIRST_LOSSES ? 1 : 1.2)); // about what a battle and those lost before it bring
      continue;
    }
    const repeat = (skill: Skill, other = gun) =>
      Array.from({ length: RUNS }, (_, i) => play(screen, level, other, skill, level * 100 + i));
    const [perfect, average, careless] = [SKILLS.perfect, SKILLS.average, SKILLS.careless].map((skill) =>
      repeat(skill),
    );
    const bare = level >= 20 && level % 5 === 0 ? wins(repeat(SKILLS.average, newGun(2))) : '';
    rows.push({
      level,
      zombies,
      crowd: Math.max(...average.map(({ crowd }) => crowd)),
      seconds: secondsOf([...perfect, ...average]),
      margin: mean(average.map(({ margin }) => Math.max(margin, 0))).toFixed(1),
      gun: `${gun.id}: ${gun.level.join(' ')}`,
      perfect: wins(perfect),
      average: wins(average),
      careless: wins(careless),
      'gun 2, new': bare,
    });
    print(Object.values(rows[rows.length - 1]).join('  '));
    PlayerData.Gold += Math.round(KILL * (zombies + killsBeforeWin(average)));
  }
  print();
  printTable(rows);
  reportHeads(screen);
}

/** How many zombies one kills in the battles that one loses before the first win. */
function killsBeforeWin(runs: Outcome[]): number {
  const lost = runs.filter(({ won }) => !won);
  return lost.length
    ? (mean(lost.map(({ kills }) => kills)) * lost.length) / Math.max(runs.length - lost.length, 1)
    : 0;
}

/** What it is worth to aim at heads, with the same hand. */
function reportHeads(screen: uiBattle): void {
  const bulletsOf = (heads: number) => {
    const runs = Array.from({ length: RUNS }, (_, i) =>
      play(screen, 10, { id: 2, level: [8, 8, 8] }, { ...SKILLS.perfect, heads }, i),
    );
    return mean(runs.map(({ bullets, kills }) => bullets / kills));
  };
  print(
    `\nBullets for a zombie of level 10: ${bulletsOf(1).toFixed(1)} in the head, ${bulletsOf(0).toFixed(1)} in the body`,
  );
}

function wins(runs: Outcome[]): string {
  return percent(runs, ({ won }) => won);
}

/** The shortest and the longest victory. */
function secondsOf(runs: Outcome[]): string {
  const seconds = runs.filter(({ won }) => won).map((run) => Math.round(run.seconds));
  return `${Math.min(...seconds)}-${Math.max(...seconds)}`;
}

function copyOf({ id, level }: GunEntry): GunEntry {
  return { id, level: [...level] };
}
