import { type Box, clock, type Picture, type Point, type Touch } from '#engine';
import { gSdk } from '../../ads/gSdk';
import { display } from '../../core/display';
import { Helper } from '../../core/helper';
import { FULL_BAR_DIAMONDS } from '../../core/rewards';
import { Screen } from '../../core/screen';

/** A screen whose bar fills while the player taps, and drains when he stops. A full bar gives 100 diamonds. */
export abstract class TapScreen<Layout extends Box> extends Screen<Layout> {
  /** The fraction of the bar that each tap fills. */
  _up_step = 0.1;
  /** The fraction of the bar that drains in each tick without a tap. */
  _down_step = 0.02;
  /** The filled fraction of the bar. */
  _progress = 0;
  /** The time of the player's last tap, in ms since 1970. */
  _click_time = 0;
  /** The number of ticks. */
  _index = 0;
  _isRunning = false;
  _isClickComplete = false;
  _isClosed = false;

  /** The filled fraction of the bar that gives the diamonds. */
  protected abstract readonly threshold: number;
  /** The hand that shows where to tap. */
  protected abstract get finger(): Picture;
  /** The point from which the diamonds fly. */
  protected abstract get source(): Point;
  /** Draws the bar. */
  protected abstract fresh(): void;
  protected abstract showAd(): void;
  protected abstract leave(): void;

  protected reset(): void {
    display.init(); // banners are placed in the screen's pixels
    this._progress = 0;
    this._click_time = 0;
    this._isClickComplete = false;
    this._isClosed = false;
    if (gSdk.isQQ) this.startRun();
  }

  protected startRun(): void {
    this._isRunning = true;
    clock.every(TICK_MS, this, this.tick);
  }

  protected stop(): void {
    this._isRunning = false;
    clock.stop(this, this.tick);
  }

  private readonly tick = (): void => this.update();

  private update(): void {
    this.fresh();
    if (Date.now() - this._click_time >= DRAIN_AFTER_MS)
      this._progress = Math.max(0, this._progress - this._down_step) || 0;
    if (this._index % 2 === 0) {
      this.finger.picture = this._index % 4 ? 'adwardbox/11-30.png' : 'adwardbox/11-26.png';
    }
    if (this._progress >= this.threshold) this.fill();
    this._index += 1;
  }

  protected fill(): void {
    this.stop();
    this.showAd();
    this._isClickComplete = true;
    clock.once(PAY_AFTER_MS, this, () => this.complete());
  }

  protected complete(): void {
    Helper.getIns().updateGold(FULL_BAR_DIAMONDS, this.source, this.owner, () => this.closeView());
  }

  protected boxDown(touch: Touch): void {
    touch.stopPropagation();
    this._progress = Math.min(1, this._progress + this._up_step);
    if (!this._isRunning) this.fresh();
    this._click_time = Date.now();
  }

  protected boxUp(touch: Touch): void {
    touch.stopPropagation();
  }

  protected closeDown(touch: Touch): void {
    touch.stopPropagation();
    this.closeView();
  }

  protected closeUp(touch: Touch): void {
    touch.stopPropagation();
  }

  protected closeView(): void {
    if (this._isClosed) return;
    this._isClosed = true;
    clock.stopAll(this);
    this.leave();
    this.close();
  }
}

const TICK_MS = 50;
const DRAIN_AFTER_MS = 100;
const PAY_AFTER_MS = 1500;
