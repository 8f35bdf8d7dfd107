import { GlobalUnit } from '../framework/globalUnit';

/** The part of the slide that the player has behind him, in whole percent. */
export function wayPercent(): number {
  const { mainPlayer, roadManager } = GlobalUnit;
  return Math.round((mainPlayer.moveDistance / roadManager.totalDistance) * 100);
}
