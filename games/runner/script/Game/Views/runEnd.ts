import type { Label } from '#engine';
import * as GameData from '../data/gameData';
import { SkillType } from '../gameEnum';
import { CurrencyClaim } from './claim';

/** The payout of a run. The label lists the diamonds that it consists of: those of the run, and the bonus. */
export function claimOfRun(diamonds: number, amount: number, lbBonus: Label): CurrencyClaim {
  const bonus = amount - diamonds;
  lbBonus.text = bonus ? `收集 ${diamonds} + 奖励 ${bonus}` : `收集 ${diamonds}`;
  return new CurrencyClaim(amount);
}

/** The fraction that the reward skill adds to payouts. */
export function rewardBonus(): number {
  return GameData.Skill.getSkillAdditionByType(SkillType.reward);
}
