/*
 * Builds one tune of 32 bars and hands it out through a function, so its parts are put together
 * only when somebody calls it. Melodies of four bars are set at their places by sequence, with
 * bars counted from 0, and the lengths within a bar of melody add up to 8. The chords in harmony
 * drive the strummed part and the bass, so melody and harmony have to agree bar by bar.
 */
import { kick, shaker, snap } from '../music/drums';
import { bell, mallet } from '../music/instruments';
import type { Tune } from '../music/mixdown';
import { bass, comp, hits } from '../music/players';
import { chords, melody, move, sequence } from '../music/score';

// Dress-up, F major with a swing: a walk in front of the mirror, a turn, then a dream of the ball.
// The second half chooses ribbons, sings to the mirror, and ends with a curtsy.
const BARS = 32;
/**
 * At four beats to the bar, the whole lasts 32 * 4 * 0.51 = 65.28 seconds.
 */
const BEAT_SECONDS = 0.51;
const SWING = 0.1;
/**
 * Sixteen bars in each string; the bar line that ends the first keeps its C7 apart from the Dm7
 * that follows. The part by 48 spells out the chords of bars 8 to 15 and 24 to 31 once more, so a
 * change there has to be made in both places.
 */
const harmony = chords(
  'F | Dm7 | Gm7 | C7 | F | Dm7 | Gm7 C7 | F | Bbmaj7 | Am7 | Gm7 C7 | Fmaj7 | Bb | Bbm6 | Am7 D7 | Gm7 C7 |' +
    'Dm7 | G7 | Gm7 | C7 | Am7 | D7 | Gm7 | C7 | Fmaj7 | Bbmaj7 | Am7 | Dm7 | Gm7 | Bbm6 | F | Gm7 C7',
);

const walk = melody('c6:2! a5 f5 - g5 a5:2 | c6 a5:2! f5 - -:3 | bb5:2! g5 d5 - f5 g5:2 | bb5 g5:2! e5 - -:3');
const turn = melody('c6:2! a5 f5 - g5 a5:2 | f6 e6:2! d6 c6:2 a5:2 | bb5 d6 c6 bb5 g5:2 e5:2 | f5:3! - f6! - -:2');
const dream = melody('d6:4! f6:3 d6 | c6:4! e6:3 c6 | bb5:3! d6 c6:3 bb5 | a5:5! - f5 g5');
/**
 * Leans on the chords of bars 12 to 15: db6 belongs to Bbm6, and f#6 waits for the second half of
 * its bar, where Am7 gives way to D7.
 */
const ball = melody('bb5 c6 d6:2! f6:2 d6:2 | db6:4! bb5:2 g5:2 | c6:3! e6 f#6:4 | g6:2! f6 d6 e6:2 g5 bb5');
const ribbons = melody('f5:2! a5 c6 - a5 f5:2 | b5:3! a5 g5 - d5:2 | d5 f5 g5 bb5 - g5 d6:2! | c6:3 bb5 g5:2 e5:2');
const bows = melody('e5:2! g5 c6 - a5 g5:2 | f#5:3! a5 c6 - d6:2 | bb5:2! d6 bb5 g5:2 f5 g5 | e5:4 - g5 a5 bb5');
const song = melody('c6:4! e6:3 c6 | d6:4! f6:3 d6 | c6:3! e6 g5:2 a5:2 | f5:5! - a5 c6');
const curtsy = melody('bb5 d6 f6:2! d6:2 bb5:2 | db6:3! bb5 g5:2 f5:2 | a5:2 c6:2 f5:3! - | g5:2 bb5 d6 c6 bb5 g5 bb5');
const first = sequence([0, walk], [4, turn], [8, dream], [12, ball]);
/**
 * These starts count from the beginning of the tune, not of the half, so the notes need no further
 * shift.
 */
const second = sequence([16, ribbons], [20, bows], [24, song], [28, curtsy]);
/** The mirror answers. */
const mirror = sequence(
  [0, melody('-:8 | -:5 f6 a6 c7 | -:8 | -:5 e6 g6 bb6 | -:8 | -:8 | -:8 | -:5 a6 c7:2')],
  [16, melody('-:8 | -:5 d6 g6 b6 | -:8 | -:8 | -:8 | -:8 | -:8 | -:2 g6 c7 -:4')],
  [27, melody('-:5 d6 f6 a6 | -:8 | -:8 | -:5 a6 c7 f7')],
);

export const home = (): Tune => ({
  beat: BEAT_SECONDS,
  bars: BARS,
  swing: SWING,
  parts: [
    { by: 10, notes: first, level: 0, room: 0.35 },
    { by: 11, notes: second, level: 0, room: 0.35 },
    { by: 45, notes: sequence([16, ribbons], [20, bows]), level: -4, side: -0.15, room: 0.3 },
    { by: mallet, notes: sequence([0, walk], [4, turn]), level: -5, room: 0.3 },
    {
      by: 71,
      notes: sequence([8, move(dream, 0, -12)], [12, move(ball, 0, -12)], [24, move(song, 0, -12)]),
      level: -3,
      side: 0.2,
      room: 0.35,
    },
    { by: 24, notes: comp(harmony, ['x..x ..x. ..x. x...', 'x..x ..x. x..x ....'], 62, 0.02), level: -6, side: -0.4 },
    { by: bell, notes: mirror, level: -10, side: 0.45, room: 0.45 },
    { by: 32, notes: bass(harmony, ['r--. ..5- o--. ..5-', 'r--. ..5- r--. 3.n.']), level: -4 },
    {
      by: 48,
      notes: sequence(
        [8, comp(chords('Bbmaj7 | Am7 | Gm7 C7 | Fmaj7 | Bb | Bbm6 | Am7 D7 | Gm7 C7'), 'x--- ---- x--- ----', 65)],
        [24, comp(chords('Fmaj7 | Bbmaj7 | Am7 | Dm7 | Gm7 | Bbm6 | F | Gm7 C7'), 'x--- ---- x--- ----', 65)],
      ),
      level: -12,
      room: 0.5,
      above: 250,
    },
    {
      by: kick,
      notes: sequence([0, hits('x... .... x... ....', 16)], [20, hits('x... .... x... ....', 12)]),
      level: -10,
    },
    { by: snap, notes: hits('.... x... .... x...', BARS), level: -9, side: 0.15, room: 0.35 },
    { by: shaker, notes: hits('x.o. x.o. x.o. x.o.', BARS), level: -17, side: 0.35 },
  ],
});
