import { reportUncaught } from '../errors';
import { EPSILON_MS, FRAME } from './pace';

/**
 * Engine time. Everything that moves by itself (timers, tweens, animators, scripts) follows one clock, so the host can
 * stop and resume a whole game with `pause` and `resume`.
 *
 * A timer belongs to an owner and is known by its owner and callback: setting the same pair again replaces it, and
 * `stopAll(owner)` ends whatever a screen or a node has started.
 */
export class Clock {
  /** Engine time in ms; stands still while paused. */
  now = 0;
  /** The frames since the start; stands still while paused. */
  frame = 0;
  /** The length of the last step in ms, with `scale` applied. */
  delta = FRAME;
  /** The speed of engine time: at 0.5 timers, tweens, animators and scripts take twice as long. */
  scale = 1;
  paused = false;
  /** Stops the clock like `paused`, while the graphics context is lost. Neither undoes the other. */
  suspended = false;

  private timers: Timer[] = [];

  /** Runs `callback` once, `delay` ms from now, on a later frame even when the delay is 0. */
  once(delay: number, owner: object, callback: Callback): void {
    this.schedule({ owner, callback, unit: 'now', interval: delay, repeats: false });
  }

  /**
   * Runs `callback` every `interval` ms; 16 means in every frame. A long frame makes up for missed ticks: at most
   * `MAX_MISSED_TICKS` run in it, its own included.
   */
  every(interval: number, owner: object, callback: Callback): void {
    this.schedule({ owner, callback, unit: 'now', interval: interval === 16 ? FRAME : interval, repeats: true });
  }

  onceFrames(count: number, owner: object, callback: Callback): void {
    this.schedule({ owner, callback, unit: 'frame', interval: count, repeats: false });
  }

  everyFrames(count: number, owner: object, callback: Callback): void {
    this.schedule({ owner, callback, unit: 'frame', interval: count, repeats: true });
  }

  stop(owner: object, callback: Callback): void {
    for (let i = 0; i < this.timers.length; i += 1) {
      const timer = this.timers[i];
      if (timer.owner === owner && timer.callback === callback) timer.live = false;
    }
  }

  stopAll(owner: object): void {
    for (const timer of this.timers) {
      if (timer.owner === owner) timer.live = false;
    }
  }

  pause(): void {
    this.paused = true;
  }

  resume(): void {
    this.paused = false;
  }

  get isRunning(): boolean {
    return !this.paused && !this.suspended;
  }

  /** Moves time on by one frame and fires the timers that are due, in the order in which the timers were set. */
  tick(elapsed: number): void {
    if (!this.isRunning) return;
    this.now += elapsed;
    this.delta = elapsed;
    this.frame += 1;
    const due = this.timers.length; // what is set meanwhile waits for the next frame
    let isAnyOver = false;
    for (let i = 0; i < due; i += 1) {
      this.fire(this.timers[i]);
      isAnyOver ||= !this.timers[i].live;
    }
    if (isAnyOver) this.timers = this.timers.filter(isLive);
  }

  private schedule(plan: TimerOptions): void {
    this.stop(plan.owner, plan.callback);
    const { owner, callback, unit, interval, repeats } = plan;
    this.timers.push({ owner, callback, unit, interval, repeats, due: this[unit] + interval, live: true });
  }

  private fire(timer: Timer): void {
    for (let ticks = 0; timer.live && timer.due <= this[timer.unit] + EPSILON_MS; ticks += 1) {
      if (ticks === MAX_MISSED_TICKS) {
        timer.due = this[timer.unit] + timer.interval;
        return;
      }
      timer.live = timer.repeats;
      timer.due += Math.max(timer.interval, 1);
      try {
        timer.callback();
      } catch (error) {
        reportUncaught(error);
      }
    }
  }
}

/** The ticks of one timer that run in a long frame at most; the others are dropped. */
const MAX_MISSED_TICKS = 5;

type Callback = () => void;

interface TimerOptions {
  owner: object;
  callback: Callback;
  unit: 'now' | 'frame';
  interval: number;
  repeats: boolean;
}

interface Timer extends TimerOptions {
  due: number;
  live: boolean;
}

function isLive(timer: Timer): boolean {
  return timer.live;
}
