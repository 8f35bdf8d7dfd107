import { clock, eases, Label, Picture, type Point, pop, stage, tweens } from '#engine';
import { PlimsyTools } from '../framework/plimsyTools';
import { Purse } from './purse';
import { uiBase } from './uiBase';

/** Shows gold that has just been booked: it bursts out of the middle, and flies to the counter that is on top. */
export function showerCoins(gold: number): void {
  if (gold <= 0) return;
  const from = { x: stage.width / 2, y: stage.height * 0.42 };
  showSum(gold, from);
  for (let i = 0; i < COINS; i += 1) throwCoin(i, from);
}

const COINS = 12;
const BURST_MS = 260;
/** How long the heap lies there, and the time from one coin's start to the next one's. */
const REST_MS = 450;
const COIN_GAP_MS = 45;
const FLIGHT_MS = 420;
const ABOVE_SCREENS = 100;

/** It stands above the coins until they leave. */
function showSum(gold: number, { x, y }: Point): void {
  const look = { bold: true, size: 84, color: 0xffe45c, outline: 10, outlineColor: 0x4a3b86, anchor: 0.5 };
  const place = { x, y: y - 130, zOrder: ABOVE_SCREENS + 1, touchable: false };
  const label = uiBase.root.add(new Label().set({ ...look, ...place, text: `+${gold}` }));
  const leave = () => tweens.to(label, { alpha: 0 }, 300, { delay: 700, done: () => label.destroy() });
  pop(label, 0.3, 250, { done: leave });
}

/** The coins of the heap lie on a spiral. */
function throwCoin(index: number, { x, y }: Point): void {
  const look = { picture: 'res/ui/Game/coin.png', anchor: 0.5, zOrder: ABOVE_SCREENS, touchable: false, x, y };
  const coin = uiBase.root.add(new Picture().set(look));
  coin.scale(0.4);
  const [angle, reach] = [index * 2.4, 30 + 13 * index];
  const place = { x: x + reach * Math.cos(angle), y: y + 0.6 * reach * Math.sin(angle) };
  tweens.to(coin, { ...place, scaleX: 1.3, scaleY: 1.3 }, BURST_MS, { ease: eases.backOut });
  const arrive = () => {
    coin.destroy();
    PlimsyTools.playSound('coin');
    Purse.top?.jump();
  };
  clock.once(BURST_MS + REST_MS + COIN_GAP_MS * index, coin, () => {
    const goal = Purse.top?.place ?? { x, y: 0 };
    tweens.to(coin, { x: goal.x }, FLIGHT_MS, { ease: eases.sineInOut });
    tweens.to(coin, { y: goal.y, scaleX: 1, scaleY: 1 }, FLIGHT_MS, { ease: eases.quadIn, done: arrive });
  });
}
