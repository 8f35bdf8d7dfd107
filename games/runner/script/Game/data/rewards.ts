import { ItmeTable, type Reward, type Row } from '../../../vyn/data';
import { Now } from '../../../vyn/date';
import * as VynEvent from '../../../vyn/event';
import * as VynStorage from '../../../vyn/storage';
import { randomOneInt } from '../../../vyn/tools/num';
import { GameEvent } from '../events';
import { ItemPathWay } from '../gameEnum';
import type { Item, ItemData, ItemRow, SkinData } from './items';

/* The reward lists. All classes here read the same table, each for one screen. */

export class RewardData extends ItmeTable {
  constructor(
    rows: Row[],
    protected readonly items: ItemData,
  ) {
    super(rows);
  }

  protected itemOf({ ID, number, index }: Reward): Item {
    return { ...this.items.getItemBaseByID(ID), number, index };
  }
}

export class CheckInData extends RewardData {
  /** The number of days on which the player has signed in. */
  get num(): number {
    return checkInNum.value;
  }
  set num(days: number) {
    checkInNum.value = days;
  }

  /** The day of the month of the last sign-in. */
  get lastDate(): number {
    return checkInDate.value;
  }
  set lastDate(day: number) {
    checkInDate.value = day;
    VynEvent.notify(GameEvent.redDotHint);
  }

  /** Whether the player has signed in today. */
  get today(): boolean {
    return this.lastDate === Now.date;
  }

  /** The rewards of the first six days. */
  get dayArr6(): Item[] {
    return CHECK_IN_IDS.flatMap((day) => this.drawEach(day));
  }

  get day7RwardArr(): Item[] {
    return this.drawEach(LAST_CHECK_IN_ID);
  }

  /** Includes each reward of a day with a chance of `weight` / 10. */
  private drawEach(day: number): Item[] {
    const { itemArr } = this.getItemArrObjByID(day);
    const rewards = itemArr.map((_, index) => this.getItemGroupObjByIndex(day, index));
    return rewards
      .filter(({ weight }) => weight > randomOneInt(0, 9))
      .map((reward) => this.itemOf({ ...reward, index: 0 }));
  }
}

/** A reward list from which one entry is drawn. It may hold an outfit that the player doesn't own. */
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

  /** The next outfit that can be won here. */
  getOneSkin(): ItemRow | undefined {
    return this.skins.firstToWin(this.pathWay);
  }

  protected resolve(reward: Reward): Item {
    if (reward.ID !== OUTFIT_ID) return this.itemOf(reward);
    const skin = this.getOneSkin();
    const { index } = reward;
    return this.itemOf(skin ? { ...reward, ID: skin.ID } : { ...this.getItemGroupObjByIndex(SPARE_ID, 0), index });
  }
}

export class LotteryData extends DrawData {
  protected readonly list = CHESTS_ID;
  protected readonly pathWay = ItemPathWay.LotteryChest;

  get KeyNum(): number {
    return keyNum.value;
  }
  set KeyNum(count: number) {
    keyNum.value = Math.min(count, MOST_KEYS);
  }

  /** The prize of the last chest. */
  get getBestReward(): Item {
    return this.resolve(this.getItemGroupObjByIndex(CHESTS_ID, 8));
  }
}

export class LuckyWheelData extends DrawData {
  protected readonly list = WHEEL_ID;
  protected readonly pathWay = ItemPathWay.LuckyWheel;

  /** The prizes on the wheel, by sector. */
  get getItemArr(): Item[] {
    const { itemArr } = this.getItemArrObjByID(WHEEL_ID);
    return itemArr.map((_, index) => this.resolve(this.getItemGroupObjByIndex(WHEEL_ID, index)));
  }

  /** The day of the month of the last free spin; 0 allows another one. */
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

const CHECK_IN_IDS = [10001, 10002, 10003, 10004, 10005, 10006];
const LAST_CHECK_IN_ID = 10007;
export const WHEEL_ID = 10014;
const CHESTS_ID = 10015;
/** The reward in place of an outfit when the player owns all of them. */
const SPARE_ID = 10016;
/** The placeholder ID for the next outfit that can be won from a list. */
const OUTFIT_ID = 999;

export const MOST_KEYS = 3;
