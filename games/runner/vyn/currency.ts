import { type Box, clock, Digits, eases, type Label, Picture, type Point, stage, storage, type Touch } from '#engine';
import type { StaminaObjLayout } from '../layouts';
import * as VynAni2D from './ani2D';
import * as VynClick from './click';
import { getHMSByTime, twoDigits } from './date';
import * as VynEvent from './event';
import { type Placement, ViewObjBase } from './scene/viewObj';
import * as VynSound from './sound';
import { numberIn } from './storage';
import * as VynTimer from './timer';
import { randomOneBySection } from './tools/num';
import { randomPointByCenter } from './tools/point';

export let Gold: _Gold;
export let Diamond: _Diamond;
export let Stamina: _Stamina;

export interface CurrencySettings {
  /** The screens on which the counter shows. */
  appearScene: string[];
  /** The amount as long as none has been stored. */
  initialNum?: number;
  /** Somebody has tapped the counter. */
  btnAddClick?: (() => void) | null;
}

export interface StaminaSettings extends CurrencySettings {
  /** Up to which amount it comes back by itself. */
  maxNum: number;
  /** How much comes back each time, and after how many ms. */
  addNumByTime: number;
  addOnceByTime: number;
}

export class Init {
  readonly VynCurrency = 'VynCurrency';
  readonly name = 'VynCurrency';

  constructor(set: { Gold: CurrencySettings; Diamond: CurrencySettings; Stamina: StaminaSettings }) {
    Gold = new _Gold(set.Gold);
    Diamond = new _Diamond(set.Diamond);
    Stamina = new _Stamina(set.Stamina);
  }
}

/** What the layout of every currency has. */
interface Counter extends Box {
  icon: Picture;
  num: Label | Digits;
}

/** An amount that stays on the phone, with its counter above the screens. */
export abstract class BaseCurrency<Root extends Counter = Counter> extends ViewObjBase<Root> {
  initialNum: number;
  btnAddClick?: (() => void) | null;

  protected abstract readonly key: string;

  constructor({ appearScene, initialNum = 0, btnAddClick }: CurrencySettings) {
    super();
    this.appearScene = appearScene;
    this.initialNum = initialNum;
    this.btnAddClick = btnAddClick;
  }

  get num(): number {
    return numberIn(storage.get(this.key)) ?? this.initialNum;
  }
  set num(amount: number) {
    if (!Number.isFinite(amount)) return; // nobody loses what he has to a faulty reward
    storage.set(this.key, String(Math.round(amount)));
    VynEvent.notify(VynEvent.BaseEvent.redDotHint);
  }

  addNumDisPlayNode(number: number | string): void {
    this.num += Number(number);
    this.updateNumOnNode();
  }

  subNumDisPlayNode(number: number | string): void {
    this.addNumDisPlayNode(-Number(number));
  }

  /** Changes the amount; the counter follows when it is drawn next. */
  addNumNoDisPlayNode(number: number | string): void {
    this.num += Number(number);
  }

  /** Changes only what the counter shows. */
  addDisPlayNode(number: number): void {
    const label = this.view?.num;
    if (label) this.display(Number(label instanceof Digits ? label.value : label.text) + number);
  }

  updateNumOnNode(): void {
    this.display(this.num);
  }

  override createCb(): void {
    const { view } = this;
    if (!view) return;
    this.updateNumOnNode();
    const keep = (touch: Touch) => touch.stopPropagation();
    const release = (touch: Touch) => {
      keep(touch);
      this.btnAddClick?.();
    };
    VynClick.on(VynClick.EmEffectType.NoEffect, view, this, keep, null, release);
    VynEvent.notify(VynEvent.BaseEvent.redDotHint);
  }

  createOne(width: number, height: number, url?: string | null): Picture {
    return new Picture().set({
      name: 'addGold',
      picture: url || DEFAULT_ICON,
      ...{ width, height, anchorX: 0.5, anchorY: 0.5 },
      zOrder: this.view ? this.view.zOrder + 10 : 60,
      touchable: false,
    });
  }

