import { Box, clock, eases, Label, Picture, type Point, pop, stage, tweens } from '#engine';
import { PlimsyTools } from '../framework/plimsyTools';
import { packagePicture } from './packagePicture';
import { Purse } from './purse';
import { uiBase } from './uiBase';

/**
 * Shows gold that has just been booked: it bursts out of the middle of the stage, and flies to the counter that the player
 * sees. Destroying the returned box ends the show.
 */
export function showerCoins(gold: number): Box {
  const shower = uiBase.root.add(new Box().set({ touchable: false, zOrder: Z_ORDER }));
  if (gold <= 0) return shower;
  const from = { x: stage.width / 2, y: stage.height * 0.42 };
  showSum(shower, gold, from);
  for (let i = 0; i < COIN_COUNT; i += 1) throwCoin(shower, i, from);
  return shower;
}

/** Shows the amount above the coins. */
function showSum(shower: Box, gold: number, { x, y }: Point): void {
  const look = { bold: true, size: 84, color: 0xffe45c, outline: 10, outlineColor: 0x4a3b86, anchor: 0.5 };
  const label = shower.add(new Label().set({ ...look, x, y: y - 130, zOrder: 1, text: `+${gold}` }));
  const leave = () => tweens.to(label, { alpha: 0 }, SUM_FADE_MS, { delay: SUM_REST_MS, done: () => label.destroy() });
  pop(label, 0.3, SUM_POP_MS, { done: leave });
}

/** Throws a coin onto a heap, whose coins lie on a spiral, and from there into the purse. */
function throwCoin(shower: Box, index: number, { x, y }: Point): void {
  const coin = shower.add(new Picture().set({ picture: packagePicture('coin'), anchor: 0.5, x, y }));
  coin.scale(0.4);
  const angle = index * 2.4;
  const reach = 30 + 13 * index;
  const position = { x: x + reach * Math.cos(angle), y: y + 0.6 * reach * Math.sin(angle) };
  tweens.to(coin, { ...position, scaleX: 1.3, scaleY: 1.3 }, BURST_MS, { ease: eases.backOut });
  clock.once(BURST_MS + REST_MS + COIN_GAP_MS * index, coin, () => {
    const purse = Purse.top;
    const goal = purse.coinPosition;
    const arrive = () => {
      coin.destroy();
      PlimsyTools.playSound('coin');
      purse.jump();
    };
    tweens.to(coin, { x: goal.x }, FLIGHT_MS, { ease: eases.sineInOut });
    tweens.to(coin, { y: goal.y, scaleX: 1, scaleY: 1 }, FLIGHT_MS, { ease: eases.quadIn, done: arrive });
  });
}

/** Above the home screen and the shop, and below the screens that open over them. */
const Z_ORDER = 5;
const COIN_COUNT = 12;
const BURST_MS = 260;
/** The time for which the coins lie in a heap. */
const REST_MS = 450;
/** The time between the flights of two coins. */
const COIN_GAP_MS = 45;
const FLIGHT_MS = 420;
const SUM_POP_MS = 250;
const SUM_REST_MS = 700;
const SUM_FADE_MS = 300;
