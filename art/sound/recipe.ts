import type { SoundTraits } from '../../engine/device/sound';
import type { Tune } from './music/mixdown';
import type { Sound } from './synth/signal';

/** The recipe of one sound file, and what the audio player has to know about it. */
export type Recipe = { traits?: SoundTraits } & (
  | { kind: 'effect' | 'loop'; level: number; make: () => Sound }
  | { kind: 'music'; level: number; make: () => Tune }
);

/** A sound that plays once. `level` is its loudness in LUFS. */
export const once = (level: number, make: () => Sound): Recipe => ({ kind: 'effect', level, make });
/** One that is heard often: its speed differs a little each time. Not for sounds that belong to a key. */
export const often = (level: number, make: () => Sound): Recipe => ({
  ...once(level, make),
  traits: { variation: 0.04 },
});
/** A short piece of music, for which the game's music gives way. */
export const fanfare = (level: number, make: () => Sound): Recipe => ({
  ...once(level, make),
  traits: { isJingle: true },
});
/** A sound that repeats without a gap until it is stopped. */
export const loop = (level: number, make: () => Sound): Recipe => ({ kind: 'loop', level, make });
/** A game's music, which lies between -20 and -18 LUFS at the volume that the game gives it. */
export const music = (level: number, make: () => Tune): Recipe => ({ kind: 'music', level, make });
