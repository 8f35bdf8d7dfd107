import { kick, shaker, snap } from '../music/drums';
import { bell, mallet } from '../music/instruments';
import type { Tune } from '../music/mixdown';
import { bass, comp, hits } from '../music/players';
import { chords, melody, move, sequence } from '../music/score';

// Dress-up, F major with a swing: a walk in front of the mirror, a turn, and in the second half a dream of the ball.
const BARS = 16;
const BEAT = 0.51;
const SWING = 0.1;
const harmony = chords(
  'F | Dm7 | Gm7 | C7 | F | Dm7 | Gm7 C7 | F | Bbmaj7 | Am7 | Gm7 C7 | Fmaj7 | Bb | Bbm6 | Am7 D7 | Gm7 C7',
);

const walk = melody('c6:2! a5 f5 - g5 a5:2 | c6 a5:2! f5 - -:3 | bb5:2! g5 d5 - f5 g5:2 | bb5 g5:2! e5 - -:3');
const turn = melody('c6:2! a5 f5 - g5 a5:2 | f6 e6:2! d6 c6:2 a5:2 | bb5 d6 c6 bb5 g5:2 e5:2 | f5:3! - f6! - -:2');
const dream = melody('d6:4! f6:3 d6 | c6:4! e6:3 c6 | bb5:3! d6 c6:3 bb5 | a5:5! - f5 g5');
const ball = melody('bb5 c6 d6:2! f6:2 d6:2 | db6:4! bb5:2 g5:2 | c6:3! e6 f#6:4 | g6:2! f6 d6 e6:2 g5 bb5');
const tune = sequence([0, walk], [4, turn], [8, dream], [12, ball]);
/** The mirror answers. */
const mirror = melody('-:8 | -:5 f6 a6 c7 | -:8 | -:5 e6 g6 bb6 | -:8 | -:8 | -:8 | -:5 a6 c7:2');

export const home = (): Tune => ({
  beat: BEAT,
  bars: BARS,
  swing: SWING,
  parts: [
    { by: 10, notes: tune, level: 0, room: 0.35 },
    { by: mallet, notes: sequence([0, walk], [4, turn]), level: -5, room: 0.3 },
    { by: 71, notes: sequence([8, move(dream, 0, -12)], [12, move(ball, 0, -12)]), level: -3, side: 0.2, room: 0.35 },
    { by: 24, notes: comp(harmony, ['x..x ..x. ..x. x...', 'x..x ..x. x..x ....'], 62, 0.02), level: -6, side: -0.4 },
    { by: bell, notes: mirror, level: -10, side: 0.45, room: 0.45 },
    { by: 32, notes: bass(harmony, ['r--. ..5- o--. ..5-', 'r--. ..5- r--. 3.n.']), level: -4 },
    {
      by: 48,
      notes: move(
        comp(chords('Bbmaj7 | Am7 | Gm7 C7 | Fmaj7 | Bb | Bbm6 | Am7 D7 | Gm7 C7'), 'x--- ---- x--- ----', 65),
        32,
      ),
      level: -12,
      room: 0.5,
      above: 250,
    },
    { by: kick, notes: hits('x... .... x... ....', BARS), level: -10 },
    { by: snap, notes: hits('.... x... .... x...', BARS), level: -9, side: 0.15, room: 0.35 },
    { by: shaker, notes: hits('x.o. x.o. x.o. x.o.', BARS), level: -17, side: 0.35 },
  ],
});
