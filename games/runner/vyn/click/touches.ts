import type { Box, Node, Touch } from '#engine';
import { Filter } from './filter';
import { ClickEffects, type EffectName, effectType } from './pressEffects';

/** A touch callback; `detail` is the value that was given for the phase. */
// biome-ignore lint/suspicious/noExplicitAny: each button has details of its own
export type OnTouch = (event: Touch, detail?: any) => void;

export type Phases<Value> = [down?: Value | null, move?: Value | null, up?: Value | null, out?: Value | null];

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

/** Binds touch callbacks like `on`, each for the first touch of its phase only. */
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

/** Unbinds the callbacks that `on` and `once` have bound to a node and to all its descendants. */
export function offAllBelow(root: Box): void {
  const isBelow = (node: Node | null): boolean => node !== null && (node === root || isBelow(node.parent));
  unregister(isBelow);
}

/** The touch events in the order of `Phases`, each with the member of a registration that listens to it. */
const PHASES = [
  ['down', 'callBackDown'],
  ['move', 'callBackMove'],
  ['up', 'callBackUp'],
  ['out', 'callBackOut'],
] as const;

export type Phase = (typeof PHASES)[number][0];

/** The callbacks that one call of `on` or `once` has bound. */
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
  args?: Phases<unknown>,
): void {
  const [callBackDown, callBackMove, callBackUp, callBackOut] = PHASES.map(([phase], i) => {
    const listener = (touch: Touch) => {
      if (!Filter.checkBtn(target) || (phase === 'up' && presses.get(target) !== touch)) return;
      if (times === 'once') target.off(phase, caller, listener); // only now: a blocked touch doesn't use it up
      callbacks[i]?.(touch, args ? args[i] : {});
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
    if (show) target[phase === 'down' ? times : 'on'](phase, press, show); // what has grown always shrinks back
  }
}

/** Ends the press effect of a button that no longer does anything. */
export function offEffect(target: Box, effect: EffectName = effectType): void {
  const press = ClickEffects[effect];
  if (press.down) target.off('down', press, press.down);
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
