import { GlobalUnit } from '../framework/globalUnit';

/** How much of the slide the player has behind him, in whole percent. */
export function wayPercent(): number {
  const { mainPlayer, roadManager } = GlobalUnit;
  return Math.round((mainPlayer.moveDistance / roadManager.totalDistance) * 100);
}
