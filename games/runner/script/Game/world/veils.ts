import { Node3D } from '#engine';
import { isGate } from './partNames';
import type { Piece } from './sceneBase';

/** Shows or hides the strips of light of all gates. On the home screen they would lie between her and the camera. */
export function showVeils(segments: Piece[], isShown: boolean): void {
  for (const part of segments.flatMap(({ children }) => children)) {
    const veil = isGate(part) && part.find('veil', Node3D);
    if (veil) veil.active = isShown;
  }
}
