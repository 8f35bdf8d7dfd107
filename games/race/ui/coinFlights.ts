import { type Box, eases, type Picture, type Point, pop, stage, tweens } from '#engine';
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
      const time = distance(spot, centre) * BURST_MS_PER_UNIT;
      coin.set({ ...centre, visible: true });
      const done = () => this.collect(coin, arrived);
      tweens.to(coin, spot, time, { ease: eases.quadInOut, delay: 1, replace: true, done });
    }
  }

  private collect(coin: Picture, arrived: () => void): void {
    flyTo(this.parent.fromStage(this.icon.toStage()), coin, () => {
      coin.visible = false;
      arrived();
      pop(this.counter, 1.4, POP_MS);
    });
  }
}

/** Coins that fly one by one from the slide to the counter of the race. Both lie in `parent`. */
export class CoinFlight {
  /** Coins that have arrived, for the next flights. */
  private readonly spare: Picture[] = [];

  constructor(
    private readonly parent: Box,
    private readonly icon: Picture,
  ) {}

  fly(from: Point, arrived: () => void): void {
    const { icon, parent, spare } = this;
    const plate = icon.parent as Box;
    const coin = parent.add(spare.pop() ?? WKUIUtils.CloneImage(icon).set({ touchable: false }));
    coin.set({ x: from.x - icon.width / 2, y: from.y - icon.height / 2 });
    flyTo({ x: plate.x + icon.x, y: plate.y + icon.y }, coin, () => {
      coin.removeFromParent();
      spare.push(coin);
      arrived();
    });
  }
}

function flyTo(target: Point, coin: Picture, done: () => void): void {
  tweens.to(coin, target, distance(target, coin) * FLIGHT_MS_PER_UNIT, { done });
}

function distance(a: Point, b: Point): number {
  return Math.hypot(a.x - b.x, a.y - b.y);
}

const POP_MS = 220;
const BURST_MS_PER_UNIT = 5;
const FLIGHT_MS_PER_UNIT = 0.5;
