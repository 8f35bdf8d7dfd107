import type { Box, Touch } from '#engine';
import { AD } from '../platform';
import { btnOnDown, btnOnUp } from './buttons';
import type { EmEffectType } from './pressEffects';
import { type OnTouch, offEffect } from './touches';

/** Asks for a rewarded video at each press. The callback is called when it has been watched to its end. */
export function btnOnDownAD(target: Box, caller: object, up: OnTouch, effect?: EmEffectType): void {
  btnOnDown(target, caller, rewarded(up), effect);
}

export function btnOnUpAD(target: Box, caller: object, up: OnTouch, effect?: EmEffectType): void {
  btnOnUp(target, caller, rewarded(up), effect);
}

/** Asks for a rewarded video at each press, until one has been watched to its end. The callback is called once. */
export function btnOnceDownAD(target: Box, caller: object, up: OnTouch, effect?: EmEffectType): void {
  btnOnDown(target, caller, rewardedOnce(target, effect, always, up), effect);
}

export function btnOnceUpAD(target: Box, caller: object, up: OnTouch, effect?: EmEffectType): void {
  btnOnUp(target, caller, rewardedOnce(target, effect, always, up), effect);
}

/** Calls `reachCb` at each press, after a rewarded video, while the condition holds; else `notReachCb` at once. */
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

/**
 * Calls `reachCb` at a press, after a rewarded video, if the condition holds; else `notReachCb` at once. Only one of
 * the two is called, and only once.
 */
export function btnOnceUpADCondition(
  target: Box,
  caller: object,
  condition: Condition,
  reachCb?: OnTouch | null,
  notReachCb?: OnTouch | null,
  effect?: EmEffectType,
): void {
  btnOnUp(target, caller, rewardedOnce(target, effect, condition, reachCb, notReachCb), effect);
}

type Condition = (() => boolean) | null | undefined;

const always = () => true;

function rewarded(callback?: OnTouch | null): OnTouch {
  return (event) => AD.showVideo(() => callback?.(event));
}

/** The action of a one-shot button. Once it has called back, a press neither moves the button nor sounds. */
function rewardedOnce(
  target: Box,
  effect: EmEffectType | undefined,
  condition: Condition,
  reachCb?: OnTouch | null,
  notReachCb?: OnTouch | null,
): OnTouch {
  let isOver = false;
  const end = (callback?: OnTouch | null) => (event: Touch) => {
    if (!isOver) callback?.(event);
    isOver = true;
    offEffect(target, effect);
  };
  const reach = rewarded(end(reachCb));
  const notReach = end(notReachCb);
  return (event) => {
    if (!isOver) (condition?.() ? reach : notReach)(event);
  };
}
