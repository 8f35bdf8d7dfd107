import { Box, MathUtils, memberOf, type Point } from '#engine';
import { PanelManager } from '../core/panelManager';
import { SceneWorld } from '../core/sceneWorld';
import { UserDataStore } from '../core/userDataStore';
import type { LevelManager } from './levelManager';

/** A hop of a coin. */
interface CoinArc {
  originPoint: Point;
  targetPoint: Point;
  /** How high it rises, in pixels. */
  height: number;
  /** From 0 to 1, and how much of it in a frame unit. */
  t: number;
  speed: number;
}

export interface CoinBurst {
  tips: Box;
  goldS: { goldUi: Box; awaitTime: number; oneData: CoinArc[] }[];
}

export interface CoinFlight {
  tips: Box;
  goldS: { goldUi: Box; lastTargetPos: Point; awaitTime: number; originPoint: Point; t: number; speed: number }[];
  /** All coins have landed, and the flight has begun. */
  isTrue: boolean;
}

/* Scatters coins around a reward and, once the last has come to rest, lets them fly to the gold counter. */

/** Starts at a point of the stage. */
export function getGoldUi(level: LevelManager, request: { goldTipsPos: Point }): void {
  const { tips, lastTargetPos } = PanelManager.showGoldTips(request);
  const coins = Array.from({ length: COINS }, (_, i) => memberOf(tips, `gold${i + 1}`, Box) as Box);
  level.getGoldUiDataArray.push({ tips, goldS: coins.map((goldUi, i) => ({ goldUi, ...startOf(i + 1) })) });
  const rest = { awaitTime: 0, originPoint: { x: 0, y: 0 }, t: 0, speed: FLIGHT_PART_PER_UNIT };
  level.getFlyGoldUiDataArray.push({
    tips,
    goldS: coins.map((goldUi) => ({ goldUi, lastTargetPos, ...rest })),
    isTrue: false,
  });
}

/** A frame of all coins. */
export function getGoldUiUpdate(level: LevelManager): void {
  const unit = UserDataStore.frameOffsetValue;
  for (const burst of level.getGoldUiDataArray) {
    burst.goldS = burst.goldS.filter((coin) => hop(coin, unit));
    if (!burst.goldS.length) setFlayData(level, burst.tips);
  }
  level.getGoldUiDataArray = level.getGoldUiDataArray.filter(({ goldS }) => goldS.length);
  for (const flight of level.getFlyGoldUiDataArray.filter(({ isTrue }) => isTrue)) {
    flight.goldS = flight.goldS.filter((coin) => fly(coin, unit));
    if (!flight.goldS.length) flight.tips.destroy();
  }
  level.getFlyGoldUiDataArray = level.getFlyGoldUiDataArray.filter(({ goldS }) => goldS.length);
}

function setFlayData(level: LevelManager, view: Box): void {
  const flight = level.getFlyGoldUiDataArray.find(({ tips }) => tips === view);
  if (!flight) return;
  flight.isTrue = true;
  for (const coin of flight.goldS) {
    coin.awaitTime = SceneWorld.RandomFloat(0, 50);
    coin.originPoint = { x: coin.goldUi.x, y: coin.goldUi.y };
  }
}

/** The delay and the hops of a coin, by its number. Every third one starts early and stays near. */
function startOf(number: number): { awaitTime: number; oneData: CoinArc[] } {
  const { RandomFloat, RandomInt } = SceneWorld;
  let count = RandomInt(1, 3);
  let x = RandomFloat(-90 / count, 90 / count);
  const y = RandomFloat(0, -45 / count);
  const height = RandomFloat(60, 80);
  const speed = RandomFloat(0.02, 0.05);
  let awaitTime = RandomFloat(0, 50);
  if (number % 3 === 0) {
    awaitTime = RandomFloat(0, 10);
    x = RandomFloat(-40 / count, 40 / count);
    if (number % 10 === 0) {
      count = 1;
      x = RandomFloat(-10, 10);
    }
  }
  const first = { originPoint: { x: 0, y: 0 }, targetPoint: { x, y }, height, t: 0, speed };
  return { awaitTime, oneData: setGoldBezierData(first, count) };
}

/** Adds the later hops of a coin: outward, lower and quicker. */
function setGoldBezierData(first: CoinArc, count: number): CoinArc[] {
  const { RandomFloat } = SceneWorld;
  const arcs = [first];
  for (let left = count - 1; left > 0; left -= 1) {
    const originPoint = arcs[arcs.length - 1].targetPoint;
    const { x, y } = originPoint;
    const targetPoint = {
      x: x >= 0 ? RandomFloat(x + 10 / left, x + 20 / left) : RandomFloat(x - 20 / left, x - 10 / left),
      y: RandomFloat(0, y - 20 / left),
    };
    arcs.push({ originPoint, targetPoint, height: RandomFloat(20, 50), t: 0, speed: RandomFloat(0.08, 0.1) });
  }
  return arcs;
}

/** Answers whether the coin has hops left. */
function hop(coin: CoinBurst['goldS'][number], unit: number): boolean {
  if (coin.awaitTime > 0) {
    coin.awaitTime -= unit;
    return true;
  }
  const [arc] = coin.oneData;
  arc.t = Math.min(arc.t + arc.speed * unit, 1);
  place(coin.goldUi, arc.originPoint, arc.targetPoint, arc.t, Math.sin(arc.t * Math.PI) * arc.height);
  if (arc.t === 1) coin.oneData.shift();
  return coin.oneData.length > 0;
}

/** Answers whether the coin is still on its way. */
function fly(coin: CoinFlight['goldS'][number], unit: number): boolean {
  if (coin.awaitTime > 0) {
    coin.awaitTime -= unit;
    return true;
  }
  coin.t = Math.min(coin.t + coin.speed * unit, 1);
  place(coin.goldUi, coin.originPoint, coin.lastTargetPos, coin.t);
  if (coin.t === 1) coin.goldUi.destroy();
  return coin.t < 1;
}

function place(coin: Box, from: Point, to: Point, part: number, rise = 0): void {
  coin.set({ x: MathUtils.lerp(from.x, to.x, part), y: MathUtils.lerp(from.y, to.y, part) - rise });
}

const COINS = 30;
const FLIGHT_PART_PER_UNIT = 0.04;
