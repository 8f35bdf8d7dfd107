import type { LevelsLayout } from '../../../layouts';

/** The energy gauge. It pulses red while the next wrong bubble would end the run, and gold while it is full. */
export class EnergyGauge {
  private signal?: Signal;

  constructor(private readonly screen: LevelsLayout) {}

  show(energy: number, part: number): void {
    const { imgRainbowEnergy: mask } = this.screen;
    mask.y = mask.height * (1 - part);
    if (energy < WRONG_BUBBLE_ENERGY) this.pulse(energy < 0 ? EMPTY : LOW);
    else this.pulse(part < 1 ? undefined : FULL);
  }

  /** Starts a signal; without an argument, stops it. */
  pulse(signal?: Signal): void {
    if (signal === this.signal) return;
    this.signal = signal;
    const { lbStorage, glow, aniSignal } = this.screen;
    const { text, color } = signal ?? CALM;
    lbStorage.text = text;
    lbStorage.outlineColor = color;
    glow.color = color;
    aniSignal.play(0, true);
    if (!signal) aniSignal.stop(); // at its first frame
  }
}

/** `subNum` of the state `Bubble`. */
const WRONG_BUBBLE_ENERGY = 2;

interface Signal {
  text: string;
  color: number;
}

const CALM: Signal = { text: '能量', color: 0x5b3fc4 };
const EMPTY: Signal = { text: '空了', color: 0xff2a4d };
const LOW: Signal = { text: '危险', color: 0xff2a4d };
const FULL: Signal = { text: '满了', color: 0xff9d00 };
