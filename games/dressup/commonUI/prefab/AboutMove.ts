/*
 * Moves a visible node by a fixed step per frame between two bounds; a hidden one keeps its place.
 */
import { type Box, Script } from '#engine';

/** Sweeps its node from side to side. */
export class AboutMove extends Script<Box> {
  declare owner: Box;
  curr = 168;
  minX = 0;
  maxX = 336;
  leftMove = false;

  onUpdate(): void {
    if (!this.owner.visible) return;
    // Turning precedes the step, so the frame after 336 shows 332.
    if (this.leftMove && this.curr <= this.minX) this.leftMove = false;
    else if (!this.leftMove && this.curr >= this.maxX) this.leftMove = true;
    this.curr += this.leftMove ? -UNITS_PER_FRAME : UNITS_PER_FRAME;
    this.owner.x = this.curr;
  }
}

const UNITS_PER_FRAME = 4;
