/**
 * The physics of scrolling along one axis: dragging, inertia after the release, and an elastic overscroll that springs back.
 * Distances are stage units, times ms.
 */
export class Scroller {
  /** The distance that it is scrolled: from 0 to `range`, and a little beyond while it is pulled. */
  position = 0;
  range = 0;

  private velocity = 0;
  private previousPosition = 0;
  private isHeld = false;

  get isMoving(): boolean {
    return this.isDriven || this.position !== this.clampedPosition();
  }

  /** Whether a finger or inertia moves it. */
  get isDriven(): boolean {
    return this.isHeld || Math.abs(this.velocity) > MIN_UNITS_PER_MS;
  }

  /** Stops it under the finger. */
  hold(): void {
    this.isHeld = true;
    this.velocity = 0;
    this.previousPosition = this.position;
  }

  /** Follows the finger, with growing resistance beyond the ends. */
  dragTo(to: number): void {
    const end = Math.max(0, Math.min(to, this.range));
    const over = Math.abs(to - end);
    this.position = end + Math.sign(to - end) * MAX_OVERSCROLL_UNITS * (1 - 1 / (1 + over / MAX_OVERSCROLL_UNITS / 2));
  }

  release(): void {
    this.isHeld = false;
  }

  stop(): void {
    this.isHeld = false;
    this.velocity = 0;
    this.position = this.clampedPosition();
  }

  tick(elapsed: number): void {
    if (this.isHeld) {
      this.velocity += ((this.position - this.previousPosition) / elapsed - this.velocity) / 2;
      this.previousPosition = this.position;
      return;
    }
    const end = this.clampedPosition();
    if (this.position !== end) this.springBack(end, elapsed);
    else this.coast(elapsed);
  }

  private coast(elapsed: number): void {
    this.position += this.velocity * elapsed;
    this.velocity *= Math.exp(-elapsed / FRICTION_MS);
  }

  /** Brakes beyond an end and returns to it. */
  private springBack(end: number, elapsed: number): void {
    this.velocity *= Math.exp(-elapsed / OVERSCROLL_FRICTION_MS);
    const away = (this.position - end) * Math.exp(-elapsed / SPRING_MS) + this.velocity * elapsed;
    this.position = end + away;
    if (Math.abs(away) > 0.5) return;
    this.position = end;
    this.velocity = 0;
  }

  private clampedPosition(): number {
    return Math.max(0, Math.min(this.position, this.range));
  }
}

const MAX_OVERSCROLL_UNITS = 80;
const MIN_UNITS_PER_MS = 0.02;
/** Time constants of the exponential decays. */
const FRICTION_MS = 325;
const OVERSCROLL_FRICTION_MS = 40;
const SPRING_MS = 90;
