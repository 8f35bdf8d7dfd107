import type { AdEvents } from '#sdk';
import { type AdOperation, StandInAd } from './ad';

/** For unit tests: an ad that answers only when the test says so. */
export class ManualAd extends StandInAd {
  private readonly unanswered: { operation: string; resolve(answer: unknown): void; reject(error: unknown): void }[] =
    [];

  /** Emits an event, and lets the promises that follow from it run. */
  async tell(event: keyof AdEvents, detail?: unknown): Promise<void> {
    this.emit(event, detail);
    await flushPromises();
  }

  /** Settles the oldest call of an operation. */
  async answer(operation: AdOperation, how: 'resolve' | 'reject' = 'resolve'): Promise<void> {
    const at = this.unanswered.findIndex((call) => call.operation === operation);
    if (at < 0) throw new Error(`Nobody waits for ${operation}.`);
    this.unanswered.splice(at, 1)[0][how]({ errCode: 1004 });
    await flushPromises();
  }

  protected perform(operation: AdOperation): Promise<unknown> {
    return new Promise((resolve, reject) => this.unanswered.push({ operation, resolve, reject }));
  }
}

/** A runtime's function that makes ads, and puts each into a list. */
export function makerOf(made: ManualAd[]): (options: object) => ManualAd {
  return (options) => made[made.push(new ManualAd(options)) - 1];
}

/** Node's own timer, which tests that fake `setTimeout` leave alone. */
function flushPromises(): Promise<void> {
  return new Promise((done) => setImmediate(done));
}
