/*
 * Gives each touch phase a function of its own, so that a caller passes one callback instead of
 * placing it among nulls. The work is done by `on` and `once`, which check the filter, bind the
 * press effect and list the registration. An effect that is left out becomes the default there.
 */
import type { Box } from '#engine';
import type { EmEffectType } from './pressEffects';
import { type OnTouch, off, on, once, type Phases } from './touches';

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

/**
 * `args` goes into the fourth place, that of `out`. As a list is passed in any case, leaving
 * `args` out gives the callback undefined, not the empty record.
 */
export function btnOnceOut(target: Box, caller: object, out: OnTouch, args?: unknown, effect?: EmEffectType): void {
  once(effect, target, caller, null, null, null, out, [null, null, null, args]);
}

/**
 * Each phase is used up by itself: after the first `down`, the other three callbacks can still run
 * once each.
 */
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

export function btnOff(target: Box): void {
  off(target);
}
