import { reportUncaught } from '../errors';
import { type Ease, eases } from './eases';
import { EPSILON_MS } from './pace';

/**
 * Moves number fields of any object to end values over engine time.
 *
 * A tween reads its start values when it begins to run, after its delay, so tweens can be chained without knowing
 * the values between. Several tweens on one target run side by side; where they share a field, the later one wins.
 */
export class Tweens {
  private running: Tween[] = [];

  to<Target extends object>(
    target: Target,
    ends: EndValues<Target>,
    duration: number,
    options: TweenOptions = {},
  ): Tween {
    if (options.replace) this.stopAll(target);
    const tween = new Tween(target as Fields, ends as Fields, duration, options);
    this.running.push(tween);
    return tween;
  }

  /** Stops every tween of a target at its current values; none of them calls `done`. */
  stopAll(target: object): void {
    for (const tween of this.running) {
      if (tween.target === target) tween.stop();
    }
  }

  tick(elapsed: number): void {
    const due = this.running.length; // a tween that is made meanwhile starts with the next frame
    for (let i = 0; i < due; i += 1) {
      try {
        this.running[i].tick(elapsed);
      } catch (error) {
        reportUncaught(error);
      }
    }
    if (this.running.some(isOver)) this.running = this.running.filter(isLive);
  }
}

export interface TweenOptions {
  ease?: Ease;
  /** The time before the tween starts, in ms. */
  delay?: number;
  /** Runs after the end values have been set. */
  done?: () => void;
  /** Ends the earlier tweens of the same target first. */
  replace?: boolean;
}

export class Tween {
  live = true;
  private readonly starts: number[] = [];
  private readonly fields: string[];
  private elapsed: number;

  constructor(
    readonly target: Fields,
    private readonly ends: Fields,
    private readonly duration: number,
    private readonly options: TweenOptions,
  ) {
    this.fields = Object.keys(ends);
    this.elapsed = -(options.delay ?? 0);
  }

  stop(): void {
    this.live = false;
  }

  tick(elapsed: number): void {
    if (!this.live) return;
    if ((this.target as { destroyed?: unknown }).destroyed === true) this.live = false;
    this.elapsed += elapsed;
    if (!this.live || this.elapsed < 0) return;
    if (!this.starts.length) for (const field of this.fields) this.starts.push(this.target[field]);
    if (this.elapsed + EPSILON_MS < this.duration)
      this.interpolate((this.options.ease ?? eases.linear)(this.elapsed / this.duration));
    else this.finish();
  }

  private interpolate(fraction: number): void {
    for (let i = 0; i < this.fields.length; i += 1) {
      const field = this.fields[i];
      this.target[field] = this.starts[i] + (this.ends[field] - this.starts[i]) * fraction;
    }
  }

  private finish(): void {
    this.live = false;
    for (const field of this.fields) this.target[field] = this.ends[field]; // without rounding errors
    this.options.done?.();
  }
}

type Fields = Record<string, number>;

/** Only the number fields of a target can be moved. */
type EndValues<Target> = { [Field in keyof Target as Target[Field] extends number ? Field : never]?: number };

function isLive(tween: Tween): boolean {
  return tween.live;
}

function isOver(tween: Tween): boolean {
  return !tween.live;
}
