import { SdkManager } from '../../core/sdkManager';
import type { Outcome } from '../../core/timeouts';
import { outcomeWithin } from '../../core/timeouts';
import type { AdEvents, AdObject, AdOptions } from '../runtimes/common';
import { asFailure, type Guarded, guard } from './calls';

export type AdListeners = { [Event in keyof AdEvents]?: (detail: AdEvents[Event]) => void };

/** Ad objects by their unit ids. */
export type AdSet = Map<string, RuntimeAd>;

/** A runtime's function that makes ads, if it has that function. */
export type AdMaker = ((options: AdOptions) => AdObject | undefined) | undefined;

/** An ad object of a runtime. Its operations never throw and always end; destroying it ends them and its events. */
export class RuntimeAd {
  isDestroyed = false;
  private readonly host: Guarded<AdObject>;
  private readonly listeners = new Set<AdListeners>();
  /** The functions that end pending operations and waits. */
  private readonly endings = new Set<() => void>();

  /** `kind` is the name under which its ad events are reported. */
  constructor(
    readonly kind: string,
    readonly id: string,
    readonly object: AdObject,
  ) {
    this.host = guard(object) ?? {};
    for (const event of EVENTS) {
      this.host[`off${event}`]?.(); // a runtime may hand out the same object again
      this.host[`on${event}`]?.((detail: unknown) => this.dispatch(event, detail));
    }
  }

  /** Makes an ad; nothing for an empty id, or when the runtime can't make it. */
  static create(kind: string, make: AdMaker, options: AdOptions): RuntimeAd | undefined {
    const id = options.adUnitId ?? options.posId;
    const object = id ? make?.(options) : undefined;
    return id && object ? new RuntimeAd(kind, id, object) : undefined;
  }

  on(listeners: AdListeners): this {
    this.listeners.add(listeners);
    return this;
  }

  async load(timeout = AD_TIMEOUT_MS): Promise<Outcome> {
    const outcome = await this.call('load', timeout);
    if (!outcome.ok) console.log(`${this.kind} load fail`, outcome.error);
    return outcome;
  }

  show(timeout = AD_TIMEOUT_MS): Promise<Outcome> {
    return this.call('show', timeout);
  }

  /** Shows it, and reports the ad event "show" if that succeeds. */
  async showAndTrack(): Promise<boolean> {
    const { ok, error } = await this.show();
    if (ok) this.track('show');
    else console.log(`${this.kind} show fail`, error);
    return ok;
  }

  /** Shows an ad and reports that. Its error event answers false at once, whatever becomes of `show()`. */
  showUnlessError(): Promise<boolean> {
    return new Promise((resolve) => {
      this.on({ Error: () => resolve(false) });
      void this.showAndTrack().then(resolve);
    });
  }

  /** Waits for the next event of a kind; an error event ends the wait as a failure. */
  async next<Event extends 'Load' | 'Close'>(event: Event, timeout = AD_TIMEOUT_MS): Promise<Outcome<AdEvents[Event]>> {
    const listeners: AdListeners = {};
    const outcome = await this.outcomeOf<AdEvents[Event]>(timeout, (settle) => {
      Object.assign(listeners, { [event]: (result: AdEvents[Event]) => settle({ ok: true, result }) });
      listeners.Error = (error) => settle({ ok: false, error });
      this.on(listeners);
    });
    this.listeners.delete(listeners);
    return outcome;
  }

  /** Loads it, for hosts that answer by the load event and not by the call's promise. */
  loadUntilEvent(): Promise<Outcome<AdEvents['Load']>> {
    const loaded = this.next('Load');
    return Promise.race([
      loaded,
      this.load().then(({ ok, ...failure }) => (ok ? loaded : { ...failure, ok, result: undefined })),
    ]);
  }

  async destroy(): Promise<void> {
    if (this.isDestroyed) return;
    this.isDestroyed = true;
    for (const end of this.endings) end();
    await Promise.resolve(this.host.destroy?.()).catch((error) => console.log(`${this.kind} destroy fail`, error));
  }

  moveTo(left: number, top: number): void {
    Object.assign(this.object.style ?? {}, { left, top });
  }

  /** Reports to the host that a native ad was seen or clicked. */
  report(what: 'reportAdShow' | 'reportAdClick', adId: string): void {
    this.host[what]?.({ adId });
  }

  track(action: 'request' | 'show' | 'playEnd', milliseconds?: number): void {
    SdkManager.adTrackPust(action, this.kind, this.id, milliseconds);
  }

  private call(method: 'load' | 'show', timeout: number): Promise<Outcome> {
    return this.outcomeOf(timeout, async (settle) => {
      try {
        settle({ ok: true, result: await this.object[method]() });
      } catch (error) {
        settle({ ok: false, error: asFailure(error) });
      }
    });
  }

  private async outcomeOf<Result>(timeout: number, start: (settle: Settle<Result>) => void): Promise<Outcome<Result>> {
    const destroyed = { ok: false, error: { errMsg: 'the ad is destroyed' } };
    if (this.isDestroyed) return destroyed;
    let end = () => {};
    const outcome = await outcomeWithin<Result>(timeout, (settle) => {
      end = () => settle(destroyed);
      this.endings.add(end);
      start(settle);
    });
    this.endings.delete(end);
    return outcome;
  }

  private dispatch(event: keyof AdEvents, detail: unknown): void {
    if (this.isDestroyed) return;
    console.log(`${this.kind} on${event}`, event === 'Error' ? JSON.stringify(detail) : '');
    for (const listeners of [...this.listeners]) listeners[event]?.(detail as never);
  }
}

/** Creates an ad for each unit id; `failure` is logged for those that can't be made. */
export function createAds(ids: string[] = [], failure: string, create: (id: string) => RuntimeAd | undefined): AdSet {
  const ads: AdSet = new Map();
  for (const [index, id] of ids.entries()) {
    const ad = create(id);
    if (ad) ads.set(id, ad);
    else console.log(failure, index, id);
  }
  return ads;
}

export function destroyAds(ads: AdSet | RuntimeAd[] | undefined): void {
  for (const ad of [...(ads?.values() ?? [])]) void ad.destroy();
}

const EVENTS = ['Load', 'Error', 'Close', 'Resize', 'Show', 'Hide', 'Click'] as const;

type Settle<Result> = (outcome: Outcome<Result>) => void;

/** The longest time that an ad may take. The player has the game back meanwhile, and what comes late still counts. */
export const AD_TIMEOUT_MS = 60_000;
