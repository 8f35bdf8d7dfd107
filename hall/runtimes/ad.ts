import type { AdEvents, AdOptions, AdStyle } from '#sdk';

type Listener = (detail?: unknown) => void;

const EVENTS = ['Load', 'Error', 'Close', 'Hide', 'Show', 'Resize', 'Click'] as const;

/** An ad object of any runtime: listener pairs, operations that answer promises, and a list of what it was asked. */
export abstract class StandInAd {
  readonly calls: string[] = [];
  readonly style: AdStyle;
  private readonly listeners = new Map(EVENTS.map((event) => [event, new Set<Listener>()]));

  constructor(readonly options: AdOptions) {
    this.style = { ...options.style };
    for (const [event, listeners] of this.listeners) {
      const on = (listener: Listener) => listeners.add(listener);
      const off = (listener?: Listener) => (listener ? listeners.delete(listener) : listeners.clear());
      Object.assign(this, { [`on${event}`]: on, [`off${event}`]: off });
    }
  }

  load = () => this.call('load');
  show = () => this.call('show');
  hide = () => this.call('hide');
  destroy = () => this.call('destroy');
  reportAdShow = ({ adId }: { adId: string }) => this.note(`shown ${adId}`);
  reportAdClick = ({ adId }: { adId: string }) => this.note(`clicked ${adId}`);

  emit(event: keyof AdEvents, detail?: unknown): void {
    for (const listener of [...(this.listeners.get(event) ?? [])]) listener(detail);
  }

  protected note(call: string): void {
    this.calls.push(call);
  }

  protected abstract perform(operation: AdOperation): Promise<unknown>;

  private call(operation: AdOperation): Promise<unknown> {
    this.note(operation);
    return this.perform(operation);
  }
}

export type AdOperation = 'load' | 'show' | 'hide' | 'destroy';

/** The failure that stand-ins report, with the members of all hosts. */
export const FAILURE = { code: 1004, errCode: 1004, errMsg: 'stand-in failure', msg: 'stand-in failure' };
