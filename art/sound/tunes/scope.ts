/*
 * Builds a swung tune of 32 bars in which one list of notes carries the melody from start to end,
 * and two parts play it together. Other parts join for single passages, some an octave lower,
 * while the chords in harmony feed the strummed part and the bass. Bars count from 0, and a bar of
 * melody adds up to 8 eighths, rests included.
 */
import { hat, kick, shaker, snap } from '../music/drums';
import { mallet } from '../music/instruments';
import type { Tune } from '../music/mixdown';
import { bass, comp, hits } from '../music/players';
import { chords, melody, move, sequence } from '../music/score';

// Scope sniper, D minor: an agent on soft shoes. Short phrases that wait, then a wide line for the whole team.
// The second half cuts a wire, calls the others in F major, and gets away.
const BARS = 32;
/**
 * 32 bars of four beats take 32 * 4 * 0.49 = 62.72 seconds.
 */
const BEAT_SECONDS = 0.49;
const harmony = chords(
  'Dm | Dm | Gm | A7 | Dm | Bb | Gm A7 | Dm | Bb | C | Am7 | Dm | Gm | C | Bb | A7 |' +
    'Gm | Dm | A7 | Dm | Gm | Dm | Bb | A7 | F | C | Dm | Bb | F | C | Gm | A7',
);

const stalk = melody('d5:2! - f5 - g5 a5:2 | - c6 a5 - g5 f5 d5 - | g5:2! - bb5 - a5 g5:2 | - e5 a5 - c#6:2! a5:2');
/**
 * The third bar has two chords: g5 a5 bb5 d6 lie over Gm, and c#6 comes exactly where A7 begins,
 * at the fifth eighth.
 */
const pounce = melody('d5:2! - f5 - g5 a5:2 | - d6 c6 - a5 f5 d5 - | g5 a5 bb5 d6 c#6:2! a5:2 | d6:2! - a5 f5 d5:2 -');
const roofs = melody('d6:5! c6 bb5:2 | c6:5! bb5 g5:2 | c6:3! a5:3 e5:2 | f5 g5 a5:6!');
const chase = melody('bb5:3! d6:3 g6:2 | e6:3! g6:3 e6:2 | d6 f6 - d6 f6:2! e6 d6 | c#6:4! - a4 c#5 e5');
const wire = melody('g5:2! - bb5 - a5 g5:2 | - f5 d5 - f5 a5 d6 - | c#6:2! - e5 - g5 a5:2 | - f5 e5 f5 d5:2! - -');
/**
 * Goes higher than the wire before it and stops on A7 with two eighths of rest, which sets off the
 * F major of bar 24.
 */
const wireAgain = melody(
  'g5:2! - bb5 - d6 bb5:2 | - a5 f5 - a5 d6 f6 - | d6:3! bb5 f5:2 d5:2 | e5 g5 a5 c#6 e6:2! - -',
);
const team = melody('c6:5! a5 f5:2 | g5:5! c6 e6:2 | f6:3! e6 d6:2 a5:2 | bb5:2 d6:2 f5:4!');
/**
 * Ends with the same climb as the chase, a4 c#5 e5 over A7. Here it leads back to the d5 and the
 * Dm of bar 0.
 */
const away = melody('a5:3! c6:3 f6:2 | e6:3! c6:3 g5:2 | bb5 d6 - bb5 d6:2! c6 bb5 | a5:4! - a4 c#5 e5');
const first = sequence([0, stalk], [4, pounce], [8, roofs], [12, chase]);
/**
 * The second half already stands at bars 16 to 31, so the two lists are only joined, not shifted.
 */
const tune = [...first, ...sequence([16, wire], [20, wireAgain], [24, team], [28, away])];
/** Two in the bushes who nod to each other. */
const nods = sequence(
  [0, melody('-:8 | -:7 d6 | a5! -:7 | -:8 | -:8 | -:7 f6 | d6! -:7 | -:8')],
  [16, melody('-:8 | -:8 | -:8 | -:7 a5 | d6! -:7')],
);

/**
 * The part by 73 rests until bar 8. It plays the team's line an octave lower, below the tune, and
 * returns to the same pitch as the tune for the last four bars.
 */
export const home = (): Tune => ({
  beat: BEAT_SECONDS,
  bars: BARS,
  swing: 0.1,
  parts: [
    { by: 11, notes: tune, level: 0, room: 0.35 },
    { by: mallet, notes: tune, level: -7, room: 0.3 },
    {
      by: 26,
      notes: comp(harmony, ['.... x..x .... x...', '..x. .... x..x ....'], 60, 0.01),
      level: -6,
      side: -0.4,
      room: 0.2,
    },
    { by: 45, notes: sequence([16, wire], [20, wireAgain]), level: -4, side: -0.15, room: 0.35 },
    { by: 56, notes: sequence([24, team]), level: -9, side: 0.25, room: 0.5 },
    { by: 45, notes: nods, level: -8, side: 0.45, room: 0.4 },
    {
      by: 73,
      notes: sequence([8, roofs], [12, chase], [24, move(team, 0, -12)], [28, away]),
      level: -5,
      side: 0.2,
      room: 0.45,
    },
    { by: 32, notes: bass(harmony, ['r--. 3--. 5--. 3.n.', 'r--. 5--. o--. 5.n.']), level: -3 },
    { by: kick, notes: hits(['x... .... ..x. ....'], BARS), level: -10 },
    { by: snap, notes: hits('.... x... .... x...', BARS), level: -10, side: 0.2, room: 0.35 },
    { by: hat, notes: hits(['x... x.x. x... x.x.'], BARS), level: -17, side: 0.3 },
    { by: shaker, notes: hits('..o. ..o. ..o. ..o.', BARS), level: -20, side: -0.3 },
  ],
});
