import { clock } from '#engine';
import { randomOneInt } from './tools/num';

/* Every timer belongs to `caller`; `clock.stopAll(caller)` ends them all. Two equal calls run side by side. */

/**
 * Whether the timers of this file run. While it is false, loops skip their calls, one-shots that fall due are lost, and a
 * chain of random waits ends for good.
 */
export let onOff = true;

export function setOnOff(isOpen: boolean): void {
  onOff = isOpen;
}

/** Calls `method` every `delay` frames, without end. */
export function frameLoop(delay: number, caller: object, method: Step, immediately = false): void {
  if (immediately) pass(method);
  clock.everyFrames(delay, caller, () => pass(method));
}

/** Calls `method` every `delay` ms, without end. */
export function loop(delay: number, caller: object, method: Step, immediately = false): void {
  if (immediately) pass(method);
  clock.every(delay, caller, () => pass(method));
}

/** Calls `method` again and again, each time after a random number of frames between `delay1` and `delay2`. */
export function frameRandomLoop(
  delay1: number,
  delay2: number,
  caller: object,
  method: Step,
  immediately = false,
): void {
  if (immediately) pass(method);
  chain(byFrames, delay1, delay2, caller, Number.POSITIVE_INFINITY, method);
}

/** Calls `method` again and again, each time after a random number of ms between `delay1` and `delay2`. */
export function randomLoop(delay1: number, delay2: number, caller: object, method: Step, immediately = false): void {
  if (immediately) pass(method);
  chain(byTime, delay1, delay2, caller, Number.POSITIVE_INFINITY, method);
}

/** Calls `method` `num` times, every `delay` frames, then the completion. */
export function frameNumLoop(
  delay: number,
  num: number,
  caller: object,
  method: Step,
  methodguideCompelet?: Step,
  immediately = false,
): void {
  if (immediately) pass(method);
  if (num <= 0) return;
  const tick = counted(num, caller, method, methodguideCompelet);
  clock.everyFrames(delay, caller, tick);
}

/** Calls `stepCb` `num + 1` times, every `delay` ms, then the completion. */
export function numLoop(
  delay: number,
  num: number,
  caller: object,
  stepCb: Step,
  compeletCb?: Step,
  immediately = false,
): void {
  if (immediately) pass(stepCb);
  clock.every(delay, caller, counted(num + 1, caller, stepCb, compeletCb));
}

/**
 * Calls `method` `num` times, each after a random number of frames between `delay1` and `delay2`, then the completion.
 */
export function frameNumRandomLoop(
  delay1: number,
  delay2: number,
  num: number,
  caller: object,
  method: Step,
  methodguideCompelet?: Step,
  immediately = false,
): void {
  if (immediately) pass(method);
  if (num !== 0) chain(byFrames, delay1, delay2, caller, num, method, methodguideCompelet);
}

/** Calls `frameNumRandomLoop`, so it counts frames as well. Only a `num` below 0 does nothing here. */
export function numRandomLoop(
  delay1: number,
  delay2: number,
  num: number,
  ...calls: [caller: object, method: Step, methodguideCompelet?: Step, immediately?: boolean]
): void {
  frameNumRandomLoop(delay1, delay2, Math.max(num, 0), ...calls);
}

/** Calls `beforeMethod` now, and `afterMethod` after `delay` frames. */
export function frameOnce(delay: number, caller: object, afterMethod?: Step, beforeMethod?: Step): void {
  pass(beforeMethod);
  clock.onceFrames(delay, caller, () => pass(afterMethod));
}

/** Calls `beforeMethod` now, and `afterMethod` after `delay` ms. */
export function once(delay: number, caller: object, afterMethod?: Step, beforeMethod?: Step): void {
  pass(beforeMethod);
  clock.once(delay, caller, () => pass(afterMethod));
}

/** Calls `frameOnce` `num` times, so that all calls come in the same frame. */
export function frameNumOnce(
  delay: number,
  num: number,
  caller: object,
  afterMethod?: Step,
  beforeMethod?: Step,
): void {
  for (let i = 0; i < num; i += 1) frameOnce(delay, caller, afterMethod, beforeMethod);
}

type Step = () => void;
type Wait = (delay: number, caller: object, then: Step) => void;

const byFrames: Wait = (delay, caller, then) => clock.onceFrames(delay, caller, then);
const byTime: Wait = (delay, caller, then) => clock.once(delay, caller, then);

function pass(method?: Step): void {
  if (onOff) method?.();
}

/** A tick that ends its own loop after the last call. */
function counted(count: number, caller: object, method: Step, done?: Step): Step {
  let left = count;
  return function tick() {
    if (!onOff) return;
    left -= 1;
    method();
    if (left > 0) return;
    done?.();
    clock.stop(caller, tick);
  };
}

function chain(wait: Wait, delay1: number, delay2: number, caller: object, count: number, method: Step, done?: Step) {
  wait(randomOneInt(delay1, delay2), caller, () => {
    if (!onOff) return;
    method();
    if (count > 1) chain(wait, delay1, delay2, caller, count - 1, method, done);
    else done?.();
  });
}
