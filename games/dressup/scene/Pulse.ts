import { type Box, eases, Script, type Tween, tweens } from '#engine';

/** Swells and shrinks its node while that is shown, to draw the eye to it. The node needs `anchor` 0.5. */
export class Pulse extends Script<Box> {
  declare owner: Box;
  /** The largest size, as a factor of the node's own. */
  size = 1.12;

  private rest = 1;
  private tween?: Tween;

  onEnable(): void {
    this.rest = this.owner.scaleX;
    this.grow();
  }

  onDisable(): void {
    this.tween?.stop();
    this.owner.scale(this.rest);
  }

  private grow(): void {
    this.scaleTo(this.rest * this.size, () => this.scaleTo(this.rest, () => this.grow()));
  }

  private scaleTo(scale: number, done: () => void): void {
    this.tween = tweens.to(this.owner, { scaleX: scale, scaleY: scale }, GROWTH_MS, { ease: eases.sineInOut, done });
  }
}

const GROWTH_MS = 450;
