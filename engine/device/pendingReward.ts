import { reportUncaught } from '../errors';

/**
 * A reward that the player has claimed and that isn't stored yet, such as coins that fly to their counter. It is booked
 * once: by `settle`, or when the page is hidden, since an app in the background may be killed without notice. If the page
 * is hidden already, behind an advertisement, it is booked right after the current code has run.
 *
 *     const reward = new PendingReward(() => wallet.add(100));
 *     flyCoins(() => reward.settle());
 */
export class PendingReward {
  /** Books all rewards that are pending. One that can't be booked doesn't keep the others from it. */
  static settleAll(): void {
    for (const reward of pending) {
      try {
        reward.settle();
      } catch (error) {
        reportUncaught(error);
      }
    }
  }

  /** Cancels all rewards that are pending: whoever clears the storage wants nothing to be stored after that. */
  static cancelAll(): void {
    pending.clear();
  }

  constructor(private readonly book: () => void) {
    pending.add(this);
    if (globalThis.document?.hidden) queueMicrotask(PendingReward.settleAll);
  }

  /** Books the reward, unless it has been booked or cancelled. */
  settle(): void {
    if (pending.delete(this)) this.book();
  }

  cancel(): void {
    pending.delete(this);
  }
}

const pending = new Set<PendingReward>();

globalThis.addEventListener?.('pagehide', PendingReward.settleAll);
globalThis.addEventListener?.('visibilitychange', () => document.hidden && PendingReward.settleAll());
