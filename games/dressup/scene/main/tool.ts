import { Node3D, tweens } from '#engine';

/** A painting tool that follows the finger. */
export class Tool extends Node3D {
  constructor() {
    super();
    this.active = false;
    this.rest();
  }

  /** Puts it beside the hanger, out of the picture. */
  rest(): void {
    tweens.stopAll(this.position);
    tweens.stopAll(this.angles);
    this.position.set(0.7, 0.7, 0.5);
    this.angles.set(0, 0, 0);
  }

  /** Brings it to the garment, unless it is there. */
  slideIn(): void {
    if (this.position.x !== READY_X) tweens.to(this.position, { x: READY_X }, SLIDE_MS, { replace: true });
  }
}

const READY_X = 0.2;
const SLIDE_MS = 200;
