import { type Box, eases, type Picture, pop, stage, tweens } from '#engine';
import { MathEx } from '../framework/mathEx';
import { WKUIUtils } from '../framework/wkUIUtils';

/** Ten coins that burst from the middle of the screen and fly to a counter, whose number jumps as they arrive. */
export class CoinBurst {
  private readonly coins: Picture[];

  /** The coins fly in `parent`, above all that it holds, to `icon`. */
  constructor(
    private readonly parent: Box,
    private readonly icon: Picture,
    private readonly counter: Box,
  ) {
    const copy = () => parent.add(WKUIUtils.CloneImage(icon)).set({ visible: false, touchable: false });
    this.coins = Array.from({ length: 10 }, copy);
  }

  play(arrived: () => void = () => {}): void {
    const centre = { x: stage.width / 2, y: stage.height / 2 };
    for (const coin of this.coins) {
      const spot = { x: centre.x + MathEx.Random(-100, 100), y: centre.y + MathEx.Random(-100, 100) };
      const time = Math.hypot(spot.x - centre.x, spot.y - centre.y) * 5;
      coin.set({ ...centre, visible: true });
      const done = () => this.collect(coin, arrived);
      tweens.to(coin, spot, time, { ease: eases.quadInOut, delay: 1, replace: true, done });
    }
  }

  /** Half a millisecond for each unit of the way. */
  private collect(coin: Picture, arrived: () => void): void {
    const target = this.parent.fromStage(this.icon.toStage());
    const done = () => {
      coin.visible = false;
      arrived();
      pop(this.counter, 1.4, 220);
    };
    tweens.to(coin, target, Math.hypot(target.x - coin.x, target.y - coin.y) * 0.5, { done });
  }
}
