import { GameManager } from '../core/gameManager';
import { UtilTool } from '../core/utilTool';

/** Counts a question to one of the daily gates in the saved record. Returns how many came before it today. */
export function countToday(gate: 'showqqenergy' | 'showqqchest'): number {
  const { gameInfo } = GameManager.getIns();
  const [time, count] = [`${gate}Time`, `${gate}count`] as const;
  if (!gameInfo[time] || UtilTool.Time.dayDiff(gameInfo[time], Date.now()) !== 0) {
    gameInfo[time] = Date.now();
    gameInfo[count] = 0;
  }
  const before = gameInfo[count] || 0;
  gameInfo[count] = before + 1;
  GameManager.getIns().setStorage();
  return before;
}
