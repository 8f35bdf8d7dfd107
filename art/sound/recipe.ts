import type { Tune } from './music/mixdown';
import type { Sound } from './synth/signal';

/** How one sound file comes about. */
export type Recipe =
  { kind: 'effect' | 'loop'; level: number; make: () => Sound } | { kind: 'music'; make: () => Tune };

/** A sound that plays once. `level` is its loudness in LUFS; the music lies at -16. */
export const once = (level: number, make: () => Sound): Recipe => ({ kind: 'effect', level, make });
/** A sound that repeats without a gap until it is stopped. */
export const loop = (level: number, make: () => Sound): Recipe => ({ kind: 'loop', level, make });
export const music = (make: () => Tune): Recipe => ({ kind: 'music', make });
