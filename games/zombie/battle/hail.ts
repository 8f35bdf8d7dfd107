import { clock, type Point3D } from '#engine';
import { random } from '../framework/random';

/** In ms, from one bullet of the hail to the next. */
const GAP = 50;
/** How many fly on after a hit, beside the mark. */
const TAIL = 6;
/** In hundredths of a unit. */
const SCATTER = 45;

/** What makes the minigun one: its barrels turn on for a moment, and bullets that hit nothing fly around the target. */
export class Hail {
  private left = 0;
  private target: Point3D = { x: 0, y: 0, z: 0 };

  /** `fire` shows one bullet. */
  constructor(private readonly fire: (target: Point3D) => void) {}

  at(target: Point3D): void {
    if (!this.left) clock.every(GAP, this, this.next);
    this.left = TAIL;
    this.target = target;
  }

  stop(): void {
    this.left = 0;
    clock.stopAll(this);
  }

  private next = (): void => {
    const { x, y, z } = this.target;
    const beside = () => random(-SCATTER, SCATTER + 1) / 100;
    this.fire({ x: x + beside(), y: y + beside(), z });
    this.left -= 1;
    if (!this.left) this.stop();
  };
}
