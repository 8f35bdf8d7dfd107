import { type Box, eases, type Touch, tweens } from '#engine';

/** Lets a finger pull a tall node up and down in its window; when it lets go, the node glides on. */
export class Slide {
  private readonly followed = Object.entries({ move: this.pull, up: this.release, out: this.release });
  private finger = -1;
  private from = 0;
  private at = 0;
  private lastMove = 0;

  constructor(
    private readonly node: Box,
    private readonly window: Box,
  ) {}

  /** The node's y when it is scrolled to its end. */
  get end(): number {
    return this.window.height - this.node.height;
  }

  /** Follows the finger from now on. */
  grab(touch: Touch): void {
    this.stop();
    this.finger = touch.finger;
    this.from = this.heightOf(touch);
    this.at = this.from;
    for (const [type, listener] of this.followed) this.node.on(type, this, listener);
  }

  stop(): void {
    tweens.stopAll(this.node);
    this.lastMove = 0;
  }

  private pull(touch: Touch): void {
    if (touch.finger !== this.finger) return;
    this.lastMove = this.heightOf(touch) - this.at;
    this.at += this.lastMove;
    const canMove = this.lastMove > 0 ? this.node.y < 0 && this.end < 0 : this.node.y > this.end;
    if (canMove) this.node.y += this.lastMove;
    if (!touch.isCaptured && Math.abs(this.at - this.from) >= TAP_DISTANCE) touch.capture(this.node); // it clicks nothing any more
  }

  private heightOf({ stageY }: Touch): number {
    return this.window.fromStage({ x: 0, y: stageY }).y;
  }

  private release(touch: Touch): void {
    if (touch.finger !== this.finger) return;
    this.finger = -1;
    for (const [type, listener] of this.followed) this.node.off(type, this, listener);
    const [top, bottom] = [Math.min(0, this.end), Math.max(0, this.end)];
    const y = Math.max(top, Math.min(this.node.y + this.lastMove * GLIDE_FACTOR, bottom));
    tweens.to(this.node, { y }, 600, { ease: eases.sineOut });
  }
}

/** A finger that has moved less than this is still tapping. */
const TAP_DISTANCE = 10;

/** The node glides on by so many times its last movement. */
const GLIDE_FACTOR = 20;
