/**
 * Runs in the page. Puts its time into the tester's hands: `Date`, `performance.now` and `setTimeout` follow real time and,
 * on top of that, the game's steps. No clock ever stands still, and what a game waits for comes as fast as it is stepped.
 */
export class PageTime {
  readonly realNow = performance.now.bind(performance);
  readonly realTimeout = window.setTimeout.bind(window);
  /** Whether the page gets no animation frames: the game moves only when it is stepped. */
  holdsFrames = true;

  private skipped = 0;
  /** The date at the page's time 0. */
  private epoch = 0;
  private readonly timers = new Map<number, { left: number; ring: () => void }>();

  constructor(date: number) {
    this.setDate(date);
    performance.now = () => this.now();
    this.replaceDate();
    this.replaceTimers();
    const requestFrame = window.requestAnimationFrame.bind(window);
    window.requestAnimationFrame = (callback) => (this.holdsFrames ? 0 : requestFrame(callback));
  }

  setDate(date: number): void {
    this.epoch = date - this.now();
  }

  /** Moves the page's clocks and timers on, but not the game's. */
  skip(milliseconds: number): void {
    this.skipped += milliseconds;
    this.advanceTimers(milliseconds);
  }

  advanceTimers(milliseconds: number): void {
    for (const [id, timer] of [...this.timers]) {
      timer.left -= milliseconds;
      if (timer.left > 0 || !this.timers.has(id)) continue;
      clearTimeout(id);
      timer.ring();
    }
  }

  private now(): number {
    return this.realNow() + (window.probe?.stepped ?? 0) + this.skipped;
  }

  private replaceDate(): void {
    const date = () => Math.floor(this.epoch + this.now());
    window.Date = new Proxy(Date, {
      construct: (RealDate, args, target) => Reflect.construct(RealDate, args.length ? args : [date()], target),
    });
    Date.now = date;
  }

  private replaceTimers(): void {
    const clear = window.clearTimeout.bind(window);
    const setTimeout = (callback: (...args: unknown[]) => void, delay = 0, ...args: unknown[]) => {
      const ring = () => {
        this.timers.delete(id);
        callback(...args);
      };
      const id = this.realTimeout(ring, delay);
      this.timers.set(id, { left: delay, ring });
      return id;
    };
    const clearTimeout = (id: number) => {
      this.timers.delete(id);
      clear(id);
    };
    Object.assign(window, { setTimeout, clearTimeout });
  }
}
