import { GlobalUnit } from '../framework/globalUnit';

/** Near the end of the slide nobody drops in ahead of the player from the air: who leads there is beaten only by who passes him. */
export function isOnLastStretch(distance: number): boolean {
  return distance > GlobalUnit.roadManager.totalDistance - LAST_STRETCH;
}

/** In metres. */
const LAST_STRETCH = 300;
