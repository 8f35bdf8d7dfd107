import { Events, type Handler } from '#engine';

/**
 * The one event bus of the game. Each registration belongs to its `caller`, so a closing screen takes all of its own away
 * with one call.
 */
export const dispatcher = new Events();

/** The framework's own events; a game puts its names beside them: `{ ...VynEvent.BaseEvent, … }`. */
export const BaseEvent = {
  /** Something may have come that is worth a red dot. */
  redDotHint: 'redDotHint',
  openScene: 'openScene',
  /** A screen stands: its name, and how often it has been opened. */
  openSceneAniAfter: 'openSceneAniAfter',
} as const;

/** An event's name; the number 1 and the text "1" are the same. */
export type EventName = string | number;

export function register(type: EventName, caller: object | null, listener: Handler): void {
  dispatcher.on(String(type), checked(caller), listener);
}

/** Like `register`, for the next event only. */
export function registerOnce(type: EventName, caller: object | null, listener: Handler): void {
  dispatcher.once(String(type), checked(caller), listener);
}

/** Runs every listener before it returns; the elements of `args` become their arguments. */
export function notify(type: EventName, args: unknown[] = []): void {
  dispatcher.emit(String(type), ...args);
}

export function off(type: EventName, caller: object | null, listener: Handler): void {
  dispatcher.off(String(type), caller, listener);
}

export function offAll(type: EventName): void {
  dispatcher.offType(String(type));
}

export function offAllCaller(caller: object): void {
  dispatcher.offAll(caller);
}

/** Without an owner, nothing ever takes the listener away. */
function checked(caller: object | null): object | null {
  if (!caller) console.error('事件的执行域必须存在!');
  return caller ?? null;
}
