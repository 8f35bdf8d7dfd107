import type { LevelsLayout } from '../../../layouts';
import { wallEnergy } from '../role/states/wall';
import { WRONG_BUBBLE_ENERGY } from '../rules';

/** The energy gauge, which also warns of the mistakes that would end the run. */
export class EnergyGauge {
  private shown = CALM;
  private energy = 0;
  /** Whether energy has been lost in this run. Until then, she is only beginning to collect it. */
  private hasLost = false;

  constructor(private readonly screen: LevelsLayout) {}

  show(energy: number, fraction: number): void {
    const { imgRainbowEnergy: mask } = this.screen;
    mask.y = mask.height * (1 - fraction);
    this.hasLost ||= energy < this.energy;
    this.energy = energy;
    if (fraction >= 1) this.signal(FULL);
    else if (energy >= (this.hasLost ? wallEnergy() : WRONG_BUBBLE_ENERGY)) this.signal(CALM);
    else if (energy >= WRONG_BUBBLE_ENERGY) this.signal(WEAK);
    else this.signal(energy < 0 ? EMPTY : LOW);
  }

  signal(signal = CALM): void {
    if (signal === this.shown) return;
    this.shown = signal;
    const { lbStorage, glow, aniSignal } = this.screen;
    const { text, color, pulses } = signal;
    lbStorage.text = text;
    lbStorage.outlineColor = color;
    glow.color = color;
    aniSignal.play(0, true);
    if (!pulses) aniSignal.stop(); // at its first frame
  }
}

const CALM = { text: '能量', color: 0x5b3fc4, pulses: false };
/** Shown when a wall would end the run, once energy has been lost. */
const WEAK = { text: '小心', color: 0xff2a4d, pulses: false };
/** Shown when a wrong bubble would end the run, too. */
const LOW = { text: '危险', color: 0xff2a4d, pulses: true };
const EMPTY = { text: '空了', color: 0xff2a4d, pulses: true };
const FULL = { text: '满了', color: 0xff9d00, pulses: true };
