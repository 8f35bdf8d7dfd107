import { Box, clock, Picture, Shape, tweens } from '#engine';

/** A light that sweeps over a button every few seconds. */
export class ButtonGlowEffect {
  /** Holds the light, cut to the shape of the button's picture; hidden between two sweeps, since the cut costs a pass. */
  private readonly glow: Box;
  private readonly bar: Shape;
  /** The x at which a sweep starts. */
  private readonly leftX: number;

  constructor(private readonly button: Picture) {
    const { width, height, picture } = button;
    this.bar = new Shape().set({ width: width * 0.2, height: height * 2, anchor: 0.5, rotation: 15, alpha: 0.6 });
    this.bar.rect(0, 0, this.bar.width, this.bar.height, 0xffffff);
    this.leftX = -4 * this.bar.width;
    this.glow = button.add(new Box().set({ width, height, touchable: false }));
    this.glow.mask = new Picture().set({ picture, width, height });
    this.glow.add(this.bar).set({ y: height / 2 });
    this.sweep();
  }

  destroy(): void {
    clock.stopAll(this);
    tweens.stopAll(this.bar);
    this.glow.destroy();
  }

  private sweep(): void {
    const { bar, button, glow } = this;
    glow.visible = true;
    bar.x = this.leftX;
    const done = () => {
      glow.visible = false;
      clock.once(PAUSE_MS, this, () => this.sweep());
    };
    tweens.to(bar, { x: button.width + 2 * bar.width }, SWEEP_MS, { done });
  }
}

const SWEEP_MS = 800;
const PAUSE_MS = 2000;
