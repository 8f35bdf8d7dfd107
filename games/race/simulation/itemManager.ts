import type { Node3D } from '#engine';
import { EItemType } from '../framework/enums';
import { GameConst } from '../framework/gameConst';
import { GlobalUnit } from '../framework/globalUnit';
import { MathEx } from '../framework/mathEx';
import { modelFile, Resdefine } from '../framework/resdefine';
import type { Range } from '../framework/tables';
import { ItemCmp } from './itemCmp';
import { copyOfLoaded } from './loadedObject';

/** The obstacles, coins and speed pads of a race. The player's rank says what lies on the slide. */
export class ItemManager {
  /** The obstacles, in the order of their distance. */
  _blockItems: ItemCmp[] = [];
  private _speedItems: ItemCmp[] = [];
  /** The coins that are left. The magnet reads this list, too. */
  _coinsList: Node3D[] = [];
  /** The hint for the path while items are placed one after the other. */
  private _cacheIndex = 0;

  InitRoad(): void {
    this._blockItems = [];
    this._speedItems = [];
    this._coinsList = [];
    this.placeObstacles();
    this.placeCoins();
  }

  /** Puts a speed pad on the slide, unless that is too near its end. */
  GenSpeedUp(distance: number, hint: number): void {
    if (distance > GlobalUnit.roadManager.totalDistance - FREE_END_METRES) return;
    const { maxRoadDegree } = GameConst;
    const pad = this.create(Resdefine.speedUp, distance);
    if (!pad) return;
    pad.degree = MathEx.Random(-0.8 * maxRoadDegree, 0.8 * maxRoadDegree);
    pad.searchIndex = hint;
    pad.Init(EItemType.SpeedUp);
    this._speedItems.push(pad);
  }

  /** The nearest obstacle or pad after `from`, up to `to`. */
  GetItem(from: number, to: number): ItemCmp | null {
    const isInView = ({ moveDistance }: ItemCmp) => moveDistance > from;
    const block = this._blockItems.find(isInView);
    const pad = this._speedItems.find(isInView);
    const nearest = pad && (!block || pad.moveDistance < block.moveDistance) ? pad : block;
    return nearest && nearest.moveDistance <= to ? nearest : null;
  }

  RemoveItem(item: ItemCmp): void {
    removeFrom(this._blockItems, item);
    removeFrom(this._speedItems, item);
  }

  RemoveCoin(coin: Node3D): void {
    removeFrom(this._coinsList, coin);
  }

  private placeObstacles(): void {
    const { itemGenDistance, road_item_ids, road_item_weight } = GlobalUnit.dataManager.currentRankInfo;
    const { totalDistance } = GlobalUnit.roadManager;
    this._cacheIndex = 0;
    for (
      let at = FREE_START_METRES + gap(itemGenDistance);
      at < totalDistance - FREE_END_METRES;
      at += gap(itemGenDistance)
    ) {
      const type = MathEx.RandomFromWithWeight(road_item_ids, road_item_weight);
      if (type !== null && !GlobalUnit.roadManager.CheckIsBroken(at)) this.placeObstacle(type, at);
    }
  }

  private placeObstacle(type: EItemType, distance: number): void {
    if (type === EItemType.Block) this.placeBlock(distance);
    else if (type === EItemType.CircleWall) this.placeRing(distance);
    else if (type === EItemType.XiaoJiaoPi) this.placeTrap(Resdefine.xiangjiaopi, type, distance);
    else if (type === EItemType.Boom) this.placeTrap(Resdefine.boomPath, type, distance);
    else console.error('未处理的item类型', type);
  }

  private placeBlock(distance: number): void {
    const { name, effect, free } = BLOCKS[MathEx.RandomInt(0, BLOCKS.length)];
    const block = this.create(name, distance);
    if (!block) return;
    this.alignWithPath(block);
    block.effectStr = effect;
    block.degree = free;
    this.addObstacle(block, EItemType.Block);
  }

  private placeRing(distance: number): void {
    const ring = this.create(Resdefine.circleBlock, distance);
    if (!ring) return;
    this.alignWithPath(ring);
    ring.isMove = MathEx.Random(0, 100) > 50;
    this.addObstacle(ring, EItemType.CircleWall);
  }

