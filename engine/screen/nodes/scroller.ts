/**
 * How something scrolls along one axis: it follows the finger, glides on when that lets go, and gives way at its ends, to
 * which it springs back. Distances are stage units, times milliseconds.
 */
export class Scroller {
  /** How far it is scrolled: from 0 to `range`, and a little beyond while it is pulled. */
  position = 0;
  range = 0;

  private speed = 0;
  private before = 0;
  private isHeld = false;

  get isMoving(): boolean {
    return this.isDriven || this.position !== this.nearest();
  }

  /** Whether the finger, or the swing that it gave, moves it. */
  get isDriven(): boolean {
    return this.isHeld || Math.abs(this.speed) > SLOWEST;
  }

  /** Stops it under the finger. */
  hold(): void {
    this.isHeld = true;
    this.speed = 0;
    this.before = this.position;
  }

  /** Goes where the finger pulls it, the less the further that is beyond an end. */
  pull(to: number): void {
    const end = Math.max(0, Math.min(to, this.range));
    const over = Math.abs(to - end);
    this.position = end + Math.sign(to - end) * GIVE * (1 - 1 / (1 + over / GIVE / 2));
  }

  release(): void {
    this.isHeld = false;
  }

  stop(): void {
    this.isHeld = false;
    this.speed = 0;
    this.position = this.nearest();
  }

  tick(elapsed: number): void {
    if (this.isHeld) {
      this.speed += ((this.position - this.before) / elapsed - this.speed) / 2;
      this.before = this.position;
      return;
    }
    const end = this.nearest();
    if (this.position !== end) this.spring(end, elapsed);
    else this.glide(elapsed);
  }

  private glide(elapsed: number): void {
    this.position += this.speed * elapsed;
    this.speed *= Math.exp(-elapsed / SLOWING);
  }

  /** What glides over an end turns back soon. */
  private spring(end: number, elapsed: number): void {
    this.speed *= Math.exp(-elapsed / TURNING);
    const away = (this.position - end) * Math.exp(-elapsed / RETURNING) + this.speed * elapsed;
    this.position = end + away;
    if (Math.abs(away) > 0.5) return;
    this.position = end;
    this.speed = 0;
  }

  private nearest(): number {
    return Math.max(0, Math.min(this.position, this.range));
  }
}

/** How far beyond its end it can be pulled. */
const GIVE = 80;
/** Units a millisecond. */
const SLOWEST = 0.02;
/** How long speeds and distances take to shrink to a third. */
const SLOWING = 325;
const TURNING = 40;
const RETURNING = 90;
