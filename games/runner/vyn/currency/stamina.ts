import { clock, storage } from '#engine';
import type { StaminaObjLayout } from '../../layouts';
import { getHMSByTime, twoDigits } from '../date';
import type { Placement } from '../scene/viewObj';
import { numberIn } from '../storage';
import * as VynTimer from '../timer';
import { BaseCurrency, type CurrencySettings } from './baseCurrency';

export interface StaminaSettings extends CurrencySettings {
  /** The amount up to which stamina regenerates. */
  maxNum: number;
  /** The amount that regenerates each time. */
  addNumByTime: number;
  /** The time between two regenerations, in ms. */
  addOnceByTime: number;
}

/**
 * Stamina, which regenerates with time. It is only updated while its counter shows, and then makes up for the time
 * since the last update.
 */
export class _Stamina extends BaseCurrency<StaminaObjLayout> {
  override viewNameByUI = 'StaminaObjUI';
  override style: Placement = { x: 280, y: 100 };
  protected readonly key = 'Stamina/num';

  maxNum: number;
  addNumByTime: number;
  addOnceByTime: number;

  constructor(set: StaminaSettings) {
    super(set);
    this.maxNum = set.maxNum;
    this.addNumByTime = set.addNumByTime;
    this.addOnceByTime = set.addOnceByTime;
  }

  override get num(): number {
    return super.num;
  }
  override set num(amount: number) {
    super.num = Math.max(amount, 0);
  }

  /** The time of the last regeneration, in ms since 1970. */
  get lastAddTime(): number {
    const time = numberIn(storage.get(LAST_ADD_TIME_KEY));
    if (time) return time;
    this.lastAddTime = Date.now();
    return this.lastAddTime;
  }
  set lastAddTime(time: number) {
    storage.set(LAST_ADD_TIME_KEY, String(time));
  }

  override showCb(): void {
    clock.stopAll(this);
    VynTimer.frameLoop(1, this, () => this.regenerate());
  }

  override hideCb(): void {
    clock.stopAll(this);
  }

  private regenerate(): void {
    const isFull = this.num >= this.maxNum;
    const passed = isFull ? 0 : Math.max(Date.now() - this.lastAddTime, 0); // the phone's clock may have been set back
    const isDue = passed > this.addOnceByTime;
    if (isDue) {
      const back = Math.round(passed / this.addOnceByTime) * this.addNumByTime;
      this.num = Math.min(this.num + back, this.maxNum);
      this.lastAddTime = Date.now();
    }
    if (this.view) {
      this.view.boxCountHint.visible = !isFull;
      this.view.countDown.text = isFull || isDue ? '00:00' : this.timeLeft(passed);
    }
    this.updateNumOnNode();
  }

  /** The time until the next regeneration, such as "04:59". */
  private timeLeft(passed: number): string {
    const { minutes, seconds } = getHMSByTime(passed);
    const left = Math.max(this.addOnceByTime / 60_000 - minutes - 1, 0);
    return `${twoDigits(left)}:${twoDigits(59 - seconds)}`;
  }
}

const LAST_ADD_TIME_KEY = 'Stamina/lastAddTime';
