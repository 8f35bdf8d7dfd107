import type { Box, Touch } from '#engine';
import { AD } from './platform';
import { playBtnSound } from './sound';

/** Which buttons react, and whether the stage's own touches do. */
export enum EmfilterType {
  all,
  none,
  stage,
  /** Every button, not the stage. */
  button,
  /** Only the listed buttons, and the stage. */
  someBtnIncludeStage,
  someBtnExcludeStage,
}

/** While it is off, nothing passes the filter. */
export let absolute = true;

export function setAbsolute(isOn: boolean): void {
  absolute = isOn;
}

/** The one filter that every touch of the game passes. It is asked at the moment of each touch. */
export const Filter = {
  value: EmfilterType.all,
  someBtnArr: [] as Box[],

  setValue(filterType: EmfilterType, someBtnArr: Box[] = []): void {
    Filter.value = filterType;
    if (!isList(filterType)) Filter.someBtnArr = [];
    else if (someBtnArr.length) Filter.someBtnArr = someBtnArr;
    else console.log('如果为筛选值为某些按钮，则必须输入按钮名称数组');
  },

  checkBtn(target: Box): boolean {
    const { value } = Filter;
    if (!absolute) return false;
    if (isList(value)) return Filter.someBtnArr.includes(target);
    return value === EmfilterType.all || value === EmfilterType.button;
  },

  checkStage(): boolean {
    const { all, stage, someBtnIncludeStage } = EmfilterType;
    const { value } = Filter;
    return absolute && (value === all || value === stage || value === someBtnIncludeStage);
  },
};

function isList(type: EmfilterType): boolean {
  return type === EmfilterType.someBtnIncludeStage || type === EmfilterType.someBtnExcludeStage;
}

/** What a button does under a finger. */
export enum EmEffectType {
  NoEffect = 'NoEffect',
  Largen = 'Largen',
  Reduce = 'Reduce',
}

/** Two more can be named; they neither show nor sound. */
type EffectName = EmEffectType | 'Brighten' | 'LuminousRing';

/** The effect of buttons that name none. */
export let effectType = EmEffectType.Largen;

export class Init {
  readonly VynClick = 'VynClick';

  constructor(effect: EmEffectType) {
    effectType = effect;
  }
}

/** A finger does something on a node; `detail` is the value that was given for the phase. */
// biome-ignore lint/suspicious/noExplicitAny: each button has details of its own
export type OnTouch = (event: Touch, detail?: any) => void;
type Phases<Value> = [down?: Value | null, move?: Value | null, up?: Value | null, out?: Value | null];

/**
 * Lets a node react to fingers, with the press effect. An `up` counts only where the finger was pressed, too: who drags
 * over the screen and lets go above a button doesn't mean the button.
 */
export function on(
  effect: EffectName | null | undefined,
  target: Box,
  caller: object,
  down?: OnTouch | null,
  move?: OnTouch | null,
  up?: OnTouch | null,
  out?: OnTouch | null,
  args?: Phases<unknown>,
): void {
  bind('on', effect, target, caller, [down, move, up, out], args);
}

/** The same for the first touch of each phase only. */
export function once(
  effect: EffectName | null | undefined,
  target: Box,
  caller: object,
  down?: OnTouch | null,
  move?: OnTouch | null,
  up?: OnTouch | null,
  out?: OnTouch | null,
  args?: Phases<unknown>,
): void {
  bind('once', effect, target, caller, [down, move, up, out], args);
}

/** Takes away all that `on` and `once` have bound to a node, except the press effect. */
export function off(target: Box): void {
  for (const { phase, caller, listener } of bindings.get(target) ?? []) target.off(phase, caller, listener);
  bindings.delete(target);
}

export function btnOnDown(target: Box, caller: object, down: OnTouch, effect?: EmEffectType): void {
  on(effect, target, caller, down);
}

export function btnOnMove(target: Box, caller: object, move: OnTouch, effect?: EmEffectType): void {
  on(effect, target, caller, null, move);
}

export function btnOnUp(target: Box, caller: object, up: OnTouch, effect?: EmEffectType): void {
  on(effect, target, caller, null, null, up);
}

export function btnOnOut(target: Box, caller: object, out: OnTouch, effect?: EmEffectType): void {
  on(effect, target, caller, null, null, null, out);
}

export function btnOnFour(
  target: Box,
  caller: object,
  down?: OnTouch | null,
  move?: OnTouch | null,
  up?: OnTouch | null,
  out?: OnTouch | null,
  effect?: EmEffectType,
): void {
  on(effect, target, caller, down, move, up, out);
}

export function btnOnceDown(target: Box, caller: object, down: OnTouch, effect?: EmEffectType): void {
  once(effect, target, caller, down);
}

export function btnOnceMove(target: Box, caller: object, move: OnTouch, effect?: EmEffectType): void {
  once(effect, target, caller, null, move);
}

export function btnOnceUp(target: Box, caller: object, up: OnTouch, effect?: EmEffectType): void {
  once(effect, target, caller, null, null, up);
}

