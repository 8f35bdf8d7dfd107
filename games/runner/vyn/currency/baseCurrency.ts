import { type Box, Digits, type Label, Picture, type Point, stage, storage, type Touch } from '#engine';
import * as VynClick from '../click';
import * as VynEvent from '../event';
import { ViewObjBase } from '../scene/viewObj';
import { numberIn } from '../storage';
import { burstAndFly, flyInRow } from './flights';

export interface CurrencySettings {
  /** The screens on which the counter shows. */
  appearScene: string[];
  /** The amount as long as none has been stored. */
  initialNum?: number;
  /** Called when the player taps the counter. */
  btnAddClick?: (() => void) | null;
}

/** The nodes that the layout of every currency has. */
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
    if (!Number.isFinite(amount)) return; // a faulty reward must not spoil the balance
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

  /** Changes only the number on the counter. */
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
   * Animates a heap of icons that burst out of a point and fly to the counter. `cbDone` is called after the icon that
   * was made last, `cbStep` with each other one, even if `parent` and the counter are gone: rewards are paid there.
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
    burstAndFly({
      parent: parent ?? stage,
      count: number,
      createIcon: () => this.createOne(size?.[0] || 60, size?.[1] || 60, url),
      from: firstPoint ?? { x: stage.width / 2, y: stage.height / 2 },
      to: targetPoint ?? this.iconPoint,
      step: cbStep,
      done: cbDone,
      sound,
    });
  }

  /** Animates icons that fly to the counter one after the other. */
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
    flyInRow({
      parent,
      count: number,
      createIcon: () => this.createOne(width, height, url),
      from: firstPoint,
      to: targetPoint,
      step: cbStep,
      done: cbDone,
    });
  }

  /** The position of the counter's icon, also while it is hidden. */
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
