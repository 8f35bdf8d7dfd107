import { tweens } from '#engine';
import type { LevelsLayout } from '../../../layouts';

/**
 * The energy gauge. It pulses red while the next wrong bubble would end the run, and gold while it is full. The last blow
 * shakes it.
 */
export class EnergyGauge {
  private signal?: Signal;

  constructor(private readonly screen: LevelsLayout) {}

  show(energy: number, part: number): void {
    this.drainTo(part);
    if (energy < 0) this.screen.aniDrained.play();
    if (energy < WRONG_BUBBLE) this.pulse(energy < 0 ? EMPTY : LOW);
    else this.pulse(part < 1 ? undefined : FULL);
  }

  /** Gains show at once; a loss can be seen running out. */
  private drainTo(part: number): void {
    const { imgRainbowEnergy: mask } = this.screen;
    const y = mask.height * (1 - Math.max(part, 0));
    tweens.stopAll(mask);
    if (y > mask.y) tweens.to(mask, { y }, DRAINING);
    else mask.y = y;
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

/** The energy that a wrong bubble costs: `subNum` of the state `Bubble`. */
const WRONG_BUBBLE = 2;

/** In ms. */
const DRAINING = 200;

interface Signal {
  text: string;
  color: number;
}

const CALM: Signal = { text: '能量', color: 0x5b3fc4 };
const EMPTY: Signal = { text: '空了', color: 0xff2a4d };
const LOW: Signal = { text: '危险', color: 0xff2a4d };
const FULL: Signal = { text: '满了', color: 0xff9d00 };
