import { type Box, clock, eases, Picture, type Point, tweens } from '#engine';
import { UtilTool } from './utilTool';

/** Animates ten coins from a point of the parent to its gold counter. `done` runs when the last one has arrived. */
export function flyCoins(start: Point, parent: Box, done: () => void): void {
  for (let i = 0; i < COIN_COUNT; i += 1) flyCoin(start, parent, i);
  clock.once((COIN_COUNT - 1) * COIN_DELAY_MS + FLIGHT_MS, {}, done);
}

function flyCoin({ x, y }: Point, parent: Box, index: number): void {
  const offset = UtilTool.Math.randomCircle(SCATTER_UNITS);
  const coin = new Picture().set({ picture: 'main/home-12.png', anchor: 0.5, touchable: false });
  coin.set({ x: x + offset.x, y: y + offset.y }).scale(COIN_SIZE_FRACTION);
  parent.add(coin);
  const done = () => coin.destroy();
  tweens.to(coin, COUNTER_UNITS, FLIGHT_MS, { ease: eases.bounceIn, delay: index * COIN_DELAY_MS, done });
}

const COIN_COUNT = 10;
const COIN_SIZE_FRACTION = 0.8;
/** The distance from the start at which the coins are scattered. */
const SCATTER_UNITS = 10;
const COIN_DELAY_MS = 50;
const FLIGHT_MS = 500;
/** The position of the gold counter's diamond. */
const COUNTER_UNITS = { x: 30, y: 90 };
