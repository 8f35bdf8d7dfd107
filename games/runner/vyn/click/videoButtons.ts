import type { Box, Touch } from '#engine';
import { AD } from '../platform';
import { btnOnDown, btnOnUp } from './buttons';
import type { EmEffectType } from './pressEffects';
import type { OnTouch } from './touches';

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
