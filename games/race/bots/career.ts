import { EUnlockType } from '../framework/enums';
import { CharactorConfig, RankConfig } from '../framework/tables';
import { play } from './play';
import { SKILLS, type SkillName } from './player';

/** The number of races after which a new player has the first rank-up, the price of a skin, and the last rank. */
export async function career(skill: SkillName): Promise<Record<string, string | number>> {
  const price = Math.min(
    ...CharactorConfig.dataList.flatMap((skin) => (skin.unlock_type === EUnlockType.Coin ? skin.unlock_value : [])),
  );
  const ranks = RankConfig.dataList;
  const reached: Record<string, number> = {};
  let cups = 0;
  let coins = 0;
  let races = 0;
  while (cups < ranks[ranks.length - 1].cup_count && races < MOST_RACES) {
    const rank = ranks.filter(({ cup_count }, i) => !i || cups >= cup_count).length;
    races += 1;
    const { place, isOut, coins: won } = await play(rank, SKILLS[skill], races);
    if (!isOut) cups += RankConfig.data[rank].reward_cups[place - 1] ?? 0;
    coins += won;
    if (cups >= ranks[1].cup_count) reached.rankUp ??= races;
    if (coins >= price) reached.skin ??= races;
  }
  const { rankUp = 'never', skin = 'never' } = reached;
  const last =
    races < MOST_RACES ? races : `rank ${ranks.filter(({ cup_count }) => cups >= cup_count).length} of ${ranks.length}`;
  return { player: skill, 'first rank-up': rankUp, 'first skin': skin, 'last rank': last };
}

/** A career that takes longer counts as endless. */
const MOST_RACES = 200;
