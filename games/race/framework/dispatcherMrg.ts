import { Events, type Handler } from '#engine';
import type { RaceEvents } from '../simulation/raceEvents';

/** The game's events with the types of their data, which is null for those without any. */
export interface GameEvents extends RaceEvents {
  matterready: null;
  matterStateChange: null;
}

type Data<Kind> = Kind extends null ? [data?: null] : [data: Kind];

/** The game's event bus. Event types are texts; a number names the same event as its text. */
export class DispatcherMrg {
  /** The engine's event registry, which is made with the first use of the bus. */
  static evntObj?: Events<Record<string, [data: unknown]>>;
  private static _ins?: DispatcherMrg;
  /** The handlers that were registered with extra arguments. */
  private readonly bound: { type: string; caller: object | null; handler: Handler; call: Handler }[] = [];

  static get ins(): DispatcherMrg {
    DispatcherMrg.evntObj ??= new Events();
    DispatcherMrg._ins ??= new DispatcherMrg();
    return DispatcherMrg._ins;
  }

  /** Adds a handler, which gets `args`, if any, before the event's data. */
  on<Type extends keyof GameEvents, Args extends unknown[] = []>(
    type: Type,
    caller: object | null,
    handler: Handler<[...Args, GameEvents[Type]]>,
    args: Args | null = null,
  ): void {
    const call: Handler = args ? (data) => handler.apply(caller, [...args, data]) : handler;
    if (args) this.bound.push({ type: String(type), caller, handler, call });
    DispatcherMrg.evntObj?.on(String(type), caller, call);
  }

  off(type: keyof GameEvents, caller: object | null, handler: Handler): void {
    DispatcherMrg.evntObj?.off(String(type), caller, handler);
    const isMeant = (one: (typeof this.bound)[0]) =>
      one.type === String(type) && one.caller === caller && one.handler === handler;
    for (const { call } of this.bound.filter(isMeant)) DispatcherMrg.evntObj?.off(String(type), caller, call);
    this.bound.splice(0, this.bound.length, ...this.bound.filter((one) => !isMeant(one)));
  }

  eventTo<Type extends keyof GameEvents>(type: Type, ...[data = null]: Data<GameEvents[Type]>): void {
    DispatcherMrg.evntObj?.emit(String(type), data);
  }

  hasEvent(type: keyof GameEvents): boolean {
    return DispatcherMrg.evntObj?.has(String(type)) ?? false;
  }
}
