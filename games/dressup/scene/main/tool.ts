import { eases, Node3D, type Point, type Point3D, tweens } from '#engine';

/** A painting tool that follows the finger. */
export abstract class Tool extends Node3D {
  /** The tool's model. */
  abstract readonly body: Node3D;
  /** The part of the model from which the tool paints. */
  abstract readonly tip: Node3D;
  /** The tool's angles while a finger holds it. */
  abstract readonly heldAngles: Readonly<Partial<Point3D>>;
  /** The point at which the hint's hand holds the tool, relative to the model's origin. */
  abstract readonly grip: Readonly<Point3D>;
  /** The position to which the tool glides by itself. */
  private goal?: Point;

  constructor() {
    super();
    this.active = false;
    this.rest();
  }

  /** Puts the tool beside the hanger, out of the picture. */
  rest(): void {
    this.goal = undefined;
    tweens.stopAll(this.position);
    tweens.stopAll(this.angles);
    this.position.set(REST_METRES.x, REST_METRES.y, REST_METRES.z);
    this.angles.set(0, 0, 0);
  }

  /** Slides the tool from its rest to the garment. */
  slideIn(): void {
    if (this.position.x !== READY_X_METRES)
      tweens.to(this.position, { x: READY_X_METRES }, SLIDE_MS, { replace: true });
  }

  /** The point at which the tip is with these angles of the tool. */
  tipAt({ x = 0, y = 0, z = 0 }: Readonly<Partial<Point3D>>): Point3D {
    const { angles } = this;
    const before = { x: angles.x, y: angles.y, z: angles.z };
    angles.set(x, y, z);
    const { x: tipX, y: tipY, z: tipZ } = this.tip.worldPosition;
    Object.assign(angles, before);
    return { x: tipX, y: tipY, z: tipZ };
  }

  glideBy(dx: number, dy: number): void {
    const { x, y } = this.position;
    this.goal = { x: x + dx, y: y + dy };
    tweens.to(this.position, this.goal, GLIDE_MS, { ease: eases.quadOut, replace: true });
  }

  /** Ends a glide where it leads, for a finger that takes the tool before it has arrived. */
  endGlide(): void {
    if (!this.goal) return;
    tweens.stopAll(this.position);
    Object.assign(this.position, this.goal);
    this.goal = undefined;
  }
}

export const TILT_DEGREES = 30;
const REST_METRES = { x: 0.7, y: 0.7, z: 0.5 };
const READY_X_METRES = 0.2;
const SLIDE_MS = 200;
const GLIDE_MS = 300;
