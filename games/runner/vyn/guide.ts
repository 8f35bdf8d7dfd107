import { type Box, clock, type Touch } from '#engine';
import * as VynClick from './click';
import * as VynEvent from './event';
import { commonViewParent } from './scene/layers';
import * as VynStorage from './storage';
import { type Circle, maskRect, maskRectRound, maskRound, type Rect, type RoundRect } from './tools/draw';
import { ui } from './views';

/** Sets up the game's tutorial, unless the player has completed it. */
export class Init {
  readonly VynGuide = 'VynGuide';

  constructor(view: GuideBase, dataArr: GuideStep[] = [], indexStorage = false) {
    if (view.guideCompelet) {
      view.removeFromParent();
      return;
    }
    view.visible = false;
    view.guideDataArr = dataArr;
    view.guideIndexStorage = indexStorage;
    commonViewParent.add(view);
  }
}

/** The touch that a step asks for. */
export enum EmClickType {
  down = 'down',
  move = 'move',
  up = 'up',
  out = 'out',
  /** A slide in any direction. In the names of the others, `L`, `R`, `U` and `D` are left, right, up and down. */
  slide = 'slide',
  slideL = 'slideL',
  slideR = 'slideR',
  slideLR = 'slideLR',
  slideU = 'slideU',
  slideD = 'slideD',
  slideUD = 'slideUD',
  multiTouch = 'multiTouch',
}

export enum EmMaskType {
  none = 'none',
  round = 'round',
  rec = 'rect',
  rectRound = 'rectRound',
}

export interface GuideStep {
  /** The `guideIndex` of the step. */
  index: number;
  stepReady?(): void;
  stepComplete?(): void;
  /** Whether the next step follows at once. Otherwise, the game starts it. */
  continue?: boolean;
  /** The holes in the dimmed screen. */
  mask?: { type: EmMaskType; roundData?: Circle[]; rectData?: Rect[]; rectRoundData?: RoundRect[] };
  click: {
    type: EmClickType;
    /** The nodes to touch. One of them is enough. */
    targetArr: Box[];
    filter: VynClick.EmfilterType;
    effectType?: VynClick.EmEffectType;
    /** The length of the slide, in stage units. */
    slideValue?: number;
  };
}

/** The view of the tutorial, above the screens and their widgets. Touches pass through it. */
export class GuideBase extends ui.Views.Base.GuideUI {
  guideDataArr: GuideStep[] = [];
  /** Whether the present step is stored, so that the tutorial goes on there after a restart. */
  guideIndexStorage = false;
  /** The step that is running. */
  stepData?: GuideStep;
  /** The point at which the finger that is to slide was pressed. */
  clickX?: number;
  clickY?: number;

  private _guideIndex = 1;
  private hasBegun = false;

  constructor() {
    super();
    this.touchThrough = true;
    if (this.background) this.background.touchable = false;
  }

  /** Called once, after `vynOnAwake`. */
  vynEvent(): void {}
  /** Called after every step. */
  guideStepComplete(): void {}
  /** A hook for the game's own use. The framework doesn't call it. */
  guideStartCb(): void {}

  /** Whether the tutorial is over, for good. */
  get guideCompelet(): boolean {
    return over().value;
  }
  set guideCompelet(isOver: boolean) {
    over().value = isOver;
    if (!isOver) return;
    if (this.stepData) this.clear(); // otherwise, the step's filter would stay for good
    this.removeFromParent();
  }

  /** The number of the present step; -1 when the tutorial is over. Setting it completes the step. */
  get guideIndex(): number {
    if (this.guideCompelet) return -1;
    return this.guideIndexStorage ? storedIndex().value : this._guideIndex;
  }
  set guideIndex(index: number) {
    const step = this.stepData;
    this._guideIndex = index;
    if (this.guideIndexStorage) storedIndex().value = index;
    this.clear();
    step?.stepComplete?.();
    this.guideStepComplete();
    if (step?.continue) this.guideStart();
  }

  get slideValue(): number {
    return this.stepData?.click.slideValue || 50;
  }

  /** Begins the present step. Where there is none, the tutorial is over. */
  guideStart(): void {
    const step = this.guideDataArr.filter(({ index }) => index === this.guideIndex).pop();
    if (!step) {
      console.log('不存在引导步骤,引导结束:', this.guideIndex);
      this.guideCompelet = true;
      return;
    }
    this.stepData = step;
    this.visible = true;
    step.stepReady?.();
    if (step.mask) this[`${step.mask.type}Mask`]?.();
    const { targetArr, filter, type } = step.click;
    if (targetArr.length) VynClick.Filter.setValue(filter, targetArr);
    for (const target of targetArr) this[`${type}Click`]?.(target);
  }

