import type { Label } from '#engine';
import * as GameData from '../data/gameData';
import { SkillType } from '../gameEnum';
import { CurrencyClaim } from './claim';

/** The payout of a run: its diamonds and the bonus of the reward skill. The label lists both. */
export function claimOfRun(diamonds: number, lbBonus: Label): CurrencyClaim {
  const bonus = Math.round(diamonds * GameData.Skill.getSkillAdditionByType(SkillType.reward));
  lbBonus.text = bonus ? `收集 ${diamonds} + 奖励 ${bonus}` : `收集 ${diamonds}`;
  return new CurrencyClaim(diamonds + bonus);
}
