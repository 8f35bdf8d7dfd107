import type { Label } from '#engine';
import { GameAni2D } from '../gameAni2D';

/** Pays a reward by its fly-in. The label counts up with each icon that arrives, and shows 0 when all is booked. */
export function payCounting(label: Label, resType: number, amount: number, done: () => void): void {
  const count = () => (label.text = Number(label.text) + COUNTED_PER_ICON);
  GameAni2D.getRewardAni(resType, amount, count, () => {
    label.text = 0;
    done();
  });
}

const COUNTED_PER_ICON = 20;
