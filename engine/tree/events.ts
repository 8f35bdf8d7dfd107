/**
 * Named events, delivered at once and in the order in which their listeners were added.
 *
 * A listener is known by its event, its owner and its function: adding the same three again changes nothing, except that
 * `on` makes a one-shot listener last. `offAll(owner)` removes whatever an owner has added.
 *
 * `Types` is the event map, an interface with the arguments of each event. Misspelt names and wrong arguments fail the
 * type check:
 *
 *     interface DoorEvents { open: [speed: number]; close: [] }
 *     const door = new Events<DoorEvents>();
 */
export class Events<Types extends EventMap<Types>> {
  private readonly listeners = new Map<PropertyKey, Listener[]>();

  on<Type extends keyof Types>(type: Type, owner: object | null, handler: Handler<Types[Type]>): void {
    this.add({ type, owner, handler, once: false, live: true });
  }

  /** Like `on`, for the next event only. */
  once<Type extends keyof Types>(type: Type, owner: object | null, handler: Handler<Types[Type]>): void {
    this.add({ type, owner, handler, once: true, live: true });
  }

  off<Type extends keyof Types>(type: Type, owner: object | null, handler: Handler<Types[Type]>): void {
    this.removeWhere(type, (listener) => listener.owner === owner && listener.handler === handler);
  }

  offType(type: keyof Types): void {
    this.removeWhere(type, () => true);
  }

  offAll(owner: object): void {
    for (const type of this.listeners.keys()) this.removeWhere(type, (listener) => listener.owner === owner);
  }

  has(type: keyof Types): boolean {
    return this.listeners.has(type);
  }

  /** Calls the listeners of an event. Returns whether there were any. */
  emit<Type extends keyof Types>(type: Type, ...details: Types[Type]): boolean {
    const called = this.listeners.get(type);
    if (!called) return false;
    for (let i = 0; i < called.length; i += 1) {
      const listener = called[i];
      if (!listener.live) continue; // removed by an earlier listener
      if (listener.once) this.off(type, listener.owner, listener.handler);
      listener.handler.apply(listener.owner, details);
    }
    return true;
  }

  private add(listener: Listener): void {
    const known = this.listeners.get(listener.type) ?? [];
    const same = known.find(({ owner, handler }) => owner === listener.owner && handler === listener.handler);
    if (same) same.once &&= listener.once;
    else this.listeners.set(listener.type, [...known, listener]); // a new list: one may be in use by `emit`
  }

  private removeWhere(type: PropertyKey, matches: (listener: Listener) => boolean): void {
    const kept = (this.listeners.get(type) ?? []).filter((listener) => {
      if (matches(listener)) listener.live = false;
      return listener.live;
    });
    if (kept.length) this.listeners.set(type, kept);
    else this.listeners.delete(type);
  }
}

/** What an event map must be: event → arguments. */
export type EventMap<Types> = Record<keyof Types, unknown[]>;

// biome-ignore lint/suspicious/noExplicitAny: without `Details`, a handler of any event
export type Handler<Details extends unknown[] = any[]> = (...details: Details) => void;

interface Listener {
  type: PropertyKey;
  owner: object | null;
  handler: Handler;
  once: boolean;
  live: boolean;
}
