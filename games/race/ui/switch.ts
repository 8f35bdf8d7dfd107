import { Box, clock, type Picture } from '#engine';

/** A switch of the settings: its fill is drawn as far as the mask goes, and the knob sits at its end. */
export class Switch {
  /** The knob's position, from 0 for off to `STEPS` for on. */
  private step = STEPS;

  constructor(
    private readonly fill: Picture,
    private readonly knob: Picture,
  ) {
    fill.mask = new Box().set({ height: fill.height });
    this.show(true);
  }

  show(isOn: boolean): void {
    clock.stopAll(this);
    this.setKnob(isOn);
    this.moveTo(isOn ? STEPS : 0);
  }

  /** Slides there by a step in every frame. A second tap meanwhile turns it round. */
  slide(isOn: boolean): void {
    clock.stopAll(this);
    this.setKnob(isOn);
    clock.everyFrames(1, this, () => {
      this.moveTo(this.step + (isOn ? 1 : -1));
      if (this.step === (isOn ? STEPS : 0)) clock.stopAll(this);
    });
  }

  private setKnob(isOn: boolean): void {
    this.knob.picture = isOn ? 'set/set_on.png' : 'set/set_off.png';
  }

  private moveTo(step: number): void {
    this.step = Math.max(0, Math.min(STEPS, step));
    const { width } = this.fill;
    this.fill.mask?.set({ width: (width * this.step) / STEPS });
    this.knob.x = KNOB_MARGIN_UNITS + ((width - 2 * KNOB_MARGIN_UNITS) * this.step) / STEPS;
  }
}

const STEPS = 10;
/** The least distance from the knob's centre to the ends of the fill. */
const KNOB_MARGIN_UNITS = 22;
