import { GlobalUnit } from '../framework/globalUnit';

/** Whether a racer has reached the pool. The race's end gives the others a time of 10000 s and more. */
export function isFinishTime(seconds: number): boolean {
  return seconds > 0 && seconds < 10000;
}

/** A finish time in seconds, such as 63.25 or 104.3. */
export function finishTimeText(seconds: number): string {
  return seconds.toFixed(seconds > 100 ? 1 : 2);
}

/** How much of the slide the player has behind him, in whole percent. */
export function wayPercent(): number {
  const { mainPlayer, roadManager } = GlobalUnit;
  return Math.round((mainPlayer.moveDistance / roadManager.totalDistance) * 100);
}
