import { ResType } from '../enums';
import { GameAni2D } from '../gameAni2D';

/**
 * Diamonds or stamina that the player has won. They are paid once: a video that ends after they have been taken without
 * one adds what it brings on top, also when the player has gone on.
 */
export class Claim {
  private factor = 0;

  constructor(
    readonly amount: number,
    private readonly ID: number = ResType.Diamond,
  ) {}

  get isTaken(): boolean {
    return this.factor > 0;
  }

  /** Pays so many times the amount; `done` comes when it has arrived. */
  pay(factor: number, done?: () => void): void {
    if (factor <= this.factor) return;
    const more = factor - this.factor;
    this.factor = factor;
    GameAni2D.getRewardAni(this.ID, this.amount * more, null, done);
  }
}
