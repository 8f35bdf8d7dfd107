import type { SoundTraits } from './sound';

/** Remembers with which part each piece of music has begun. */
export class MusicParts {
  private readonly last = new Map<string, { part: number; at: number }>();

  /** Where a piece that starts now begins, in seconds. One that was only just heard begins with the same part again. */
  next(path: string, { loop, parts = 1 }: SoundTraits, now: number): number {
    const last = this.last.get(path) ?? { part: -1, at: Number.NEGATIVE_INFINITY };
    const part = now - last.at < SHORT ? last.part : (last.part + 1) % parts;
    this.last.set(path, { part, at: now });
    return loop ? (part * (loop.end - loop.start)) / parts : 0;
  }
}

/** In seconds. */
const SHORT = 10;
