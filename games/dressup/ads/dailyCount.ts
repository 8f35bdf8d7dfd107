import { GameManager } from '../core/gameManager';
import { UtilTool } from '../core/utilTool';

/** Counts a check of one of the daily gates in the saved record. Returns the number of earlier ones today. */
export function countToday(gate: 'showqqenergy' | 'showqqchest'): number {
  const { gameInfo } = GameManager.getIns();
  const time = `${gate}Time` as const;
  const count = `${gate}count` as const;
  if (!gameInfo[time] || UtilTool.Time.dayDiff(gameInfo[time], Date.now()) !== 0) {
    gameInfo[time] = Date.now();
    gameInfo[count] = 0;
  }
  const before = gameInfo[count] || 0;
  gameInfo[count] = before + 1;
  GameManager.getIns().setStorage();
  return before;
}
