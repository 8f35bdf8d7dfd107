import { mean, median, percent, printTable } from '#tools';
import { RankConfig } from '../framework/tables';
import { career } from './career';
import { countdown } from './countdown';
import { loadGame } from './headless';
import { describeLeaps, findSigns } from './leaps';
import { describeMaps } from './maps';
import { type Outcome, play } from './play';
import { SKILLS, type SkillName } from './player';

/**
 * `npm run levels -- race [races] [ranks]`: bots play races at each skill on some ranks, 100 unless told otherwise,
 * and climb the whole ladder. Before that come the shortcuts of all maps, and how leaps at the signs end. With `signs`
 * in place of the races it lists the positions for signs.
 */
export async function reportLevels([races = '100', ranks = '1,8,16']: string[]): Promise<void> {
  await loadGame();
  countdown.start();
  if (races === 'signs') return printTable(await findSigns());
  printTable(await describeMaps());
  printTable(await describeLeaps());
  const rows = [];
  for (const rank of ranks.split(',').map(Number)) {
    for (const name of Object.keys(SKILLS) as SkillName[])
      rows.push({ rank, player: name, ...(await figures(rank, name, Number(races))) });
  }
  printTable(rows);
  printTable([await career('average'), await career('perfect')]);
}

async function figures(rank: number, skill: SkillName, races: number): Promise<Record<string, string | number>> {
  const runs: Outcome[] = [];
  for (let seed = 1; seed <= races; seed += 1) runs.push(await play(rank, SKILLS[skill], seed));
  const times = runs.flatMap(({ time }) => time ?? []);
  return {
    wins: percent(runs, ({ place }) => place === 1),
    'top 3': percent(runs, ({ place }) => place <= 3),
    'last 4': percent(runs, ({ place, isOut }) => place > 8 && !isOut),
    out: percent(runs, ({ isOut }) => isOut),
    seconds: times.length ? median(times) : '',
    'lead changes': mean(runs.map(({ leadChanges }) => leadChanges)),
    finishers: mean(runs.map(({ finishers }) => finishers)),
    company: `${Math.round(100 * mean(runs.map(({ company }) => company)))} %`,
    coins: mean(runs.map(({ coins }) => coins)),
    leaps: mean(runs.map(({ flights }) => flights)),
    cups: mean(runs.map(({ place, isOut }) => (isOut ? 0 : RankConfig.data[rank].reward_cups[place - 1]))),
  };
}
