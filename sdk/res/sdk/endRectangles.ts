import type { Box } from '#engine';
import { endWheel } from './endWheel';

/** `endWheel` as a bar, along which a mark slides. It shows no amount: `updateRate` gives the game the rate to show. */
export class endRectangles extends endWheel {
  /** The distance that the mark slides in a frame, and the width of each of the four bands. */
  length = 3;
  gridLength = 74;

  protected override findPointer(): Box | null {
    return this.part('img_tiao/img_zb');
  }

  protected override move(mark: Box): number {
    const at = this.swing(mark.centerX ?? 0, this.length, 115);
    mark.centerX = at;
    return Math.min(Math.floor(at / this.gridLength) + 4, 5);
  }
}
