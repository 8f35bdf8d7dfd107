/* Calls into code that the SDK can't trust to exist, to return, or to answer exactly once. */
import type { Answers, LaunchOptions } from '#sdk';
import type { Runtime } from './runtimes';

export function isFun(value: unknown): value is (...args: unknown[]) => unknown {
  return typeof value === 'function';
}

/** Calls one of the game's callbacks, if it is a function. What it throws is logged, and keeps no other from running. */
export function notify(callback: unknown, ...args: unknown[]): void {
  try {
    if (isFun(callback)) callback(...args);
  } catch (error) {
    console.error(error);
  }
}

/** The result of a synchronous call, or undefined if it throws. */
export function attempt<Result>(call: () => Result): Result | undefined {
  try {
    return call();
  } catch {
    return undefined;
  }
}

export function launchOptionsOf(runtime: Runtime | undefined): LaunchOptions | undefined {
  return attempt(() => runtime?.getLaunchOptionsSync());
}

/**
 * Makes a call that answers through callbacks. Only the first of `success` and `fail` counts, and `complete` counts
 * once. A call that throws or runs out of time has failed and is complete.
 *
 *     callHost((answers) => wx.login(answers), { success: useCode, fail: giveUp });
 */
export function callHost<Result>(
  call: (answers: Answers<Result>) => void,
  { success, fail, complete, timeout }: Partial<Answers<Result>> & { timeout?: number },
): void {
  let isAnswered = false;
  let isComplete = false;
  const answer = (callback: unknown, ...args: unknown[]) => {
    if (isAnswered) return;
    isAnswered = true;
    clearTimeout(timer);
    notify(callback, ...args);
  };
  const finish = () => {
    if (isComplete) return;
    isComplete = true;
    notify(complete);
  };
  const abort = (error: unknown) => {
    answer(fail, error);
    finish();
  };
  const timer = timeout && setTimeout(abort, timeout, { errMsg: 'timeout' });
  try {
    call({ success: (result) => answer(success, result), fail: (...args) => answer(fail, ...args), complete: finish });
  } catch (error) {
    abort(error);
  }
}

/** Calls as `callHost` does. Resolves with the result, or with undefined if the call fails. */
export function askHost<Result>(call: (answers: Answers<Result>) => void): Promise<Result | undefined> {
  return new Promise((resolve) => callHost(call, { success: resolve, fail: () => resolve(undefined) }));
}

/** The runtime. Throws if the page has none, which makes a call by `callHost` fail. */
export function required<Kind>(runtime: Kind | undefined): Kind {
  if (!runtime) throw new Error('The runtime is missing.');
  return runtime;
}
