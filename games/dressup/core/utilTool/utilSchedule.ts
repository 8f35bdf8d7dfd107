/**
 * Wraps the page's timers and keeps the ids of the pending ones, so that `stopAllOnce` can cancel
 * the waiting one-shots while intervals run on.
 */
type TimerId = ReturnType<typeof setTimeout>;

/** Timers on the page's own time, which goes on while the game is paused. */
export class UtilSchedule {
  private readonly onceTimers = new Set<TimerId>();
  private readonly intervals = new Set<TimerId>();

  once(callback: () => void, ms: number): TimerId {
    const id = setTimeout(() => {
      // Forgotten before the callback runs, so a callback that throws leaves no stale id behind.
      this.onceTimers.delete(id);
      callback();
    }, ms);
    this.onceTimers.add(id);
    return id;
  }

  interval(callback: () => void, ms: number): TimerId {
    const id = setInterval(callback, ms);
    this.intervals.add(id);
    return id;
  }

  stopOnce(id: TimerId): void {
    clearTimeout(id);
    this.onceTimers.delete(id);
  }

  stopInterval(id: TimerId): void {
    clearInterval(id);
    this.intervals.delete(id);
  }

  stopAllOnce(): void {
    for (const id of this.onceTimers) this.stopOnce(id);
  }
}
