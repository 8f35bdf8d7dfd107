import { type Box, clock, type Timeline } from '#engine';
import type { Switch } from '../framework/plimsyADPlugin';
import { plugins } from '../framework/plimsyCenter';
import { uiBase } from './uiBase';

/** A screen that opens over others. Its buttons count only while it is open. */
export abstract class uiOverlay<View extends Box = Box> extends uiBase<View> {
  isOpen = false;
  private closing?: Timeline;

  /** Opens the screen above all others, with an animation if there is one. */
  protected raise(animation?: Timeline): void {
    this.closing?.stop();
    this.isOpen = true;
    this._view.zOrder = OPEN_Z_ORDER;
    this._view.touchable = true;
    this.onShow();
    animation?.play();
  }

  /** Closes the screen below the others, and hides it after an animation if there is one. `done` runs then. */
  protected lower(animation?: Timeline, done?: () => void): void {
    this.isOpen = false;
    this._view.zOrder = CLOSED_Z_ORDER;
    this._view.touchable = false;
    this.closing = animation;
    const hide = () => {
      this.onHide();
      done?.();
    };
    if (animation) animation.play(0, false, { done: hide });
    else hide();
  }

  /** Closes the screen above the others, where it stays until its animation has ended. */
  protected fade(animation: Timeline): void {
    this.isOpen = false;
    this._view.touchable = false;
    this.closing = animation;
    animation.play(0, false, { done: () => this.lower() });
  }

  /** Binds a handler for taps, which is called only while the screen is open. */
  protected bind(button: Box, handler: () => void): void {
    button.on('click', this, () => this.isOpen && handler.call(this));
  }
}

/** Opens the insert frame, after the delay that a remote switch gives. */
export function openInsert(entry: Switch): void {
  const delay = plugins.ad.valueOf(entry);
  const open = () => plugins.ui.uiOpenInsert();
  if (delay) clock.once(delay * 1000, plugins.ui, open);
  else open();
}

const OPEN_Z_ORDER = 10;
const CLOSED_Z_ORDER = -10;
