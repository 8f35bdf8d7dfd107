import { type Box, type Picture, type Point, tweens } from '#engine';
import { WKUIUtils } from '../framework/wkUIUtils';

/** Coins that fly from the slide to the counter, as many at once as it takes. Both lie in `parent`. */
export class CoinFlight {
  private readonly spare: Picture[] = [];

  constructor(
    private readonly parent: Box,
    private readonly icon: Picture,
  ) {}

  /** Half a millisecond for each unit of the way. */
  fly(from: Point, arrived: () => void): void {
    const { icon } = this;
    const plate = icon.parent as Box;
    const target = { x: plate.x + icon.x, y: plate.y + icon.y };
    const coin = this.spare.pop() ?? WKUIUtils.CloneImage(icon).set({ touchable: false });
    coin.x = from.x - icon.width / 2;
    coin.y = from.y - icon.height / 2;
    this.parent.add(coin);
    const distance = Math.hypot(target.x - coin.x, target.y - coin.y);
    const done = () => {
      coin.removeFromParent();
      this.spare.push(coin);
      arrived();
    };
    tweens.to(coin, target, distance * 0.5, { done });
  }
}