  clear(): void {
    this.visible = false;
    for (const child of this.children as Box[]) child.visible = false;
    clock.stopAll(this);
    this.clickX = this.clickY = undefined;
    VynClick.Filter.setValue(VynClick.EmfilterType.all);
    for (const target of this.stepData?.click.targetArr ?? []) target.offAll(this);
    this.stepData = undefined;
  }

  noneMask(): void {
    this.background.visible = false;
  }
  roundMask(): void {
    this.dim(this.stepData?.mask?.roundData, maskRound);
  }
  rectMask(): void {
    this.dim(this.stepData?.mask?.rectData, maskRect);
  }
  rectRoundMask(): void {
    this.dim(this.stepData?.mask?.rectRoundData, maskRectRound);
  }

  downClick(target: Box): void {
    this.listen(target, () => this.advance());
  }
  moveClick(target: Box): void {
    this.listen(target, undefined, () => this.advance());
  }
  /** Waits for the end of a touch on the target, whatever the click filter lets through. */
  upClick(target: Box): void {
    target.once('up', this, () => this.advance());
  }
  outClick(target: Box): void {
    this.listen(target, undefined, null, () => this.advance());
  }

  slideClick(target: Box): void {
    this.slide(target, (x, y) => Math.max(Math.abs(x), Math.abs(y)));
  }
  slideLClick(target: Box): void {
    this.slide(target, (x) => -x);
  }
  slideRClick(target: Box): void {
    this.slide(target, (x) => x);
  }
  slideLRClick(target: Box): void {
    this.slide(target, (x) => Math.abs(x));
  }
  slideUClick(target: Box): void {
    this.slide(target, (_, y) => -y);
  }
  slideDClick(target: Box): void {
    this.slide(target, (_, y) => y);
  }
  slideUDClick(target: Box): void {
    this.slide(target, (_, y) => Math.abs(y));
  }

  /** Does nothing: the game completes a step with several fingers itself. */
  multiTouchClick(_target: Box): void {}

  evRegister<Name extends VynEvent.EventName>(name: Name, func: VynEvent.Listener<Name>): void {
    VynEvent.register(name, this, func);
  }
  evRegisterOnce<Name extends VynEvent.EventName>(name: Name, func: VynEvent.Listener<Name>): void {
    VynEvent.registerOnce(name, this, func);
  }
  evNotify<Name extends VynEvent.EventName>(name: Name, ...args: VynEvent.Args<Name>): void {
    VynEvent.notify(name, ...args);
  }

  protected override wake(): void {
    const isFirst = !this.hasBegun;
    this.hasBegun = true;
    super.wake();
    if (isFirst) this.vynEvent(); // also when `vynOnAwake` has ended the tutorial
  }

  private advance(): void {
    this.guideIndex += 1;
  }

  private listen(target: Box, down?: VynClick.OnTouch, move?: VynClick.OnTouch | null, out?: VynClick.OnTouch): void {
    VynClick.on(this.stepData?.click.effectType, target, this, down, move, null, out);
  }

  /** Waits for a slide. `distanceOf` returns the distance of a move in the wanted direction. */
  private slide(target: Box, distanceOf: (x: number, y: number) => number): void {
    const press = ({ stageX, stageY }: Touch) => {
      this.clickX = stageX;
      this.clickY = stageY;
    };
    const drag = ({ stageX, stageY }: Touch) => {
      const { clickX, clickY, slideValue } = this;
      if (clickX === undefined || clickY === undefined) return;
      if (distanceOf(stageX - clickX, stageY - clickY) >= slideValue) this.advance();
    };
    this.listen(target, press, drag);
  }

  private dim<Hole>(holes: Hole[] | undefined, cut: (veil: Box, holes: Hole[]) => void): void {
    this.background.visible = true;
    if (holes?.length) cut(this.background, holes);
    else console.log('步骤：', this.guideIndex, '遮罩数据不正确');
  }
}

function over(): VynStorage.TpBoolVariable {
  return VynStorage.bool('Guide/guideCompelet', null, false);
}

function storedIndex(): VynStorage.TpNumVariable {
  return VynStorage.number('Guide/guideIndex');
}
