import type { Box, Node, Touch } from '#engine';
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

/** The one filter that every touch of the game passes. It is checked at each touch event. */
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

/** The press effects of buttons. */
export enum EmEffectType {
  NoEffect = 'NoEffect',
  Largen = 'Largen',
  Reduce = 'Reduce',
}

/** `Brighten` and `LuminousRing` are accepted too, and do nothing. */
type EffectName = EmEffectType | 'Brighten' | 'LuminousRing';

/** The effect of buttons that name none. */
export let effectType = EmEffectType.Largen;

export class Init {
  readonly VynClick = 'VynClick';

  constructor(effect: EmEffectType) {
    effectType = effect;
  }
}

/** A touch callback; `detail` is the value that was given for the phase. */
// biome-ignore lint/suspicious/noExplicitAny: each button has details of its own
export type OnTouch = (event: Touch, detail?: any) => void;
type Phases<Value> = [down?: Value | null, move?: Value | null, up?: Value | null, out?: Value | null];

/**
 * Binds touch callbacks and the press effect to a node. `up` only runs when the touch also began on the node, so that a
 * steering drag that ends above a button doesn't press it.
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

/** Unbinds the callbacks that `on` and `once` have bound to a node. The press effect stays. */
export function off(target: Box): void {
  unregister((node) => node === target);
}

/** The same for a node and all its descendants. */
export function offAllBelow(root: Box): void {
  const isBelow = (node: Node | null): boolean => node !== null && (node === root || isBelow(node.parent));
  unregister(isBelow);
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

/** The touch events in the order of `Phases`, each with the member of a registration that listens to it. */
const PHASES = [
  ['down', 'callBackDown'],
  ['move', 'callBackMove'],
  ['up', 'callBackUp'],
  ['out', 'callBackOut'],
] as const;
type Phase = (typeof PHASES)[number][0];

/** What one call of `on` or `once` has bound. */
export interface Registration {
  target: Box;
  caller: object;
  callBackDown: OnTouch;
  callBackMove: OnTouch;
  callBackUp: OnTouch;
  callBackOut: OnTouch;
}

/** All registrations, oldest first, until `off` removes them. Those of destroyed nodes go with the next registration. */
export let callBackArr: Registration[] = [];

function bind(
  times: 'on' | 'once',
  effect: EffectName | null | undefined,
  target: Box,
  caller: object,
  callbacks: Phases<OnTouch>,
  args: Phases<unknown> = [],
): void {
  const [callBackDown, callBackMove, callBackUp, callBackOut] = PHASES.map(([phase], i) => {
    const listener = (touch: Touch) => {
      if (!Filter.checkBtn(target) || (phase === 'up' && presses.get(target) !== touch)) return;
      if (times === 'once') target.off(phase, caller, listener); // only now: a blocked touch doesn't use it up
      callbacks[i]?.(touch, args[i] ?? {});
    };
    return listener;
  });
  const registration = { target, caller, callBackDown, callBackMove, callBackUp, callBackOut };
  unregister((node) => node.destroyed);
  callBackArr.push(registration);
  target.on('down', presses, notePress);
  const press = ClickEffects[effect ?? effectType];
  for (const [phase, member] of PHASES) {
    target.on(phase, caller, registration[member]);
    const show = press[phase];
    if (show) target[times](phase, press, show);
  }
}

function unregister(isMatch: (target: Box) => boolean): void {
  callBackArr = callBackArr.filter((registration) => {
    const { target, caller } = registration;
    if (!isMatch(target)) return true;
    for (const [phase, member] of PHASES) target.off(phase, caller, registration[member]);
    return false;
  });
}

/** The touch that last pressed each node. */
const presses = new WeakMap<Box, Touch>();

function notePress(touch: Touch): void {
  presses.set(touch.currentTarget, touch);
}

/** The handlers of a press effect, by phase. */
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
