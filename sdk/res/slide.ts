import { type Box, eases, stage, type Touch, tweens } from '#engine';
import { onAnyTouch } from './cover';

/** Scrolls a tall node in its window with a finger. When that lets go or leaves the window, the node glides on. */
export class Slide {
  /** The node glides on by `c_slideDelta` times its last movement, for `c_slideTime` ms. */
  readonly c_slideDelta = 20;
  readonly c_slideTime = 600;

  private readonly followed = [
    ['move', this.OnBackMove],
    ['up', this.OnBackUp],
    ['out', this.OnBackUp],
  ] as const;
  private finger = -1;
  private from = 0;
  /** The finger's last point and last movement; only their heights matter. */
  private _point = 0;
  private _lastVec = 0;

  constructor(
    private readonly node: Box,
    private readonly window: Box,
    /** Whether it goes on when the finger has left the window, and whatever lies above it. */
    private readonly followsOutside = false,
  ) {}

  /** The node's y when it is scrolled to its end. */
  get end(): number {
    return this.window.height - this.node.height;
  }

  /** Follows the finger from now on. */
  OnBackDown(touch: Touch): void {
    this.StopSlide();
    this.finger = touch.finger;
    this.from = this.heightOf(touch);
    this._point = this.from;
    const source = this.followsOutside ? stage : this.node;
    for (const [type, listener] of this.followed) source.on(type, this, listener);
    if (this.followsOutside) onAnyTouch('move', this, this.OnBackMove);
  }

  StopSlide(): void {
    tweens.stopAll(this.node);
    this._lastVec = 0;
  }

  private OnBackMove(touch: Touch): void {
    if (touch.finger !== this.finger) return;
    if (!this.followsOutside && !this.isInWindow(touch)) {
      this.OnBackUp(touch);
      return;
    }
    this._lastVec = this.heightOf(touch) - this._point;
    this._point += this._lastVec;
    const canMove = this._lastVec > 0 ? this.node.y < 0 && this.end < 0 : this.node.y > this.end;
    if (canMove) this.node.y += this._lastVec;
    const isTap = Math.abs(this._point - this.from) < TAP_SLOP_UNITS;
    if (!isTap && !touch.isCaptured) touch.capture(this.node); // it clicks nothing any more
  }

  private isInWindow({ stageX, stageY }: Touch): boolean {
    const { x, y } = this.window.fromStage({ x: stageX, y: stageY });
    return x >= 0 && y >= 0 && x < this.window.width && y < this.window.height;
  }

  private heightOf({ stageY }: Touch): number {
    return this.window.fromStage({ x: 0, y: stageY }).y;
  }

  private OnBackUp(touch: Touch): void {
    if (touch.finger !== this.finger) return;
    this.finger = -1;
    for (const [type, listener] of this.followed) this.node.off(type, this, listener);
    stage.offAll(this);
    this.AutoSlide();
  }

  private AutoSlide(): void {
    const [top, bottom] = [Math.min(0, this.end), Math.max(0, this.end)];
    const y = Math.max(top, Math.min(this.node.y + this._lastVec * this.c_slideDelta, bottom));
    tweens.to(this.node, { y }, this.c_slideTime, { ease: eases.sineOut });
  }
}

/** A finger that has moved less than this is still tapping. */
const TAP_SLOP_UNITS = 10;
