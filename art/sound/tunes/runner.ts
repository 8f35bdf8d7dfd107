/*
 * Lays out one tune of 32 bars: eight melodies of four bars each, a chord for each bar or half
 * bar, and the parts that play them. The two halves are kept as separate lists because the second
 * is also doubled by the lead, while the mallet plays both. Snap gives way to clap at bar 16,
 * where the kick's pattern changes as well. Bars count from 0, and a bar of melody adds up to 8
 * eighths.
 */
import { clap, crash, drop, kick, shaker, snap, tom } from '../music/drums';
import { bell, lead, mallet, pluck, pluckedBass } from '../music/instruments';
import type { Tune } from '../music/mixdown';
import { arpeggio, bass, comp, hits } from '../music/players';
import { chords, melody, move, type Passage, sequence } from '../music/score';

// Bubble runner, C major: a hook of three hops that comes back a third lower, then a long line over it. The second half
// skips along in A minor, climbs, and runs back to the hook.
const BARS = 32;
const harmony = chords(
  'C | G/B | Am | F | C | G/B | F | G | F | G | Em | Am | F | G | C | F G |' +
    'Am | F | C | G | Am | F | Dm7 | G | C | Am | F | G | Em | Am | Dm7 | G',
);

/**
 * The third bar is the first one a third lower: g5 e5 g5 c6 b5 becomes e5 c5 e5 a5 g5. The rests
 * on the fourth and fifth eighths of the second and fourth bars are where the bell begins its
 * answer.
 */
const hook = melody('g5 - e5 g5 - c6:2! b5 | a5 g5:2 - - d5 e5 g5 | e5 - c5 e5 - a5:2! g5 | f5 e5:2 - - c5 d5 f5');
/**
 * Parts from the hook in its third bar, which lies over F instead of Am. The run d5 e5 f5 g5 leads
 * up to the a5 of the line.
 */
const hookAgain = melody('g5 - e5 g5 - c6:2! b5 | a5 g5:2 - - d5 e5 g5 | a5 - f5 a5 - c6:2! a5 | g5:3 - d5 e5 f5 g5');
const line = melody('a5:3! g5 a5:2 c6:2 | b5:3! a5 g5:2 d5:2 | g5:3! f5 e5:2 b4:2 | c5 d5 e5:3 - e5 g5');
/**
 * Takes up the first bar of the line, and in its third bar the rhythm of the hook.
 */
const ending = melody('a5:3! g5 a5:2 c6:2 | b5:3! c6 d6:2 b5:2 | c6 - g5 c6 - e6:2! d6 | c6:3 - - g5 a5 b5');
const skip = melody('a5:2! e5 c5 - e5 a5 b5 | c6:2! a5 f5 - - g5 a5 | g5:2! e5 c5 - e5 g5 a5 | b5:3 a5 g5 - d5:2');
const skipAgain = melody(
  'a5:2! e5 c5 - e5 a5 b5 | c6:2! a5 f5 - - a5 c6 | d6:2! c6 a5 f5:2 a5 c6 | b5:3! - d5 e5 f5 g5',
);
const climb = melody('e6:3! d6 c6:2 g5:2 | c6:3! b5 a5:2 e5:2 | a5:3! c6 d6:2 c6:2 | b5 a5 g5:3 - d5 g5');
/**
 * Also played by the bell, an octave higher, so its top note e6 sounds there as e7. The closing g5
 * a5 b5 over G leads back to the C of bar 0.
 */
const back = melody('g5 b5 - e6:2! d6 b5 - | c6 a5 - e5:2! a5 b5 - | c6 a5 f5 a5 d6:2! c6 a5 | b5:2 g5:2 - g5 a5 b5');
const first = sequence([0, hook], [4, hookAgain], [8, line], [12, ending]);
const second = sequence([16, skip], [20, skipAgain], [24, climb], [28, back]);

/** What a small bell says while the hook takes a breath. */
const answer = sequence(
  [1, melody('- - - g6 d6:2 - -')],
  [3, melody('- - - a6 f6:2 - -')],
  [5, melody('- - - g6 d6:2 - -')],
  [7, melody('- - - d6 g6:2 - -')],
  [11, melody('- - - - - a6 e6:2')],
  [15, melody('- - - c7 a6:2 - -')],
  [17, melody('- - - - a6 c7 - -')],
  [19, melody('- - - - - d6 g6 b6')],
  [21, melody('- - - - a6 c7 - -')],
  [27, melody('- - - - - b6 g6:2')],
);
/**
 * Each start covers two bars: one drop on the last eighth of the first, three in the second. Bars
 * 14, 18, 22, 28 and 30 are not in the list, so the drops are silent there and in the bar after
 * each.
 */
const drops = sequence(
  ...[0, 2, 4, 6, 8, 10, 12, 16, 20, 24, 26].map(
    (bar): Passage => [bar, melody('- - - - - - - g5 | - - c6 - - - e6 g6')],
  ),
);

/** Light enough for the home screen, with a beat to run to: the second half drives more. */
export const theme = (): Tune => ({
  beat: 0.48,
  bars: BARS,
  parts: [
    { by: mallet, notes: [...first, ...second], level: 0, room: 0.25 },
    { by: lead, notes: second, level: -6, room: 0.3 },
    { by: bell, notes: sequence([0, answer], [28, move(back, 0, 12)]), level: -10, side: 0.45, room: 0.4 },
    { by: 24, notes: comp(harmony, '..x. x... ..x. x.x.', 62, 0.02), level: -7, side: -0.4 },
    { by: pluck, notes: arpeggio(harmony, '0123 2123 0123 2134', 67), level: -15, side: 0.3, room: 0.35 },
    { by: pluckedBass, notes: bass(harmony, ['r.o. r.o. r.o. r.o.', 'r.o. r.o. r.o. 5.n.']), level: -5 },
    { by: 89, notes: comp(harmony, 'x--- ---- ---- ----', 60), level: -15, room: 0.5, above: 250 },
    {
      by: kick,
      notes: sequence([0, hits(['x... x... x... x...'], 16)], [16, hits(['X... X... X... X...'], 16)]),
      level: -6,
    },
    { by: snap, notes: hits('.... x... .... x...', 16), level: -9, side: 0.15, room: 0.3 },
    {
      by: clap,
      notes: sequence([16, hits(['.... X... .... X...', '.... X... .... X..o'], 16)]),
      level: -10,
      room: 0.2,
    },
    { by: shaker, notes: hits('o.x. o.x. o.x. o.xo', BARS), level: -16, side: 0.35 },
    {
      by: tom,
      notes: sequence([15, melody('- - - - c4 g3 d3 g2')], [31, melody('- - - - c4 g3 d3 g2')]),
      level: -11,
      room: 0.3,
    },
    { by: crash, notes: sequence([16, melody('c4 -:7')]), level: -18, room: 0.3 },
    { by: drop, notes: drops, level: -11, side: -0.2, room: 0.35 },
  ],
});
