import { GlobalUnit } from '../framework/globalUnit';
import type { RankRow } from '../framework/tables';

/** The cups that the player wins or loses: by his place, in a team race by the number of teammates ahead of him. */
export function cupsFor(rank: RankRow, hasOtherTeamWon: boolean): number {
  const { isSigleModel } = GlobalUnit.gameManager;
  const rewards = isSigleModel ? rank.reward_cups : rank.team_rewards;
  const at = isSigleModel ? GlobalUnit.mainPlayer.rankCount - 1 : teammatesAhead() + (hasOtherTeamWon ? 6 : 0);
  if (at < rewards.length) return rewards[at];
  console.log('配置长度不足,使用0填充');
  return 0;
}

function teammatesAhead(): number {
  const { gameManager, mainPlayer } = GlobalUnit;
  return gameManager.allPlayers.filter(
    ({ teamId, rankCount }) => teamId === mainPlayer.teamId && rankCount < mainPlayer.rankCount,
  ).length;
}
