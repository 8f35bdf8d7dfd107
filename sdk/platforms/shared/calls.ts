import { page } from '../../core/page';
import { type Outcome, outcomeWithin } from '../../core/timeouts';
import type { Answers, Failure, HostCall } from '../runtimes/common';

/* Calls into a host's runtime, in which any function may be missing, throw, or never answer. */

/** An object of a runtime whose functions don't throw: a call that would is logged, and returns undefined. */
export type Guarded<Host> = {
  [Name in keyof Host]?: Host[Name] extends (...args: infer Args) => infer Result
    ? (...args: Args) => Result | undefined
    : Host[Name];
};

/** The runtime under a page global, as it is at the moment of each call. */
export function runtimeAt<Runtime>(global: 'qg' | 'tt' | 'ks' | 'qq' | 'wx'): Guarded<Runtime> {
  return new Proxy({}, { get: (_, name) => guardedMember(page[global], name) });
}

export function guard<Host extends object>(host: Host | undefined): Guarded<Host> | undefined {
  return host && new Proxy({}, { get: (_, name) => guardedMember(host, name) });
}

/**
 * The longest wait for an answer that the host knows itself, for one from its servers, for one from the player, and for one
 * that he types.
 */
export const TIMEOUTS_MS = { query: 3000, login: 10_000, dialog: 60_000, form: 180_000, none: Infinity };

/** Calls a function with callbacks. The promise always resolves, at the latest after the timeout. */
export function ask<Options extends object, Result>(
  call: HostCall<Options, Result> | undefined,
  options: NoInfer<Options>,
  timeout = TIMEOUTS_MS.query,
): Promise<Outcome<Result>> {
  return outcomeWithin(timeout, (settle) => {
    if (!call) return settle({ ok: false, error: { errMsg: 'the runtime has no such function' } });
    const callbacks: Answers<Result> = {
      success: (result) => settle({ ok: true, result }),
      fail: (error, code) => settle({ ok: false, error: asFailure(error, code) }),
      complete: () => settle({ ok: false }),
    };
    call({ ...options, ...callbacks });
  });
}

/** Calls a function of a runtime whose outcome is only logged. */
export function tell<Options extends object>(
  name: string,
  call: HostCall<Options> | undefined,
  options: Options,
): void {
  if (call)
    void ask(call, options).then(({ ok, error }) => console.log(`${name} ${ok ? 'success' : 'fail'}`, error ?? ''));
}

export function asFailure(error: unknown, code?: unknown): Failure {
  const failure = error instanceof Error || typeof error !== 'object' ? { errMsg: String(error ?? '') } : error;
  return { ...(typeof code === 'number' && { code }), ...failure };
}

function guardedMember(host: object | undefined, name: string | symbol): unknown {
  const member = host && Reflect.get(host, name);
  if (typeof member !== 'function') return member;
  return (...args: unknown[]) => {
    try {
      return member.apply(host, args);
    } catch (error) {
      console.log(`${String(name)} threw`, String(error));
      (args[0] as Partial<Answers> | undefined)?.fail?.(error);
      return undefined;
    }
  };
}
