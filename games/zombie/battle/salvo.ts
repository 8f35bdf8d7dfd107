import { clock, type Point3D } from '#engine';
import { random } from '../framework/random';

/**
 * An automatic gun fires a salvo at each hit. Only the first bullet counts; the others, which this shows, fly around the
 * mark.
 */
export class Salvo {
  private left = 0;
  private target: Point3D = { x: 0, y: 0, z: 0 };

  /** `fire` shows one bullet. */
  constructor(private readonly fire: (target: Point3D) => void) {}

  at(target: Point3D, gun: number): void {
    this.left = BULLETS[gun] ?? 0;
    this.target = target;
    if (this.left) clock.every(BULLET_GAP_MS, this, this.next);
  }

  stop(): void {
    clock.stopAll(this);
  }

  private next = (): void => {
    const { x, y, z } = this.target;
    const beside = () => random(-SCATTER_HUNDREDTHS, SCATTER_HUNDREDTHS + 1) / 100;
    this.fire({ x: x + beside(), y: y + beside(), z });
    this.left -= 1;
    if (!this.left) this.stop();
  };
}

/** Gun → the bullets of its salvo after the first. */
const BULLETS: Record<number, number> = { 2: 2, 3: 3, 4: 2, 5: 7 };
const BULLET_GAP_MS = 60;
/** Of the world's units. */
const SCATTER_HUNDREDTHS = 45;