export function btnOnceOut(target: Box, caller: object, out: OnTouch, args?: unknown, effect?: EmEffectType): void {
  once(effect, target, caller, null, null, null, out, [null, null, null, args]);
}

export function btnOnceFour(
  target: Box,
  caller: object,
  down?: OnTouch | null,
  move?: OnTouch | null,
  up?: OnTouch | null,
  out?: OnTouch | null,
  allArgs?: Phases<unknown>,
  effect?: EmEffectType,
): void {
  once(effect, target, caller, down, move, up, out, allArgs);
}

/** A press asks for a rewarded video; the callback comes when it was watched to its end. */
export function btnOnDownAD(target: Box, caller: object, up: OnTouch, effect?: EmEffectType): void {
  btnOnDown(target, caller, rewarded(up), effect);
}

export function btnOnUpAD(target: Box, caller: object, up: OnTouch, effect?: EmEffectType): void {
  btnOnUp(target, caller, rewarded(up), effect);
}

/** The same with one reward: as long as no video has been watched to its end, a press asks for another. */
export function btnOnceDownAD(target: Box, caller: object, up: OnTouch, effect?: EmEffectType): void {
  btnOnDown(target, caller, rewardedOnce(always, up), effect);
}

export function btnOnceUpAD(target: Box, caller: object, up: OnTouch, effect?: EmEffectType): void {
  btnOnUp(target, caller, rewardedOnce(always, up), effect);
}

/** When the condition holds, `reachCb` comes after a rewarded video; otherwise `notReachCb` comes at once. */
export function btnOnUpADCondition(
  target: Box,
  caller: object,
  condition: Condition,
  reachCb?: OnTouch | null,
  notReachCb?: OnTouch | null,
  effect?: EmEffectType,
): void {
  const reach = rewarded(reachCb);
  btnOnUp(target, caller, (event) => (condition?.() ? reach(event) : notReachCb?.(event)), effect);
}

/** The same until one of the two has come. */
export function btnOnceUpADCondition(
  target: Box,
  caller: object,
  condition: Condition,
  reachCb?: OnTouch | null,
  notReachCb?: OnTouch | null,
  effect?: EmEffectType,
): void {
  btnOnUp(target, caller, rewardedOnce(condition, reachCb, notReachCb), effect);
}

export function btnOff(target: Box): void {
  off(target);
}

type Condition = (() => boolean) | null | undefined;

const always = () => true;

function rewarded(callback?: OnTouch | null): OnTouch {
  return (event) => AD.showVideo(() => callback?.(event));
}

function rewardedOnce(condition: Condition, reachCb?: OnTouch | null, notReachCb?: OnTouch | null): OnTouch {
  let isOver = false;
  const end = (callback?: OnTouch | null) => (event: Touch) => {
    if (!isOver) callback?.(event);
    isOver = true;
  };
  const [reach, notReach] = [rewarded(end(reachCb)), end(notReachCb)];
  return (event) => {
    if (!isOver) (condition?.() ? reach : notReach)(event);
  };
}

const PHASES = ['down', 'move', 'up', 'out'] as const;
type Phase = (typeof PHASES)[number];

/** The callbacks of each node, for `off`. */
const bindings = new WeakMap<Box, { phase: Phase; caller: object; listener: OnTouch }[]>();

function bind(
  times: 'on' | 'once',
  effect: EffectName | null | undefined,
  target: Box,
  caller: object,
  callbacks: Phases<OnTouch>,
  args: Phases<unknown> = [],
): void {
  target.on('down', presses, notePress);
  const bound = bindings.get(target) ?? [];
  bindings.set(target, bound);
  const press = ClickEffects[effect ?? effectType];
  for (const [i, phase] of PHASES.entries()) {
    const callback = callbacks[i];
    if (callback) {
      const listener = (touch: Touch) => {
        if (!Filter.checkBtn(target) || (phase === 'up' && presses.get(target) !== touch)) return;
        if (times === 'once') target.off(phase, caller, listener); // a blocked touch has not used it up
        callback(touch, args[i] ?? {});
      };
      target.on(phase, caller, listener);
      bound.push({ phase, caller, listener });
    }
    const show = press[phase];
    if (show) target[times](phase, press, show);
  }
}

/** The finger that has last pressed a node. */
const presses = new WeakMap<Box, Touch>();

function notePress(touch: Touch): void {
  presses.set(touch.currentTarget, touch);
}

/** What happens to the node under the finger, in each phase. */
type PressEffect = { [Each in Phase]?: (event: Touch) => void };

/** One of each kind: however often a button is bound, it scales and sounds once. */
export const ClickEffects: Record<EffectName, PressEffect> = {
  NoEffect: { down: () => playBtnSound() },
  Largen: scaleTo(1.1),
  Reduce: scaleTo(0.9),
  Brighten: {},
  LuminousRing: {},
};

function scaleTo(scale: number): PressEffect {
  const back = ({ currentTarget }: Touch) => currentTarget.scale(1);
  return {
    down: ({ currentTarget }) => {
      if (!Filter.checkBtn(currentTarget)) return;
      currentTarget.scale(scale);
      playBtnSound();
    },
    up: back,
    out: back,
  };
}
