import { eases, type Label, tweens } from '#engine';

/** Lets a number run up in a text, from 0 to its value. */
export function countUp(label: Label, value: number, duration: number, delay = 0): void {
  label.text = '0';
  const counter = {
    get shown() {
      return Number(label.text);
    },
    set shown(number: number) {
      label.text = String(Math.round(number));
    },
  };
  tweens.to(counter, { shown: value }, duration, { delay, ease: eases.quadOut });
}
