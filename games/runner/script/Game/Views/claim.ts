import { PendingReward } from '#engine';
import { GameAni2D, heapOf } from '../gameAni2D';
import { ResType } from '../gameEnum';

/**
 * Diamonds or stamina that the player has won. They are paid once: a video that ends after the plain claim adds only the
 * difference, also when its screen has closed. Leaving the page before claiming books the plain amount.
 */
export class CurrencyClaim {
  private factor = 0;
  private isBooked = false;
  private readonly pending = new PendingReward(() => this.book());

  constructor(
    readonly amount: number,
    private readonly ID: number = ResType.Diamond,
  ) {}

  get isTaken(): boolean {
    return this.factor > 0;
  }

  get isMultiplied(): boolean {
    return this.factor > 1;
  }

  /** Pays `factor` times the amount. `done` is called when it has arrived. */
  pay(factor: number, done?: () => void): void {
    if (factor <= this.factor) return;
    const more = factor - Math.max(this.factor, Number(this.isBooked));
    this.pending.cancel();
    this.factor = factor;
    GameAni2D.getRewardAni(this.ID, this.amount * more, null, done);
  }

  private book(): void {
    this.isBooked = true;
    heapOf(this.ID)?.currency.addNumDisPlayNode(this.amount);
  }
}
