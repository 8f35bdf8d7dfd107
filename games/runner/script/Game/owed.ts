/**
 * Ways to book what the player has won but not got yet; each takes itself out once that is booked. They are run when the
 * page goes out of sight, since an app in the background may be killed without another word.
 */
export const owed = new Set<() => void>();

export function bookOwed(): void {
  for (const book of owed) book();
}

globalThis.addEventListener?.('pagehide', bookOwed);
globalThis.addEventListener?.('visibilitychange', () => document.hidden && bookOwed());
