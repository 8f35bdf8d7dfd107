import { tweens } from '../../frame';
import { eases } from '../../time/eases';
import type { Tween } from '../../time/tweens';
import { Script } from '../../tree/script';
import type { Box } from '../box';

/**
 * Makes a button shrink under the finger and spring back: `"script": "PressEffect"` in a layout, or
 * `button.addScript(PressEffect)`. The button scales about its pivot, so give it `anchor` 0.5.
 */
export class PressEffect extends Script<Box> {
  declare owner: Box;
  /** The pressed size, as a factor. */
  scale = 0.92;

  /** The scale that the button returns to; unset while it is at rest. */
  private rest?: { scaleX: number; scaleY: number };
  private tween?: Tween;

  onEnable(): void {
    this.owner.on('down', this, this.press);
    for (const type of ['up', 'out'] as const) this.owner.on(type, this, this.release);
  }

  onDisable(): void {
    this.owner.offAll(this);
    this.release();
  }

  private press(): void {
    this.rest ??= { scaleX: this.owner.scaleX, scaleY: this.owner.scaleY };
    const pressed = { scaleX: this.rest.scaleX * this.scale, scaleY: this.rest.scaleY * this.scale };
    this.tween?.stop();
    this.tween = tweens.to(this.owner, pressed, PRESS_MS, { ease: eases.quadOut });
  }

  private release(): void {
    if (!this.rest) return;
    const done = () => (this.rest = undefined);
    this.tween?.stop();
    this.tween = tweens.to(this.owner, this.rest, RELEASE_MS, { ease: eases.backOut, done });
  }
}

const PRESS_MS = 60;
const RELEASE_MS = 160;
