import { VynCurrency } from '../../../vyn/vyn';
import { ResType } from '../enums';
import { GameAni2D } from '../gameAni2D';

/**
 * The diamonds of a run. They are paid once: a video that ends after they have been taken without one adds what it brings
 * on top, also when the player has gone on.
 */
export class Claim {
  private factor = 0;

  constructor(readonly diamonds: number) {}

  /** Pays so many times the diamonds; `done` comes when they have arrived. */
  pay(factor: number, done: () => void): void {
    if (factor <= this.factor) return;
    const more = factor - this.factor;
    this.factor = factor;
    GameAni2D.getRewardAni(ResType.Diamond, undefined, undefined, () => {
      VynCurrency.Diamond.addNumDisPlayNode(this.diamonds * more);
      done();
    });
  }
}
