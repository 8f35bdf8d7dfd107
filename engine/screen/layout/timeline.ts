import { animations } from '../../frame';
import { type Ease, eases } from '../../time/eases';
import { Events } from '../../tree/events';
import { Script } from '../../tree/script';
import type { Box } from '../box';

/** A timeline as a layout writes it. */
export interface TimelineData {
  /** Frames a second; 24 if not given. */
  rate?: number;
  /** Plays by itself when the layout first comes to the stage. */
  play?: 'once' | 'loop';
  /** Label → frame. */
  labels?: Record<string, number>;
  /** "node/field" → keys: frame, value and the easing towards it. Without a node, a field of the layout's root. */
  tracks: Record<string, Key[]>;
}

export interface PlayOptions {
  /** The time before the first frame moves on, in ms. */
  delay?: number;
  /** Runs at the end, unless the timeline is stopped or played again before. */
  done?: () => void;
}

export type Key = [frame: number, value: unknown, ease?: keyof typeof eases];

/**
 * A named animation of a layout: `root.aniOpen.play()`. It runs on engine time while the layout is on the stage.
 */
export class Timeline extends Events<TimelineEvents> {
  /** The current position in frames, with fractions. */
  frame = 0;
  isPlaying = false;

  private readonly rate: number;
  private readonly length: number;
  private readonly labels: [name: string, frame: number][];
  private nextLabel = 0;
  private loops = false;
  /** The rest of the delay, in ms. */
  private delay = 0;
  private done?: () => void;

  constructor(
    private readonly root: Box,
    private readonly tracks: Track[],
    { rate = 24, labels = {} }: TimelineData,
  ) {
    super();
    this.rate = rate;
    this.labels = Object.entries(labels).sort(([, a], [, b]) => a - b);
    this.length = Math.max(0, ...this.labels.map(([, frame]) => frame), ...tracks.map((track) => track.end));
  }

  /** Plays from a frame on: `root.aniOpen.play(0, false, { delay: 300, done })`. It replaces an earlier call. */
  play(from = 0, loops = false, { delay = 0, done }: PlayOptions = {}): void {
    this.delay = delay;
    this.done = done;
    this.loops = loops;
    this.isPlaying = true;
    this.nextLabel = this.labels.filter(([, frame]) => frame < from).length;
    this.show(from);
    animations.add(this);
  }

  /** Stops at the current frame. */
  stop(): void {
    this.isPlaying = false;
    this.done = undefined;
    animations.remove(this);
  }

  show(frame: number): void {
    this.frame = frame;
    for (const track of this.tracks) track.show(frame);
  }

  tick(elapsed: number): void {
    if (this.root.destroyed) this.stop();
    if (!this.isRunning) return;
    const played = elapsed - this.delay;
    this.delay = Math.max(-played, 0);
    if (played < 0) return;
    const goal = this.frame + (played * this.rate) / 1000;
    this.show(Math.min(goal, this.length));
    this.emitLabels();
    if (!this.isRunning || this.frame < this.length) return; // a listener may have stopped it or played it again
    if (this.loops && this.length) this.wrapAround(goal % this.length);
    else this.finish();
  }

  private get isRunning(): boolean {
    return this.isPlaying && this.root.live;
  }

  private wrapAround(frame: number): void {
    this.nextLabel = 0;
    this.show(frame);
    this.emitLabels();
  }

  private finish(): void {
    const { done } = this;
    this.stop();
    this.emit('complete');
    done?.();
  }

  private emitLabels(): void {
    while (this.isRunning && this.nextLabel < this.labels.length && this.labels[this.nextLabel][1] <= this.frame) {
      this.nextLabel += 1;
      this.emit('label', this.labels[this.nextLabel - 1][0]);
    }
  }
}

export interface TimelineEvents {
  /** The timeline has reached a label. */
  label: [name: string];
  /** The timeline has played to its end. */
  complete: [];
}

/** The keyframes of one field. Numbers are interpolated, other values switch at their key. */
export class Track {
  private readonly fields: Record<string, unknown>;
  private readonly initialValue: unknown;

  constructor(
    node: Box,
    private readonly field: string,
    private readonly keys: Key[],
  ) {
    this.fields = node as unknown as Record<string, unknown>;
    this.initialValue = this.fields[field];
  }

  get end(): number {
    return this.keys.length ? this.keys[this.keys.length - 1][0] : 0;
  }

  /** Restores the field's initial value. */
  reset(): void {
    this.fields[this.field] = this.initialValue;
  }

  show(frame: number): void {
    const { keys } = this;
    let at = 0;
    while (at < keys.length - 1 && keys[at + 1][0] <= frame) at += 1;
    this.fields[this.field] = interpolate(keys[at], keys[at + 1], frame);
  }
}

/** The tracks for a field of a node; "scale" stands for `scaleX` and `scaleY`. */
export function createTracks(node: Box, field: string, keys: Key[]): Track[] {
  return (field === 'scale' ? ['scaleX', 'scaleY'] : [field]).map((name) => new Track(node, name, keys));
}

function interpolate([start, from]: Key, next: Key | undefined, frame: number): unknown {
  if (!next || frame <= start || typeof from !== 'number') return from;
  const ease: Ease = eases[next[2] ?? 'linear'];
  return from + ((next[1] as number) - from) * ease((frame - start) / (next[0] - start));
}

/** Starts the timelines of a layout that have `play` set. */
export class AutoPlay extends Script {
  declare timelines: [timeline: Timeline, loops: boolean][];

  onAwake(): void {
    for (const [timeline, loops] of this.timelines) timeline.play(0, loops);
  }
}
