import { Box, MathUtils, memberOf, type Point } from '#engine';
import { frame } from '../core/frame';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';

/** A hop of a coin. */
interface CoinArc {
  originPoint: Point;
  targetPoint: Point;
  /** The height of the hop, in stage units. */
  height: number;
  /** The fraction of the hop that is done. */
  t: number;
  /** The growth of `t` per tick. */
  speed: number;
}

/** The coins of a reward while they hop about, each after its own delay. */
export interface CoinBurst {
  tips: Box;
  goldS: { goldUi: Box; awaitTime: number; oneData: CoinArc[] }[];
}

/** The coins of a reward on their way to the gold counter. */
export interface CoinFlight {
  tips: Box;
  goldS: { goldUi: Box; lastTargetPos: Point; awaitTime: number; originPoint: Point; t: number; speed: number }[];
  /** Whether all coins have landed, so that the flight has begun. */
  isTrue: boolean;
}

/** The part of a level that this file changes. */
interface Coins {
  getGoldUiDataArray: CoinBurst[];
  getFlyGoldUiDataArray: CoinFlight[];
}

/** Scatters coins around a point of the stage. Once the last has come to rest, they fly to the gold counter. */
export function getGoldUi(level: Coins, request: { goldTipsPos: Point }): void {
  const { tips, lastTargetPos } = PanelManager.showGoldTips(request);
  const coins = Array.from({ length: COIN_COUNT }, (_, i) => memberOf(tips, `gold${i + 1}`, Box) as Box);
  level.getGoldUiDataArray.push({ tips, goldS: coins.map((goldUi, i) => ({ goldUi, ...startOf(i + 1) })) });
  const rest = { awaitTime: 0, originPoint: { x: 0, y: 0 }, t: 0, speed: FLIGHT_FRACTION_PER_TICK };
  level.getFlyGoldUiDataArray.push({
    tips,
    goldS: coins.map((goldUi) => ({ goldUi, lastTargetPos, ...rest })),
    isTrue: false,
  });
}

/** Moves all coins. Called in every frame. */
export function getGoldUiUpdate(level: Coins): void {
  const { ticks } = frame;
  for (const burst of level.getGoldUiDataArray) {
    burst.goldS = burst.goldS.filter((coin) => hop(coin, ticks));
    if (!burst.goldS.length) setFlayData(level, burst.tips);
  }
  level.getGoldUiDataArray = level.getGoldUiDataArray.filter(({ goldS }) => goldS.length);
  for (const flight of level.getFlyGoldUiDataArray.filter(({ isTrue }) => isTrue)) {
    flight.goldS = flight.goldS.filter((coin) => fly(coin, ticks));
    if (!flight.goldS.length) flight.tips.destroy();
  }
  level.getFlyGoldUiDataArray = level.getFlyGoldUiDataArray.filter(({ goldS }) => goldS.length);
}

/** Starts the flight of a reward's coins to the gold counter. */
function setFlayData(level: Coins, view: Box): void {
  const flight = level.getFlyGoldUiDataArray.find(({ tips }) => tips === view);
  if (!flight) return;
  flight.isTrue = true;
  for (const coin of flight.goldS) {
    coin.awaitTime = random(DELAY_TICKS);
    coin.originPoint = { x: coin.goldUi.x, y: coin.goldUi.y };
  }
}

/** The delay and the hops of a coin, by its number. Every third one starts early and stays near; the last hops only once. */
function startOf(number: number): { awaitTime: number; oneData: CoinArc[] } {
  const isNear = number % 3 === 0;
  const isLast = number === COIN_COUNT;
  const count = SceneWorld.RandomInt(1, MOST_HOPS);
  const reach = (isNear ? NEAR_REACH_UNITS : REACH_UNITS) / count;
  const x = isLast ? random(LAST_LANDING_UNITS) : random([-reach, reach]);
  const y = random([0, -RISE_UNITS / count]);
  const first = {
    originPoint: { x: 0, y: 0 },
    targetPoint: { x, y },
    height: random(FIRST_HOP_HEIGHT_UNITS),
    t: 0,
    speed: random(FIRST_HOP_FRACTION_PER_TICK),
  };
  return {
    awaitTime: random(isNear ? NEAR_DELAY_TICKS : DELAY_TICKS),
    oneData: setGoldBezierData(first, isLast ? 1 : count),
  };
}

/** All hops of a coin: after the first, each leads outward, and is lower and quicker. */
function setGoldBezierData(first: CoinArc, count: number): CoinArc[] {
  const arcs = [first];
  for (let left = count - 1; left > 0; left -= 1) {
    const originPoint = arcs[arcs.length - 1].targetPoint;
    const { x, y } = originPoint;
    const step = random(LATER_HOP_LENGTH_UNITS) / left;
    arcs.push({
      originPoint,
      targetPoint: { x: x >= 0 ? x + step : x - step, y: random([0, y - LATER_RISE_UNITS / left]) },
      height: random(LATER_HOP_HEIGHT_UNITS),
      t: 0,
      speed: random(LATER_HOP_FRACTION_PER_TICK),
    });
  }
  return arcs;
}

/** Moves a coin that hops about. Returns whether it has hops left. */
function hop(coin: CoinBurst['goldS'][number], ticks: number): boolean {
  if (coin.awaitTime > 0) {
    coin.awaitTime -= ticks;
    return true;
  }
  const [arc] = coin.oneData;
  arc.t = Math.min(arc.t + arc.speed * ticks, 1);
  place(coin.goldUi, arc.originPoint, arc.targetPoint, arc.t, Math.sin(arc.t * Math.PI) * arc.height);
  if (arc.t === 1) coin.oneData.shift();
  return coin.oneData.length > 0;
}

/** Moves a coin to the gold counter. Returns whether it is still flying. */
function fly(coin: CoinFlight['goldS'][number], ticks: number): boolean {
  if (coin.awaitTime > 0) {
    coin.awaitTime -= ticks;
    return true;
  }
  coin.t = Math.min(coin.t + coin.speed * ticks, 1);
  place(coin.goldUi, coin.originPoint, coin.lastTargetPos, coin.t);
  if (coin.t === 1) coin.goldUi.destroy();
  return coin.t < 1;
}

function place(coin: Box, from: Point, to: Point, fraction: number, rise = 0): void {
  coin.set({ x: MathUtils.lerp(from.x, to.x, fraction), y: MathUtils.lerp(from.y, to.y, fraction) - rise });
}

function random([least, most]: Range): number {
  return SceneWorld.RandomFloat(least, most);
}

type Range = [least: number, most: number];

const COIN_COUNT = 30;
const MOST_HOPS = 3;
const DELAY_TICKS: Range = [0, 50];
const NEAR_DELAY_TICKS: Range = [0, 10];
/** The longest first hop to the left or right. The more hops a coin has, the shorter it is. */
const REACH_UNITS = 90;
const NEAR_REACH_UNITS = 40;
/** The longest first hop upward. The more hops a coin has, the shorter it is. */
const RISE_UNITS = 45;
const LAST_LANDING_UNITS: Range = [-10, 10];
const FIRST_HOP_HEIGHT_UNITS: Range = [60, 80];
const FIRST_HOP_FRACTION_PER_TICK: Range = [0.02, 0.05];
const LATER_HOP_LENGTH_UNITS: Range = [10, 20];
const LATER_RISE_UNITS = 20;
const LATER_HOP_HEIGHT_UNITS: Range = [20, 50];
const LATER_HOP_FRACTION_PER_TICK: Range = [0.08, 0.1];
const FLIGHT_FRACTION_PER_TICK = 0.04;