  /**
   * A heap of icons bursts out of a point and flies to the counter. `cbDone` comes after the icon that was made last,
   * `cbStep` with each other one, whatever has become of `parent` and of the counter: rewards are paid there.
   */
  playGetHeapAni(
    parent?: Box | null,
    number = 1,
    size?: [width: number, height: number] | null,
    url?: string | null,
    firstPoint?: Point | null,
    targetPoint?: Point | null,
    cbStep?: (() => void) | null,
    cbDone?: (() => void) | null,
    sound = true,
  ): void {
    const from = firstPoint ?? { x: stage.width / 2, y: stage.height / 2 };
    const to = targetPoint ?? this.iconPoint;
    for (let i = 1; i <= number; i += 1) {
      const icon = (parent ?? stage).add(this.createOne(size?.[0] || 60, size?.[1] || 60, url));
      const [out] = randomPointByCenter(from, 100, 100);
      const [burst, rest] = [randomOneBySection(100, 200), randomOneBySection(100, 300)];
      const { cubicOut } = eases;
      const fly = () => VynAni2D.move_Scale(icon, 1, out.x, out.y, to.x, to.y, 1, 400, rest, cubicOut);
      VynAni2D.move_Scale(icon, 0.5, from.x, from.y, out.x, out.y, 1, 300, burst, cubicOut, fly);
      clock.once(burst + 300 + rest + 400, icon, () => {
        if (sound) VynSound.playSound(VynSound.getMoneyUrl);
        icon.destroy();
        if (i < number) cbStep?.();
        else clock.once(200, icon, () => cbDone?.());
      });
    }
  }

  /** Icons fly one after the other. */
  playGetSingleAni(
    parent: Box,
    number: number,
    width: number,
    height: number,
    url: string | null,
    firstPoint: Point,
    targetPoint: Point,
    cbStep?: (() => void) | null,
    cbDone?: (() => void) | null,
  ): void {
    for (let i = 0; i < number; i += 1) {
      const icon = this.createOne(width, height, url);
      clock.once(i * 30, icon, () => {
        parent.add(icon);
        const { cubicInOut } = eases;
        VynAni2D.move_Scale(icon, 1, firstPoint.x, firstPoint.y, targetPoint.x, targetPoint.y, 1, 500, 0, cubicInOut);
      });
      clock.once(i * 30 + 500, { icon }, () => {
        VynSound.playSound(VynSound.getMoneyUrl);
        icon.destroy();
        if (i < number - 1) cbStep?.();
        else clock.once(300, icon, () => cbDone?.());
      });
    }
  }

  /** Where the counter's icon is, or would be. */
  private get iconPoint(): Point {
    const { x = 0, y = 0 } = this.view ?? this.style;
    const icon = this.view?.icon;
    return icon ? { x: x + icon.x, y: y + icon.y } : { x, y };
  }

  private display(amount: number): void {
    const label = this.view?.num;
    if (label instanceof Digits) label.value = amount;
    else if (label) label.text = amount;
  }
}

const DEFAULT_ICON = 'Vyn/UI/img_corner_12.png';

export class _Gold extends BaseCurrency {
  override viewNameByUI = 'GoldObjUI';
  protected readonly key = 'Gold/num';
}

export class _Diamond extends BaseCurrency {
  override viewNameByUI = 'DiamondObjUI';
  override style: Placement = { x: 110, y: 100 };
  protected readonly key = 'Diamond/num';

  protected override styleOn(sceneName: string): Placement {
    return sceneName === 'Skin' ? { x: 30 } : this.style;
  }
}

/** Regenerates with time. It is only updated while its counter shows, and then makes up for the time since the last update. */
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

  /** When some came back last, in ms since 1970. */
  get lastAddTime(): number {
    const time = numberIn(storage.get(LAST_ADD_TIME));
    if (time) return time;
    this.lastAddTime = Date.now();
    return this.lastAddTime;
  }
  set lastAddTime(time: number) {
    storage.set(LAST_ADD_TIME, String(time));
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

  /** "04:59" at the start of five minutes. */
  private timeLeft(passed: number): string {
    const { minutes, seconds } = getHMSByTime(passed);
    const left = Math.max(this.addOnceByTime / 60_000 - minutes - 1, 0);
    return `${twoDigits(left)}:${twoDigits(59 - seconds)}`;
  }
}

const LAST_ADD_TIME = 'Stamina/lastAddTime';