  /** Places a banana peel or a bomb, which lies in one lane. */
  private placeTrap(name: string, type: EItemType, distance: number): void {
    const trap = this.create(name, distance);
    if (!trap) return;
    this.placeInLane(trap, MathEx.Random(-30, 30));
    this.addObstacle(trap, type);
  }

  private placeCoins(): void {
    const { itemGenDistance, coin_unit_step, coin_units } = GlobalUnit.dataManager.currentRankInfo;
    const { totalDistance } = GlobalUnit.roadManager;
    this._cacheIndex = 0;
    let at = FREE_START_METRES + gap(itemGenDistance);
    while (at < totalDistance - FREE_END_METRES) {
      const runs = MathEx.RandomInt(...coin_units);
      for (let run = 0; run < runs && at <= totalDistance - NO_COINS_METRES; run += 1) at = this.placeCoinRun(at);
      if (at > totalDistance - NO_COINS_METRES) return;
      at += gap(coin_unit_step);
    }
  }

  /** Places a row of coins. Returns where the next one begins. */
  private placeCoinRun(start: number): number {
    const { coin_small_count, coin_step } = GlobalUnit.dataManager.currentRankInfo;
    const { totalDistance } = GlobalUnit.roadManager;
    const lane = MathEx.RandomInt(-1, 2) * 30;
    const count = MathEx.RandomInt(...coin_small_count);
    let at = start;
    for (let i = 0; i < count && at <= totalDistance - NO_COINS_METRES; i += 1) {
      this.placeCoin(at, lane);
      at += coin_step;
    }
    return at;
  }

  private placeCoin(distance: number, lane: number): void {
    const coin = this.create(Resdefine.coinPath, distance);
    if (!coin) return;
    this.placeInLane(coin, lane);
    coin.Init(EItemType.Coin);
    this._coinsList.push(coin.owner);
  }

  private create(name: string, distance: number): ItemCmp | null {
    const node = copyOfLoaded(modelFile(name));
    return node && GlobalUnit.s3d.add(node).addScript(ItemCmp, { moveDistance: distance });
  }

  private addObstacle(item: ItemCmp, type: EItemType): void {
    item.searchIndex = this._cacheIndex;
    item.Init(type);
    this._blockItems.push(item);
  }

  private placeInLane(item: ItemCmp, lane: number): void {
    item.degree = lane;
    this._cacheIndex = GlobalUnit.roadManager.UpdateObj(item.owner, item.moveDistance, lane, this._cacheIndex);
    item.searchIndex = this._cacheIndex;
  }

  /** Puts an item across the whole channel. */
  private alignWithPath({ owner, moveDistance }: ItemCmp): void {
    const { roadData, totalDistance } = GlobalUnit.roadManager;
    const progress = moveDistance / totalDistance;
    const rotation = roadData.GetRot(progress, this._cacheIndex);
    const [index, { x, y, z }] = roadData.GetPos(progress, this._cacheIndex);
    this._cacheIndex = index;
    owner.worldPosition.set(x, y - 1.8, z);
    owner.worldRotation = rotation;
  }
}

function removeFrom<Entry>(list: Entry[], entry: Entry): void {
  const at = list.indexOf(entry);
  if (at >= 0) list.splice(at, 1);
}

/** Draws the distance to the next item. It is at least 1, or placing the items would never come to an end. */
function gap([low, high]: Range): number {
  return Math.max(1, MathEx.Random(low, high));
}

/** The forms of a block; `free` is the lane that it leaves open. */
const BLOCKS = [
  { name: Resdefine.blockLeft, effect: Resdefine.effectBlockLeft, free: 30 },
  { name: Resdefine.blockMiddle, effect: Resdefine.effectBlockMiddle, free: 0 },
  { name: Resdefine.blockRight, effect: Resdefine.effectBlockRight, free: -30 },
];

const FREE_START_METRES = 50;
const FREE_END_METRES = 50;
/** The length at the end of the slide on which a row of coins breaks off. */
const NO_COINS_METRES = 5;
