import type { Failure } from '../platforms/runtimes/common';

/*
 * Waits that come to an end. Their timers are the page's own, so they go on while the host has the game paused. For files,
 * the engine has `withTimeout`.
 */

export function wait(milliseconds: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}

/** Waits for a step that the start can do without. Its failure is only logged, and what it brings later still counts. */
export async function waitAtMost(step: Promise<unknown>, timeout: number, name: string): Promise<void> {
  const logged = step.catch((error) => console.log(`${name} failed:`, String(error)));
  await outcomeWithin(timeout, (settle) => void logged.then(() => settle({ ok: true })));
}

/** Resolves with the first outcome that `start` reports, or as timed out; `Infinity` sets no timer. It never rejects. */
export function outcomeWithin<Result>(
  timeout: number,
  start: (settle: (outcome: Outcome<Result>) => void) => void,
): Promise<Outcome<Result>> {
  return new Promise((resolve) => {
    const timeOut = () => resolve({ ok: false, timedOut: true, error: { errMsg: 'timeout' } });
    const timer = timeout < Infinity ? setTimeout(timeOut, timeout) : undefined;
    start((outcome) => {
      clearTimeout(timer);
      resolve(outcome);
    });
  });
}

/** The outcome of a call or a wait. */
export interface Outcome<Result = unknown> {
  ok: boolean;
  result?: Result;
  error?: Failure;
  timedOut?: boolean;
}
