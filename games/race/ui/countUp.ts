/*
 * Tweens an adapter instead of the label: it keeps the exact value and writes the rounded one as
 * text.
 */
import { eases, type Label, tweens } from '#engine';

/** Lets the number in a label run up from 0. */
export function countUp(label: Label, to: number, { time = 700, delay = 0 } = {}): void {
  tweens.to(new Counter(label), { number: to }, time, { delay, ease: eases.quadOut });
}

class Counter {
  private reached = 0;

  constructor(private readonly label: Label) {
    // Shows 0 at once, even during a delay.
    label.text = 0;
  }

  get number(): number {
    return this.reached;
  }
  set number(number: number) {
    this.reached = number;
    this.label.text = Math.round(number);
  }
}
