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
    this.position.set(REST_METRES.x, REST_METRES.y, REST_METRES.z);
    this.angles.set(0, 0, 0);
  }

  /** Brings it to the garment, unless it is there. */
  slideIn(): void {
    if (this.position.x !== READY_X_METRES)
      tweens.to(this.position, { x: READY_X_METRES }, SLIDE_MS, { replace: true });
  }
}

const REST_METRES = { x: 0.7, y: 0.7, z: 0.5 };
const READY_X_METRES = 0.2;
const SLIDE_MS = 200;
