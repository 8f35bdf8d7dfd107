import { ItmeTable, type Reward, type Row } from '../../../vyn/data';
import { Now } from '../../../vyn/date';
import * as VynEvent from '../../../vyn/event';
import * as VynStorage from '../../../vyn/storage';
import { randomOneInt } from '../../../vyn/tools/num';
import { ItemPathWay } from '../enums';
import { GameEvent } from '../events';
import { heapPictures, type Item, type ItemData, type ItemRow, type SkinData } from './items';

/*
 * What is given away: one list of rewards, and a table over it for each place that gives from it.
 */

const CHECK_IN_DAYS = [10001, 10002, 10003, 10004, 10005, 10006];
const CHECK_IN_LAST_DAY = 10007;
export const WHEEL = 10014;
const CHESTS = 10015;
/** In place of an outfit when the player has them all. */
const SPARE = 10016;
/** In a list, an outfit that can be won there. */
const OUTFIT = 999;

export class RewardData extends ItmeTable {
  constructor(
    rows: Row[],
    protected readonly items: ItemData,
  ) {
    super(rows);
  }

  protected itemOf({ ID, number, index }: Reward): Item {
    return { ...this.items.getItemBaseByID(ID), ...heapPictures(ID, number), number, index };
  }
}

export class CheckInData extends RewardData {
  /** How many days have been taken. */
  get num(): number {
    return checkInNum.value;
  }
  set num(days: number) {
    checkInNum.value = days;
  }

  /** The day of the month of the last one. */
  get lastDate(): number {
    return checkInDate.value;
  }
  set lastDate(day: number) {
    checkInDate.value = day;
    VynEvent.notify(GameEvent.redDotHint);
  }

  /** Whether that was today. */
  get today(): boolean {
    return this.lastDate === Now.date;
  }

  /** What the first six days give. */
  get dayArr6(): Item[] {
    return CHECK_IN_DAYS.flatMap((day) => this.drawEach(day));
  }

  get day7RwardArr(): Item[] {
    return this.drawEach(CHECK_IN_LAST_DAY);
  }

  /** Each reward of a day comes with a chance of its own; weights from 10 on are sure. */
  private drawEach(day: number): Item[] {
    const { itemArr } = this.getItemArrObjByID(day);
    const rewards = itemArr.map((_, index) => this.getItemGroupObjByIndex(day, index));
    return rewards
      .filter(({ weight }) => weight > randomOneInt(0, 9))
      .map((reward) => this.itemOf({ ...reward, index: 0 }));
  }
}

/** Rewards of which one is drawn, among them an outfit that the player doesn't have. */
abstract class DrawData extends RewardData {
  protected abstract readonly list: number;
  protected abstract readonly pathWay: ItemPathWay;

  constructor(
    rows: Row[],
    items: ItemData,
    private readonly skins: SkinData,
  ) {
    super(rows, items);
  }

  get ranReward(): Item {
    return this.resolve(this.ranSuperpositionWeight(this.list));
  }

  /** The outfit that comes next. */
  getOneSkin(): ItemRow | undefined {
    return this.skins.firstToWin(this.pathWay);
  }

  protected resolve(reward: Reward): Item {
    if (reward.ID !== OUTFIT) return this.itemOf(reward);
    const skin = this.getOneSkin();
    const { index } = reward;
    return this.itemOf(skin ? { ...reward, ID: skin.ID } : { ...this.getItemGroupObjByIndex(SPARE, 0), index });
  }
}

export class LotteryData extends DrawData {
  protected readonly list = CHESTS;
  protected readonly pathWay = ItemPathWay.LotteryChest;

  /** The keys that the player holds, three at most. */
  get KeyNum(): number {
    return keyNum.value;
  }
  set KeyNum(count: number) {
    keyNum.value = Math.min(count, 3);
  }

  /** What the last chest holds. */
  get getBestReward(): Item {
    return this.resolve(this.getItemGroupObjByIndex(CHESTS, 8));
  }
}

export class LuckyWheelData extends DrawData {
  protected readonly list = WHEEL;
  protected readonly pathWay = ItemPathWay.LuckyWheel;

  /** What is on the wheel, sector by sector. */
  get getItemArr(): Item[] {
    const { itemArr } = this.getItemArrObjByID(WHEEL);
    return itemArr.map((_, index) => this.resolve(this.getItemGroupObjByIndex(WHEEL, index)));
  }

  /** The day of the month of the last free turn; 0 allows another one. */
  get lastDate(): number {
    return wheelDate.value;
  }
  set lastDate(day: number) {
    wheelDate.value = day;
    VynEvent.notify(GameEvent.redDotHint);
  }

  get todayFree(): boolean {
    return this.lastDate !== Now.date;
  }
}

const checkInNum = VynStorage.number('CheckInData/num');
const checkInDate = VynStorage.number('CheckInData/lastDate', null, -1);
const keyNum = VynStorage.number('LotteryData/chestKeyNum');
const wheelDate = VynStorage.number('LuckyWheelData/lastDate', null, -1);
