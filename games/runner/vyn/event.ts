import { Events, type Handler } from '#engine';

/**
 * The one event bus of the game. Each registration belongs to its `caller`, so that a closing screen removes all of its
 * own with one call.
 */
export const dispatcher = new Events<VynEvents>();

/** The events, with their arguments. The framework has these; a game adds its own with `declare module`. */
export interface VynEvents {
  /** The state behind a red dot may have changed. */
  redDotHint: [];
  openScene: [];
  /** A screen has finished its opening animation. */
  openSceneAniAfter: [name: string, timesOpened: number];
}

/** The framework's own events; a game puts its names beside them: `{ ...VynEvent.BaseEvent, … }`. */
export const BaseEvent = {
  redDotHint: 'redDotHint',
  openScene: 'openScene',
  openSceneAniAfter: 'openSceneAniAfter',
} as const;

export type EventName = keyof VynEvents;
export type Listener<Name extends EventName> = Handler<VynEvents[Name]>;
/** An event's arguments are given as one list, or not at all if it has none. */
export type Args<Name extends EventName> = [] extends VynEvents[Name]
  ? [args?: VynEvents[Name]]
  : [args: VynEvents[Name]];

export function register<Name extends EventName>(type: Name, caller: object | null, listener: Listener<Name>): void {
  dispatcher.on(asText(type), checked(caller), listener);
}

/** Like `register`, for the next event only. */
export function registerOnce<Name extends EventName>(
  type: Name,
  caller: object | null,
  listener: Listener<Name>,
): void {
  dispatcher.once(asText(type), checked(caller), listener);
}

/** Runs every listener before it returns; the elements of `args` become their arguments. */
export function notify<Name extends EventName>(type: Name, ...[args]: Args<Name>): void {
  dispatcher.emit(asText(type), ...((args ?? []) as VynEvents[Name]));
}

export function off<Name extends EventName>(type: Name, caller: object | null, listener: Listener<Name>): void {
  dispatcher.off(asText(type), caller, listener);
}

export function offAll(type: EventName): void {
  dispatcher.offType(asText(type));
}

export function offAllCaller(caller: object): void {
  dispatcher.offAll(caller);
}

/** An event's name as a text, so that 1 and "1" name the same event. */
function asText<Name extends EventName>(type: Name): Name {
  return String(type) as Name;
}

/** Logs a missing owner, without whom the listener would never be removed. */
function checked(caller: object | null): object | null {
  if (!caller) console.error('事件的执行域必须存在!');
  return caller ?? null;
}
